// What the models write a tip about goods or a skill with. Each family draws it in its own way.
#pragma once

#include <functional>
#include <string>

#include "engine/base/types.h"

namespace GGAME {

/// One page: rows from top to bottom.
class TipPage {
 public:
  using Row = engine::Widget;

  /// The filler, if there is one, gets the new row at once.
  virtual Row* createPanelRow(const std::function<void(Row*)>& filler, int height) = 0;
  /// A row of its own, which grows when the text needs more than one line.
  virtual void createParagraph(const std::string& text, engine::Color4B color, int fontSize, int rowHeight) = 0;

  /// These labels follow each other from the left.
  virtual engine::Node* createLabelAuto(Row* row, const std::string& text, engine::Color4B color, int fontSize) = 0;
  virtual engine::Node* createLabelConstant(Row* row, const std::string& text, int x, engine::Color4B color,
                                            int fontSize) = 0;
  virtual engine::Node* createLabelAnchorMiddle(Row* row, const std::string& text, int x, engine::Color4B color,
                                                int fontSize) = 0;
  virtual void createImageCutOffRule(Row* row) = 0;               // a line across the page
  virtual engine::ImageView* createImageEquipIcon(Row* row) = 0;  // the frame for a picture

 protected:
  ~TipPage() = default;
};

/// Pages side by side: the goods asked about, and the worn ones they are compared with.
class TipBuilder {
 public:
  virtual void startDialog() = 0;  // drops the pages before
  virtual TipPage* createDialogView(int width) = 0;
  virtual void updateDialog() = 0;      // lays the pages out and shows them
  virtual engine::Node* getNode() = 0;  // for the window that asked to put in its place

 protected:
  ~TipBuilder() = default;
};

}  // namespace GGAME
