// Draws layout files into a picture, as the game shows them, without a screen:
//   show WIDTHxHEIGHT PICTURE.png <<< "layout csbMobile/game/gameMenu/BgLayer 0.5 0.5"
// It reads steps, one on each line:
//   layout NAME [X Y]          loads a layout file; with a place its middle stands there, in shares of the window
//   hide PATH ..  show PATH .. paths as the program uses them: "loginPanel/accPanel"; ~ stands for a blank
//   fit PATH ..                scales to the window as windows are, min(width / 1280, height / 720)
//   cover PATH ..              scales as the painting behind the login is
//   text PATH WORDS            color PATH #rrggbb           picture PATH FILE [of a layout]
//   hang PATH FILE             adds a picture to a node      clear PATH ..   makes them transparent, not their children
//   row TEMPLATE LIST WORDS    hangs a copy of the template below those that the list already has
#include <SDL_image.h>

#include <cstdlib>
#include <iostream>
#include <map>
#include <sstream>

#include "engine/engine.h"

using namespace engine;

namespace {

class Screen {
 public:
  Screen() : window_(Director::visibleSize()) {}

  void run(std::istream& steps) {
    for (std::string line; std::getline(steps, line);) {
      std::istringstream in(line);
      std::string step;
      if (in >> step && step[0] != '#') run(step, in);
    }
    Director::runScene(scene_);
  }

 private:
  void run(const std::string& step, std::istringstream& in) {
    if (step == "layout") return load(in);
    const bool many = step == "hide" || step == "show" || step == "fit" || step == "cover" || step == "clear";
    for (Node* node = next(in); node; node = many ? next(in) : nullptr) {
      const float fitted = std::min(window_.width / 1280, window_.height / 720);
      if (step == "hide" || step == "show") node->setVisible(step == "show");
      if (step == "fit") node->setScale(fitted);
      if (step == "cover") node->setScale(std::max({1.f, window_.width / 1920, window_.height / 1080}));
      if (step == "move") node->setPosition(node->position() + Vec2{number(in), number(in)});
      if (step == "text") static_cast<Text*>(node)->setString(rest(in));
      if (step == "color") paint(node, word(in));
      if (step == "picture") showPicture(node, word(in));
      if (step == "clear") node->setOpacity(0);
      if (step == "hang") node->addChild(Sprite::create(word(in)));
      if (step == "row") addRow(static_cast<Widget*>(node), in);
    }
  }

  void load(std::istringstream& in) {
    const std::string name = word(in);
    Vec2 place{number(in), number(in)};
    auto layout = place.x > 0 ? LayoutFile::load(name + ".csb") : LayoutFile::load(name + ".csb", window_);
    if (!layout) exit(1);
    if (place.x > 0) {
      layout->setAnchorPoint({0.5, 0.5});
      layout->setPosition(window_.width * place.x, window_.height * place.y);
      layout->setScale(std::min(window_.width / 1280, window_.height / 720));
    }
    top_ = layout.get();
    scene_->addChild(layout);
  }

  void addRow(Widget* row, std::istringstream& in) {
    auto* list = static_cast<ScrollView*>(next(in));
    auto copy = row->clone();
    copy->setVisible(true);
    if (auto* label = copy->child<Text>("text")) {
      label->setString(rest(in));
      label->setPositionX((copy->getContentSize().width - label->getContentSize().width) / 2);
    }
    const Size inner = list->innerContainerSize();
    auto& below = below_.try_emplace(list, 20).first->second;
    copy->setPosition(0, inner.height - below);
    below += copy->getContentSize().height;
    list->addChild(copy);
  }

  static void paint(Node* node, const std::string& color) {
    const unsigned long v = strtoul(color.c_str() + 1, nullptr, 16);
    const Color3B tone{uint8_t(v >> 16), uint8_t(v >> 8), uint8_t(v)};
    if (auto* text = dynamic_cast<Text*>(node))
      text->setTextColor({tone.r, tone.g, tone.b, 255});
    else
      node->setColor(tone);
  }
  static void showPicture(Node* node, const std::string& file) {
    if (auto* image = dynamic_cast<ImageView*>(node))
      image->setPicture(file);
    else
      static_cast<Layout*>(node)->setBackgroundPicture(file);
  }

  Node* next(std::istringstream& in) {
    std::string path = word(in);
    if (path.empty()) return nullptr;
    for (char& c : path) c = c == '~' ? ' ' : c;
    Node* node = top_ ? top_->child<Node>(path) : nullptr;
    if (!node) std::cerr << "no " << path << '\n', exit(1);
    return node;
  }
  static std::string word(std::istream& in) {
    std::string word;
    in >> word;
    return word;
  }
  static float number(std::istream& in) { return strtof(word(in).c_str(), nullptr); }
  static std::string rest(std::istream& in) {
    std::string text;
    std::getline(in >> std::ws, text);
    return text;
  }

  const Size window_;
  RefPtr<Scene> scene_ = Scene::create();
  Node* top_ = nullptr;  // the layout loaded last
  std::map<Node*, float> below_;
};

bool save(const Image& image, const char* file) {
  auto* surface = SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(image.pixels()), image.width(),
                                                     image.height(), 32, image.width() * 4, SDL_PIXELFORMAT_RGBA32);
  const bool saved = surface && IMG_SavePNG(surface, file) == 0;
  SDL_FreeSurface(surface);
  return saved;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) return std::cerr << "show WIDTHxHEIGHT PICTURE.png < STEPS\n", 2;
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  setenv("LIBGL_ALWAYS_SOFTWARE", "1", 0);
  setenv("ENGINE_WINDOW", arguments[1], 1);
  if (!Director::openWindow("show")) return 1;
  Screen().run(std::cin);
  Director::step(0);
  const auto image = Director::capture();
  return image && save(*image, arguments[2]) ? 0 : 1;
}
