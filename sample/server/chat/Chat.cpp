// Every channel of the chat, and townsfolk who answer when they hear certain words.
#include <algorithm>

#include "sample/server/World.h"

namespace sample {
namespace {

// These numbers are sent to the client as they are, as the channel of a line.
enum Channel { Private, Team, Guild, Nearby, Shout, Everywhere = 6 };

constexpr int earshot = 12;      // cells
constexpr int answerTime = 900;  // ms
constexpr int offline = 48;

std::string lowered(std::string text) {
  // The cast keeps bytes above 127 from being negative, which tolower does not allow.
  for (char& letter : text) letter = char(std::tolower(uint8_t(letter)));
  return text;
}

// Turns chat requests into lines for those who can hear them. Private lines go through whisper to
// one addressee, the other channels through speak, which asks hears about each hero. In both,
// townsfolk answer after a delay with what answerTo finds in the chat data.
class Chat : public Topic {
 public:
  explicit Chat(World& world) : Topic(world) {
    using namespace ExtRequestId;
    for (const auto& [id, channel] : {std::pair{SendSay, Nearby},
                                      {SendShout, Shout},
                                      {SendTeam, Team},
                                      {SendGuild, Guild},
                                      {SendSound, Everywhere}})
      on(id, [this, to = channel](Hero& hero, Fields fields) { speak(hero, to, fields.s16()); });
    on(SendPrivate, &Chat::whisper);
  }

  void entered(Hero& hero) override {
    if (hero.isTownsman()) return;
    for (const std::string& text : textsOf(data_, "welcome")) hero.note(text);
  }

 private:
  /// A name ends at its first blank, so the first name of one of the townsfolk will do.
  Hero* addressee(const std::string& name) {
    // An exact name goes first. Otherwise "Anna" finds the townsman "Anna Smith", but "Ann" does
    // not, because the blank is part of the comparison.
    if (Hero* hero = world.present(name)) return hero;
    for (Hero& hero : world.heroes())
      if (hero.isTownsman() && hero.map && hero.name.starts_with(name + " ")) return &hero;
    return nullptr;
  }

  void whisper(Hero& hero, Fields fields) {
    const std::string name = fields.s8(), text = fields.s16();
    Hero* other = addressee(name);
    if (!other) return hero.tell(Message(ExtNotifyId::SendPlayerError).s8(name).u8(offline));
    other->tell(line(hero, Private, text));
    if (!other->isTownsman()) return;
    // The answer is chosen now and only its delivery waits, so the lambda needs neither the text
    // nor the addressee.
    world.after(answerTime, [&hero, answer = line(*other, Private, answerTo(text))] { hero.tell(answer); });
  }

  void speak(Hero& speaker, Channel channel, const std::string& text) {
    // A delayed answer also comes through here, and its speaker may have left the world meanwhile.
    if (!speaker.map) return;
    Hero* nearest = nullptr;
    for (Hero& hero : world.heroes()) {
      if (!hears(hero, speaker, channel)) continue;
      hero.tell(line(speaker, channel, text));
      const auto distance = [&](const Hero& other) { return other.cell.Distance(speaker.cell); };
      // While the line goes out to its hearers, the nearest townsman among them is kept; at equal
      // distance the earlier one in the list stays.
      if (hero.isTownsman() && (!nearest || distance(hero) < distance(*nearest))) nearest = &hero;
    }
    // Just one of the townsfolk answers, on the same channel. Answers of townsfolk get no answer
    // themselves, or two of them within earshot would talk forever.
    if (nearest && !speaker.isTownsman())
      world.after(answerTime, [=, this] { speak(*nearest, channel, answerTo(text)); });
  }

  /// A client shows its own lines by itself, except those for a whole map or more.
  static bool hears(const Hero& hero, const Hero& speaker, Channel channel) {
    if (!hero.map) return false;
    // The two wide channels are decided before the speaker is ruled out below, so the speaker gets
    // its own line back on these.
    if (channel == Everywhere) return true;
    if (channel == Shout) return hero.map == speaker.map;
    if (&hero == &speaker) return false;
    if (channel == Team) return hero.team && hero.team == speaker.team;
    // Two heroes without a guild both have an empty name, which must not make them members of one
    // guild.
    if (channel == Guild) return !hero.guild.empty() && hero.guild == speaker.guild;
    return hero.isNear(speaker, earshot);
  }

  static Message line(const Hero& speaker, Channel channel, const std::string& text) {
    return Message(ExtNotifyId::ReceiveChatMsg).u8(channel).s8(speaker.name).u16(speaker.level).s16(text);
  }

  std::string answerTo(const std::string& text) {
    const std::string heard = lowered(text);
    std::string answer;
    each(data_, "answers", [&](const engine::Json& entry) {
      const auto isHeard = [&](const std::string& word) { return heard.find(word) != std::string::npos; };
      // The first entry with a matching word wins, since later ones find the answer already
      // filled. Words match anywhere in the text, so "hi" is heard in "this". Only the text is
      // lowered: words in the data have to be lower case to match.
      if (answer.empty() && std::ranges::any_of(textsOf(entry, "to"), isHeard)) answer = entry.value("says", "");
    });
    if (!answer.empty()) return answer;
    const auto shrugs = textsOf(data_, "otherwise");
    // Both ends of a roll are included: three texts give 0 to 2.
    return shrugs[size_t(world.roll(0, int(shrugs.size()) - 1))];
  }

  const engine::Json data_ = readData("world/chat.json");
};

const Topic::Entry<Chat> entry;

}  // namespace
}  // namespace sample
