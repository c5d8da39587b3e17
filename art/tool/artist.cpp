#include "artist.h"

#include "ground.h"
#include "noise.h"
#include "svg.h"
#include "view.h"

namespace fs = std::filesystem;

Artist::Artist(fs::path sources) : sources_(std::move(sources)), poses_(readLines(sources_ / "poses.txt")) {
  words_.read(sources_ / "palette.txt");
  palette_ = readText(sources_ / "palette.txt");
  poseLines_ = readText(sources_ / "poses.txt");
  words_.read(sources_ / "words.txt");
  words_.readIcons(sources_ / "icons.txt");
  for (const auto& file : fs::recursive_directory_iterator(sources_ / "templates"))
    if (file.is_regular_file()) templates_[file.path().stem().string()] = readText(file.path());
}

Plan Artist::plan(const Order& order) const {
  static const std::map<std::string, Style> styles = {{"solid", &Artist::solid},      {"figure", &Artist::figure},
                                                      {"hero", &Artist::hero},        {"ground", &Artist::ground},
                                                      {"edge", &Artist::edge},        {"chart", &Artist::chart},
                                                      {"painting", &Artist::painting}};
  const auto style = styles.find(order.style);
  if (style == styles.end() && !templates_.contains(order.style))
    return complain("no style " + order.style), Plan();
  Plan plan = style == styles.end() ? fromTemplate(order) : (this->*style->second)(order);
  plan.source += order.line;
  return plan;
}

// Those of two folders go by their bare names.
static fs::path fileOfLook(const fs::path& looks, const std::string& name) {
  for (const char* folder : {"figures", "scenery"})
    if (fs::path file = looks / folder / (name + ".txt"); fs::exists(file)) return file;
  return looks / (name + ".txt");
}

// "like NAME" stands for the lines of another look; "fine" begins those that only large pictures show.
Lines Artist::look(const std::string& name, const Words& words, bool large) const {
  Lines lines;
  for (const Line& line : readLines(fileOfLook(sources_ / "looks", name)))
    if (line[0] == "like")
      for (const Line& other : look(line[1], words, large)) lines.push_back(other);
    else if (line[0] != "fine")
      lines.push_back(line);
    else if (large)
      lines.emplace_back(line.begin() + 1, line.end());
  return painted(std::move(lines), words);
}

// Interface pictures and light. With light=1 the picture is laid over the world by adding; x= and y= tell which of its
// points lies on the place, if not its middle.
Plan Artist::fromTemplate(const Order& order) const {
  const std::string svg = fill(templates_.at(order.style), order.words);
  const auto draw = [=] {
    const int w = order.w(), h = order.h();
    Picture picture = drawSvg(svg, w, h, int(order.words.number("zoom", 1)));
    if (order.words.number("light"))
      picture.putOnBlack();
    else
      picture.finish(false);
    return std::vector{
        Frame{order.name, picture, int(order.words.number("x", w / 2.f)), int(order.words.number("y", h / 2.f))}};
  };
  return {svg, {draw}};
}

// Things of the world and goods. Without a size the picture fits them; size= makes them larger, turn= turns them.
Plan Artist::solid(const Order& order) const {
  const Lines lines = look(order.words.text("look", fs::path(order.name).filename().string()), order.words);
  const auto draw = [=] {
    Solids solids;
    solids.place = solids.place.turned({0, 0, order.words.number("turn")}).scaled(order.words.number("size", 1));
    build(solids, lines);
    Look view{.slant = order.words.number("slant", Look().slant), .shadow = order.words.number("shadow", 1) != 0};
    if (!view.shadow) view.light = {-0.45f, 0.8f, 0.62f};  // what lies in a slot faces the light
    if (order.w())
      view.w = order.w(), view.h = order.h(), view.x = view.w / 2.f, view.y = view.h / 2.f;
    else
      view = fitted(solids, view);
    return std::vector{Frame{order.name, ::draw(solids, view), int(view.x), int(view.y)}};
  };
  return {joined(lines), {draw}};
}

// One layer of a figure, in all states that as= needs and all directions.
Plan Artist::figure(const Order& order) const {
  Plan plan;
  const Lines lines = look(order.words.text("look"), order.words), common = look("common", order.words);
  const std::string layer = order.words.text("layer");
  const int tall = int(order.words.number("tall", 76));  // where the life bar hangs
  const int reach = layer == "body" ? 26 : 64;           // a tap in the box of a body means the figure
  for (int direction = 0; direction < 8; ++direction)
    plan.parts.push_back([=, this] {
      std::vector<Frame> frames;
      for (const std::string& name : poses_.moves(order.words.text("as"))) {
        const Poses::State& state = poses_.state(name);
        for (int i = 0; i < state.frames; ++i) {
          Solids solids;
          const auto skeleton = order.words.text("joints") == "beast" ? beast : person;
          const Joints joints = skeleton(state.at(i), float(direction));
          if (layer == "hair") build(solids, common, joints, true);  // hides what is behind the body
          build(solids, lines, joints);
          const Look view = fitted(solids, {.slant = 30, .samples = 3, .shadow = layer == "body"});
          char frame[64];
          snprintf(frame, sizeof frame, "%s_%d_%02d", name.c_str(), direction, i);
          frames.push_back(
              {order.name + frame, ::draw(solids, view), int(view.x), int(view.y) + 6, {reach, reach, tall - 4, 4}});
        }
      }
      return frames;
    });
  plan.source = joined(lines) + joined(common) + poseLines_;
  return plan;
}

