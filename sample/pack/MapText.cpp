/*
 * Reads a map from text and makes the binary cell file and one sheet of pictures per block, or
 * just tells which cells are solid. Drawing does both: read() takes the lines in order, so rows
 * must make the cells before things are placed on them, and at the end it lays the ground. On the
 * way the three layers hand out picture numbers and keep a frame description for each. file()
 * writes those numbers and sheets() the descriptions under matching names, so both need a finished
 * read().
 */
#include "sample/pack/MapText.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <set>
#include <sstream>

#include "engine/base/log.h"
#include "sample/pack/Pack.h"

namespace pack {
namespace {

constexpr int cellWidth = 48, cellHeight = 32;

/// One of the three layers of pictures. Cells name them by number, from 1; blocks by a name that holds the number.
struct Layer {
  const char* word;
  // Held by reference, so the atlases must outlive the Drawing.
  const Atlas& atlas;
  std::map<std::string, int> numbers{};
  std::vector<std::string> frames{};  // what the property list of a block says of each

  // The first use of a name decides its frame and later ones get the same number, so a name must
  // contain whatever the frame depends on. Numbers start at 1 because 0 in a cell means no
  // picture; number n belongs to frames[n - 1].
  int number(const std::string& name, const std::string& frame) {
    const auto [place, fresh] = numbers.emplace(name, int(frames.size()) + 1);
    if (fresh) frames.push_back(frame);
    return place->second;
  }
};

struct Cell {
  std::array<int, 3> pictures{};  // ground, what lies on it, what stands on it
  bool solid = false, door = false;
};

std::string pair(float x, float y) {
  char text[64];
  snprintf(text, sizeof text, "{%g,%g}", x, y);
  return text;
}

// Low byte first, 300 being 2C 01; bits above the sixteenth are lost.
std::string little(int value) { return {char(value), char(value >> 8)}; }

class Drawing {
 public:
  Drawing(const Atlas& ground, const Atlas& things)
      : layers_{Layer{"Tiles", ground}, Layer{"smTiles", ground}, Layer{"Objects", things}} {}

  bool read(const std::string& text) {
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
      std::istringstream words(line);
      std::string kind;
      if (words >> kind && kind[0] != '#' && !readLine(kind, words)) {
        engine::log("map: what is \"%s\"?", line.c_str());
        return false;
      }
    }
    // Waits for the last row, because the ground of a cell depends on corners to the right of it
    // and below.
    if (needsPictures_) layGround();
    return !cells_.empty() && !missing_;
  }

  Walls walls(const std::string& text) {
    // Makes stand() skip the atlases and read() skip the ground, so empty atlases do not count as
    // missing pictures.
    needsPictures_ = false;
    if (!read(text)) return {};
    Walls found{width_, height_, {}};
    for (const Cell& cell : cells_) found.solid.push_back(cell.solid);
    return found;
  }

  std::string file() const {
    // The header takes 64 bytes: 4 zeros, six numbers of two bytes, the byte for the record length
    // and 47 zeros.
    std::string content(4, '\0');
    for (int number : {blockWidth_, blockHeight_, blocksAcross(), blocksDown(), width_, height_})
      content += little(number);
    content += char(15);  // the length of a cell's record, and one
    content.append(47, '\0');
    // Cells go out column by column, though cells_ holds them row by row.
    for (int x = 0; x < width_; ++x)
      for (int y = 0; y < height_; ++y) {
        const Cell& cell = cells_[size_t(y * width_ + x)];
        // Bit 15 is the wall, which leaves 15 bits for the picture: picture 5 on a solid cell is
        // hex 8005, written 05 80.
        content += little(cell.pictures[0] | cell.solid << 15);
        content += little(cell.pictures[1]) + little(cell.pictures[2]);
        // For a door both bytes are 1, which fits hang(): the open picture has the next number.
        content.append(2, char(cell.door));  // which door it is, and how much later its open picture comes
        content.append(6, '\0');
      }
    return content;
  }

  std::vector<std::string> sheets() const {
    std::vector<std::string> all;
    // Down first, like the cells: a map of 64 by 48 with blocks of 32 by 24 gives (0,0), (0,24),
    // (32,0), (32,24). packMap() numbers the files in this order.
    for (int left = 0; left < width_; left += blockWidth_)
      for (int top = 0; top < height_; top += blockHeight_) all.push_back(sheet(left, top));
    return all;
  }

