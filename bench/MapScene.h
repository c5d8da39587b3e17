// The busiest scene of the game: a map full of objects, fifty people on it, windows above.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace engine {

struct Cell {
  int x, y;
};

/// What the player sees of the map: the cells around his own.
struct View {
  static constexpr int columns = 16, above = 15,
                       below = 35;  // on each side; below it, tall objects stand up into sight
  Cell center{100, 100};

  bool holds(Cell cell, int rowsBelow) const {
    return std::abs(cell.x - center.x) <= columns && cell.y >= center.y - above && cell.y <= center.y + rowsBelow;
  }
  Vec2 place(Cell cell) const {
    const Size size = Director::visibleSize();
    return {size.width / 2 + float(cell.x - center.x) * 48, size.height / 2 - float(cell.y - center.y) * 32};
  }
};

template <size_t Count>
std::array<RefPtr<Texture>, Count> coloredTextures(int side, Color4B color) {
  std::array<RefPtr<Texture>, Count> textures;
  for (auto& texture : textures) texture = Texture::solid(side, side, color);
  return textures;
}

/// Shows a picture of the map. Frame and state are made anew for each.
inline void dress(Sprite& sprite, Cell cell, Size picture) {
  static const auto textures = coloredTextures<8>(1024, {90, 120, 60});
  static const auto program = Program::create(
      Program::standardVertexSource(),
      "uniform sampler2D uTexture; uniform vec2 resolution; varying vec4 vColor; varying vec2 vTexCoord;\n"
      "void main() {\n"
      "  vec4 c = texture2D(uTexture, vTexCoord);\n"
      "  if (c.r + c.g + c.b == 0.0) discard;\n"
      "  gl_FragColor = vColor * c;\n"
      "}");
  constexpr int block = 8;  // cells that have their pictures in one texture
  const auto& texture = textures[size_t(cell.x / block * 3 + cell.y / block) % textures.size()];
  const Vec2 corner{float(cell.x % 8) * 100, float(cell.y % 8) * 100};
  auto frame = SpriteFrame::create(texture, {corner.x, corner.y, picture.width, picture.height});
  frame->setAnchor({0.25f, 0.75f});
  sprite.setSpriteFrame(frame);
  auto state = ProgramState::create(program);
  state->set("resolution", Vec2{1024, 1024});
  sprite.setProgramState(state);
}

/// One kind of sprites on the cells in view.
class CellSprites {
 public:
  struct Kind {
    int firstKey;
    int rowsBelow;
    int every;      // a sprite on every cell, or on every second one of both axes
    int z, zOfRow;  // z grows with the row
    Size picture;
  };
  CellSprites(SpritePool& pool, Kind kind) : pool_(pool), kind_(kind) {}

  /// Lets go of what is out of sight now, fetches what came into it, and puts all to their new places.
  void follow(const View& view) {
    std::erase_if(shown_, [&](Cell cell) {
      if (view.holds(cell, kind_.rowsBelow)) return false;
      pool_.release(keyOf(cell));
      return true;
    });
    const auto [x, y] = view.center;
    for (Cell cell{x - View::columns, 0}; cell.x <= x + View::columns; ++cell.x) {
      for (cell.y = y - View::above; cell.y <= y + kind_.rowsBelow; ++cell.y) {
        if (cell.x % kind_.every == 0 && cell.y % kind_.every == 0) spriteAt(cell)->setPosition(view.place(cell));
      }
    }
  }

 private:
  int keyOf(Cell cell) const { return kind_.firstKey + cell.y * 1000 + cell.x; }

  Sprite* spriteAt(Cell cell) {
    if (Sprite* known = pool_.find(keyOf(cell))) return known;
    Sprite* const sprite = pool_.create(keyOf(cell), kind_.z + kind_.zOfRow * cell.y);
    dress(*sprite, cell, kind_.picture);
    shown_.push_back(cell);
    return sprite;
  }

  SpritePool& pool_;
  const Kind kind_;
  std::vector<Cell> shown_;
};

