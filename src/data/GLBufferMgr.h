// The table of the effects that the server puts on players, "cfg_lbuffer.json".
#pragma once

#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

struct GLBufferConfig {
  uint8_t id = 0;
  std::string name;  // of the animation; "": the effect isn't shown
  std::string script_add, script_delete, script_attribute, script_frame;
  std::string attrname, effectName;
  uint16_t frameRate = 0;
  uint16_t deltaLeft = 0, deltaTop = 0;
};

class GLBufferMgr : public Table<GLBufferConfig>, public Singleton<GLBufferMgr> {
 public:
  void Read(const char* data, int len);
  void Clear() { fill({}); }

  const GLBufferConfig* getLBuffer(unsigned char id) const { return find(id); }
};

}  // namespace GSET
