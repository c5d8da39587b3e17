// A running scene without a window, and widgets on it that write down what they hear.
#pragma once

#include <gtest/gtest.h>

#include "engine/scene/director.h"
#include "engine/scene/event.h"
#include "engine/ui/widget.h"
#include "support/Picture.h"

struct Stage : testing::Test {
  Stage() { engine::Director::runScene(engine::Scene::create()); }
  ~Stage() override { engine::Director::reset(); }

  engine::Node* scene() { return engine::Director::runningScene(); }

  /// Puts a widget there that can be touched. It notes each kind of touch as "name0 ", a click as "name! ".
  template <class T>
  T* add(engine::RefPtr<T> widget, const std::string& name, engine::Rect box, engine::Node* parent = nullptr) {
    widget->setAnchorPoint({0, 0});
    widget->setPosition(box.x, box.y);
    widget->setContentSize({box.width, box.height});
    widget->setTouchEnabled(true);
    widget->setName(name);
    widget->setTouchListener(
        [this](engine::Widget* sender, int kind) { notes += sender->name() + std::to_string(kind) + " "; });
    widget->setClickListener([this](engine::Widget* sender) { notes += sender->name() + "! "; });
    (parent ? parent : scene())->addChild(widget);
    return widget;
  }
  engine::Widget* add(const std::string& name, engine::Rect box, engine::Node* parent = nullptr) {
    return add(engine::Widget::create(), name, box, parent);
  }

  /// What was noted since the last time, once all input has arrived.
  std::string heard(float seconds = 0) {
    engine::Director::step(seconds);
    return std::exchange(notes, "");
  }
  std::string heardOfTap(engine::Vec2 place) {
    engine::Input::tap(place);
    return heard();
  }

  std::string notes;
};
