#include "res/GResMgr.h"

#include "data/GShopGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/base/clock.h"
#include "engine/io/audio.h"
#include "res/Served.h"
#include "sample/pack/Pack.h"
#include "support/LogLines.h"
#include "support/SampleTables.h"
#include "support/Sounds.h"

using GRES::GResGroupType;
using GRES::GResState;
using sample::Port;

using namespace std::string_literals;

namespace {

std::string text(const engine::Data& bytes) { return {bytes.begin(), bytes.end()}; }

struct Resources : Served {
  /// Has a unit of this group brought frames?
  bool hasFrames(GResGroupType group) const {
    for (auto& [name, unit] : resources->getResGroup(int(group))->units()) {
      if (unit->state == GResState::Loaded && !unit->frames.empty()) return true;
    }
    return false;
  }
};

}  // namespace

TEST_F(Resources, ThreadsBringEverythingThoughTheServerFailsOnTheWay) {
  std::filesystem::copy(SAMPLE_DATA "config", plain("config"), std::filesystem::copy_options::recursive);
  for (const char* name :
       {"editor", "MagIcon", "MagIcon2", "png_icon_big", "png_icon_show", "png_icon_small", "bmp_icon_big",
        "bmp_icon_show", "bmp_icon_small", "Map/3c/047", "Role/nuoti_nan", "Monster/wolf", "NPC/dirnpc008",
        "Skill/liehuo", "Weapon/png_xinrenren_nan", "Hair/nan1", "effect/png_glow"}) {
    writeSheet(name);
  }
  serve();
  const LogLines log;
  server->refuse(Port::http);
  bool asked = false;
  resources->initResourceMapping();
  resources->loadServerResource([&] {
    resources->loadIndexResource([&](bool, bool) {
      server->disturb(Port::http, {.cut = 200});  // ends every transfer in the middle of the file
      resources->loadDefaultRoleResource();
      resources->loadBgResource();
      resources->getMonsterResource("wolf");
      resources->getCommonEffectResource("glow");
      asked = true;
    });
  });
  ASSERT_TRUE(reach([&] { return log.count("perform error") >= 2; }));
  EXPECT_FALSE(asked);
  server->refuse(Port::http, false);
  ASSERT_TRUE(reach([&] { return asked && log.count(" ERROR ") > 100; }));
  server->disturb(Port::http, {});

  EXPECT_TRUE(reach([&] { return resources->getResBgReady(); }));
  for (auto& table : sampleTables()) EXPECT_TRUE(table.answers()) << table.file;
  for (const auto group :
       {GResGroupType::Common, GResGroupType::Map, GResGroupType::Role, GResGroupType::Monster, GResGroupType::Npc,
        GResGroupType::Skill, GResGroupType::Weapon, GResGroupType::Hair, GResGroupType::Effect}) {
    EXPECT_TRUE(reach([&] { return hasFrames(group); })) << int(group);
  }
}

TEST_F(Resources, TheStartGoesOnWhenItsListsArriveBroken) {
  serve();
  const LogLines log;
  const sample::Faults broken{.damage = [](std::string& answer) {
    if (!answer.ends_with("\r\n\r\n")) answer.back() ^= 1;  // the last byte of a file
  }};
  server->disturb(Port::http, broken);
  std::optional<bool> indexIsGood;
  resources->loadServerResource([&] {
    server->disturb(Port::http, broken);
    resources->loadIndexResource([&](bool ok, bool) { indexIsGood = ok; });
  });
  ASSERT_TRUE(reach([&] { return log.count("imageLoader error (4) route.json.img") > 0; }));
  server->disturb(Port::http, {});
  ASSERT_TRUE(reach([&] { return indexIsGood.has_value(); })) << "the server list is asked for again";
  EXPECT_FALSE(*indexIsGood);
  EXPECT_EQ(log.count("index.img OK"), 2) << "the index is asked for once more";
}

TEST_F(Resources, PublishedAnewAreTakenByTheNewIndex) {
  writeSheet("NPC/a");
  write("config/cfg_const_string.json", R"({"word":"old"})");
  start();
  writeSheet("NPC/a", "new.png");
  write("config/cfg_const_string.json", R"({"word":"new"})");
  serve();
  resources->loadBgResource();
  const auto* sheet = resources->getNPCResource("a");
  ASSERT_TRUE(reach(sheet, GResState::Loaded));
  EXPECT_TRUE(sheet->getSpriteFrame("new.png"));
  EXPECT_TRUE(reach([] { return GSET::text("word") == "new"; }));
}

