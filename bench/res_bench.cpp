// Sheets on their way from a server to the screen.
#include <zlib.h>

#include <random>

#include "Goal.h"
#include "base/Settings.h"
#include "engine/base/log.h"
#include "engine/io/digest.h"
#include "engine/scene/director.h"
#include "res/Served.h"
#include "sample/pack/Pack.h"

using GRES::GResState;
using Time = std::chrono::steady_clock;

namespace {

/// Three bits a pixel are left when it is packed: a side of 512 gives 100 KB.
std::string picture(int side) {
  // Filling with 255 makes the alpha opaque from the start. The loop below then leaves every
  // fourth byte alone.
  std::vector<uint8_t> pixels(size_t(side) * size_t(side) * 4, 255);
  std::mt19937 random;
  for (size_t i = 0; i < pixels.size(); ++i) {
    // Red, green and blue each become 100 or 101. The generator has its default seed, so each run
    // packs the same picture.
    if (i % 4 < 3) pixels[i] = uint8_t(100 + (random() & 1));
  }
  return png(side, side, std::move(pixels));
}

// Frames are named "0.png", "1.png" and so on. Each shows the same 90 by 90 cut of a 128 by 128
// source, so that only their number matters.
std::string description(int frames) {
  std::string list = "<plist><dict><key>frames</key><dict>";
  for (int i = 0; i < frames; ++i) {
    list += "<key>" + std::to_string(i) +
            ".png</key><dict><key>frame</key><string>{{0,0},{90,90}}</string><key>offset</key><string>{3,-4}</string>"
            "<key>rotated</key><false/><key>sourceSize</key><string>{128,128}</string></dict>";
  }
  return list + "</dict><key>metadata</key><dict><key>format</key><integer>2</integer></dict></dict></plist>";
}

/// What the decode stage does with a sheet, in its two visits.
void decode(GRES::GImageLoader& loader, const engine::Data& packed) {
  // One pixel serves as the texture of all pages, so no upload is timed. It is static, so it is
  // made on the first call alone.
  static const auto texture = engine::Texture::solid(1, 1, {});
  GRES::GResUnit sheet("");
  sheet.kind = GRES::GResType::Image;
  sheet.data = packed;
  // The states are set by hand, in the order of the two visits: Decoding before the first, Frames
  // before the second. The pages get their textures in between.
  sheet.state = GResState::Decoding;
  loader.frame(sheet);
  for (auto& page : sheet.pages) page.texture = texture;
  sheet.state = GResState::Frames;
  loader.frame(sheet);
  // A sheet that failed to decode would be quick and look like a good result.
  if (sheet.frames.empty()) abort();
}

/// A server with sheets, and a window for their textures.
class Sheets : Served {
 public:
  // The folder and the log sink are set and the files are written before start(). The member
  // cache_ is built before this body runs, so its path can be used here.
  Sheets(int count, int side) : count_(count) {
    setenv("ENGINE_WRITABLE_DIR", cache_.path().c_str(), 1);
    engine::setLogSink([](engine::Str) {});
    engine::Director::openWindow("benchmark");
    const std::string image = picture(side), list = description(30);
    for (int i = 0; i < count; ++i) {
      write("NPC/" + std::to_string(i) + ".png", image);
      write("NPC/" + std::to_string(i) + ".plist", list);
    }
    start();
  }

  // Sheet 7 was written as "NPC/7.png" and "NPC/7.plist", and is read back as the one packed file
  // "NPC/7/7.img".
  std::vector<engine::Data> files() const {
    std::vector<engine::Data> all;
    for (int i = 0; i < count_; ++i) {
      const std::string name = std::to_string(i), file = pack::readFile(served("NPC/" + name + '/' + name + ".img"));
      all.emplace_back(file.begin(), file.end());
    }
    return all;
  }

  // The files are read before the clock starts. One loader takes them one after another, which
  // gives the time that load() is compared with.
  double decodeAlone() const {
    const auto packed = files();
    GRES::GImageLoader loader;
    const auto start = Time::now();
    for (auto& file : packed) decode(loader, file);
    return secondsSince(start);
  }

