// A part of the interface that is made of a layout file.
#pragma once

#include <vector>

#include "engine/ui/layout.h"
#include "ui/common/Look.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"

namespace GGAME {

class LaidOut : public engine::Widget {
 public:
  explicit LaidOut(const Look& look) : look(look) {}

  const Look& look;

 protected:
  /// Names are those below the family's folder. It takes the layout's size, and its lower left corner as anchor.
  bool loadLayout(const std::string& name);
  bool loadFullScreen(const std::string& name);
  engine::Layout* layout() const { return layout_; }

  /// A node of the layout, by a path like "panel/title". Never null: one that is missing is logged and stood in for,
  /// and isComplete() becomes false, so init() can find all it needs and end with that answer.
  template <class T = engine::Widget>
  T* need(const std::string& path) {
    if (T* found = layout_ ? layout_->child<T>(path) : nullptr) return found;
    return static_cast<T*>(standIn(path, engine::make<T>()));
  }
  bool isComplete() const { return layout_ && standIns_.empty(); }

  /// Binds a button of any of the kinds of common.json, behind the small click.
  engine::Widget* onClick(const std::string& path, Act act);

 private:
  bool adopt(engine::RefPtr<engine::Layout> layout);
  engine::Node* standIn(const std::string& path, engine::RefPtr<engine::Node> node);

  engine::Layout* layout_ = nullptr;
  std::vector<engine::RefPtr<engine::Node>> standIns_;
};

}  // namespace GGAME
