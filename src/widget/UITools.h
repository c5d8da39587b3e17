// Input, sharp texts and single widgets. New code takes widget/Kit.h, which stands on this, and from here the rest.
#pragma once

#include <functional>

#include "engine/scene/progresstimer.h"
#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/scrollview.h"
#include "engine/ui/text.h"
#include "widget/Screen.h"
#include "widget/UIGeometry.h"

class AlphaButton;
namespace CE {
class GLableOutline;
class GMyInputBox;
}  // namespace CE

/// Widgets that are missing (null) are passed over. A touch listener replaces the widget's earlier one; those of the
/// mouse and of keys add up, so give them once.
class UITools : public UIGeometry {
 public:
  using Callback = std::function<void(engine::Widget*)>;
  using HoverCallback = std::function<void(engine::Widget*, bool over)>;
  enum : int { SoundSmall = 0, SoundBig = 1, SoundNone = 2 };  // sound kinds
  static void playClick(int soundKind);

  // The windows are laid out for 1280 x 720 and scaled as a whole.
  static float getQuorinScale() { return scaleQuorin; }
  static void setQuorinScale(float scale) { scaleQuorin = scale; }
  static void updateQuorinScale(engine::Node* node);
  static float getScaleWinSizeMax();  // against 1920 x 1080; 1 when not larger

  // Draw the text at its size on the screen, so that it is sharp; its place in the layout stays.
  static void rectifyLabelFont(engine::Label* label);
  static void rectifyTexts(engine::Node* root);     // all texts of a layout
  static void rectifyTextFont(engine::Text* text);  // does nothing the second time
  static void rectifyTextFont(engine::Node* parent, engine::Str name);
  static void rectifyLabelFontNpc(engine::Label* label, float factor);

  // Touches
  static void addNodeClickListener(engine::Widget* widget, Callback callback);
  static void addNodeScaleClickListener(engine::Widget* widget, Callback callback, int soundKind);  // shrinks "img"
  static void addNodeTargetScaleClickListener(engine::Widget* widget, Callback callback, int soundKind);
  static void addNodeTouchListener(engine::Widget* widget, Callback began, Callback moved, Callback ended);
  /// A button of "img1", "img2" under the mouse and "img3" while pressed, with "text" over them.
  static void addNodeThreeTouchListener(engine::Widget* widget, Callback callback, int soundKind,
                                        HoverCallback hover = {});
  static void addNodeThreeTouchListener(engine::Node* parent, engine::Str name, Callback callback, int soundKind,
                                        HoverCallback hover = {});
  static void addNodeTouchBeginIntercept(engine::Widget* widget,
                                         std::function<bool(engine::Widget*, engine::Event*)> intercept);
  /// Lies over the parent, hears of each touch that begins there and lets it through.
  static engine::Widget* addCreateClickLayout(engine::Node* parent, Callback callback, int z);
  static void addTouchMoveLayout(engine::Widget* widget, Callback callback = {});  // it follows the finger
  /// True from the callback: nobody else gets this key. It isn't asked while the node is hidden.
  static void addEscKeyListener(engine::Node* node, std::function<bool(engine::Node*)> callback);

  // The mouse; all but the first only on the desktop. Points are whole and in the widget's space.
  static void addMouseRightListener(engine::Widget* widget,
                                    std::function<void(engine::Widget*, int x, int y)> callback);
  static void addMouseStopPropagation(engine::Widget* widget);
  static void addMouseMoveStopPropagation(engine::Widget* widget, HoverCallback hover = {});
  static void addMouseMoveTipDialogLayout(engine::Widget* widget, std::function<void(int x, int y)> callback);
  /// For a widget's own listener to moves: keeps account of whether the pointer is on it and on nothing in front of it,
  /// and tells of changes. What the callback shows as a tip belongs to the widget, and goes with the pointer.
  static void hover(engine::Widget* widget, engine::MouseEvent* event, bool isHit, const HoverCallback& callback = {});
  static void scrollMouse(engine::ScrollView* view, float delta);

  // Makes; added to the parent if there is one
  static engine::Label* createLabel(engine::Node* parent, engine::Str text, int fontSize, engine::Color4B color);
  static engine::RefPtr<CE::GLableOutline> createGLableOutline(engine::Node* parent, engine::Str text);
  static engine::RefPtr<engine::Button> createButton(engine::Node* parent, engine::Str normal, engine::Str pressed,
                                                     engine::Str disabled, int pictureKind = engine::PictureFile);
  static engine::RefPtr<engine::ImageView> createImageView(engine::Node* parent, engine::Str picture,
                                                           int pictureKind = engine::PictureFile);
  static engine::RefPtr<engine::ImageView> createImageView(engine::Node* parent, engine::Str picture,
                                                           engine::Rect capInsets,
                                                           int pictureKind = engine::PictureFile);
  static engine::Layout* createLayout(engine::Node* parent);
  static AlphaButton* createButtonClose(engine::Node* parent, Callback callback);  // in the upper right corner
  /// Puts a button that ignores transparent pixels in the place of this image view.
  static AlphaButton* createAlphaImage(engine::Node* parent, engine::Str childName);
  /// The tick is the child "check", visible at first.
  static engine::RefPtr<engine::ImageView> createImageCheckBox(engine::Str background, engine::Str tick,
                                                               Callback callback);
  /// In the named child, as large as it.
  static CE::GMyInputBox* createEditBoxOnly(engine::Node* parent, engine::Str childName, int inputMode, int maxLength,
                                            int tag, bool password, engine::Color4B color);
  static CE::GMyInputBox* createEditBox(engine::Node* parent, engine::Str childName, int inputMode, int maxLength,
                                        int tag, bool password, engine::Color4B color);
  static CE::GMyInputBox* createEditBoxOther(engine::Node* node, int inputMode, int maxLength, int fontSize,
                                             bool password);
  static engine::ProgressTimer* createPropTimer(engine::Sprite* sprite);  // takes the sprite's place

  static engine::Node* getNodeByName(engine::Node* parent, engine::Str name);  // a direct child, or null
  static engine::Vec2 transformPoint(const engine::Node* node);                // its lower left corner, in its parent

  static constexpr float& scaleQuorin = Screen::touchScale;
};