  /// Loads all of them while the game runs at 60 frames a second.
  double load() {
    // Units live on between calls, so each is emptied, its file deleted and its state set back to
    // New. Otherwise a second call would find the sheets of the first.
    std::vector<GRES::GResUnit*> sheets;
    for (int i = 0; i < count_; ++i) {
      auto* sheet = resources->getResUnit(int(GRES::GResGroupType::Npc), "NPC/" + std::to_string(i));
      sheet->clearUnit();
      sheet->deleteFile();
      sheet->state = GResState::New;
    }
    engine::Textures::freeNames();
    const auto start = Time::now();
    // All sheets are asked for at once, before the first update.
    for (int i = 0; i < count_; ++i) sheets.push_back(resources->getNPCResource(std::to_string(i)));
    const auto isLoaded = [](const GRES::GResUnit* sheet) { return sheet->state == GResState::Loaded; };
    // Frames keep to a timetable of 16,667 microseconds from the start, so a late one is followed
    // by the next without a pause. The states are looked at once a frame, which makes the result
    // as coarse as that.
    for (auto frame = start; !std::ranges::all_of(sheets, isLoaded); frame += std::chrono::microseconds(16667)) {
      std::this_thread::sleep_until(frame);
      // The sleep before the update is left out of its time.
      const double before = processorSeconds();
      resources->update(0);
      longestUpdate = std::max(longestUpdate, processorSeconds() - before);
    }
    return secondsSince(start);
  }

  // Kept over all calls of load(), so the worst frame of all iterations is judged.
  double longestUpdate = 0;  // seconds

 private:
  // The test fixture behind Served declares this as pure virtual. Without a body no Sheets could
  // be made.
  void TestBody() override {}
  static double secondsSince(Time::time_point start) {
    return std::chrono::duration<double>(Time::now() - start).count();
  }

  const int count_;
  const TempFolder cache_;
};

void DecodeSheet(benchmark::State& state) {
  const Sheets sheets(1, 512);
  const engine::Data packed = sheets.files().front();
  const std::string image = picture(512), list = description(30), key = Settings::text("resourceKey");
  std::vector<Bytef> deflated(list.size()), text(list.size());
  // The repeated entries shrink, so a buffer as large as the text holds them. The sizes go in as
  // room and come out as length. For textSize both are the same, so it can be used again in the
  // next iteration.
  uLongf deflatedSize = deflated.size(), textSize = text.size();
  compress(deflated.data(), &deflatedSize, reinterpret_cast<const Bytef*>(list.data()), list.size());

  GRES::GImageLoader loader;
  double bare = 0, whole = 0;
  for (auto _ : state) {
    const double start = processorSeconds();
    engine::Data plain;
    engine::xxteaDecrypt(packed, key, plain);
    uncompress(text.data(), &textSize, deflated.data(), deflatedSize);
    engine::make<engine::Image>()->initWithBytes(image.data(), image.size());
    const double middle = processorSeconds();
    decode(loader, packed);
    // Sums of both parts are kept and divided at the end, so that one disturbed iteration weighs
    // little. With 100 ms bare and 110 ms whole the result is 1.1.
    bare += middle - start;
    whole += processorSeconds() - middle;
  }
  judge(state, {{"whole", whole / bare, 1.15, "times the bare work"}});
}
BENCHMARK(DecodeSheet)->Unit(benchmark::kMillisecond);

void Load200Sheets(benchmark::State& state) {
  Sheets sheets(200, 512);
  // The decoding is timed anew before each load, so both halves of a ratio meet the machine in a
  // similar state. The smallest ratio counts, and the first one replaces this start value.
  double best = 1e9;
  for (auto _ : state) {
    const double alone = sheets.decodeAlone();
    best = std::min(best, sheets.load() / alone);
  }
  judge(state, {{"best", best, 1.3, "times the decoding alone"}});
}
BENCHMARK(Load200Sheets)->Unit(benchmark::kMillisecond)->Iterations(5);

void UpdateWhile500SheetsArrive(benchmark::State& state) {
  Sheets sheets(500, 256);
  for (auto _ : state) sheets.load();
  judge(state, {{"longest frame", sheets.longestUpdate * 1e3, 10}});
}
BENCHMARK(UpdateWhile500SheetsArrive)->Unit(benchmark::kMillisecond)->Iterations(3);

}  // namespace
