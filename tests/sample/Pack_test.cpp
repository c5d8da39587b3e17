/*
 * Packs small folders written on the spot, then takes the results apart and compares them with
 * what went in. Opened content starts with one byte that the tests step over; after it comes
 * deflated text, or a sheet's page count and its records. The helper record moves its position on,
 * so calls must follow the order of the data. The map test also makes picture lists of its own,
 * and the last test covers signatures.
 */
#include "sample/pack/Pack.h"

#include <gtest/gtest.h>
#include <zlib.h>

#include "engine/io/digest.h"
#include "engine/io/value.h"
#include "sample/pack/Folder.h"
#include "sample/pack/Signature.h"
#include "support/SigningKey.h"
#include "support/TempFolder.h"

using namespace std::string_literals;

namespace {

// One mebibyte is the limit here: uncompress gets the room in length and puts the true size there,
// and longer content would come back as broken.
std::string inflated(const std::string& packed) {
  std::string content(1 << 20, '\0');
  uLongf length = content.size();
  if (uncompress(reinterpret_cast<Bytef*>(content.data()), &length, reinterpret_cast<const Bytef*>(packed.data()),
                 packed.size()) != Z_OK)
    return "broken";
  return content.substr(0, length);
}

// Low byte first. The casts matter where char is signed: the bytes 0x00 0x80 have to give 0x8000,
// not a negative number.
int word(const std::string& bytes, size_t at) { return uint8_t(bytes[at]) | uint8_t(bytes[at + 1]) << 8; }

/// The next length and as many bytes.
std::string record(const std::string& bytes, size_t& at) {
  const size_t length = size_t(word(bytes, at)) | size_t(word(bytes, at + 2)) << 16;
  at += 4 + length;
  return bytes.substr(at - length, length);
}

std::string frame(const std::string& name, const std::string& size) {
  return "<key>" + name + ".png</key><dict><key>spriteSize</key><string>" + size +
         "</string><key>spriteOffset</key><string>{0,0}</string><key>spriteSourceSize</key><string>" + size +
         "</string><key>textureRect</key><string>{{0,0}," + size +
         "}</string><key>anchor</key><string>{0.5,0}</string></dict>";
}

std::string list(const std::string& frames) {
  return "<plist><dict><key>frames</key><dict>" + frames + "</dict></dict></plist>";
}

}  // namespace

TEST(PackFolder, RemovesNothingThatItHasNotPacked) {
  const TempFolder folder;
  folder.write("plain/config/a.json", "[]");
  folder.write("pictures/mine.png", "picture");
  EXPECT_TRUE(pack::packFolder({folder.path() + "plain"}, folder.path() + "pictures"));
  EXPECT_EQ(pack::readFile(folder.path() + "pictures/mine.png"), "picture");
}

TEST(PackFolder, PacksEveryKindOfFileAndListsIt) {
  const TempFolder folder;
  folder.write("plain/config/a.json", "[]");
  folder.write("plain/Role/x.png", "picture");
  folder.write("plain/Role/x.plist", "list");
  folder.write("plain/Mp3/1.mp3", "sound");
  folder.write("plain/patch/fonts/deep/f.ttf", "font");
  // A name alone asks for an empty sheet; a name with a second one gets the same sheet as that
  // one.
  folder.write("plain/names.txt", "# comment\nNPC/none\nRole/y Role/x\n");
  folder.write("out/index.img", "");
  folder.write("out/old.img", "");
  ASSERT_TRUE(pack::packFolder({folder.path() + "plain"}, folder.path() + "out"));

  const auto file = [&](const std::string& name) { return pack::readFile(folder.path() + "out/" + name); };
  const auto content = [&](const std::string& name) { return pack::open(file(name)); };
  EXPECT_EQ(inflated(content("config/a.json.img").substr(1)), "[]");
  EXPECT_EQ(file("Mp3/1.mp3"), "sound");
  // The suffix keeps the zero bytes; a bare literal would end at the first.
  EXPECT_EQ(content("NPC/none/none.img").substr(1), "\0\0"s) << "a sheet without pages";
  EXPECT_EQ(file("Role/y/y.img"), file("Role/x/x.img"));
  EXPECT_EQ(file("old.img") + file("Role/x.png"), "");

  const std::string sheet = content("Role/x/x.img"), patch = content("patch/fonts/datas.img");
  // Steps over the leading byte and the page count of two bytes, to the first record.
  size_t at = 3;
  EXPECT_EQ(word(sheet, 1), 1);
  EXPECT_EQ(inflated(record(sheet, at)), "list");
  EXPECT_EQ(record(sheet, at), "picture");
  at = 3;
  EXPECT_EQ(record(patch, at), "deep/f.ttf");
  EXPECT_EQ(inflated(record(patch, at)), "font");

  const std::string index = inflated(content("index.img").substr(1)), packed = file("config/a.json.img");
  // The digest is that of the packed bytes as they lie on disk, not of the content.
  EXPECT_NE(index.find("config/a.json.img:" + engine::md5Hex(packed.data(), packed.size()) + '\n'), std::string::npos);
  EXPECT_EQ(std::count(index.begin(), index.end(), '\n'), 5) << index;
}

