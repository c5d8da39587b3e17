/*
 * Loads the effect rows from JSON into the table base, from which getLBuffer() picks one by its
 * id.
 */
#include "data/GLBufferMgr.h"

namespace GSET {

namespace {

using Row = GLBufferConfig;

constexpr Column<Row> columns[] = {
    {"id", into<&Row::id>},
    {"name", into<&Row::name>},
    {"script_add", into<&Row::script_add>},
    {"script_delete", into<&Row::script_delete>},
    {"script_attribute", into<&Row::script_attribute>},
    {"script_frame", into<&Row::script_frame>},
    {"attrname", into<&Row::attrname>},
    {"effectName", into<&Row::effectName>},
    {"frameRate", into<&Row::frameRate>},
    {"deltaLeft", into<&Row::deltaLeft>},
    {"deltaTop", into<&Row::deltaTop>},
};

}  // namespace

void GLBufferMgr::Read(const char* data, int len) {
  // The id has 8 bits, so the table can tell at most 256 effects apart.
  fill(readRows("cfg_lbuffer.json", data, len, columns), Repeated::Last);
}

}  // namespace GSET
