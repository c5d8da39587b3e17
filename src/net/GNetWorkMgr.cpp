/*
 * Runs one connection at a time, to a route server, a login server or a gateway. The channel's
 * callbacks only parse bytes and queue events. On the main thread, update() takes these from the
 * queue, and state_ selects the function that handles them. On login and game connections the key
 * goes out first, because send() lets nothing through before it. The login result brings the token
 * and the gateways, which the game login and later reconnects use again. A long silence or a
 * closed game connection leads to a reconnect, as long as mayComeBack() agrees.
 */
#include "net/GNetWorkMgr.h"

#include <algorithm>
#include <array>
#include <ctime>

#include "base/GRand.h"
#include "base/GString.h"
#include "base/GTime.h"
#include "base/GVer.h"
#include "base/Settings.h"
#include "base/StringTool.h"
#include "engine/base/log.h"
#include "engine/io/digest.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/entry/LoginModel.h"
#include "model/hud/PanelModel.h"
#include "net/Dispatch.h"
#include "net/GMAC.h"
#include "net/GNetReqeustMgr.h"
#include "net/Read.h"
#include "scene/GSceneGame.h"
#include "world/GGameMgr.h"

using GBASE::GTime;
using GGAME::GGameMgr;

namespace GNET {

namespace {

// The name travels with each event. The update functions ignore an event that bears another name
// than their own channel's, so a late one of the login server isn't taken for the gateway's.
constexpr const char *routeChannel = "route", *loginChannel = "login", *gameChannel = "game";

constexpr int64_t silence = 5001;  // ms after which the server is taken for gone
// Counted from the last send of whatever kind, so a heartbeat goes out only when nothing else has
// for that long.
constexpr int64_t heartbeat = 1001;
constexpr float reconnectDelay = 1;  // seconds
constexpr int longestDelay = 10;

constexpr uint8_t clientKind = 20;

GMODEL::LoginModel* loginModel() { return GMODEL::ModelManager::getInstance()->getLoginModel(); }

bool isGameScene(const engine::Scene* scene) { return scene && scene->name() == GGAME::GSceneGame::sceneName; }

// openLogin clears the rejection, so a new login makes coming back possible again.
bool mayComeBack() {
  const auto* hub = GGameMgr::getInstance();
  return hub->sceneGame && !hub->rejected;
}

/// The others come before the hero is back in it.
bool isOfTheWorld(int id) {
  using namespace ServerMsgId;
  return id != Heartbeat && id != VerifyResult && id != EnterGame && id != Rejected;
}

// getMACAddress appends to its argument, hence the empty string.
std::string deviceId() {
  std::string id;
  GBASE::GMAC::getMACAddress(id);
  return id;
}

std::string version() {
  std::string text;
  ver.get_ver(text);
  return text;
}

/// Reads a counted list of servers; what they are is only for the log.
std::vector<std::string> readAddresses(GMsg* msg, int count, const char* what) {
  std::vector<std::string> addresses;
  for (; count > 0; --count) {
    const std::string address = msg->readString8();
    // The cast keeps high ports positive: 40000 taken as a signed 16-bit number would be -25536.
    const int port = uint16_t(msg->readChar16());
    // A list that is cut short keeps its complete entries: of three servers with the last one
    // broken, two remain.
    if (!msg->ok()) break;
    engine::log("%s server %s:%d\n", what, address.c_str(), port);
    addresses.push_back(address + ":" + std::to_string(port));
  }
  return addresses;
}

}  // namespace

// Out

void GNetWorkMgr::send(GMsg& msg) {
  lastSend_ = GTime::getCurrentTick();
  if (onSend) onSend(msg);
  // Before sendKey() has run, the message ends here, though onSend has seen it and lastSend_ has
  // moved.
  if (keySent_) channel_.send(msg);
}

// For what has to go out before there is a key, such as the key message itself and the route
// request. It asks neither keySent_ nor onSend.
void GNetWorkMgr::sendWithoutEnCrypt(GMsg& msg) {
  lastSend_ = GTime::getCurrentTick();
  channel_.sendWithoutEnCrypt(msg);
}

void GNetWorkMgr::sendKey() {
  auto* hub = GGameMgr::getInstance();
  hub->setProtocolKey();
  std::string token;
  genRandomVerifyString(token);
  GMsg msg(ClientMsgId::Key, hub->packedKey, GMsg::LongText{token});
  sendWithoutEnCrypt(msg);
  // Set only after the key message is on its way, so that send() can't put another in front of it.
  keySent_ = true;
}

// The token is hexadecimal text: 11 random bytes, then the local time encrypted with a key picked
// from these bytes, then 2 more random bytes.
void GNetWorkMgr::genRandomVerifyString(std::string& token) {
  std::array<uint8_t, 11> random;
  for (auto& byte : random) byte = uint8_t(GBASE::GRand::range(0, 255));

  GBASE::GString order(Settings::text("verifyKeyOrder"));
  order.splitBlank();
  std::string key;
  // The remainder keeps each index within the 11 bytes: an order of "3 13" would take bytes 3 and
  // 2.
  for (auto& index : order.parts) key += char(random[size_t(atoi(index.c_str())) % random.size()]);

  const time_t now = time_t(GTime::getCurrentTick() / 1000);
  tm local{};
  localtime_r(&now, &local);
  char text[32];
  // tm_mon counts from 0, hence the 1. The 5th of March, 14:07, gives "03051407", and length
  // leaves out the closing zero.
  const int length =
      snprintf(text, sizeof text, "%02d%02d%02d%02d", local.tm_mon + 1, local.tm_mday, local.tm_hour, local.tm_min);

  engine::Data bytes(random.begin(), random.end());
  const auto sealed = engine::xxteaEncrypt(engine::Data(text, text + length), key);
  bytes.insert(bytes.end(), sealed.begin(), sealed.end());
  for (int i = 0; i < 2; ++i) bytes.push_back(uint8_t(GBASE::GRand::range(0, 255)));

  token.clear();
  using GASSIST::StringTool;
  // The high half comes first: 0x3f becomes the digit of 3, then that of 15.
  for (const uint8_t byte : bytes) token += {StringTool::toHex(byte >> 4), StringTool::toHex(byte & 15)};
}

// Opening and closing

void GNetWorkMgr::open(const std::string& address, const char* name, ChannelState state) {
  // Each connection needs its own key message, so send() is shut until then.
  keySent_ = false;
  reconnectIn_ = 0;  // or it would end this connection
  state_ = state;
  // A reconnect leaves the line marked as lost. onLineBack() ends that once the world sends
  // something again.
  if (state != ChannelReconnect) setLineLost(false);
  channel_.open(
      address.c_str(), name,
      [this](const char* from, const char* bytes, int count) { return onRecv(from, bytes, count); },
      [this](const char* from) { onConection(from); }, [this](const char* from) { onFail(from); },
      [this](const char* from) { onClose(from); });
}

// The awaited answer can't come any more, and without stopWaiting() all further requests would be
// dropped. online_ stays as it is; endRequest() clears that too.
void GNetWorkMgr::close() {
  channel_.close();
  clearCache();
  GNetReqeustMgr::getInstance()->stopWaiting();
}

void GNetWorkMgr::closeSinglechannel() {
  channel_.closeSinglechannel();
  clearCache();
  GNetReqeustMgr::getInstance()->stopWaiting();
}

void GNetWorkMgr::clearCache() {
  parser_.reset();
  // This may be called from the handler of this very message, so it isn't recycled here. It loses
  // its rest, and drain() recycles it when the handler is back.
  if (current_ && current_->msg) current_->msg->dropRest();
  while (auto* event = events_.pop()) recycle(event);
}

// Replaces the whole list, including what a route server has sent.
void GNetWorkMgr::addLoginServer(std::string address) { config_.loginServers = {std::move(address)}; }

// The fields are only stored here. They go out in this order in sendLoginRequest(), once the
// channel reports that it is connected. The old connection is closed even if no server is known.
void GNetWorkMgr::openLoginServer(LoginOp operation, std::vector<std::string> fields) {
  close();
  if (config_.loginServers.empty()) {
    engine::log(operation == LoginAccount ? "login Server npc \n" : "login Server is not exist \n");
    return;
  }
  loginOp_ = operation;
  loginFields_ = std::move(fields);
  open(config_.loginServers.front(), loginChannel, ChannelLogin);
}

void GNetWorkMgr::openLogin(const std::string& account, const std::string& password, const std::string& areaName) {
  GGameMgr::getInstance()->rejected = false;
  openLoginServer(LoginAccount, {account, password, areaName});
}

void GNetWorkMgr::openRegister(const std::string& account, const std::string& password,
                               const std::string& /*areaName*/) {
  // The six empty strings are written as well, each as a field of its own.
  openLoginServer(LoginRegister, {account, password, "", "", "", "", "", ""});
}

void GNetWorkMgr::openRegisterMobile(const std::string& account, const std::string& password,
                                     const std::string& verifyCode) {
  openLoginServer(LoginRegisterMobile, {account, password, verifyCode});
}

void GNetWorkMgr::openChangePassword(const std::string& account, const std::string& current,
                                     const std::string& password) {
  openLoginServer(LoginChangePassword, {account, current, password});
}

void GNetWorkMgr::openChangePassMobile(const std::string& account, const std::string& password,
                                       const std::string& verifyCode) {
  // The code goes in front of the password here, the other way round than in the parameters and in
  // openRegisterMobile().
  openLoginServer(LoginChangePasswordMobile, {account, verifyCode, password});
}

void GNetWorkMgr::openVerifyCode(const std::string& mobile) { openLoginServer(LoginVerifyCode, {mobile}); }

// Needs the gateways of an earlier login result. With an empty list it closes the old connection
// and leaves state_ as it was.
void GNetWorkMgr::openGateway(ChannelState state) {
  close();
  if (config_.gateways.empty()) {
    engine::log("gate Server is not exist \n");
    return;
  }
  if (state == ChannelReconnect) GGameMgr::getInstance()->setLastConnectTime();
  open(config_.gateways.front(), gameChannel, state);
}

void GNetWorkMgr::openGame() { openGateway(ChannelGame); }
void GNetWorkMgr::openGameReconnect() { openGateway(ChannelReconnect); }

// With online_ cleared, keepAlive() sends no heartbeats and sees no silence on a connection that
// is closed on purpose.
void GNetWorkMgr::endRequest() {
  close();
  online_ = false;
}

// In: the channel's thread

bool GNetWorkMgr::onRecv(const char* name, const char* bytes, int count) {
  return parser_.prase(bytes, count, [this, name](GMsg* msg) { pushEvent(NetMessage, name, msg); });
}

void GNetWorkMgr::onChange(NetEventKind kind, const char* name) {
  // A half-read message of the old connection must not run into the first bytes of the next.
  parser_.reset();
  pushEvent(kind, name);
}

void GNetWorkMgr::pushEvent(NetEventKind kind, const char* name, GMsg* msg) {
  auto* event = eventPool_.create();
  event->reset();
  event->kind = kind;
  event->name = name;
  event->msg = msg;
  // Pushed last, when all fields are set, since the main thread may take it at once. The event
  // owns the message from here on.
  events_.push(event);
}

// In: the main thread

void GNetWorkMgr::update(float dt) {
  drain();
  keepAlive();
  countDown(dt);
}

// A message that the budget interrupts stays in current_ and goes on in the next frame, ahead of
// the queue. The budget starts first, since its clock reading also serves as the time of receipt.
void GNetWorkMgr::drain() {
  budget_.start();
  while (current_ || (current_ = events_.pop())) {
    const bool isEnough = handle(current_);
    // Only a NetMessage can answer that it is enough, so hasMore() isn't asked of events without a
    // message.
    if (!isEnough || !current_->hasMore()) recycle(std::exchange(current_, nullptr));
    if (isEnough) return;
  }
}

/// Answers 1 when the rest has to wait for the next frame, be it that a message wants it.
template <class Take>
int GNetWorkMgr::takeMessages(GMsg* msg, Take take) {
  lastReceive_ = budget_.now();
  while (msg->nextFrame()) {
    // A message that asks for the end of the frame gets it without being counted in the budget.
    if (take() || budget_.isSpent()) return 1;
  }
  return 0;
}

void GNetWorkMgr::recycle(GNetMsg* event) {
  // The message goes back to its pool before the event goes to its own.
  event->reset();
  eventPool_.destroy(event);
}

int GNetWorkMgr::handle(GNetMsg* event) {
  switch (state_) {
    case ChannelRoute:
      return updateRoute(event);
    case ChannelLogin:
      return updateLogin(event);
    case ChannelGame:
      return updateGame(event);
    case ChannelReconnect:
      return updateGameReconnect(event);
    default:
      engine::log("unknown net state = %u\n", unsigned(state_));
      return 0;
  }
}

void GNetWorkMgr::keepAlive() {
  if (!online_) return;
  const int64_t now = GTime::getCurrentTick();
  // 5000 ms of silence still pass, 5001 don't. online_ is cleared in either case, so a player who
  // may not come back causes no further attempts here.
  if (now - lastReceive_ >= silence) {
    online_ = false;
    comeBack();
  } else if (now - lastSend_ >= heartbeat) {
    GMsg msg(ClientMsgId::Heartbeat);
    send(msg);
  }
}

// A value of 0 means that no reconnect is due. With 1 second and frames of 0.4, the rest is 0.6,
// 0.2 and -0.2, so the third call connects.
void GNetWorkMgr::countDown(float dt) {
  if (online_ || reconnectIn_ <= 0) return;
  reconnectIn_ -= dt;
  if (reconnectIn_ > 0) return;
  reconnectIn_ = 0;
  comeBack();
}

/// Outside the game the player logs in again.
void GNetWorkMgr::comeBack() {
  if (!mayComeBack()) return;
  setLineLost(true);
  openGameReconnect();
}

void GNetWorkMgr::comeBackIn(float seconds) {
  reconnectIn_ = seconds;
  online_ = false;
  // Decides only about the display. The timer runs anyway, and comeBack() asks again when it ends.
  if (mayComeBack()) setLineLost(true);
}

void GNetWorkMgr::setLineLost(bool lost) {
  // The panel hears of changes only, so repeated calls with the same value cost nothing.
  if (std::exchange(lineLost_, lost) != lost) GMODEL::models()->getPanelModel()->onLineLost(lost);
}

void GNetWorkMgr::onLineBack() {
  setLineLost(false);
  // sendGameLogin() has started the clock, so this is the time from the reconnect's login to the
  // first message of the world, unless a request restarted it.
  GNetReqeustMgr::getInstance()->reportPing();
}

// Clearing the timer keeps countDown() from opening the connection again.
void GNetWorkMgr::giveUpGame() {
  endRequest();
  state_ = ChannelIdle;
  reconnectIn_ = 0;
}

int GNetWorkMgr::updateRoute(GNetMsg* event) {
  if (event->name != routeChannel) return 0;
  switch (event->kind) {
    case NetConnected: {
      engine::log("----- recv route Connection\n");
      lastReceive_ = budget_.now();
      GMsg msg(ClientMsgId::RouteRequest);
      sendWithoutEnCrypt(msg);
      online_ = true;
      break;
    }
    case NetMessage: {
      auto* msg = event->msg;
      return takeMessages(msg, [this, msg] {
        config_.loginServers.clear();
        // Read without decoding, as no key was sent on this connection. Another id than RouteList
        // leaves the list of servers empty.
        if (uint8_t(msg->readChar8()) == ServerMsgId::RouteList) {
          const int count = uint16_t(msg->readChar16());
          config_.loginServers = readAddresses(msg, count, "-------------- login");
        }
        endRequest();
        return 0;
      });
    }
    case NetFailed:
    case NetClosed:
      engine::log(event->kind == NetFailed ? "recv route Fail\n" : "recv route Close\n");
      endRequest();
      state_ = ChannelIdle;
      break;
  }
  return 0;
}

int GNetWorkMgr::updateLogin(GNetMsg* event) {
  if (event->name != loginChannel) return 0;
  switch (event->kind) {
    case NetConnected:
      engine::log("recv login Connection\n");
      // The key has to precede the login request, or send() would drop that.
      sendKey();
      // Set before online_, since keepAlive() runs in the same update and would measure the
      // silence from an older connection.
      lastReceive_ = budget_.now();
      sendLoginRequest();
      online_ = true;
      break;
    case NetMessage:
      return takeMessages(event->msg, [this, msg = event->msg] {
        msg->prepareForReadAndDecode();
        onLoginMessage(msg);
        return 0;
      });
    case NetFailed:
      engine::log("recv login Fail\n");
      // Everything is closed before the listener hears of it, so a new connection that it opens
      // isn't ended here.
      endRequest();
      state_ = ChannelIdle;
      GMODEL::LoginListener::current()->onLoginServerShut();
      break;
    case NetClosed:
      engine::log("recv login Close\n");
      endRequest();
      state_ = ChannelIdle;
      GMODEL::LoginListener::current()->onLoginClose();
      break;
  }
  return 0;
}

void GNetWorkMgr::sendLoginRequest() {
  // loginOp_ is the index, so the order has to match the values of LoginOp, and a new operation
  // needs its entry.
  constexpr unsigned char ids[] = {ClientMsgId::Login,
                                   ClientMsgId::Register,
                                   ClientMsgId::ChangePassword,
                                   ClientMsgId::RegisterMobile,
                                   ClientMsgId::ChangePasswordMobile,
                                   ClientMsgId::VerifyCode};
  GMsg msg(ids[loginOp_]);
  for (auto& field : loginFields_) msg.writeString8(field);
  // Only the login with an account carries this byte, between its fields and the device's id.
  if (loginOp_ == LoginAccount) msg.writeChar8(clientKind);
  msg.writeString8(deviceId());
  msg.writeString8(version());
  send(msg);
  if (loginOp_ == LoginRegister) engine::log("WMB_Register name=%s\n", loginFields_[0].c_str());
  if (loginOp_ == LoginVerifyCode) engine::log("WMB_Verify Code mobile=%s\n", loginFields_[0].c_str());
}

void GNetWorkMgr::onLoginMessage(GMsg* msg) {
  switch (const int id = uint8_t(msg->readChar8())) {
    case ServerMsgId::Heartbeat:
      break;
    case ServerMsgId::LoginResult:
      onLoginResult(msg);
      break;
    case ServerMsgId::RegisterResult:
    case ServerMsgId::ChangePasswordResult:
    case ServerMsgId::ChangePasswordMobileResult:
      onAccountResult(id, msg);
      break;
    case ServerMsgId::VerifyCodeSent: {
      const std::string mobile = msg->readString8();  // the code follows, which is nobody's business
      engine::log("sended vericode %s to %s\n", "******", mobile.c_str());
      break;
    }
    case ServerMsgId::LoginException: {
      const int code = uint8_t(msg->readChar8());
      // A code from a message that was cut short isn't reported.
      if (msg->ok()) GMODEL::LoginListener::current()->onLoginException(code);
      break;
    }
    default:
      loginModel()->requestPending = false;
      channel_.close();
      clearCache();
  }
}

// With an error, nothing is read behind the code. Otherwise token and count are read before the
// check, so a message cut short there changes neither the gateways nor the token.
void GNetWorkMgr::onLoginResult(GMsg* msg) {
  const int code = uint8_t(msg->readChar8());
  const std::string token = code ? "" : msg->readString16();
  const int count = code ? 0 : uint8_t(msg->readChar8());
  if (!msg->ok()) return;
  engine::log(code ? "Login Error ret = %d \n" : "Login Success ret = %d \n", code);
  config_.gateways.clear();
  if (code) {
    endRequest();
    GMODEL::LoginListener::current()->onVerifyFail(code);
    return;
  }
  loginToken_ = token;
  config_.gateways = readAddresses(msg, count, "gateway");
  loginModel()->requestPending = false;
  // Closes the login connection and drops what is left of this message, then connects to the first
  // gateway.
  openGame();
}

/// Of registering and of a new password.
void GNetWorkMgr::onAccountResult(int id, GMsg* msg) {
  const int code = uint8_t(msg->readChar8());
  const std::string account = msg->readString8();
  // The answer for the mobile way carries no text, and reading one would spoil ok().
  const std::string text = id == ServerMsgId::ChangePasswordMobileResult ? "" : msg->readString8();
  if (!msg->ok()) return;
  const bool registering = id == ServerMsgId::RegisterResult;
  engine::log("%s %s ret = %d \n", registering ? "Register" : "ChangePass", code ? "Error" : "Success", code);
  auto* listener = GMODEL::LoginListener::current();
  if (registering) {
    code ? listener->onRegisterFail(account, code, text) : listener->onRegisterSuccess(account);
  } else {
    code ? listener->onChangePassFail(account, code, text) : listener->onChangePassSuccess(account);
  }
  endRequest();
}

void GNetWorkMgr::sendGameLogin(unsigned char id) {
  engine::log("recv game Connection\n");
  sendKey();
  GNetReqeustMgr::getInstance()->stopWaiting();  // what was asked while it connected went nowhere
  // This login doesn't pass through request(), which would start the clock itself.
  GNetReqeustMgr::getInstance()->startClock();
  lastReceive_ = budget_.now();
  GMsg msg(id, GMsg::LongText{loginToken_}, clientKind, deviceId(), uint32_t(GTime::getCurrentTick() / 1000));
  send(msg);
  online_ = true;
}

int GNetWorkMgr::updateGame(GNetMsg* event) {
  if (event->name != gameChannel) return 0;
  switch (event->kind) {
    case NetConnected:
      sendGameLogin(ClientMsgId::GameLogin);
      break;
    case NetMessage:
      online_ |= event->hasMore();  // also after a long silence
      // Each message's handler is looked up before the one in front of it runs, or the processor would wait for it.
      return takeMessages(event->msg, [this, msg = event->msg, next = gameHandlers[event->msg->nextId()]]() mutable {
        // With messages A, B and C, next holds A's handler at first. While A is taken, it changes
        // to B's. After a break between frames the lambda is built anew and begins with the
        // message that is due.
        const auto handler = std::exchange(next, gameHandlers[msg->nextId()]);
        msg->prepareForReadAndDecode();
        const auto id = uint8_t(msg->readChar8());
        // Done before the handler, so that its work doesn't lengthen the ping.
        if (lineLost_ && isOfTheWorld(id)) onLineBack();
        if (handler) return dispatch(handler, id, msg);
        engine::log("recv Unknown Game Message %u \n", id);
        channel_.close();
        return 0;
      });
    case NetFailed:
    case NetClosed:
      channel_.close();
      online_ = false;
      state_ = ChannelIdle;
      // Only a connection that was closed is tried again from here. One that failed to open never
      // got into the game.
      if (event->kind == NetClosed && isGameScene(engine::Director::runningScene()) && mayComeBack())
        comeBackIn(reconnectDelay);
      break;
  }
  return 0;
}

// state_ stays ChannelReconnect after the connection is back, so the messages of the game keep
// passing through here to updateGame().
int GNetWorkMgr::updateGameReconnect(GNetMsg* event) {
  if (event->name != gameChannel) return 0;
  switch (event->kind) {
    case NetConnected:
      sendGameLogin(ClientMsgId::ReconnectLogin);
      attempt_ = 1;
      break;
    case NetMessage:
      return updateGame(event);
    case NetFailed:
      // After a connection that worked, failures wait 1, 2, 3 seconds and so on, and 10 from the
      // tenth on.
      comeBackIn(float(std::clamp(attempt_++, 1, longestDelay)));
      break;
    case NetClosed:
      comeBackIn(reconnectDelay);
      break;
  }
  return 0;
}

// Messages of the game

void GNetWorkMgr::updateGameExternMessage(GMsg* msg) {
  // The second id has 16 bits, as the table by single byte ends at 255. An unknown one is ignored
  // here, whereas updateGame() closes the channel. The answer of dispatch() isn't passed on, so
  // such a message can't end the frame through it.
  const auto id = read<u16>(msg);
  if (const auto handler = extendedHandler(id)) dispatch(handler, id, msg);
}

}  // namespace GNET
