#include "engine/io/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <map>
#include <memory>
#include <span>
#include <vector>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/io/audiofaults.h"
#include "engine/io/files.h"

namespace engine::Audio {

namespace {

constexpr int voices = 32;
constexpr int musicChannel = voices;  // beside the mixer's own: it reads its file while it plays
constexpr int noChannel = -1;         // of a sound that has ended and isn't reported yet
constexpr int shortestPause = 50;     // ms between two beginnings of one sound

struct Sound {
  std::string file, path;  // as it was asked for, and as it was found
  std::shared_ptr<Mix_Chunk> chunk;
  std::shared_ptr<Mix_Music> music;  // instead
  mutable int64_t begun = 0;         // when it was played last
};

struct Voice {
  int id, channel;
  std::shared_ptr<const Sound> sound;
  std::function<void(int, Str)> finished;

  bool isSounding() const {
    return channel == musicChannel ? Mix_PlayingMusic() : channel != noChannel && Mix_Playing(channel);
  }
  void halt() const {
    if (channel == musicChannel) Mix_HaltMusic();
    if (channel >= 0 && channel < musicChannel) Mix_HaltChannel(channel);
  }
};

/// Many sounds at once are together louder than the device can be: then all grow softer, at once, and louder again
/// within a second. Runs on the mixer's thread.
void limit(void* /*user*/, uint8_t* stream, int bytes) {
  constexpr float loudest = 0.9f, recovery = 0.03f;  // in each buffer of 23 ms
  static float gain = 1;
  const std::span samples(reinterpret_cast<float*>(stream), size_t(bytes) / sizeof(float));
  float peak = 0;
  for (const float sample : samples) peak = std::max(peak, std::abs(sample));
  gain = std::min({1.f, gain + recovery, peak > loudest ? loudest / peak : 1});
  if (gain < 1)
    for (float& sample : samples) sample *= gain;
}

struct Mixer {
  std::map<std::string, std::shared_ptr<const Sound>> decoded;  // by the name that was asked for
  std::vector<Voice> playing;                                   // by their ids
  std::vector<int> ended;                                       // kept for its room
  int lastId = 0;
  bool lastWasUndecodable = false;

  Mixer() { playing.reserve(2 * voices), ended.reserve(2 * voices); }  // with those whose end isn't reported yet

  bool isOpen() {
    static const bool open = openDevice() || openSilence();
    return open;
  }

  /// Asks the disk only where the search paths might lead somewhere else than last time.
  std::shared_ptr<const Sound> findDecoded(Str file) const {
    const auto found = decoded.find(file);
    if (found == decoded.end()) return nullptr;
    const std::string& path = found->second->path;
    return path == file || path == Files::fullPath(file) ? found->second : nullptr;
  }

  std::shared_ptr<const Sound> decode(Str file) {
    if (auto known = findDecoded(file)) return known;
    decoded.erase(file);
    const std::string path = Files::fullPath(file);
    if (path.empty()) return nullptr;
    const Data bytes = Files::read(path);
    SDL_RWops* reader = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Mix_Chunk* chunk = reader ? Mix_LoadWAV_RW(reader, 0) : nullptr;
    if (reader) SDL_RWclose(reader);  // the mixer forgets it when it fails
    lastWasUndecodable = !chunk;
    if (!chunk) return nullptr;
    return decoded[file] = std::make_shared<Sound>(Sound{file, path, {chunk, Mix_FreeChunk}});
  }

  /// Music lasts minutes: decoding it whole would hold up the frame.
  std::shared_ptr<const Sound> openMusic(Str file) const {
    if (std::ranges::find(playing, musicChannel, &Voice::channel) != playing.end()) return nullptr;
    const std::string path = Files::fullPath(file);
    Mix_Music* music = path.empty() ? nullptr : Mix_LoadMUS(path.c_str());
    return music ? std::make_shared<Sound>(Sound{file, path, nullptr, {music, Mix_FreeMusic}}) : nullptr;
  }

