/*
 * Fills four tabs with notice lines and decides whether the board opens by itself. The constructor
 * does nearly all the work once: it finds the widgets by name, binds the buttons, reads the texts,
 * compares them with those saved last time, then builds the lines and picks the first tab. After
 * that, clicks merely change what is visible. fill and chooseNotice pass over a tab whose list or
 * button is not in the layout.
 */
#include "ui/common/entry/NoticeBoard.h"

#include <algorithm>
#include <sstream>

#include "data/StringConfigMgr.h"
#include "model/settings/GUserLocalMgr.h"
#include "widget/AnswerKeys.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"

namespace GGAME {
namespace {

constexpr std::array tabNames{"open", "update", "merge", "service"};  // in the layout and in the text keys
constexpr float edge = 2;

}  // namespace

NoticeBoard::NoticeBoard(engine::Node* root, const Look& look)
    : fontSize_(look.newsFont),
      lineGap_(look.newsGap),
      panel_(root->child<engine::Widget>("noticePanel")),
      opener_(root->child<engine::Widget>("notice")) {
  // Without the panel no button is bound and the tabs stay null; isOpen then returns false and
  // hide still works.
  if (!panel_) return;
  UITools::updateQuorinScale(panel_);
  UITools::updateQuorinScale(opener_);
  panel_->setVisible(false);
  const auto close = [this] { panel_->setVisible(false); };
  UITools::addMouseStopPropagation(panel_);
  kit::onClick(panel_, "closePanel", close);
  kit::onTap(panel_, "confirm", close);
  answerKeys(panel_, {.enter = [close] { return close(), true; }});
  kit::onClick(root, "notice", [this] {
    panel_->setVisible(!panel_->isVisible());
    hasChanged(opener_);  // or the second half of a double click would undo the first
  });

  Texts texts;
  for (size_t i = 0; i < tabCount; ++i) {
    const std::string name = tabNames[i];
    texts[i] = GSET::text("notice_" + name + "_a");
    const std::string button = name + "Layout/" + name + "Btn";
    tabs_[i] = {panel_->child<engine::Widget>(button), panel_->child<engine::ScrollView>(name + "Panel")};
    kit::onTap(panel_, button, [this, i] { chooseNotice(i); });
  }
  // isNews also saves the texts as seen, so a second call would return false and keep the board
  // shut.
  panel_->setVisible(isNews(texts));
  fill(texts);
  chooseNotice(0);
}

/// Something was written since the player last saw the board. From now on it counts as seen.
bool NoticeBoard::isNews(const Texts& texts) {
  // Leaves before saving: texts that are all empty do not replace the ones on record.
  if (std::ranges::all_of(texts, &std::string::empty)) return false;
  auto* files = GCORE::GUserLocalMgr::getInstance();
  Texts seen;
  files->getNotice(seen[0], seen[1], seen[2], seen[3]);
  if (seen == texts) return false;
  seen = texts;
  files->saveNotice(seen[0], seen[1], seen[2], seen[3]);
  return true;
}

void NoticeBoard::fill(const Texts& texts) {
  for (size_t i = 0; i < tabCount; ++i) {
    auto* view = tabs_[i].lines;
    if (!view) continue;
    std::istringstream lines(texts[i]);
    // "a|b||c" gives four lines, the third of them empty; a "|" at the very end adds no line, and
    // an empty text gives none.
    for (std::string line; std::getline(lines, line, '|');) {
      auto text = engine::Text::create(line, "fonts/simsun.ttc", fontSize_);
      UITools::rectifyTextFont(text);
      view->addChild(text);
    }
    view->setBarEnabled(false);
    updateNoticeScrollView(view);
  }
}

void NoticeBoard::updateNoticeScrollView(engine::ScrollView* view) const {
  const auto lineHeight = [this](const engine::Node& line) {
    return static_cast<float>(static_cast<int>(line.boundingBox().height)) + lineGap_;
  };
  const auto lines = view->children();
  float total = 2 * edge;
  for (const auto& line : lines) total += lineHeight(*line);
  const auto size = view->getContentSize();
  const float height = std::max(size.height, total);
  view->setInnerContainerSize({size.width, height});
  float y = height - edge;
  for (const auto& line : lines) {
    // The anchor is the top left corner, so y is the top of a line and the next one starts a line
    // height lower.
    line->setAnchorPoint({0, 1});
    line->setPosition(0, y);
    y -= lineHeight(*line);
  }
  view->jumpToTop();
}

void NoticeBoard::chooseNotice(size_t index) {
  for (size_t i = 0; i < tabCount; ++i) {
    // The chosen tab loses its button and shows its lines; the others do the reverse.
    if (tabs_[i].button) tabs_[i].button->setVisible(i != index);
    if (tabs_[i].lines) tabs_[i].lines->setVisible(i == index);
  }
}

void NoticeBoard::hide() {
  if (panel_) panel_->setVisible(false);
  if (opener_) opener_->setVisible(false);
}

}  // namespace GGAME
