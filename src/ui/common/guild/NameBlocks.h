// A scroll view of blocks, each a heading ("panelTitle") over an area ("panelInfo") that names can flow through.
#pragma once

#include "engine/ui/scrollview.h"
#include "engine/ui/text.h"
#include "model/guild/GuildRecords.h"
#include "ui/common/guild/GuildSizes.h"

namespace GGAME {

struct NameBlocks {
  static constexpr engine::Color4B grey{172, 166, 168}, green{0, 255, 0}, light{247, 232, 196};

  void updateItem(engine::Node* item, const std::string& name, engine::Color4B color) const;
  /// Makes more items when it needs them, and hides those left over. Answers the ones in use.
  std::vector<engine::Node*> flow(engine::Node* area, const std::vector<GuildPerson>& people) const;
  /// After areas have changed their heights. The view stays as far from its top as it was.
  void restack() const;

  engine::ScrollView* view = nullptr;
  engine::Widget* itemPattern = nullptr;
  GuildSizes sizes{};
};

/// Gives the parent at least so many children, and shows just so many.
std::vector<engine::Node*> showClones(engine::Node* parent, const engine::Widget& pattern, size_t count);
std::vector<engine::Node*> childrenOf(const engine::Node* parent);

/// Titles and names in their order: whom a list of them stands for.
std::string namesIn(const std::vector<GuildSection>& sections);

}  // namespace GGAME