/// 33 nodes: 7 pictures, 2 bars, 8 texts and what holds them.
class Person {
 public:
  Person(Node* parent, int number) : number_(number) {
    const auto root = Node::create(), body = Node::create(), head = Node::create();
    root->addChild(body);
    root->addChild(head);
    for (auto*& picture : pictures_) picture = add<Sprite>(body, Sprite::create(), {});
    for (float y : {70.f, 76.f}) {
      Node* const bar = add<Node>(head, Node::create(), {0, y});
      for (const Color3B color : {color::black, color::red}) {
        auto* const part = add<Sprite>(bar, Sprite::create(), {});
        part->setTextureRect({0, 0, 40, 4});
        part->setColor(color);
      }
    }
    for (int line = 0; line < 8; ++line) {
      Node* const holder = add<Node>(head, Node::create(), {0, 84 + float(line) * 14});
      auto* const label = add<Label>(holder, Label::create("青云" + std::to_string(number * 8 + line), "", 12), {});
      if (line < 2) label->enableOutline(color::black, 1);
    }
    root_ = add<Node>(parent, root, {});
  }

  /// Everybody is at another place, at another depth and in another posture in each frame.
  void walk(const View& view, int frame) {
    static const auto sheets = coloredTextures<4>(512, {200, 160, 120});
    const Cell cell{view.center.x - View::columns + number_ * 13 % 33,
                    view.center.y - View::above + (number_ * 7 + frame) % 51};
    root_->setLocalZOrder(cell.y * 30 + 2);
    root_->setPosition(view.place(cell));
    for (size_t i = 0; i < pictures_.size(); ++i) {
      auto shown = SpriteFrame::create(sheets[i % 4], {float((frame + number_) % 8) * 64, 0, 60, 90});
      shown->setAnchor({0.5f, 0.2f});
      pictures_[i]->setSpriteFrame(shown);
    }
  }

 private:
  template <class T>
  static T* add(Node* parent, const RefPtr<T>& child, Vec2 place) {
    child->setPosition(place);
    parent->addChild(child);
    return child;
  }

  const int number_;
  Node* root_;
  std::array<Sprite*, 7> pictures_;
};

class MapScene {
 public:
  MapScene() {
    for (auto& layer : {ground_, objects_}) {
      layer->setScale(1.5f);
      scene_->addChild(layer);
    }
    for (int i = 0; i < 50; ++i) people_.emplace_back(objects_, i);
    for (int i = 0; i < 10; ++i) addWindow(i == 9);
    Director::runScene(scene_);
  }
  ~MapScene() { Director::reset(); }
  MapScene(const MapScene&) = delete;

  /// What the client changes: all people, and every tenth time the player's cell.
  void update(int frame) {
    if (frame % 10 == 0) {
      ++(frame / 10 % 2 ? view_.center.x : view_.center.y);
      for (auto* sprites : {&tiles_, &smallTiles_, &things_}) sprites->follow(view_);
    }
    for (auto& person : people_) person.walk(view_, frame);
  }
  void draw(Renderer& renderer) const { scene_->visit(renderer); }

  /// The ground and the objects in drawing order.
  std::vector<RefPtr<Node>> pictures() const {
    auto all = ground_->children();
    for (auto& object : objects_->children()) {
      if (object->childCount() == 0) all.push_back(object);
    }
    return all;
  }

 private:
  void addWindow(bool isOpen) const {
    const auto window = Layout::create();
    window->setContentSize({400, 300});
    window->setBackgroundSolid(true);
    window->setVisible(isOpen);
    for (int i = 0; i < 59; ++i) {
      const auto text = Text::create("物品" + std::to_string(i));
      text->setPosition(float(i % 6 * 60 + 40), float(i / 6 * 28 + 20));
      window->addChild(text);
    }
    scene_->addChild(window, 999);
  }

  const RefPtr<Scene> scene_ = Scene::create();
  const RefPtr<Layer> ground_ = Layer::create(), objects_ = Layer::create();
  SpritePool groundPool_{ground_}, objectPool_{objects_};
  CellSprites tiles_{groundPool_, {2'000'000, View::above, 2, 0, 0, {96, 64}}};
  CellSprites smallTiles_{groundPool_, {0, View::above, 1, 1, 0, {48, 32}}};
  CellSprites things_{objectPool_, {0, View::below, 1, 1, 30, {60, 90}}};
  View view_;
  std::vector<Person> people_;
};

}  // namespace engine
