/*
 * Queues announcements and shows them in a few line slots, each for its own number of seconds. add
 * only stores the document and wakes the banner; parsing waits until its turn comes. update counts
 * the slots down, then moves at most one waiting document into the first free slot. When all slots
 * are free and nothing waits, the banner hides its host and update returns at once until the next
 * add.
 */
#include "model/hud/CallBanner.h"

#include <algorithm>

#include "engine/io/json.h"
#include "widget/UITools.h"
#include "widget/text/GLableOutline.h"

namespace GMODEL {
namespace {

constexpr float linePitch = 22;
constexpr unsigned usualSeconds = 5;
constexpr size_t mostWaiting = 100;

CE::GLableOutline* labelAt(engine::Node& line, int index) {
  // Labels are made on demand and reused by later calls; this works because show asks for 0, 1, 2
  // and so on without gaps.
  if (index == line.childCount()) UITools::createGLableOutline(&line, "");
  return static_cast<CE::GLableOutline*>(line.childAt(index));
}

}  // namespace

CallBanner::CallBanner() = default;
CallBanner::~CallBanner() = default;

void CallBanner::add(const std::string& document) {
  if (waiting_.size() == mostWaiting) waiting_.pop_front();
  waiting_.push_back(document);
  active_ = true;
}

void CallBanner::update(float dt, engine::Node& host) {
  if (!active_) return;
  hangInto(host);
  for (Line& line : lines_) {
    // Stopping at exactly 0 is what lets isFree compare with ==.
    line.secondsLeft = std::max(line.secondsLeft - dt, 0.f);
    line.node->setVisible(line.secondsLeft > 0);
  }
  const auto isFree = [](const Line& line) { return line.secondsLeft == 0; };
  const auto free = std::ranges::find_if(lines_, isFree);
  if (free != lines_.end() && !waiting_.empty()) {
    show(*free, waiting_.front());
    waiting_.pop_front();
  } else if (std::ranges::all_of(lines_, isFree)) {
    active_ = false;
  }
  host.setVisible(active_);
}

void CallBanner::hangInto(engine::Node& host) {
  for (size_t i = 0; i < lines_.size(); ++i) {
    if (lines_[i].node && lines_[i].node->parent() == &host) continue;
    // A new node also sets secondsLeft to 0, so the slot is free.
    lines_[i] = {engine::Node::create()};
    lines_[i].node->setPositionY(linePitch * float(i));
    host.addChild(lines_[i].node);
  }
}

void CallBanner::show(Line& line, const std::string& document) {
  const engine::Json call(document);
  engine::Json segments;
  // The slot stays free, though update still drops the document.
  if (!call.Get("data", segments)) return;
  // A shorter call must not show the tail of a longer one.
  for (const auto& label : line.node->children()) label->setVisible(false);

  int x = 0;
  for (int i = 0; i < segments.size(); ++i) {
    engine::Json segment;
    segments.Get(i, segment);
    const auto channel = [&](const char* name) { return segment.value<uint8_t>(name, 255); };
    CE::GLableOutline* label = labelAt(*line.node, i);
    label->setString(segment.value("t", ""));
    label->setTextColor({channel("r"), channel("g"), channel("b"), 255});
    label->setPositionX(float(x));
    label->setVisible(true);
    x += int(label->getContentSize().width);
  }
  line.node->setPositionX(float(-(x / 2)));
  line.node->setVisible(true);
  line.secondsLeft = float(call.value("time", usualSeconds));
}

}  // namespace GMODEL