  int freeChannel() {
    std::array<bool, voices + 1> taken{};
    int count = 0;
    for (Voice& voice : playing) {
      if (!voice.isSounding()) voice.channel = noChannel;
      if (voice.channel == noChannel) continue;
      taken[size_t(voice.channel)] = true;
      ++count;
    }
    return count == voices ? noChannel : int(std::ranges::find(taken, false) - taken.begin());
  }

  auto find(int id) { return std::ranges::find(playing, id, &Voice::id); }

 private:
  static bool openDevice() {
    if (Mix_OpenAudio(44100, AUDIO_F32SYS, 2, 1024) != 0) return false;
    Mix_AllocateChannels(voices);
    Mix_SetPostMix(limit, nullptr);
    return true;
  }
  static bool openSilence() {
    log("no sound device: %s", SDL_GetError());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, "dummy", SDL_HINT_OVERRIDE);
    return openDevice();
  }
};

Mixer& mixer() {
  static auto* only = new Mixer;
  return *only;
}

}  // namespace

int play(Str file, bool loop, float volume) {
  mixer().lastWasUndecodable = false;
  if (!mixer().isOpen()) return -1;
  int channel = mixer().freeChannel();
  if (channel == noChannel && loop) return -1;  // music is tried again in each frame

  const int loudness = int(std::clamp(volume >= 0 ? volume : 0, 0.f, 1.f) * MIX_MAX_VOLUME);
  auto sound = loop ? mixer().openMusic(file) : nullptr;
  if (sound) {
    channel = musicChannel;
    Mix_VolumeMusic(loudness);
    if (Mix_PlayMusic(sound->music.get(), -1) != 0) return -1;
  } else {
    sound = mixer().decode(file);
    if (!sound) return logMissing("sound", file), -1;
    const int64_t now = Clock::now();
    if (channel == noChannel || std::abs(now - sound->begun) < shortestPause)
      return -1;  // it is ready for the next time
    sound->begun = now;
    Mix_Volume(channel, loudness);
    if (Mix_PlayChannel(channel, sound->chunk.get(), loop ? -1 : 0) < 0) return -1;
  }
  mixer().playing.push_back({++mixer().lastId, channel, std::move(sound), nullptr});
  return mixer().lastId;
}

bool lastWasUndecodable() { return mixer().lastWasUndecodable; }

void stop(int id) {
  const auto found = mixer().find(id);
  if (found == mixer().playing.end()) return;
  found->halt();
  mixer().playing.erase(found);
}

void stopAll() {
  for (const Voice& voice : mixer().playing) voice.halt();
  mixer().playing.clear();
}

void pauseAll() {
  if (mixer().playing.empty()) return;
  while (SDL_GetTicks() == 0) SDL_Delay(1);  // the mixer notes when it paused, and takes 0 for never
  Mix_Pause(-1);
  Mix_PauseMusic();
}

void resumeAll() {
  if (mixer().playing.empty()) return;
  Mix_Resume(-1);
  Mix_ResumeMusic();
}

void uncache(Str file) { mixer().decoded.erase(file); }

void setFinishCallback(int id, std::function<void(int id, Str file)> callback) {
  const auto found = mixer().find(id);
  if (found != mixer().playing.end()) found->finished = std::move(callback);
}

void update() {
  std::vector<int>& ended = mixer().ended;
  ended.clear();
  for (const Voice& voice : mixer().playing) {
    if (!voice.isSounding()) ended.push_back(voice.id);
  }
  for (const int id : ended) {
    const auto found = mixer().find(id);
    if (found == mixer().playing.end()) continue;  // an earlier callback stopped it
    const Voice voice = std::move(*found);
    mixer().playing.erase(found);
    if (voice.finished) voice.finished(id, voice.sound->file);
  }
}

}  // namespace engine::Audio