 private:
  // Rounded up, so 65 cells in blocks of 32 make 3.
  int blocksAcross() const { return (width_ + blockWidth_ - 1) / blockWidth_; }
  int blocksDown() const { return (height_ + blockHeight_ - 1) / blockHeight_; }

  bool readLine(const std::string& kind, std::istringstream& words) {
    if (kind == "block") return words >> blockWidth_ >> blockHeight_ && blockWidth_ > 0 && blockHeight_ > 0;
    if (kind == "row") return readRow(words);
    std::string name;
    if (kind == "solid") {
      int across = 0, up = 0;
      if (!(words >> name >> across >> up)) return false;
      // put() looks this up at once, so the line has to come before the things it is about.
      sizes_[name] = {across, up};
      return true;
    }
    if (kind == "wood" || kind == "closed") return close(words, kind == "wood");
    float x = 0, y = 0;
    if (!(words >> name >> x >> y)) return false;
    if (kind == "put") return put(name, x, y);
    if (kind == "door") return hang(name, x, y);
    int count = 0;
    float right = 0, down = 0;
    if (kind != "line" || !(words >> count >> right >> down)) return false;
    for (; count > 0; --count, x += right, y += down)
      if (!put(name, x, y)) return false;
    return true;
  }

  bool readRow(std::istringstream& words) {
    std::string corners;
    if (!(words >> corners) || corners.size() < 2 || (!corners_.empty() && corners.size() != corners_[0].size()))
      return false;
    corners_.push_back(corners);
    // Five letters enclose four cells, and the first row alone makes none. As rows have equal
    // length, resizing appends cells and leaves those already filled in place.
    width_ = int(corners.size()) - 1;
    height_ = int(corners_.size()) - 1;
    cells_.resize(size_t(width_ * height_));
    return true;
  }

  Cell* cell(int x, int y) {
    return x < 0 || y < 0 || x >= width_ || y >= height_ ? nullptr : &cells_[size_t(y * width_ + x)];
  }

  bool put(const std::string& name, float x, float y) {
    const int column = int(std::lround(x)), row = int(std::lround(y));
    Cell* const home = cell(column, row);
    if (!home || home->pictures[2]) return false;
    const float right = x - float(column), down = y - float(row);
    // What rounding took away is part of the name, so things of one kind share a number when they
    // stand alike in their cells: 2.75 gives column 3 and a rest of -0.25.
    home->pictures[2] = layers_[2].number(name + pair(right, down), stand(name, right, down));
    const auto size = sizes_.find(name);
    const auto [across, up] = size == sizes_.end() ? std::pair(1, 1) : size->second;
    // Centred on x: 6 across at 32 starts at 29.5, rounded to 30, and covers 30 to 35. Parts
    // beyond the edge of the map are passed over.
    const int left = int(std::lround(x - float(across - 1) / 2));
    for (int i = 0; i < across; ++i)
      for (int j = 0; j < up; ++j)
        if (Cell* const part = cell(left + i, row - j)) part->solid = true;
    return true;
  }

  /// Its cell stays free: the server says whether it is open. Each door has two numbers of its own, shut and open.
  bool hang(const std::string& name, float x, float y) {
    const int column = int(std::lround(x)), row = int(std::lround(y));
    Cell* const home = cell(column, row);
    if (!home || home->pictures[2]) return false;
    const auto number = [&](const std::string& picture) {
      // With its place in the name, a door shares no number with another, and its open picture
      // gets the one right after the shut one. file() and sheet() count on that.
      return layers_[2].number(picture + " at " + pair(x, y), stand(picture, x - float(column), y - float(row)));
    };
    home->pictures[2] = number(name);
    number(name + ".open");
    return home->door = true;
  }

