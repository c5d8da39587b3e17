/*
 * Turns folders of plain files into a folder of packed ones with an index of digests. The
 * constructor gathers the source files by relative name; pack() then goes by first folder and
 * extension to decide what becomes of a file, and write() stores the result and notes its digest
 * in index_. That map steers the rest: aliases are looked up in it, the index is made from it, and
 * files it lacks are removed. So the order in pack() matters: drawn sheets, aliases, index,
 * removal.
 */
#include "sample/pack/Folder.h"

#include <filesystem>
#include <fstream>
#include <map>
#include <sstream>

#include "engine/base/log.h"
#include "engine/io/digest.h"
#include "sample/pack/MapText.h"
#include "sample/pack/Pack.h"

namespace fs = std::filesystem;

namespace pack {
namespace {

class Folder {
 public:
  Folder(const std::vector<std::string>& sources, const std::string& output) : output_(output) {
    for (const fs::path source : sources)
      for (const auto& entry : fs::recursive_directory_iterator(source))
        if (entry.is_regular_file()) files_[entry.path().lexically_relative(source)] = entry.path();
  }

  bool pack() {
    std::map<std::string, std::vector<Entry>> patches;
    for (const auto& [name, file] : files_) {
      // For a name without folders the first part is the file name itself, so "hero.png" matches
      // no folder and comes to the test for sheets.
      const std::string top = *name.begin(), type = name.extension();
      if (top == "config") {
        write(name.string() + ".img", text(readFile(file)));
      } else if (top == "Mp3") {
        write(name, readFile(file));
      } else if (top == "patch") {
        // patch/ui/a/b.png goes to kind "ui" under the name "a/b.png"; one kind becomes one file,
        // so its parts are collected first.
        const fs::path kind = *std::next(name.begin());
        patches[kind].push_back({name.lexically_relative(top / kind), readFile(file)});
      } else if (top == "Map" && type == ".txt") {
        packMap(top / name.stem(), readFile(file));
      } else if (type == ".png" && name != "ground.png" && name != "things.png") {
        const fs::path list = fs::path(name).replace_extension(".plist");
        if (files_.contains(list))
          writeSheet(list.parent_path() / list.stem(), {{readFile(files_[list]), readFile(file)}});
      }
    }
    for (const auto& [kind, entries] : patches)
      write("patch/" + kind + "/datas.img", kind == "fonts" ? fontsPatch(entries) : interfacePatch(entries));
    nameOthers();
    // Must be asked before writeIndex(), which creates that file.
    const bool wasPacked = fs::exists(output_ / "index.img");  // otherwise the files there are somebody's own
    writeIndex();
    if (good_ && wasPacked) removeOthers();
    return good_;
  }

 private:
  static std::string sheetFile(const fs::path& name) { return name / (name.filename().string() + ".img"); }
  void writeSheet(const fs::path& name, const std::vector<Page>& pages) { write(sheetFile(name), sheet(pages)); }

  void write(const fs::path& name, const std::string& content) {
    const fs::path file = output_ / name, fresh = file.string() + ".new";
    std::error_code error;
    fs::create_directories(file.parent_path(), error);
    std::ofstream out(fresh, std::ios::binary);
    out << content;
    out.close();
    // Renaming comes last, so content that could not be written leaves the earlier file as it was.
    if (out) fs::rename(fresh, file, error);
    if (!out || error) fail("cannot write " + file.string());
    index_[name] = engine::md5Hex(content.data(), content.size());
  }

  void packMap(const fs::path& name, const std::string& text) {
    const auto atlas = [this](const std::string& sheet) {
      // pack() is walking files_ meanwhile. A missing name is added here with an empty path, which
      // std::map allows without upsetting the loop's iterator.
      const std::string list = readFile(files_[sheet + ".plist"]);
      return Atlas{readFile(files_[sheet + ".png"]), engine::PropertyList::parse(list.data(), list.size())};
    };
    const PlainMap plain = drawMap(text, atlas("ground"), atlas("things"));
    if (plain.sheets.empty()) return fail("cannot draw " + name.string());
    write(name / "map.bytes.img", map(plain.file));
    for (size_t block = 0; block < plain.sheets.size(); ++block) {
      // Block 7 gives 1007 and so "007".
      const std::string number = std::to_string(1000 + block).substr(1);
      write(sheetFile(name / number), plain.sheets[block]);
    }
  }

  void nameOthers() {
    std::istringstream lines(readFile(files_["names.txt"]));
    for (std::string line; std::getline(lines, line);) {
      std::istringstream words(line);
      std::string name, drawn;
      if (!(words >> name) || name[0] == '#') continue;
      // A drawn sheet is copied as packed; since write() enters the copy in index_, a later line
      // can refer to it.
      if (!(words >> drawn))
        writeSheet(name, {});
      else if (index_.contains(sheetFile(drawn)))
        write(sheetFile(name), readFile(output_ / sheetFile(drawn)));
      else
        fail("no sheet " + drawn + " for " + name);
    }
  }

  void writeIndex() {
    std::string lines;
    // Sounds without that ending get no line, yet being in index_ they are kept by removeOthers().
    // The index has no line for itself, but its own write() enters it there too.
    for (const auto& [name, digest] : index_)
      if (name.extension() == ".img") lines += name.string() + ':' + digest + '\n';
    write("index.img", text(lines));
  }

  void removeOthers() {
    // Collected first, since removing while the iterator walks leaves it unspecified what it still
    // visits.
    std::vector<fs::path> others;
    for (const auto& entry : fs::recursive_directory_iterator(output_))
      if (entry.is_regular_file() && !index_.contains(entry.path().lexically_relative(output_)))
        others.push_back(entry.path());
    for (const auto& file : others) fs::remove(file);
  }

  void fail(const std::string& reason) {
    // Work goes on after this, so one run can report several faults; pack() then returns false and
    // removes nothing.
    engine::log("pack: %s", reason.c_str());
    good_ = false;
  }

  const fs::path output_;
  std::map<fs::path, fs::path> files_;     // by name; later sources replace earlier ones
  std::map<fs::path, std::string> index_;  // digests of what was written
  bool good_ = true;
};

}  // namespace

bool packFolder(const std::vector<std::string>& sources, const std::string& output) {
  return Folder(sources, output).pack();
}

}  // namespace pack
