// Draws the pictures of a table into a folder, those that changed.
//   draw pictures TABLE FOLDER [FILE=NAME ..]   one file each; links to other files and folders come beside them
//   draw sheets TABLE FOLDER                    those of one folder on one page
#include <atomic>
#include <chrono>
#include <list>
#include <thread>

#include "artist.h"
#include "record.h"

namespace fs = std::filesystem;

// A file to be made from the pictures of one or more orders.
struct Product {
  std::string name;
  Plan plan;
  std::vector<std::vector<Frame>> frames;  // of each part of the plan
  std::atomic<size_t> left;

  Product(std::string name, Plan plan)
      : name(std::move(name)), plan(std::move(plan)), frames(this->plan.parts.size()), left(frames.size()) {}
};

static std::map<std::string, Plan> plans(const Artist& artist, const fs::path& table, bool sheets) {
  std::map<std::string, Plan> plans;
  for (const Order& order : readTable(table, artist.words())) {
    const Drawing drawing(order.name);
    Plan plan = artist.plan(order);
    const std::string file = sheets ? fs::path(order.name).parent_path().string() : order.name;
    const auto [it, fresh] = plans.try_emplace(file);
    if (!fresh && !sheets) complain("named twice");
    it->second.source += plan.source;
    std::move(plan.parts.begin(), plan.parts.end(), std::back_inserter(it->second.parts));
  }
  return plans;
}

static void finish(Product& product, const fs::path& folder, bool sheets) {
  std::vector<Frame> all;
  for (auto& frames : product.frames) std::move(frames.begin(), frames.end(), std::back_inserter(all));
  product.frames.clear();
  for (Frame& frame : all) frame.name = fs::path(frame.name).filename().string();
  const fs::path file = folder / product.name;
  if (sheets ? !writeSheet(file, std::move(all)) : !all[0].picture.write(file.string() + ".png"))
    complain("cannot be written");
}

// All threads take parts from the front; whoever ends the last part of a product writes its file.
static void make(std::list<Product>& products, const fs::path& folder, bool sheets) {
  std::vector<std::pair<Product*, size_t>> parts;
  for (Product& product : products)
    for (size_t i = 0; i < product.plan.parts.size(); ++i) parts.emplace_back(&product, i);
  std::atomic<size_t> next{0};
  std::vector<std::jthread> threads;
  for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i)
    threads.emplace_back([&] {
      for (size_t n; (n = next++) < parts.size();) {
        auto [product, part] = parts[n];
        const Drawing drawing(product->name);
        product->frames[part] = product->plan.parts[part]();
        if (--product->left == 0) finish(*product, folder, sheets);
      }
    });
}

static void link(const fs::path& file, const std::string& name, const fs::path& folder, Record& record) {
  if (record.isFresh(name, file)) return;
  const fs::path at = folder / name, fresh = at.string() + ".new";
  fs::create_directories(at.parent_path());
  fs::remove(fresh);
  fs::create_symlink(file, fresh);
  fs::rename(fresh, at);
}

int main(int count, char** arguments) {
  if (count < 4) return complain("draw pictures|sheets TABLE FOLDER [FILE=NAME ..]"), 2;
  const auto start = std::chrono::steady_clock::now();
  const bool sheets = arguments[1] == std::string("sheets");
  const fs::path table = fs::absolute(arguments[2]), sources = table.parent_path(), folder = fs::absolute(arguments[3]);

  Record record(folder);
  for (int i = 4; i < count; ++i) {
    const auto part = split(arguments[i], '=');
    if (!fs::is_directory(part[0]))
      link(part[0], part.at(1), folder, record);
    else
      for (const auto& entry : fs::recursive_directory_iterator(part[0]))
        if (entry.is_regular_file()) link(entry.path(), fs::relative(entry.path(), part[0]).string(), folder, record);
  }

  std::string tool;  // another tool draws other pictures
  for (const auto& file : fs::directory_iterator(sources / "tool")) tool += readText(file);
  const Artist artist(sources);
  std::list<Product> products;
  for (auto& [name, plan] : plans(artist, table, sheets))
    if (!record.isFresh(name + ".png", tool + plan.source)) products.emplace_back(name, std::move(plan));
  if (!complaints()) make(products, folder, sheets);
  if (complaints()) return 1;
  record.close();
  const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
  if (!products.empty()) printf("%zu drawn in %.1f s\n", products.size(), seconds.count());
}