TEST(PackFolder, MakesMapsOfRowsAndThings) {
  const TempFolder folder;
  std::string tiles;
  for (int i = 0; i < 16; ++i) {
    tiles += frame("grass_" + std::to_string(i), "{96,64}");
    for (int corners = 1; corners < 16; ++corners)
      tiles += frame("stone_" + std::to_string(corners) + '_' + std::to_string(i), "{48,32}");
  }
  folder.write("ground.plist", list(tiles));
  folder.write("things.plist", list(frame("tree", "{100,140}") + frame("tree.open", "{10,10}")));
  // Five marks a row for four cells: they are corners of cells, so the single # in the middle
  // touches the four cells around it, of which 1,1 is one.
  const std::string rows = "block 4 2\nrow .....\nrow .....\nrow ..#..\nrow .....\nrow .....\n";
  folder.write("Map/m.txt",
               rows + "solid tree 2 1\nput tree 2.5 3\ndoor tree 0 3\nline tree 2.5 0 2 0 1\nclosed 0 1 1 2\n");
  ASSERT_TRUE(pack::packFolder({folder.path()}, folder.path() + "out"));

  const std::string packed = pack::open(pack::readFile(folder.path() + "out/Map/m/map.bytes.img"));
  // Twelve bytes stand uncompressed in front; the rest is deflated.
  const std::string map = packed.substr(1, 12) + inflated(packed.substr(13));
  ASSERT_EQ(map.size(), 64 + 16 * 14u);
  // The block of 4 by 2 cells, then 1 by 2 blocks, which make the 4 by 4 cells.
  const int header[] = {4, 2, 1, 2, 4, 4};
  for (size_t i = 0; i < 6; ++i) EXPECT_EQ(word(map, 4 + 2 * i), header[i]) << i;
  // Cells are stored column after column, 14 bytes each, behind 64 bytes of header. Cell 3,1
  // starts at 64 + (3 * 4 + 1) * 14 = 246, and its layer 2 at 250.
  const auto cell = [&map](size_t x, size_t y, size_t layer) { return word(map, 64 + (x * 4 + y) * 14 + 2 * layer); };
  EXPECT_EQ(cell(0, 0, 0), 1);
  EXPECT_EQ(cell(1, 0, 0), 0) << "a piece of ground covers two by two cells";
  EXPECT_NE(cell(1, 1, 1), 0) << "paving at a corner";
  EXPECT_EQ(cell(0, 1, 1), 0);
  EXPECT_EQ(cell(3, 3, 2), 1);
  // The tree is two cells wide and stands at 2.5, so it takes cells 2 and 3 of row 3. The top bit
  // marks a blocked cell, and the & shows that it is set in both.
  EXPECT_EQ(cell(2, 3, 0) & cell(3, 3, 0), 0x8000) << "a tree of two cells is in the way";
  // The line puts two trees at 2.5, in rows 0 and 1.
  EXPECT_NE(cell(3, 0, 2) & cell(3, 1, 2), 0) << "a line of them";
  EXPECT_EQ(cell(0, 1, 0) & cell(0, 2, 0), 0x8000) << "closed";
  EXPECT_EQ(cell(0, 3, 0), 0) << "a door is no wall";
  EXPECT_EQ(cell(0, 3, 3), 0x0101) << "and the next picture shows it open";

  const std::string sheet = pack::open(pack::readFile(folder.path() + "out/Map/m/001/001.img"));
  size_t at = 3;
  record(sheet, at), record(sheet, at);  // the page of the ground
  const std::string text = inflated(record(sheet, at));
  const auto frames = engine::PropertyList::parse(text.data(), text.size())["frames"].asMap();
  const auto tree = frames.at("Objects_0000.png").asMap();
  // half a cell left of the centre, half its width left of that, and half a cell up
  EXPECT_EQ(tree.at("offset").asString(), "{-50,16}");
  EXPECT_EQ(frames.at("Objects_0002.png").asMap().at("sourceSize").asString(), "{10,10}") << "the open door";

  folder.write("Map/m.txt", rows + "put house 1 1\n");
  EXPECT_FALSE(pack::packFolder({folder.path()}, folder.path() + "out")) << "no such picture";
}

TEST(PackSignature, IsThatOfTheKeyAndTheContent) {
  const std::string key = signingKey;
  EXPECT_EQ(pack::publicKey(key), signingKeyPublic);
  EXPECT_EQ(pack::sign("", key).substr(0, 4), "\xe5\x56\x43\x00"s);
  EXPECT_NE(pack::sign("a", key), pack::sign("b", key));
  // A key that can't be read gives an empty signature.
  EXPECT_EQ(pack::sign("a", "no key"), "");
}
