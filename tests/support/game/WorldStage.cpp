/*
 * Runs the client's game scene inside a test and plays the server's part by hand. The constructor
 * holds the clock, reads the tables, hooks onSend so that each outgoing message lands in sent_,
 * and enters a first map. From then on time moves only through frame(), which first answers new
 * requests if serverAgrees is set and then updates the director. Messages to the client go through
 * receive() straight into its handler table. Much of the state lives in singletons that outlast a
 * stage, so the destructor has to set them back.
 */
#include "support/game/WorldStage.h"

#include <cstring>

#include "base/GCommonTick.h"
#include "engine/base/clock.h"
#include "model/ModelManager.h"
#include "model/settings/GControllerSettingMenu.h"
#include "model/settings/GUserLocalMgr.h"
#include "net/Dispatch.h"
#include "net/GNetReqeustMgr.h"
#include "net/GNetWorkMgr.h"
#include "sample/pack/Pack.h"
#include "support/SampleTables.h"
#include "world/actors/monsters/GMonsterMgr.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/map/GMapTool.h"
#include "world/skills/GSkillMgr.h"

using namespace GCORE;
using GNET::GMsg;
namespace Input = engine::Input;
namespace Client = GNET::ClientMsgId;

namespace {

constexpr GDirection down = 4;

void readTables() {
  for (const SampleTable& table : sampleTables()) {
    if (table.file[0] == '.') continue;  // the list of servers
    const std::string text = pack::readFile(SAMPLE_DATA "config/" + std::string(table.file));
    table.read(text.data(), int(text.size()));
  }
  const std::string text = pack::readFile(SAMPLE_DATA "config/cfg_set.json");
  auto* options = GGAME::GControllerSettingMenu::getInstance();
  options->Read(text.data(), int(text.size()));
  options->delayReadGood();
  // The manager is a singleton and may still hold what an earlier stage left, so it is emptied
  // before the defaults are filled in.
  GUserLocalMgr::getInstance()->clearAll();
  options->initUserLocalData();
}

void describe(GPlayer& player, const std::string& name) {
  player.occupation = OccuWarrior;
  player.sex = SexMale;
  player.level = 20;
  player.hp = player.hpMax = player.mp = player.mpMax = 100;
  player.setRoleName(name);
}

}  // namespace