  /// Trees stand closer than anybody could pass, yet not in rows.
  bool close(std::istringstream& words, bool wooded) {
    int left = 0, top = 0, across = 0, down = 0;
    std::vector<std::string> trees;
    if (!(words >> left >> top >> across >> down)) return false;
    for (std::string tree; words >> tree;) trees.push_back(tree);
    // Wood must name trees and a closed area must not.
    if (trees.empty() == wooded) return false;
    for (int y = top; y < top + down; ++y)
      for (int x = left; x < left + across; ++x) {
        Cell* const place = cell(x, y);
        if (!place) return false;
        place->solid = true;
        // Depends on the place alone, so the same text gives the same wood. At (3,1) it is 391 %
        // 97 = 3, which puts the tree at (2.75,1.25). Shifts are at most a quarter of a cell, so
        // put() rounds back to this cell.
        const unsigned chance = unsigned(x * 73 + y * 151 + x * y * 7) % 97;
        // In row 1 columns 0, 3 and 6 can have trees, in row 3 columns 2, 5 and 8.
        const bool stands = wooded && (x + y / 2) % 3 == 0 && y % 2 == 1;
        if (stands && !place->pictures[2] &&
            !put(trees[chance % trees.size()], float(x) + float(chance % 3) / 4 - 0.25f,
                 float(y) + float(chance % 2) / 4))
          return false;
      }
    return true;
  }

  static const engine::Value& member(const engine::ValueMap& map, const std::string& key) {
    static const engine::Value none;
    const auto value = map.find(key);
    return value == map.end() ? none : value->second;
  }
  static std::string text(const engine::ValueMap& map, const char* key) { return member(map, key).asString(); }

  const engine::ValueMap& find(const Atlas& atlas, const std::string& name) {
    const auto& frame = member(member(atlas.list, "frames").asMap(), name + ".png").asMap();
    if (frame.empty()) {
      engine::log("map: there is no picture of %s", name.c_str());
      // Reading goes on, to name further missing pictures; read() fails at the end.
      missing_ = true;
    }
    return frame;
  }

  /// The game lays the lower left corner of a picture on that of its cell.
  static std::string describe(const std::string& rectangle, engine::Vec2 offset, engine::Size size) {
    return "<key>frame</key><string>" + rectangle + "</string><key>offset</key><string>" + pair(offset.x, offset.y) +
           "</string><key>sourceSize</key><string>" + pair(size.width, size.height) +
           "</string><key>rotated</key><false/>";
  }

  std::string tile(const std::string& name) {
    const auto& frame = find(layers_[0].atlas, name);
    return describe(text(frame, "textureRect"), engine::PropertyList::point(text(frame, "spriteOffset")),
                    engine::PropertyList::size(text(frame, "spriteSourceSize")));
  }

  /// A thing whose point lies so many cells right and down from the centre of its cell.
  std::string stand(const std::string& name, float right, float down) {
    if (!needsPictures_) return "";
    const auto& frame = find(layers_[2].atlas, name);
    const auto size = engine::PropertyList::size(text(frame, "spriteSize"));
    const auto source = engine::PropertyList::size(text(frame, "spriteSourceSize"));
    const auto offset = engine::PropertyList::point(text(frame, "spriteOffset"));
    const auto anchor = engine::PropertyList::point(text(frame, "anchor"));
    // Measured from the lower left corner of the cell, y upwards: to the thing's point, to the
    // middle of the untrimmed picture, by offset to the middle of the trimmed one, then back by
    // half its size. Unshifted, with anchor (0.5,0) and an untrimmed 100 by 80 picture, x is 24 +
    // 0 - 50 = -26 and y is 16 + 40 - 40 = 16.
    const float x = (0.5f + right) * cellWidth + (0.5f - anchor.x) * source.width + offset.x - size.width / 2;
    const float y = (0.5f - down) * cellHeight + (0.5f - anchor.y) * source.height + offset.y - size.height / 2;
    return describe(text(frame, "textureRect"), {std::round(x), std::round(y)}, size);
  }