// Stone from the feet up to a share of the figure, with a seam of light where it ends.
static void petrify(Picture& picture, float share, const Words& words) {
  const Noise noise{4};
  const Rgb dark = words.color("stone.dark"), light = words.color("stone.light"), seam = words.color("lamp");
  for (int y = 0; y < picture.h; ++y)
    for (int x = 0; x < picture.w; ++x) {
      const float u = float(x) / picture.w, v = float(y) / picture.h, grain = noise.many(u, v, 9, 10, 5);
      const float above = (1 - share) * 1.04f - 0.02f + (grain - 0.5f) * 0.12f - v;  // over the seam
      const uint8_t* pixel = picture.at(x, y);
      if (pixel[3] < 128 || above > 0.02f) continue;  // shadows stay
      const Rgb flesh = picture.color(x, y);
      const float bright = 0.3f * flesh.r + 0.5f * flesh.g + 0.2f * flesh.b;
      const float crack = smooth(0.012f, 0, std::abs(noise.many(u, v, 5, 6, 3) - 0.5f));
      const Rgb rock =
          mix(dark * 0.7f, light * 1.1f, smooth(0.05f, 0.75f, bright)) * (0.8f + 0.4f * grain) * (1 - 0.4f * crack);
      const float glow = share < 1 ? 1 - smooth(0, 0.02f, std::abs(above)) : 0;
      picture.set(x, y, mix(rock, seam, glow), pixel[3] / 255.f);
    }
}

// A large figure with all its layers; under= names a template to stand on.
Plan Artist::hero(const Order& order) const {
  std::vector<Lines> layers;
  Plan plan;
  for (const std::string& layer : split(order.words.text("of"), '+')) {
    layers.push_back(look(layer, order.words, true));
    plan.source += joined(layers.back());
  }
  const std::string under = order.words.text("under");
  const std::string ground = under.empty() ? "" : fill(templates_.at(under), order.words);
  plan.source += ground + poseLines_;
  plan.parts.push_back([=, this] {
    Solids solids;
    const Joints joints =
        person(poses_.state("breathe").at(int(order.words.number("frame"))), order.words.number("direction", 3.75f));
    for (const Lines& layer : layers) build(solids, layer, joints);
    const int w = order.w(), h = order.h();
    const Look view{.w = w,
                    .h = h,
                    .x = order.words.number("x", w / 2.f),
                    .y = order.words.number("y", h * 0.88f),
                    .scale = order.words.number("scale", h * 0.0108f),
                    .slant = 12,
                    .line = 1.5f,
                    .samples = 3,
                    .shadow = ground.empty(),
                    .light = {-0.34f, 0.72f, 0.85f}};
    Picture picture = ::draw(solids, view);
    if (const float stone = order.words.number("stone")) petrify(picture, stone / 8, order.words);
    if (!ground.empty()) {
      Picture card = drawSvg(ground, w, h);
      card.lay(picture, 0, 0);
      picture = std::move(card);
    }
    return std::vector{Frame{order.name, picture, w / 2, h / 2}};
  });
  return plan;
}

// A ground that repeats after w x h, cut into tiles of two by two cells, in rows.
Plan Artist::ground(const Order& order) const {
  const auto draw = [=] {
    const Picture ground = paintGround(order.words.text("kind"), order.words, order.w(), order.h());
    constexpr int w = cellWidth * 2, h = cellHeight * 2;
    std::vector<Frame> tiles;
    for (int n = 0, across = ground.w / w; n < across * (ground.h / h); ++n)
      tiles.push_back({order.name + std::to_string(n), ground.part(n % across * w, n / across * h, w, h)});
    return tiles;
  };
  return {palette_, {draw}};
}

// A ground that lies on another: NAME + CORNERS_PLACE, one tile for each cell, see groundEdge.
Plan Artist::edge(const Order& order) const {
  const auto draw = [=] {
    const Picture ground = paintGround(order.words.text("kind"), order.words, order.w(), order.h());
    const int across = ground.w / cellWidth, places = across * (ground.h / cellHeight);
    std::vector<Frame> tiles;
    for (int corners = 1; corners < 16; ++corners)
      for (int place = 0; place < places; ++place)
        tiles.push_back(
            {order.name + std::to_string(corners) + "_" + std::to_string(place),
             groundEdge(ground, corners, place % across, place / across, order.words.number("rough", 0.5f))});
    return tiles;
  };
  return {palette_, {draw}};
}

Plan Artist::chart(const Order& order) const {
  const Lines rows = readLines(sources_ / "charts" / (order.words.text("of") + ".txt"));
  const auto draw = [=] { return std::vector{Frame{order.name, drawChart(rows, order.words, order.w(), order.h())}}; };
  return {joined(rows) + palette_, {draw}};
}

Plan Artist::painting(const Order& order) const {
  const Lines lines = readLines(sources_ / "paintings" / (order.words.text("of") + ".txt"));
  const Looks large = [=, this](const std::string& name) { return look(name, order.words, true); };
  Plan plan{joined(lines) + palette_ + poseLines_, {[=, this] {
              return std::vector{Frame{order.name, paint(lines, order.w(), order.h(), order.words, poses_, large)}};
            }}};
  for (const Line& line : lines)
    if (line[0] == "solid" || line[0] == "figure")
      for (const std::string& name : split(line[1], '+')) plan.source += joined(large(name));
  return plan;
}