WorldStage::WorldStage(GGAME::Family family) {
  // The static counts on from stage to stage: the first holds the clock at 1'750'000'100'000, the
  // second at 1'750'000'200'000. Time thus never runs backwards for the singletons.
  static int64_t moment = 1'750'000'000'000;  // cool-downs of an earlier test in this process are over
  engine::Clock::hold(moment += 100'000);
  GASSIST::GCommonTick::getInstance()->refreshTick();
  GGAME::Family::choose(std::move(family));
  readTables();
  // The hook captures this stage, so it must not outlive it; the destructor takes it away. The
  // message is finished before its bytes are copied.
  GNET::GNetWorkMgr::getInstance()->onSend = [this](GMsg& message) {
    message.writeFinish();
    const auto* bytes = reinterpret_cast<const uint8_t*>(message.data());
    // The third byte is the id. An extended request carries its own id in the next two bytes, low
    // byte first: 0x2C and 0x01 give 0x2C | 0x01 << 8, which is 300.
    sent_.push_back(
        {bytes[2] == Client::Extended ? bytes[3] | bytes[4] << 8 : bytes[2], {message.data(), message.size()}});
  };
  engine::Director::runScene(GGAME::GSceneGame::create());

  hero.setID(1);
  describe(hero, "Hero");
  hero.playMode = PlayActive;
  enterMap({});
  // Whatever entering the map has sent is dropped, so sent() begins with the test's own doings.
  forgetSent();
}

// The scene goes first, while the hook and sent_ are still there for anything it sends on its way
// out. The singletons are cleared after that.
WorldStage::~WorldStage() {
  engine::Director::reset();
  GNET::GNetWorkMgr::getInstance()->onSend = nullptr;
  GNET::GNetReqeustMgr::getInstance()->stopWaiting();
  GSkillMgr::getInstance()->clearAll();
  GGAME::Family::choose({});
  engine::Clock::release();
}

void WorldStage::enterMap(const MadeUpMap& map, GCell cell) {
  // Counted for the whole process and never set back, so no two maps share a file name and nothing
  // kept under an earlier name is taken for the new map.
  static int count = 0;
  const std::string file = "map" + std::to_string(++count);
  files.addMap(file, map.file());
  scene().enterMap(file, map.name, uint16_t(cell.x), uint16_t(cell.y), down);
  scene().inputCoolDown = 0;
}

void WorldStage::frame() {
  // The request is copied because an answer may make the client send again, and a growing sent_
  // would leave a reference dangling. Such new requests are answered in the same pass. The index
  // moves on even if the server doesn't agree, so setting serverAgrees later doesn't answer old
  // requests.
  for (; answered_ < sent_.size(); ++answered_)
    if (serverAgrees) answer(Request(sent_[answered_]));
  engine::Director::update(frameTime);
}

void WorldStage::pass(float seconds) {
  // Rounded, since a float quotient may fall just short of a whole number and cutting it off would
  // lose a frame. Half a second gives 30 frames, 0.004 seconds gives none.
  for (long frames = std::lround(seconds / frameTime); frames > 0; --frames) frame();
}

bool WorldStage::until(const std::function<bool()>& reached, float atMost) {
  // The condition is checked before each frame, so one that already holds costs no time. It is
  // called once more for the result and must bear that.
  for (; atMost > 0 && !reached(); atMost -= frameTime) frame();
  return reached();
}

GMonster* WorldStage::addMonster(unsigned short id, GCell cell, unsigned short configId, unsigned hp) {
  GMonsterMgr::getInstance()->monsterEnter(id, configId, short(cell.x), short(cell.y), down, 0, 0, hp);
  return GMonsterMgr::getInstance()->findMonster(id);
}

GPlayerRemote* WorldStage::addPlayer(unsigned short id, GCell cell, const std::string& name) {
  const std::string called = name.empty() ? "Player " + std::to_string(id) : name;
  GPlayerRemoteMgr::getInstance()->playerEnter(id, called, short(cell.x), short(cell.y), down, PlayActive, 0);
  GPlayerRemote* player = GPlayerRemoteMgr::getInstance()->findPlayer(id);
  if (!player) return nullptr;
  // The fields are written directly, past the client's own messages, so the two updates below have
  // to follow.
  describe(*player, called);
  player->updateArmor();
  player->updateBlood();
  return player;
}

engine::Vec2 WorldStage::pointOf(GCell cell) { return GASSIST::GMapTool::cellPos2worldPosWithScale(cell); }

void WorldStage::tap(GCell cell) { Input::tap(pointOf(cell)), frame(); }
// The point is kept because release() is given no cell and lets the button go where the mouse was
// last.
void WorldStage::hover(GCell cell) { Input::mouseMove(mouse_ = pointOf(cell)), frame(); }
void WorldStage::release(int button) { Input::mouseUp(button, mouse_), frame(); }
void WorldStage::keyDown(int key) { Input::keyDown(key), frame(); }
void WorldStage::keyUp(int key) { Input::keyUp(key), frame(); }

void WorldStage::press(GCell cell, int button) {
  Input::mouseMove(mouse_ = pointOf(cell));
  Input::mouseDown(button, mouse_);
  frame();
}

void WorldStage::receive(GMsg& message) {
  // Finishing the message and stepping to its frame turns it from writing to reading. Once the id
  // is read, the handler finds the first field next.
  message.writeFinish();
  message.nextFrame();
  // Unsigned, because it indexes the handler table: an id of 200 read as a signed char would be
  // -56.
  const auto id = uint8_t(message.readChar8());
  const GNET::Handler handler = GNET::gameHandlers[id];
  // ASSERT_TRUE leaves the function, so an empty handler is never dispatched.
  ASSERT_TRUE(handler) << "the client knows no such message";
  GNET::dispatch(handler, id, &message);
}

void WorldStage::answer(const Request& request) {
  auto* requests = GNET::GNetReqeustMgr::getInstance();
  const auto message = open(request);
  // Read in a statement of its own, since C++ doesn't fix the order in which arguments are
  // evaluated and a move has two numbers to read. Other kinds of request are left without an
  // answer.
  const auto first = uint16_t(message->readChar16());
  if (request.id == Client::Move) requests->onMoveResp(true, first, message->readChar16());
  if (request.id == Client::Attack) requests->onAtkResp(true, first);
  if (request.id == Client::Cast) requests->onCastResp(true, first);
}

std::vector<int> WorldStage::sent() const {
  std::vector<int> ids;
  for (const Request& request : sent_) ids.push_back(request.id);
  return ids;
}

std::unique_ptr<GMsg> WorldStage::lastSent(int id) const {
  const auto found = std::find_if(sent_.rbegin(), sent_.rend(), [id](auto& request) { return request.id == id; });
  if (found != sent_.rend()) return open(*found);
  ADD_FAILURE() << "the client has sent no message " << id;
  return std::make_unique<GMsg>();
}

std::unique_ptr<GMsg> WorldStage::open(const Request& request) {
  auto message = std::make_unique<GMsg>();
  // A fresh copy is read each time, so the stored request can be opened again. The id, and the
  // second id of an extended request, are skipped.
  message->writeData(request.frame.data(), uint16_t(request.frame.size()));
  message->nextFrame();
  if (uint8_t(message->readChar8()) == Client::Extended) message->readChar16();
  return message;
}

std::vector<engine::Sprite*> WorldStage::sprites(const std::string& part) const {
  std::vector<engine::Sprite*> found;
  // The lambda is handed to itself as `below` to go down the tree; without the stated return type
  // it couldn't call itself. A hidden node hides its whole branch. An empty part matches each
  // named frame, but frames without a name are left out.
  const auto search = [&](const engine::Node& parent, auto& below) -> void {
    for (const auto& node : parent.children()) {
      if (!node->isVisible()) continue;
      if (auto* sprite = dynamic_cast<engine::Sprite*>(node.get())) {
        const std::string name = files.nameOf(sprite->spriteFrame());
        if (!name.empty() && name.find(part) != name.npos) found.push_back(sprite);
      }
      below(*node, below);
    }
  };
  search(*scene().objLayer, search);
  return found;
}

std::vector<std::string> WorldStage::shown(const std::string& part) const {
  std::vector<std::string> names;
  for (const engine::Sprite* sprite : sprites(part)) names.push_back(files.nameOf(sprite->spriteFrame()));
  return names;
}