TEST_F(Resources, PatchesAreAppliedOnce) {
  const auto* const file = "patch/ui/deep/a.txt";
  const auto patched = [&] { return engine::Files::readText(engine::Files::writablePath() + file); };
  write(file, "new");
  start();
  auto* patch = resources->getUIResource("patch/ui");
  ASSERT_TRUE(reach(patch, GResState::Loaded));
  EXPECT_EQ(patched(), "new");

  engine::Files::remove(file);
  patch->state = GResState::New;
  resources->getUIResource("patch/ui");
  ASSERT_TRUE(reach(patch, GResState::Loaded));
  EXPECT_EQ(patched(), "");
}

TEST_F(Resources, AreAskedForByNamesThatStayInTheirFolder) {
  for (const char* name : {"..", "../x", "a/../../x", "a\\x", "a\nx"}) {
    for (const auto* unit : {resources->getFontsResource(name), resources->getMapResourceBytes(name, true),
                             resources->getMp3ResourceEffect(name), resources->getNPCResource(name)}) {
      EXPECT_EQ(unit->state, GResState::Failed) << unit->key;
      EXPECT_EQ(unit->progress, unit->total) << "it holds no bar";
    }
  }
  EXPECT_EQ(resources->getUIResource("/etc")->state, GResState::Failed);
  EXPECT_EQ(resources->getNPCResource("a..b")->state, GResState::Files);
}

TEST_F(Resources, MapsAreReadWhenTheyAreEnteredAndForgottenAfterTheFrame) {
  start();
  const std::string content = "twelve bytesand the cells";
  offer("Map/m/map.bytes.img", pack::map(content));
  auto* map = resources->getMapResourceBytes("m", true);
  EXPECT_FALSE(map->getResMapIndexLoaded()) << "it has to be fetched";
  ASSERT_TRUE(reach(map, GResState::Loaded));
  EXPECT_TRUE(map->data.empty());
  EXPECT_TRUE(map->getResMapIndexLoaded());
  EXPECT_EQ(text(map->data), content);
  resources->update(0);
  EXPECT_TRUE(map->data.empty());

  engine::Files::writeText(map->cachePath(), "no map");
  EXPECT_FALSE(map->getResMapIndexLoaded());
  EXPECT_TRUE(reach([&] { return map->getResMapIndexLoaded(); })) << "it is fetched again";
}

TEST_F(Resources, AreFetchedUntilTheyAreRight) {
  writeSheet("NPC/old");
  writeSheet("NPC/new");
  start();
  const LogLines log;
  // A server that answers with a page about its trouble
  server->disturb(Port::http, {.damage = [](std::string& answer) {
                    if (answer.starts_with("HTTP/1.1 200")) answer.replace(9, 6, "500 No");
                  }});
  offer("Mp3/1.mp3", "sound");
  auto* sound = resources->getMp3ResourceEffect("1.mp3");
  ASSERT_TRUE(reach([&] { return log.count("1.mp3 ERROR") >= 2; }));
  EXPECT_FALSE(sound->checkFileExist());
  server->disturb(Port::http, {});
  EXPECT_TRUE(reach(sound, GResState::Loaded));

  // A file that isn't the one in the index
  const std::string right = pack::readFile(served("NPC/new/new.img"));
  offer("NPC/new/new.img", pack::readFile(served("NPC/old/old.img")) + "1234");
  auto* sheet = resources->getNPCResource("new");
  ASSERT_TRUE(reach(sheet, GResState::Failed));
  offer("NPC/new/new.img", right);
  EXPECT_TRUE(reach(sheet, GResState::Loaded));

  // A page in place of a file that the index doesn't list
  offer("NPC/unlisted/unlisted.img", "<html>Back soon</html>");
  auto* unlisted = resources->getNPCResource("unlisted");
  ASSERT_TRUE(reach(unlisted, GResState::Failed));
  offer("NPC/unlisted/unlisted.img", right);
  EXPECT_TRUE(reach(unlisted, GResState::Loaded));
}

