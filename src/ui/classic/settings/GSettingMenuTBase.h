// A page of the settings: what scrolls in it, and the controls that it is built of. Each control has its option as its
// tag, and every change goes to the store at once.
#pragma once

#include <span>

#include "ui/common/settings/OptionRules.h"
#include "widget/GCommonUI.h"

namespace GGAME {

class GScrollViewBarExtend;
class GScrollViewExtend;

class GSettingMenuTBase : public engine::Layout, protected GCommonUI {
 public:
  bool init() override;

  virtual void open() { setVisible(true); }
  void close();
  virtual void finishInput();  // takes what is being typed, and stops what moves

  void scrollMouse(float distance);
  GScrollViewExtend* getScrollView() const { return scrollView_; }
  bool getAnyKeyAttachIME() const;

  // Tips. Points are in the page's space.
  int updateMouseMove(float x, float y) const;  // the tip there; -1: none
  std::string getShowTipInfo(int index) const;
  engine::Vec2 getShowTipPos(int index) const;

 protected:
  static constexpr float labelGap = 22, rowGap = 19, boxHeight = 18, viewWidth = 368;
  struct Title {
    const char* key;
    engine::Vec2 at;
  };
  struct Check {
    EventSMType option;
    engine::Vec2 at;
  };

  static GControllerSettingMenu* store() { return GControllerSettingMenu::getInstance(); }
  static std::string nameOf(EventSMType option);
  void setScrollView(engine::RefPtr<GScrollViewExtend> view, engine::Rect box);  // in place of the one before

  // Places are those of the middle of the left edge.
  static engine::Text* createLabel(Node* parent, engine::Str text, engine::Vec2 at, float room = viewWidth);
  static void createTitles(Node* parent, std::span<const Title> titles);
  static void createLine(Node* parent, engine::Rect box);
  Widget* createCheckItem(Node* parent, int tag, engine::Vec2 at, bool ticked = false);
  /// The label belongs to it. Options that the store doesn't know have none.
  void createCheckAndLabel(const Check& check, float room = 117);
  CE::GMyInputBox* createEditBox(Node* parent, EventSMType option, engine::Vec2 at, float width);

  static void setTicked(Node* item, bool ticked);
  static bool turnOver(Widget* item);  // with the click; is it ticked now?
  virtual void listenerChooseCheck(Widget* item);
  virtual void listenerInputSure(CE::GMyInputBox* box);

  engine::Layout* content_ = nullptr;  // what scrolls; it goes with its view
  std::vector<CE::GMyInputBox*> inputBoxes_;

 private:
  struct Tip {
    engine::Rect area;  // in the content
    std::string text;
  };
  void createScrollBar();

  GScrollViewExtend* scrollView_ = nullptr;
  GScrollViewBarExtend* scrollBar_ = nullptr;
  std::vector<Tip> tips_;
};

}  // namespace GGAME
