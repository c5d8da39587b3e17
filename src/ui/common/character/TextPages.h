// The two pages of the character that are only read: its state, and its attributes.
#pragma once

#include "engine/ui/text.h"
#include "ui/common/LaidOut.h"

namespace GGAME {

class TextPage : public LaidOut {
 public:
  using Lines = std::vector<std::string>;
  using LaidOut::LaidOut;

 protected:
  using Column = std::vector<engine::Text*>;
  Column column(const std::string& name, int rows);             // name1, name2 ..
  static void write(const Column& column, const Lines& lines);  // too few lines change nothing
};

class StatePage : public TextPage {
 public:
  using TextPage::TextPage;
  bool init() override;
  void updateState(const Lines& names, const Lines& values);

 private:
  Column names_, values_;
};

class AttributePage : public TextPage {
 public:
  using TextPage::TextPage;
  bool init() override;
  void updateBasicAttr(const Lines& lines) { write(basic_, lines); }
  void updateSpecialAttr(const Lines& lines) { write(special_, lines); }

 private:
  Column basic_, special_;
};

}  // namespace GGAME