TEST_F(Resources, LostInAnOutageFollowTheOneThatFindsTheServerBack) {
  for (const char* name : {"NPC/a", "NPC/b", "NPC/c", "Role/png_a", "Role/png_b", "Role/png_c"}) writeSheet(name);
  start();
  engine::Clock::hold(engine::Clock::now());
  const auto isOut = [this](bool out, bool silent) {
    if (silent) return server->refuse(Port::http, out);
    server->disturb(Port::http, {});
    if (out) server->disturb(Port::http, {.damage = [](std::string& answer) { answer.replace(9, 6, "503 No"); }});
  };
  for (const bool silent : {true, false}) {
    isOut(true, silent);
    std::array<GRES::GResUnit*, 3> sheets{};
    std::ranges::transform(std::array{"a", "b", "c"}, sheets.begin(), [&](const char* name) {
      return silent ? resources->getNPCResource(name) : resources->getRoleResource(name);
    });
    const auto areAll = [&](GResState state) {
      return [&, state] { return std::ranges::all_of(sheets, [&](auto* sheet) { return sheet->state == state; }); };
    };
    ASSERT_TRUE(reach(areAll(GResState::Failed)));
    for (const int pause : {250, 500, 1000}) {
      engine::Clock::advance(pause - 1);
      resources->update(0);
      EXPECT_TRUE(areAll(GResState::Failed)()) << "the pause grows";
      engine::Clock::advance(1);
      resources->update(0);
      EXPECT_EQ(std::ranges::count(sheets, GResState::Failed, [](auto* sheet) { return sheet->state.load(); }), 2)
          << "one is enough to see whether the server is back";
      ASSERT_TRUE(reach(areAll(GResState::Failed)));
    }
    isOut(false, silent);
    EXPECT_TRUE(reach(areAll(GResState::Loaded), 100));
  }
  engine::Clock::release();
}

