/*
 * Packs the visible parts of many pictures onto one PNG page and writes a property list of where
 * each part lies. writeSheet trims each picture, finds those with equal pixels, tries wider pages
 * until the height fits, then copies and describes. Frames and cuts share one index throughout,
 * and arrange has to set the places on the page before anything is copied or described.
 */
#include "sheet.h"

#include <fstream>
#include <map>

#include "text.h"

namespace {
constexpr int largest = 2048, gap = 2;

struct Cut {
  int left, top, w, h;  // of the picture: what is to be seen of it, and a pixel around
  int x = 0, y = 0;     // on the page
};

Cut cut(const Picture& p) {
  int left = p.w, top = p.h, right = -1, bottom = -1;
  for (int y = 0; y < p.h; ++y)
    for (int x = 0; x < p.w; ++x)
      if (const uint8_t* c = p.at(x, y); c[3] && (c[0] | c[1] | c[2])) {  // in the world black is nothing
        left = std::min(left, x), right = std::max(right, x);
        // Rows are visited downwards, so the latest row with something in it is the bottom.
        top = std::min(top, y), bottom = y;
      }
  // An empty picture keeps one pixel, so that copy has a valid range to clamp to.
  if (right < 0) return {0, 0, 1, 1};
  // One pixel of margin, but not beyond the picture: columns 5 to 9 of 20 give left 4 and width 11
  // - 4 = 7.
  left = std::max(0, left - 1), top = std::max(0, top - 1);
  return {left, top, std::min(p.w, right + 2) - left, std::min(p.h, bottom + 2) - top};
}

std::vector<uint8_t> pixelsOf(const Picture& picture, const Cut& c) {
  std::vector<uint8_t> pixels;
  for (int y = 0; y < c.h; ++y) std::copy_n(picture.at(c.left, c.top + y), c.w * 4, std::back_inserter(pixels));
  return pixels;
}

// Sets the pictures in rows, the highest first; answers the height of the page.
int arrange(std::vector<Cut>& cuts, const std::vector<int>& order, int width) {
  int x = 0, y = 0, row = 0;
  for (const int i : order) {
    Cut& c = cuts[i];
    if (x + c.w + gap > width) x = 0, y += row, row = 0;
    // Too wide for this page: a height above the limit makes writeSheet try the next width, or
    // give up at the widest.
    if (c.w + gap > width) return largest + 1;
    // Half the gap lies on each side, which is the one pixel that copy fills around the cut.
    c.x = x + gap / 2, c.y = y + gap / 2;
    x += c.w + gap;
    row = std::max(row, c.h + gap);
  }
  return y + row;
}

// The pixels at a picture's edge are repeated around it, so that its neighbours never show when it is enlarged.
void copy(Picture& page, const Picture& picture, const Cut& c) {
  for (int y = -1; y <= c.h; ++y)
    for (int x = -1; x <= c.w; ++x)
      std::copy_n(picture.at(c.left + std::clamp(x, 0, c.w - 1), c.top + std::clamp(y, 0, c.h - 1)), 4,
                  page.at(c.x + x, c.y + y));
}

std::string pair(float x, float y) {
  char text[64];
  snprintf(text, sizeof text, "{%g,%g}", x, y);
  return text;
}

void describe(std::ostream& out, const Frame& frame, const Cut& c) {
  auto box = frame.box;
  if (!(box.left + box.right + box.up + box.down))
    box = {frame.x, frame.picture.w - frame.x, frame.y, frame.picture.h - frame.y};
  const int w = box.left + box.right, h = box.up + box.down;
  // Picture rows count downwards but y here grows upwards, hence the reversed signs.
  const float x = c.left - frame.x + c.w / 2.f, y = frame.y - c.top - c.h / 2.f;  // the cut's centre, from the point
  const auto text = [&](const char* key, const std::string& value) {
    out << "<key>" << key << "</key><string>" << value << "</string>";
  };
  out << "<key>" << frame.name << ".png</key><dict>";
  text("spriteSize", pair(c.w, c.h));
  // Measured from the middle of the box, not from the point: with left 10 and right 30 the middle
  // lies 10 to the right, so 10 is taken off x.
  text("spriteOffset", pair(x - (box.right - box.left) / 2.f, y - (box.up - box.down) / 2.f));
  text("spriteSourceSize", pair(w, h));
  text("textureRect", "{" + pair(c.x, c.y) + "," + pair(c.w, c.h) + "}");
  out << "<key>textureRotated</key><false/>";
  text("anchor", pair(float(box.left) / w, float(box.down) / h));
  out << "</dict>\n";
}
}  // namespace

bool writeSheet(const std::filesystem::path& file, std::vector<Frame> frames) {
  std::sort(frames.begin(), frames.end(), [](const Frame& a, const Frame& b) { return a.name < b.name; });
  std::vector<Cut> cuts;
  std::vector<int> order, firstAlike;  // frames that look alike lie on the page once
  // Width and pixels are enough as a key, since the height follows from the number of pixels.
  std::map<std::pair<int, std::vector<uint8_t>>, int> known;
  for (int i = 0; i < int(frames.size()); ++i) {
    const Cut& c = cuts.emplace_back(cut(frames[i].picture));
    const auto [first, isNew] = known.try_emplace({c.w, pixelsOf(frames[i].picture, c)}, i);
    firstAlike.push_back(first->second);
    if (isNew) order.push_back(i);
  }
  // Stable, so that equal heights stay in the order of names and the same frames give the same
  // page.
  std::stable_sort(order.begin(), order.end(), [&](int a, int b) { return cuts[a].h > cuts[b].h; });

  int width = 64, height = arrange(cuts, order, width);
  while (height > width && width < largest) height = arrange(cuts, order, width *= 2);
  if (height > largest) return complain("more than one page"), false;

  Picture page(width, height);
  for (const int i : order) copy(page, frames[i].picture, cuts[i]);
  // Only the place on the page is taken over; left and top stay the frame's own, because equal
  // pixels may sit elsewhere in their picture and need another offset.
  for (size_t i = 0; i < frames.size(); ++i) cuts[i].x = cuts[firstAlike[i]].x, cuts[i].y = cuts[firstAlike[i]].y;
  if (!page.write(file.string() + ".png")) return false;

  const std::string list = file.string() + ".plist";
  std::ofstream out(list + ".new");
  out << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\"><dict><key>frames</key><dict>\n";
  for (size_t i = 0; i < frames.size(); ++i) describe(out, frames[i], cuts[i]);
  out << "</dict>\n<key>metadata</key><dict><key>format</key><integer>3</integer><key>size</key><string>"
      << pair(float(width), float(height)) << "</string></dict></dict></plist>\n";
  out.close();
  std::error_code error;
  std::filesystem::rename(list + ".new", list, error);
  return out && !error;
}
