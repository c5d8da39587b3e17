// One page of the tip about goods or a skill.
#pragma once

#include "ui/common/tip/TipStyle.h"
#include "widget/TipBuilder.h"

namespace GGAME {

// Call initView before any row is added, since rows, paragraphs and rules take their width from
// width_, and openUpdateView after the last one, since places are settled there.
class TipDialogView final : public engine::Widget, public TipPage {
 public:
  explicit TipDialogView(const TipStyle& style);

  void initView(int width);  // empties it
  void openUpdateView();     // lays the rows out, and shows them
  void closeView() { setVisible(false); }

  Row* createPanelRow(const std::function<void(Row*)>& filler, int height) override;
  void createParagraph(const std::string& text, engine::Color4B color, int fontSize, int rowHeight) override;
  Node* createLabelAuto(Row* row, const std::string& text, engine::Color4B color, int fontSize) override;
  Node* createLabelConstant(Row* row, const std::string& text, int x, engine::Color4B color, int fontSize) override;
  // The general form: the two other methods that take an x end here, with an anchor of 0 or 0.5.
  Node* createLabelConstant(Row* row, const std::string& text, int x, float anchorX, engine::Color4B color,
                            int fontSize);
  Node* createLabelAnchorMiddle(Row* row, const std::string& text, int x, engine::Color4B color, int fontSize) override;
  void createImageCutOffRule(Row* row) override;
  engine::ImageView* createImageEquipIcon(Row* row) override;

 private:
  CE::GLableOutline* addLabel(Row* row, const std::string& text, engine::Color4B color, int fontSize, float wrapAt = 0);

  // Held by reference, so the style has to outlive the page.
  const TipStyle& style_;
  // A child of the page that openUpdateView stretches to the page's size.
  engine::ImageView* ground_;
  // From top to bottom, in the order of their creation.
  std::vector<Row*> rows_;
  // 0 until initView sets it.
  float width_ = 0;
};

}  // namespace GGAME