TEST_F(Resources, LostInAnOutageAreNotHeldUpByOneThatNeverComes) {
  writeSheet("NPC/b");
  start();
  offer("NPC/a/a.img", std::string(54321, 'x'));
  server->refuse(Port::http);
  auto *refused = resources->getNPCResource("a"), *sheet = resources->getNPCResource("b");
  engine::Clock::hold(engine::Clock::now());
  ASSERT_TRUE(reach([&] { return refused->state == GResState::Failed && sheet->state == GResState::Failed; }));
  server->disturb(Port::http, {.damage = [](std::string& answer) {
                    if (answer.find("Length: 54321") != std::string::npos) answer.clear();
                  }});
  server->refuse(Port::http, false);
  for (int round = 0; round < 2; ++round) {
    engine::Clock::advance(15'000);
    resources->update(0);
    ASSERT_TRUE(reach(refused, GResState::Failed));
  }
  EXPECT_TRUE(reach(sheet, GResState::Loaded));
  engine::Clock::release();
}

TEST_F(Resources, ServeThisRunWhenTheCacheTakesNothing) {
  setenv("ENGINE_WRITABLE_DIR", "/proc", 1);
  writeSheet("NPC/a");
  write("Mp3/1.mp3", mp3(8));
  start();
  offer("Map/m/map.bytes.img", pack::map("twelve bytesand the cells"));
  const LogLines log;
  auto *map = resources->getMapResourceBytes("m", true), *sound = resources->getMp3ResourceEffect("1.mp3");
  for (auto* unit : {map, sound, resources->getNPCResource("a")}) ASSERT_TRUE(reach(unit, GResState::Loaded));
  EXPECT_TRUE(map->getResMapIndexLoaded());
  EXPECT_GE(sound->addRefWithVolume(1), 0);
  EXPECT_EQ(log.count(" OK"), 3) << "each is fetched once";
  EXPECT_EQ(log.count("open file error"), 1);
  engine::Audio::stopAll();
}

TEST_F(Resources, ComeFromThePackageWhichIsNeverChanged) {
  const TempFolder package;
  setenv("ENGINE_PACKAGE_DIR", package.path().c_str(), 1);
  writeSheet("NPC/a");
  writeSheet("NPC/b");
  start();
  package.write("platform/pc/NPC/a/a.img", pack::readFile(served("NPC/a/a.img")));
  package.write("platform/pc/NPC/b/b.img", "outdated");
  for (const char* name : {"a", "b"}) EXPECT_TRUE(reach(resources->getNPCResource(name), GResState::Loaded)) << name;
  EXPECT_FALSE(engine::Files::exists(resources->getNPCResource("a")->cachePath()));
  EXPECT_TRUE(engine::Files::exists(resources->getNPCResource("b")->cachePath()));
  resources->getNPCResource("b")->deleteFile();
  EXPECT_EQ(engine::Files::readText("platform/pc/NPC/b/b.img"), "outdated");
  unsetenv("ENGINE_PACKAGE_DIR");
}

TEST_F(Resources, ThatCannotBecomeTexturesHoldNothingUp) {
  start();
  const auto sheet = [](int width) {
    return pack::sheet({{"", png(width, 1, std::vector<uint8_t>(size_t(width) * 4))}});
  };
  offer("Skill/wide/wide.img", sheet(70000));
  offer("Skill/small/small.img", sheet(1));
  auto* wide = resources->getSkillResource("wide");
  ASSERT_TRUE(reach(wide, GResState::Failed));
  EXPECT_EQ(wide->error, GRES::GResError::Picture);
  EXPECT_TRUE(reach(resources->getSkillResource("small"), GResState::Loaded));
}

TEST_F(Resources, ThatBringTheSamePictureShareItsTexture) {
  for (const char* name : {"Skill/a", "Skill/b", "Skill/other", "Monster/hard"}) writeSheet(name);
  write("Skill/other.png", png(2, 2, std::vector<uint8_t>(16, 100)));
  start();
  const auto textureOf = [this](GRES::GResUnit* unit) -> const engine::Texture* {
    return reach(unit, GResState::Loaded) ? unit->getSpriteFrame("x.png")->texture() : nullptr;
  };
  const auto* first = textureOf(resources->getSkillResource("a"));
  ASSERT_TRUE(first);
  EXPECT_EQ(textureOf(resources->getSkillResource("b")), first);
  EXPECT_NE(textureOf(resources->getSkillResource("other")), first);
  EXPECT_NE(textureOf(resources->getMonsterResource("hard")), first);  // it is scaled another way
}

TEST_F(Resources, TheShopIsReadAnewWhenItHasChanged) {
  write("config/cfg_shop.json", R"([{"typeId":"1","goodsName":"old"}])");
  start();
  for (const char* goods : {"old", "new"}) {
    offer("config/cfg_shop.json.img", pack::text(R"([{"typeId":"1","goodsName":")"s + goods + "\"}]"));
    bool read = false;
    resources->updateConfigShop([&] { read = true; });
    ASSERT_TRUE(reach([&] { return read; }));
    EXPECT_EQ(GSET::GShopGoodsConfigMgr::getInstance()->rows().at(0).goodsName, goods);
  }
  std::filesystem::remove(served("config/cfg_shop.json.img"));
  bool answered = false;
  resources->updateConfigShop([&] { answered = true; });
  EXPECT_TRUE(reach([&] { return answered; })) << "there is no other than the old one";
  EXPECT_EQ(GSET::GShopGoodsConfigMgr::getInstance()->rows().at(0).goodsName, "new");
}

TEST_F(Resources, TheShopMayBeAskedForAgainInTheMomentItArrives) {
  write("config/cfg_shop.json", "[]");
  start();
  const auto* table = resources->getResUnit(int(GResGroupType::Table), "config/cfg_shop");
  const LogLines log;
  bool readAgain = false;
  resources->updateConfigShop([&] {
    resources->updateConfigShop([&] { readAgain = true; });
    while (table->progress < 100) std::this_thread::yield();  // the download overtakes the rest of the frame
  });
  EXPECT_TRUE(reach([&] { return readAgain; }));
  EXPECT_EQ(log.count("cfg_shop.json.img OK"), 2) << "no download was spoilt";
}

TEST_F(Resources, KnowTheFilesOfEveryLook) {
  resources->initResourceMapping();
  const std::pair<GRES::GResUnit*, const char*> cases[] = {
      {resources->getRoleResource("nuoti_nan"), "Role/nuoti_nan/nuoti_nan.img"},
      {resources->getRoleResource("abc"), "Role/png_abc/png_abc.img"},
      {resources->getWeaponResource("bmp_x"), "Weapon/bmp_x/bmp_x.img"},
      {resources->getHairResource("nan1"), "Hair/nan1/nan1.img"},
      {resources->getHairResource("nan2"), "Hair/png_nan2/png_nan2.img"},
      {resources->getCommonEffectResource("tx002"), "effect/shenxiao1/shenxiao1.img"},
      {resources->getAnimationShowResource("a"), "ani_show/png_a/png_a.img"},
      {resources->getMonsterResource("a"), "Monster/a/a.img"},
      {resources->getMp3ResourceBkgnd("1.mp3"), "Mp3/1.mp3"},
      {resources->getUIResource("patch/ui"), "patch/ui/datas.img"},
  };
  for (auto& [unit, key] : cases) EXPECT_EQ(unit->key, key);
}