  void layGround() {
    const auto lay = [this](int layer, const std::string& name) {
      return layers_[size_t(layer)].number(name, tile(name));
    };
    const auto covered = [this](int x, int y) {  // by earth, these two by two cells
      for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
          if (corners_[size_t(std::min(y + j, height_))][size_t(std::min(x + i, width_))] == '.') return false;
      return true;
    };
    for (int y = 0; y < height_; ++y)
      for (int x = 0; x < width_; ++x) {
        Cell& here = *cell(x, y);
        // Rounding down to even coordinates gives two by two cells the same answer. Their one
        // picture belongs to the upper left cell: at (6,2) it is soil_3 or grass_7.
        const bool earth = covered(x & ~1, y & ~1);
        if (x % 2 == 0 && y % 2 == 0)
          here.pictures[0] = earth ? lay(0, "soil_" + std::to_string(x / 2 % 2 + y / 2 % 2 * 2))
                                   : lay(0, "grass_" + std::to_string(x / 2 % 4 + y / 2 % 4 * 4));
        // Paving goes before earth, and earth is laid only where the ground below is grass. With
        // just the right corners paved, cell (5,2) gets 2 + 8 = 10 and the place 1 + 8 = 9, so
        // stone_10_9.
        const int paving = cornersOf(x, y, "#"), any = cornersOf(x, y, ":#");
        const std::string place = '_' + std::to_string(x % 4 + y % 4 * 4);
        if (paving)
          here.pictures[1] = lay(1, "stone_" + std::to_string(paving) + place);
        else if (any && !earth)
          here.pictures[1] = lay(1, "earth_" + std::to_string(any) + place);
      }
  }

  /// Those with one of these letters: 1 upper left, 2 upper right, 4 lower left, 8 lower right.
  int cornersOf(int x, int y, const std::string& letters) const {
    int sum = 0;
    for (int i = 0; i < 4; ++i)
      if (letters.find(corners_[size_t(y + i / 2)][size_t(x + i % 2)]) != std::string::npos) sum |= 1 << i;
    return sum;
  }

  /// Every picture that the block needs, on the pages where they were drawn.
  std::string sheet(int left, int top) const {
    std::array<std::set<int>, 3> used;
    for (int x = left; x < std::min(left + blockWidth_, width_); ++x)
      for (int y = top; y < std::min(top + blockHeight_, height_); ++y) {
        const Cell& cell = cells_[size_t(y * width_ + x)];
        for (size_t layer = 0; layer < 3; ++layer) used[layer].insert(cell.pictures[layer]);
        // No cell holds the number of the open picture, so it is added here.
        if (cell.door) used[2].insert(cell.pictures[2] + 1);
      }
    std::array<std::string, 2> lists;  // of the ground and of things
    for (size_t layer = 0; layer < 3; ++layer)
      for (const int number : used[layer]) {
        if (!number) continue;
        char name[32];
        // Names count from 0: number 5 of the things is Objects_0004.png.
        snprintf(name, sizeof name, "%s_%04d.png", layers_[layer].word, number - 1);
        // Layers 0 and 1 share the ground's atlas and so one list; layer 2 has the other.
        lists[layer / 2] +=
            std::string("<key>") + name + "</key><dict>" + layers_[layer].frames[size_t(number - 1)] + "</dict>\n";
      }
    std::vector<Page> pages;
    for (size_t i = 0; i < lists.size(); ++i) {
      if (lists[i].empty()) continue;
      const Atlas& atlas = layers_[2 * i].atlas;
      pages.push_back(
          {"<plist version=\"1.0\"><dict><key>frames</key><dict>\n" + lists[i] +
               "</dict><key>metadata</key><dict><key>format</key><integer>2</integer><key>size</key><string>" +
               text(member(atlas.list, "metadata").asMap(), "size") + "</string></dict></dict></plist>",
           atlas.picture});
    }
    return pack::sheet(pages);
  }

  std::array<Layer, 3> layers_;
  std::vector<std::string> corners_;
  std::vector<Cell> cells_;  // row by row
  std::map<std::string, std::pair<int, int>> sizes_;
  int width_ = 0, height_ = 0, blockWidth_ = 32, blockHeight_ = 24;
  bool needsPictures_ = true, missing_ = false;
};

}  // namespace

PlainMap drawMap(const std::string& text, const Atlas& ground, const Atlas& things) {
  Drawing drawing(ground, things);
  // Leaves sheets empty, which is how packMap() knows that drawing failed.
  if (!drawing.read(text)) return {};
  return {drawing.file(), drawing.sheets()};
}

Walls walls(const std::string& text) {
  const Atlas none;
  return Drawing(none, none).walls(text);
}

}  // namespace pack
