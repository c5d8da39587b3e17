/*
 * Turns a JSON array into a list of names in the same order.
 */
#include "data/GPropertyConfigMgr.h"

#include "engine/base/log.h"
#include "engine/io/json.h"

namespace GSET {

void GPropertyConfigMgr::Read(const char* data, int len) {
  engine::Json document;
  if (!document.parse(data, len)) engine::log("cfg_property.json cannot be read");
  // Old names go even when the document is no array.
  names_.assign(document.isArray() ? document.size() : 0, "");
  for (size_t i = 0; i < names_.size(); ++i) document.Get(static_cast<int>(i), names_[i]);
}

}  // namespace GSET
