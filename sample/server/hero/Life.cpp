// Heroes recover, die and come back; and the choices that are kept for them.
#include "sample/server/World.h"
#include "sample/server/hero/Reports.h"

namespace sample {
namespace {

constexpr int recoveryPeriod = 5000;                        // ms
constexpr size_t mostSettings = 200, longestSetting = 200;  // so that all of them fit into a message

// Runs on one timer for all heroes and answers three requests of clients.
class Life : public Topic {
 public:
  explicit Life(World& world) : Topic(world) {
    on(ExtRequestId::Reborn, &Life::revive);
    on(ExtRequestId::ChangeAtkMode, &Life::setAttackMode);
    on(ExtRequestId::SaveUserLocal, &Life::keepSetting);
  }

  void tick() override {
    if (world.now() < nextRecovery_) return;
    // Counted from now, so periods missed by a late tick aren't made up for.
    nextRecovery_ = world.now() + recoveryPeriod;
    for (Hero& hero : world.heroes()) {
      // The dead don't recover; they wait for revive.
      if (!hero.isAlive()) continue;
      hero.heal(hero.levelRow().HPRegeneration);
      hero.addMana(hero.levelRow().MPRegeneration);
    }
  }

  void died(Fighter& victim, Fighter& by) override {
    // Deaths count only for a victim that is its own master, as a hero is. The kill goes to the
    // killer's master, if it has one.
    if (victim.master() != &victim) return;
    ++victim.master()->deaths;
    if (by.master()) ++by.master()->kills;
  }

 private:
  void revive(Hero& hero, Fields) {
    hero.tell(Message(ExtNotifyId::RebornResp).u8(hero.isAlive() ? Refused : Done));
    if (hero.isAlive()) return;
    // Life comes back before the arrival, because the figure shows others whether a hero has any.
    hero.hp = hero.hpMax;
    hero.mp = hero.mpMax;
    hero.tell(numbers(hero));
    world.arrive(hero, world.home());
  }

  void setAttackMode(Hero& hero, Fields fields) {
    const int mode = fields.u8();
    // Read as an unsigned byte, so only the upper end needs a check. An unknown mode gets no
    // answer.
    if (mode > int(AttackMode::Enemy)) return;
    hero.attackMode = AttackMode(mode);
    hero.tell(Message(ExtNotifyId::ChangeAtkMode).u8(mode));
  }

  void keepSetting(Hero& hero, Fields fields) {
    fields.u8();  // the kind, always 1
    const std::string key = fields.s8(), value = fields.s16();
    if (key.size() + value.size() > longestSetting) return;
    // When the limit is reached, known keys can still be changed; only new ones are dropped.
    if (hero.settings.size() < mostSettings || hero.settings.contains(key)) hero.settings[key] = value;
  }

  int64_t nextRecovery_ = 0;
};

const Topic::Entry<Life> entry;

}  // namespace
}  // namespace sample
