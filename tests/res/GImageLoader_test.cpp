#include "res/GImageLoader.h"

#include <gtest/gtest.h>

#include "engine/gfx/texture.h"
#include "res/GResFileList.h"
#include "sample/pack/Pack.h"
#include "support/Damage.h"
#include "support/LogLines.h"
#include "support/Png.h"

using namespace std::string_literals;
using GRES::GResError;
using GRES::GResState;
using GRES::GResType;

namespace {

const std::string list =
    "<plist><dict><key>frames</key><dict><key>x.png</key><dict><key>textureRect</key><string>{{0,0},{2,2}}</string>"
    "<key>spriteSize</key><string>{2,2}</string><key>spriteSourceSize</key><string>{2,2}</string>"
    "<key>vertices</key><string>0 0 2 0 0 2</string><key>verticesUV</key><string>0 0 2 0 0 2</string>"
    "<key>triangles</key><string>0 1 2</string></dict></dict><key>metadata</key><dict><key>format</key>"
    "<integer>3</integer><key>size</key><string>{2,2}</string></dict></dict></plist>";
const std::string picture = png(2, 2, std::vector<uint8_t>(16, 200));

const std::string names =
    "a/b.img:1\nMap/3c/map.bytes.img:2\nx/patch/fonts/datas.img:3\r\npatch/ui/datas.img:4\nmap.bytes.img:5\nnone\n"
    "a/b.img:6";

/// Packed files of every kind.
std::vector<std::pair<GResType, std::string>> packedFiles() {
  return {
      {GResType::Table, pack::text("[]")},
      {GResType::Index, pack::text(names)},
      {GResType::MapData, pack::map(std::string(200, 'm'))},
      {GResType::Image, pack::sheet({{list, picture}, {list, picture}})},
      {GResType::UiPatch, pack::interfacePatch({{"a/b.txt", "text"}, {"c.txt", ""}})},
      {GResType::FontsPatch, pack::fontsPatch({{"a/f.ttf", std::string(100, 'f')}, {"g.ttf", ""}})},
  };
}

struct Decoding : testing::Test {
  ~Decoding() override { unit->deleteFile(); }

  /// What is left of this file, packed, when it went through the stage. Sheets go through twice.
  GRES::GResUnit& decode(GResType kind, const std::string& packed) {
    unit = std::make_unique<GRES::GResUnit>("patch/here");
    unit->initResource(kind, "patch/here", "datas");
    unit->state = GResState::Decoding;
    unit->data.assign(packed.begin(), packed.end());
    loader.frame(*unit);
    if (kind == GResType::Image && unit->error == GResError::None) {
      for (auto& page : unit->pages) page.texture = engine::Texture::create(page.image);
      unit->state = GResState::Frames;
      loader.frame(*unit);
    }
    return *unit;
  }
  GResError errorOf(GResType kind, const std::string& packed) { return decode(kind, packed).error; }

  GRES::GImageLoader loader;
  std::unique_ptr<GRES::GResUnit> unit;
};

std::string text(const engine::Data& bytes) { return {bytes.begin(), bytes.end()}; }
std::string patched(const std::string& name) { return engine::Files::readText(engine::Files::writablePath() + name); }

}  // namespace

TEST_F(Decoding, GivesWhatWasPacked) {
  EXPECT_EQ(text(decode(GResType::Table, pack::text("[7]")).data), "[7]");
  EXPECT_EQ(text(decode(GResType::Route, pack::text("{}")).data), "{}");
  EXPECT_EQ(text(decode(GResType::MapData, pack::map("0123456789abMAP")).data), "0123456789abMAP");
  EXPECT_EQ(errorOf(GResType::Music, pack::text("")), GResError::Kind);

  decode(GResType::Index, pack::text(names));
  std::string sum;
  EXPECT_TRUE(GRES::GResFileList::getInstance()->get("a/b.img", sum));
  EXPECT_EQ(sum, "1") << "the first one counts";
  EXPECT_EQ(GRES::GResFileList::getInstance()->size(), 5);
  EXPECT_EQ(loader.mapNames, std::vector{"Map/3c/map.bytes.img"s});
  EXPECT_EQ(loader.fontsPatchNames, std::vector{"x/patch/fonts/datas.img"s});
  EXPECT_EQ(loader.uiPatchNames, std::vector{"patch/ui/datas.img"s});
}

