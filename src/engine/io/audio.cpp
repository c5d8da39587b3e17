#include "engine/io/audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <map>
#include <memory>
#include <vector>

#include "engine/base/log.h"
#include "engine/io/audiofaults.h"
#include "engine/io/files.h"

namespace engine::Audio {

namespace {

constexpr int voices = 32;
constexpr int musicChannel = voices;  // beside the mixer's own: it reads its file while it plays
constexpr int noChannel = -1;         // of a sound that has ended and isn't reported yet

struct Voice {
  std::string file;
  int channel;
  std::shared_ptr<void> sound;
  std::function<void(int, Str)> finished;

  bool isSounding() const {
    return channel == musicChannel ? Mix_PlayingMusic() : channel != noChannel && Mix_Playing(channel);
  }
  void halt() const {
    if (channel == musicChannel) Mix_HaltMusic();
    if (channel >= 0 && channel < musicChannel) Mix_HaltChannel(channel);
  }
};

struct Mixer {
  struct Decoded {
    std::string path;
    std::shared_ptr<Mix_Chunk> chunk;
  };
  std::map<std::string, Decoded> decoded;  // by the name that was asked for
  std::map<int, Voice> playing;
  int lastId = 0;
  bool lastWasUndecodable = false;

  bool isOpen() {
    static const bool open = openDevice() || openSilence();
    return open;
  }

  /// The file's name is known to lead to a file.
  std::shared_ptr<Mix_Chunk> decode(Str file, Str path) {
    Decoded& entry = decoded[file];
    if (entry.chunk && entry.path == path) return entry.chunk;
    const Data bytes = Files::read(path);
    SDL_RWops* reader = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    Mix_Chunk* chunk = reader ? Mix_LoadWAV_RW(reader, 0) : nullptr;
    if (reader) SDL_RWclose(reader);  // the mixer forgets it when it fails
    if (!chunk) {
      decoded.erase(file);
      return nullptr;
    }
    entry = {path, {chunk, Mix_FreeChunk}};
    return entry.chunk;
  }

  int freeChannel() {
    std::vector<bool> taken(voices + 1);
    int count = 0;
    for (auto& [id, voice] : playing) {
      if (!voice.isSounding()) voice.channel = noChannel;
      if (voice.channel == noChannel) continue;
      taken[size_t(voice.channel)] = true;
      ++count;
    }
    return count == voices ? noChannel : int(std::find(taken.begin(), taken.end(), false) - taken.begin());
  }

  bool isMusicFree() const {
    return std::none_of(playing.begin(), playing.end(), [](auto& one) { return one.second.channel == musicChannel; });
  }

 private:
  static bool openDevice() {
    if (Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) != 0) return false;
    Mix_AllocateChannels(voices);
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
  const std::string path = Files::fullPath(file);
  if (path.empty()) return logMissing("sound", file), -1;
  if (!mixer().isOpen()) return -1;
  int channel = mixer().freeChannel();
  if (channel == noChannel) return -1;

  const int loudness = int(std::clamp(volume >= 0 ? volume : 0, 0.f, 1.f) * MIX_MAX_VOLUME);
  std::shared_ptr<void> sound;
  // Music lasts minutes: decoding it whole would hold up the frame.
  if (loop && mixer().isMusicFree()) sound = std::shared_ptr<Mix_Music>(Mix_LoadMUS(path.c_str()), Mix_FreeMusic);
  if (sound) {
    channel = musicChannel;
    Mix_VolumeMusic(loudness);
    if (Mix_PlayMusic(static_cast<Mix_Music*>(sound.get()), -1) != 0) return -1;
  } else {
    sound = mixer().decode(file, path);
    mixer().lastWasUndecodable = !sound;
    if (!sound) return logMissing("sound", file), -1;
    Mix_Volume(channel, loudness);
    if (Mix_PlayChannel(channel, static_cast<Mix_Chunk*>(sound.get()), loop ? -1 : 0) < 0) return -1;
  }
  const int id = ++mixer().lastId;
  mixer().playing[id] = {file, channel, sound, nullptr};
  return id;
}

bool lastWasUndecodable() { return mixer().lastWasUndecodable; }

void stop(int id) {
  const auto found = mixer().playing.find(id);
  if (found == mixer().playing.end()) return;
  found->second.halt();
  mixer().playing.erase(found);
}

void stopAll() {
  for (auto& [id, voice] : mixer().playing) voice.halt();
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
  const auto found = mixer().playing.find(id);
  if (found != mixer().playing.end()) found->second.finished = std::move(callback);
}

void update() {
  std::vector<int> ended;
  for (auto& [id, voice] : mixer().playing) {
    if (!voice.isSounding()) ended.push_back(id);
  }
  for (const int id : ended) {
    const auto found = mixer().playing.find(id);
    if (found == mixer().playing.end()) continue;  // an earlier callback stopped it
    const Voice voice = std::move(found->second);
    mixer().playing.erase(found);
    if (voice.finished) voice.finished(id, voice.file);
  }
}

}  // namespace engine::Audio
