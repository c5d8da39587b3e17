/*
 * Lists the configuration files together with the function that takes each one's text. The readers
 * are plain function pointers, mostly made from the managers' methods by give(). Two entries do
 * more: the goods also make the shop look up its goods, and the options go to a reader that is set
 * from outside.
 */
#include "res/TableFiles.h"

#include "base/DFAMgr.h"
#include "data/AreaConfigMgr.h"
#include "data/GGoodsConfigMgr.h"
#include "data/GLBufferMgr.h"
#include "data/GMonsterConfigMgr.h"
#include "data/GPropertyConfigMgr.h"
#include "data/GRoleAttributeConfigMgr.h"
#include "data/GShopGoodsConfigMgr.h"
#include "data/GSkillConfigMgr.h"
#include "data/MapConfigMgr.h"
#include "data/MiniMapMgr.h"
#include "data/StallCellConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "data/SuitConfigMgr.h"

namespace GRES {

namespace {

// Makes a plain function of a manager's method, as TableReader can't hold a method pointer. `read`
// is named only where the method isn't Read(const char*, int), as with the three role files, which
// go to one manager by three methods.
template <class Manager, void (Manager::*read)(const char*, int) = &Manager::Read>
void give(const char* data, int length) {
  (Manager::getInstance()->*read)(data, length);
}

void giveGoods(const char* data, int length) {
  give<GSET::GGoodsConfigMgr>(data, length);
  // Has to follow the reading, so that the shop searches the new goods.
  GSET::GShopGoodsConfigMgr::getInstance()->findGoods();
}

// Null until setOptionsReader() is called.
TableReader optionsReader = nullptr;

// The pointer is looked up at each call, which lets the table below stay constant while the reader
// is set later. Options that arrive before that are dropped, so the reader must be set before
// cfg_set.json is read.
void giveOptions(const char* data, int length) {
  if (optionsReader) optionsReader(data, length);
}

using Roles = GSET::GRoleAttributeConfigMgr;

constexpr TableFile files[] = {
    {"config", "cfg_property.json", give<GSET::GPropertyConfigMgr>},
    {"config", "cfg_const_string.json", give<GSET::StringConfigMgr, &GSET::StringConfigMgr::read>},
    {"config", "cfg_goods.json", giveGoods},
    {"config", "cfg_monster.json", give<GSET::GMonsterConfigMgr>},
    {"config", "cfg_nonguildwararea.json", give<GSET::GNGWarAreaConfigMgr>},
    {"config", "cfg_safearea.json", give<GSET::GSafeAreaConfigMgr>},
    {"config", "cfg_mining_area.json", give<GSET::GMiningAreaConfigMgr>},
    {"config", "cfg_qrnarea.json", give<GSET::GQRNAreaConfigMgr>},
    {"config", "cfg_set.json", giveOptions},
    {"config", "cfg_shop.json", give<GSET::GShopGoodsConfigMgr>},
    {"config", "cfg_skill.json", give<GSET::GSkillConfigMgr>},
    {"config", "cfg_map.json", give<GSET::MapConfigMgr>},
    {"config", "cfg_suit.json", give<GSET::SuitConfigMgr>},
    {"config", "cfg_lbuffer.json", give<GSET::GLBufferMgr>},
    {"config", "cfg_sensitive.json", give<GSET::DFAMgr, &GSET::DFAMgr::read>},
    {"config", "cfg_stallcell.json", give<GSET::StallCellConfigMgr>},
    {"config", "cfg_mapname_mapping.json", give<GSET::MapNameMappingConfigMgr>},
    {"config", "MiniMap.txt", give<GSET::MiniMapMgr, &GSET::MiniMapMgr::read>},
    {"config/role", "magic.json", give<Roles, &Roles::ReadMagic>},
    {"config/role", "taoist.json", give<Roles, &Roles::ReadTaoist>},
    {"config/role", "warrior.json", give<Roles, &Roles::ReadWarrior>},
};

}  // namespace

// The span points to a static array and stays valid while the program runs.
std::span<const TableFile> tableFiles() { return files; }
void setOptionsReader(TableReader reader) { optionsReader = reader; }

}  // namespace GRES
