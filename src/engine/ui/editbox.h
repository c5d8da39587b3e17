// A box to type into.
#pragma once

#include <memory>

#include "engine/scene/ime.h"
#include "engine/scene/ninesprite.h"
#include "engine/ui/widget.h"

namespace engine {

enum : int { InputAny = 0, InputNumeric = 1, InputSingleLine = 2 };

struct EditBoxDelegate {
  virtual ~EditBoxDelegate() = default;
  virtual void editBoxBegan(EditBox*) {}
  virtual void editBoxChanged(EditBox*, Str /*text*/) {}
  virtual void editBoxReturn(EditBox*) {}  // at every end of editing
};

struct EditBox : Widget {
  static RefPtr<EditBox> create();
  EditBox();
  ~EditBox() override;
  using Widget::init;
  virtual bool init(Size size);
  virtual bool init(Size size, RefPtr<NineSprite> background);
  virtual bool init(Size size, Str background, int pictureKind);

  void setString(Str text);
  std::string getString() const;  // the text, never the mask
  void selectAll();               // what is typed next replaces it, also after a first tap
  void setPlaceHolder(Str text);
  void setFontSize(float size);
  float fontSize() const;
  void setPlaceHolderFontSize(float size);
  void setFontColor(Color4B color);
  Color4B fontColor() const;
  void setMaxLength(int characters);  // 0: no limit
  void setInputMode(int mode);
  void setPassword(bool password);
  bool isPassword() const;

  void openKeyboard();
  void enter();  // from another one, by a key: what is typed next replaces the text
  void closeKeyboard();
  bool isKeyboardOpen() const;
  void setDelegate(EditBoxDelegate* delegate);  // it must outlive the box

  void onEnter() override;
  void onExit() override;

 protected:
  void boxChanged() override;
  void programChanged() override;
  void tapped() override;
  void draw(Renderer& renderer) override;
  RefPtr<Node> makeSame() const override;
  void copyFrom(const Node& original) override;

 private:
  struct Editor;
  std::unique_ptr<Editor> editor_;
  RefPtr<NineSprite> background_;
  bool opensOnStage_ = false;
};

}  // namespace engine