TEST_F(Decoding, WritesPatchesIntoTheirFolderAlone) {
  const LogLines log;
  const std::vector<pack::Entry> entries = {
      {"../out.txt", "1"}, {"/tmp/out.txt", "2"}, {"a/../../out.txt", "3"}, {"a\\b", "4"}, {"deep/in.txt", "5"}};
  for (const auto& [kind, packed] : {std::pair(GResType::UiPatch, pack::interfacePatch(entries)),
                                     std::pair(GResType::FontsPatch, pack::fontsPatch(entries))}) {
    EXPECT_EQ(errorOf(kind, packed), GResError::None);
    EXPECT_EQ(patched("patch/here/deep/in.txt"), "5");
    EXPECT_TRUE(unit->checkFileExist()) << "it counts as applied";
    unit->deleteFile();
    engine::Files::remove("patch/here/deep/in.txt");
  }
  EXPECT_EQ(log.count("not the name of a patched file"), 8);
  EXPECT_EQ(patched("patch/out.txt") + patched("out.txt"), "");

  const std::string half = pack::seal(pack::open(pack::interfacePatch({{"one", "1"}, {"two", "22"}})).substr(0, 24));
  EXPECT_EQ(errorOf(GResType::UiPatch, half), GResError::None);
  EXPECT_EQ(patched("patch/here/one") + patched("patch/here/two"), "1") << "what was cut off is missing";
}

TEST_F(Decoding, RefusesWhatUnpacksTooLarge) {
  constexpr size_t MiB = 1 << 20;
  const std::string zeros(20 * MiB + 1, '\0');
  EXPECT_EQ(errorOf(GResType::Table, pack::text(zeros.substr(0, 10 * MiB))), GResError::None);
  EXPECT_EQ(errorOf(GResType::Table, pack::text(zeros.substr(0, 10 * MiB + 1))), GResError::Unpacking);
  EXPECT_EQ(errorOf(GResType::MapData, pack::map(zeros.substr(0, 15 * MiB))), GResError::None);
  EXPECT_EQ(errorOf(GResType::MapData, pack::map(zeros.substr(0, 15 * MiB + 1))), GResError::Unpacking);
  EXPECT_EQ(errorOf(GResType::Image, pack::sheet({{zeros, picture}})), GResError::Unpacking);
  EXPECT_EQ(errorOf(GResType::FontsPatch, pack::fontsPatch({{"f", zeros}})), GResError::Unpacking);
  EXPECT_FALSE(unit->checkFileExist());
}

TEST_F(Decoding, SurvivesDamagedFiles) {
  const LogLines log;
  for (const auto& [kind, packed] : packedFiles()) {
    ASSERT_EQ(errorOf(kind, packed), GResError::None) << int(kind);
    for (size_t length = 0; length < packed.size(); ++length) {
      EXPECT_EQ(errorOf(kind, packed.substr(0, length)), GResError::Unpacking) << int(kind) << ' ' << length;
    }
    const auto read = [this, kind](const std::string& content) {
      const GResError error = errorOf(kind, pack::seal(content));
      EXPECT_TRUE(error == GResError::None || error == GResError::Unpacking || error == GResError::Picture);
    };
    const std::string content = pack::open(packed);  // behind the cipher every byte reaches a decoder
    for (size_t at = 1; at + 4 <= content.size(); ++at) {
      for (const auto& length : {"\xff\xff\xff\xff"s, "\0\0\0\x80"s, "\xff\xff\xff\x7f"s}) {
        read(std::string(content).replace(at, 4, length));
      }
    }
    readDamaged(content, read);
  }
  readDamaged(list, [this](const std::string& damaged) {
    EXPECT_EQ(errorOf(GResType::Image, pack::sheet({{damaged, picture}})), GResError::None);
  });
  readDamaged(names, [this](const std::string& damaged) {
    EXPECT_EQ(errorOf(GResType::Index, pack::text(damaged)), GResError::None);
  });
}
