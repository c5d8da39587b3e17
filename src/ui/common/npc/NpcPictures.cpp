/*
 * Translates the numbers in a page into picture paths by way of constant tables. Frames, buttons
 * and images share one kind of row and one search, lookUp(), which handles ranges of ids, numbered
 * names and the fallback for ids without a row. Animations have a simpler table, matched by exact
 * id. Nothing is loaded or checked here: the results are only paths, built through the Look that
 * the caller passes.
 */
#include "ui/common/npc/NpcPictures.h"

#include <algorithm>
#include <span>

namespace GGAME::npc {
namespace {

/// In the names of a row, "#" counts from 1 through its ids.
struct Row {
  // Both ends belong to the range, and a row for a single id repeats it.
  int first, last;
  // An empty second or third name means that the button has no picture of its own for that state;
  // it is passed on as an empty path.
  const char *folder, *name, *second = "", *third = "";
};

constexpr const char *pieces = "public/", *pages = "public/npc/", *images = "public/img/";
constexpr const char *fashion = "game/gameMenu/fashion/", *elements = "game/gameMenu/snpc/feleme/";

// An id without a row has no frame picture, and NpcWindow then opens the dialog frame instead,
// except for the pages 101 to 104, which it recognises by number. Adding a row here therefore
// moves a page from the dialog into the window. Pages 2 to 4 share one background, as its name has
// no "#"; NpcWindow::decorate() tells them apart by a title.
constexpr Row frames[] = {
    {0, 0, pieces, "public_4"},           {2, 4, pages, "huodong/bg"},        {10, 10, pieces, "kaihuang_bg"},
    {20, 20, images, "bg_230_300"},       {21, 21, images, "bg_430_290"},     {22, 22, images, "bg_462_220"},
    {23, 23, images, "bg_462_252"},       {24, 24, images, "bg_522_298"},     {25, 25, images, "bg_524_362"},
    {26, 26, images, "bg_416_228"},       {80, 80, images, "strong_package"}, {100, 100, elements, "feleme_bg"},
    {2001, 2001, pages, "kuangbao/bg"},   {2002, 2002, pages, "shajuan/bg"},  {2003, 2003, pages, "chenghao/bg"},
    {2004, 2004, pages, "hanghui/bg"},    {2005, 2005, pages, "huiyuan/bg"},  {2006, 2006, pages, "godlike/bg"},
    {2007, 2007, pages, "zhuansheng/bg"}, {2008, 2008, pages, "jqhl/bg"},     {2009, 2009, pages, "hdpop/bg"},
    {2010, 2010, pages, "kqhd/bg"},       {2011, 2011, pages, "tshc/bg"},     {2012, 2012, pages, "dsm/bg"},
    {2013, 2013, pages, "sjrl/bg"},       {2014, 2014, pages, "rlfj/bg"}};

// Used for each butId that has no row, such as 1 or 10.
constexpr Row plainButton{0, 0, pieces, "public_3_1", "public_3_2", "public_3_3"};
// The three names go to AlphaButton::create() in this order. Each name counts its "#" by itself:
// butId 212 lies in the row from 210, so it is number 3 and gives "kqhd/hd31" and "kqhd/hd32",
// where the last digit belongs to the name and tells the state.
constexpr Row buttons[] = {{2, 2, pieces, "public_10_2", "", "public_10_1"},
                           {3, 3, pieces, "public_9_2", "", "public_9_1"},
                           {4, 4, pieces, "public_8_2", "", "public_8_1"},
                           {5, 5, pages, "huodong/b32", "", "huodong/b11"},
                           {6, 6, pages, "huodong/b12", "", "huodong/b21"},
                           {7, 7, pages, "huodong/b22", "", "huodong/b31"},
                           {8, 8, pieces, "publicAct_6_1", "", "publicAct_6_3"},
                           {9, 9, pieces, "publicAct_7_1", "", "publicAct_7_3"},
                           {11, 11, pieces, "kaihuang_buy1", "", "kaihuang_buy2"},
                           {12, 12, pieces, "kaihuang_recharge1", "", "kaihuang_recharge2"},
                           {101, 106, pieces, "public_strategy_#_1", "public_strategy_#_1", "public_strategy_#_2"},
                           {201, 201, fashion, "show1", "show2", "show3"},
                           {202, 202, fashion, "store1", "store2", "store3"},
                           {203, 203, fashion, "merge1", "merge2", "merge3"},
                           {204, 204, fashion, "male1", "male2", "male3"},
                           {205, 205, fashion, "female1", "female2", "female3"},
                           {206, 206, fashion, "l1", "l2", "l3"},
                           {207, 207, fashion, "r1", "r2", "r3"},
                           {208, 208, images, "b_dragon1", "b_dragon2", "b_dragon3"},
                           {209, 209, images, "h_god1", "h_god2", "h_god3"},
                           {210, 219, pages, "kqhd/hd#1", "", "kqhd/hd#2"},
                           {220, 223, pages, "tshc/b#1", "", "tshc/b#2"},
                           {230, 230, pages, "huodong/b42", "", "huodong/b41"},
                           {231, 231, pages, "huodong/b51", "", "huodong/b52"},
                           {232, 238, pages, "sjrl/b#1", "", "sjrl/b#2"},
                           {240, 240, pages, "rlfj/bfj1", "", "rlfj/bfj2"},
                           {241, 241, pages, "rlfj/brl1", "", "rlfj/brl2"}};

// Used for each imgId that has no row, so a new number from the server shows this picture instead
// of none.
constexpr Row plainImage{0, 0, pieces, "public_7"};
// The ids 2, 3, 4 and 13 have no row because NpcItems::fill() turns them into plates and check
// boxes before it asks for a picture. Within a range the number restarts at 1: imgId 8 in the row
// from 6 gives "public_14_3", and 311 in the row from 301 gives "chenghao/a11".
constexpr Row pictures[] = {{5, 5, pieces, "public_13"},
                            {6, 12, pieces, "public_14_#"},
                            {14, 14, pieces, "public_19"},
                            {101, 109, elements, "lv#"},
                            {110, 110, elements, "lvmax"},
                            {111, 111, elements, "desc"},
                            {201, 201, fashion, "male4"},
                            {202, 202, fashion, "female4"},
                            {203, 203, fashion, "push"},
                            {204, 204, fashion, "pull"},
                            {205, 205, images, "fashion_locked"},
                            {206, 206, images, "fashion_unlock"},
                            {207, 207, images, "on_war"},
                            {208, 208, images, "blood_dragon"},
                            {209, 209, images, "holy_god"},
                            {210, 210, pages, "zhuansheng/platform"},
                            {211, 211, pages, "zhuansheng/s"},
                            {212, 212, pages, "zhuansheng/n"},
                            {213, 213, pages, "jqhl/item"},
                            {214, 214, pages, "kqhd/selected"},
                            {215, 215, images, "szcz"},
                            {220, 229, pages, "hdpop/hd#"},
                            {240, 240, pages, "huodong/left"},
                            {241, 241, pages, "huodong/right"},
                            {250, 250, fashion, "desc_bg"},
                            {251, 257, fashion, "desc#"},
                            {261, 265, images, "icon#"},
                            {270, 270, pages, "rlfj/g_fj_desc"},
                            {271, 271, pages, "rlfj/g_rl_desc"},
                            {272, 272, pages, "rlfj/q_icon"},
                            {273, 273, pages, "rlfj/fy_desc"},
                            {274, 274, pages, "rlfj/pt_drsc"},
                            {275, 275, pages, "rlfj/ts_desc"},
                            {276, 276, pages, "rlfj/zy_desc"},
                            {277, 279, pages, "rlfj/jj_desc#"},
                            {280, 280, images, "qyfj"},
                            {281, 281, images, "sgfj"},
                            {301, 311, pages, "chenghao/a#"},
                            {401, 411, pages, "chenghao/b#"},
                            {441, 442, pieces, "public_11_#"},
                            {1001, 1001, pieces, "public_strategy_0_0"},
                            {1002, 1002, pieces, "public_strategy_10_10"},
                            {100000, 100000, pieces, "public_12"}};

constexpr struct {
  int id;
  const char* folder;
  // Must agree with the files in the folder, which count from 0: 6 frames are "ani0.png" to
  // "ani5.png". It also sets the speed, since NpcItems::update() shows a whole reel in about a
  // second.
  int frames;
} reels[] = {{1, "lingqu", 10}, {11, "febg", 10},  {12, "jin", 10},     {13, "mu", 10},      {14, "shui", 10},
             {15, "huo", 10},   {16, "tu", 10},    {17, "godlike", 10}, {18, "upgrade", 10}, {19, "zs1", 6},
             {20, "zs2", 6},    {21, "zs3", 6},    {22, "kb", 14},      {23, "zsc", 6},      {24, "hy", 10},
             {25, "jq", 10},    {26, "dsm", 12},   {27, "qdfj", 4},     {28, "qdrl", 4},     {29, "rlbg", 10},
             {30, "rlk", 10},   {31, "rarrow", 10}};

// The first row whose range holds the id wins, so ranges in one table must not overlap. The tables
// need no sorting, as the search runs through them from the start.
std::array<std::string, 3> lookUp(const Look& look, std::span<const Row> table, int id, const Row& fallback) {
  const auto found = std::ranges::find_if(table, [id](const Row& row) { return row.first <= id && id <= row.last; });
  const Row& row = found == table.end() ? fallback : *found;
  const auto file = [&](std::string name) {
    // Only the first "#" of a name is replaced. A fallback row starts at 0, so a "#" in it would
    // become the id plus 1; the present ones have none.
    if (const size_t at = name.find('#'); at != name.npos) name.replace(at, 1, std::to_string(id - row.first + 1));
    // An empty name must stay empty and not become a path of folder and ".png", because callers
    // read "" as having no picture.
    return name.empty() ? name : picture(look, row.folder + name);
  };
  return {file(row.name), file(row.second), file(row.third)};
}

}  // namespace

std::string picture(const Look& look, const std::string& name) { return look.file(name + ".png"); }

// The fallback is a row of empty names, which is how a page without a frame comes out as "".
std::string framePicture(const Look& look, int pageId) { return lookUp(look, frames, pageId, {0, 0, "", ""})[0]; }
std::string imagePicture(const Look& look, int imgId) { return lookUp(look, pictures, imgId, plainImage)[0]; }
std::array<std::string, 3> buttonPictures(const Look& look, int butId) {
  return lookUp(look, buttons, butId, plainButton);
}

Reel reelOf(const Look& look, int aniId) {
  // The folder goes through look.file() without ".png", since Reel::frame() adds the file name
  // later. For id 19 the frames end in "public/ani/zs1/ani0.png" and so on.
  for (const auto& reel : reels)
    if (reel.id == aniId) return {look.file("public/ani/") + reel.folder, reel.frames};
  // An empty Reel has 0 frames, which callers must test before they ask for a frame or divide by
  // the count.
  return {};
}

}  // namespace GGAME::npc