TEST_F(Resources, FindFramesInTheAtlasOfTheirKind) {
  const std::tuple<std::function<engine::SpriteFrame*()>, const char*, const char*> cases[] = {
      {[&] { return resources->getGoodsSpriteBig("sword"); }, "png_icon_big", "png_sword.png"},
      {[&] { return resources->getGoodsSpriteSmall("bmp_sword"); }, "bmp_icon_small", "bmp_sword.png"},
      {[&] { return resources->getSkillPressedStaticFrame(7); }, "MagIcon", "magicicon_0008.png"},
      {[&] { return resources->getSkillNormalStaticFrame2(7); }, "MagIcon2", "magicicon_0007.png"},
      {[&] { return resources->getGoodsStaticFrame(12); }, "Items", "item_0012.png"},
      {[&] { return resources->getGoodsStaticFrame(10012); }, "Items2", "10012.png"},
      {[&] { return resources->getGoodsDropStaticFrame(10012); }, "DnItems2", "dnitem_10012.png"},
      {[&] { return resources->getSpriteFrameTile(12345); }, "MapTiles_01", "Tiles_12345.png"},
      {[&] { return resources->getSpriteFrameTileBt(0, 5); }, "MapTiles1", "Tiles1_0005.png"},
      {[&] { return resources->getSpriteFrameSmTileBt(0, 2500); }, "MapSmTiles1_02", "smTiles1_2500.png"},
      {[&] { return resources->getSpriteFrameBg("Tiles60001.png"); }, "MapTiles6", "Tiles60001.png"},
      {[&] { return resources->getSpriteFrameBg("Tiles_0001.png"); }, "MapTiles", "Tiles_0001.png"},
      {[&] { return resources->getSpriteFrameBg("Wall.png"); }, "MapCommon", "Wall.png"},
  };
  for (auto& [find, atlas, frame] : cases) {
    EXPECT_FALSE(find()) << frame;
    auto* unit = resources->getResUnit(int(GResGroupType::Common), atlas);
    unit->frames[frame] = engine::SpriteFrame::create(nullptr, {});
    EXPECT_FALSE(find()) << frame << ": the atlas isn't loaded";
    unit->state = GResState::Loaded;
    EXPECT_EQ(find(), unit->frames[frame].get()) << frame;
    unit->state = GResState::New;
  }

  auto* animations = resources->getResUnit(int(GResGroupType::Common), "MapAnimate");
  animations->state = GResState::Loaded;
  for (const char* name : {"Objects3_0002.png", "Objects3_0003.png", "Objects3_0005.png"}) {
    animations->frames[name] = engine::SpriteFrame::create(nullptr, {});
  }
  int found = 0;
  resources->getSpriteAnimate(143, 2, 2, [&](engine::SpriteFrame*) { ++found; });
  EXPECT_EQ(found, 2) << "up to the first that is missing";
}

TEST_F(Resources, CountAsDoneOnceTheyHaveLeftAStage) {
  auto* first = resources->getResUnit(int(GResGroupType::Npc), "first");
  auto* second = resources->getResUnit(int(GResGroupType::Npc), "second");
  const auto progress = [&] {
    std::array<int, 4> numbers{};
    resources->getProgress(numbers[0], numbers[1], numbers[2], numbers[3]);
    return numbers;
  };
  first->state = second->state = GResState::Files;
  first->progress = 50, second->progress = 100;
  EXPECT_EQ(progress(), (std::array{150, 200, 0, 0}));
  second->state = GResState::Loaded;
  EXPECT_EQ(progress(), (std::array{150, 200, 0, 0}));
  first->state = GResState::Decoding;
  EXPECT_EQ(progress(), (std::array{0, 0, 50, 100}));
  first->state = GResState::Loaded;
  EXPECT_EQ(progress(), (std::array{0, 0, 0, 0}));
}
