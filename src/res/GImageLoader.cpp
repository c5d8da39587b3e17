/*
 * Turns the packed bytes of a unit into what the client uses. decode() deciphers them, undoes an
 * XOR with one byte and hands the rest to the decoder for the unit's kind. A sheet comes through
 * twice: in state Decoding its pages are unpacked into pictures and descriptions, and in state
 * Frames, once they have textures, the descriptions become sprite frames. The index has its result
 * outside the unit, in the three name lists and in GResFileList. Failures are told by the unit's
 * error alone.
 */
#include "res/GImageLoader.h"

#include <algorithm>

#include "base/GString.h"
#include "base/Settings.h"
#include "engine/base/log.h"
#include "engine/io/digest.h"
#include "res/GResFileList.h"
#include "res/Inflate.h"
#include "res/SheetFrames.h"

namespace GRES {

namespace {

constexpr size_t MiB = 1 << 20;
constexpr size_t largestText = 10 * MiB, largestMap = 15 * MiB, largestDescription = 20 * MiB, largestFont = 20 * MiB;
constexpr size_t largestSheet = 256 * MiB;  // all its pictures and descriptions together
constexpr size_t mapHeader = 12;

/// The parts of sheets and patches: each is a length and so many bytes.
struct Records {
  std::span<const uint8_t> rest;

  // The length is four bytes, low byte first: 05 00 00 00 and then five bytes. False at the end,
  // and also when fewer bytes are left than the length says; `rest` and `record` then stay as they
  // were.
  bool next(std::span<const uint8_t>& record) {
    if (rest.size() < 4) return false;
    const uint32_t length = rest[0] | rest[1] << 8 | rest[2] << 16 | uint32_t{rest[3]} << 24;
    // The subtraction can't wrap, as four bytes are known to be there; length + 4 could, near the
    // top of 32 bits.
    if (length > rest.size() - 4) return false;
    record = rest.subspan(4, length);
    rest = rest.subspan(4 + length);
    return true;
  }
};

bool write(const std::string& name, const engine::Data& bytes) {
  const bool done = engine::Files::write(name, bytes);
  if (!done) engine::log("open file for write error: %s\n", name.c_str());
  return done;
}

}  // namespace

// Read once and constant from then on, so that decoding in several threads needs no lock for them.
GImageLoader::GImageLoader()
    : cipherKey_(Settings::text("resourceKey")), cipherByte_(static_cast<uint8_t>(Settings::number("resourceByte"))) {}

void GImageLoader::frame(GResUnit& unit) {
  unit.error = decode(unit);
  unit.progress = 100;
}

GImageLoader::Decoder GImageLoader::decoderOf(const GResUnit& unit) {
  switch (unit.kind) {
    case GResType::Table:
    case GResType::Route:
      return &GImageLoader::frameLoadingJson;
    case GResType::Index:
      return &GImageLoader::frameLoadingIndex;
    case GResType::MapData:
      return &GImageLoader::frameLoadingBytes;
    case GResType::FontsPatch:
    case GResType::UiPatch:
      return &GImageLoader::frameLoadingPatch;
    case GResType::Image:
      return unit.state == GResState::Decoding ? &GImageLoader::frameLoadingImage : nullptr;
    default:
      return nullptr;
  }
}

GResError GImageLoader::decode(GResUnit& unit) {
  // Must come before the deciphering: frameLoadingImage() has emptied unit.data by then.
  if (unit.kind == GResType::Image && unit.state == GResState::Frames) return frameLoadingSprite(unit);
  const Decoder decoder = decoderOf(unit);
  if (!decoder) return GResError::Kind;

  engine::Data content;
  if (!engine::xxteaDecrypt(unit.data, cipherKey_, content) || content.size() < 2) return GResError::Unpacking;
  for (uint8_t& byte : content) byte ^= cipherByte_;
  return (this->*decoder)(unit, Bytes(content).subspan(1));  // the first byte is free
}

GResError GImageLoader::frameLoadingJson(GResUnit& unit, Bytes content) {
  engine::Data text;
  if (!inflate(content, largestText, text)) return GResError::Unpacking;
  unit.data = std::move(text);
  return GResError::None;
}

GResError GImageLoader::frameLoadingBytes(GResUnit& unit, Bytes content) {
  if (content.size() < mapHeader) return GResError::Unpacking;
  // The 12 bytes of the header are stored as they are and only the rest is packed. The limit for
  // the rest is smaller by them, to keep the whole within 15 MiB.
  engine::Data map(content.begin(), content.begin() + mapHeader);
  if (!inflate(content.subspan(mapHeader), largestMap - mapHeader, map)) return GResError::Unpacking;
  unit.data = std::move(map);
  return GResError::None;
}

GResError GImageLoader::frameLoadingIndex(GResUnit& unit, Bytes content) {
  engine::Data text;
  if (!inflate(content, largestText, text)) return GResError::Unpacking;
  checkMd5Files(unit, {reinterpret_cast<const char*>(text.data()), text.size()});
  return GResError::None;
}

/// Lines of a file's key, a colon and its digest.
void GImageLoader::checkMd5Files(GResUnit& unit, std::string_view text) {
  for (auto* names : {&mapNames, &fontsPatchNames, &uiPatchNames}) names->clear();
  GResFileList::Sums sums;
  // The last line needs no line feed: "a:1\nb:2" gives the ends 3 and 7, as min() turns "not
  // found" into the size, and then `from` is 8 and the loop is over.
  for (size_t from = 0, end; from < text.size(); from = end + 1) {
    end = std::min(text.find('\n', from), text.size());
    GBASE::GString line{std::string(text.substr(from, end - from))};
    line.split(':');
    unit.progress = static_cast<int>(100 * end / text.size());
    if (line.splitCount() < 2) continue;

    const std::string& name = line.splitGet(0);
    // The first digest stays when a key is listed twice.
    sums.emplace(name, line.splitGet(1));
    constexpr std::string_view map = "map.bytes.img";
    // Something must stand before the file's name, because GResMgr::onIndex() takes the name of
    // the map from the folder.
    if (name.size() > map.size() && name.ends_with(map)) {
      mapNames.push_back(name);
    } else if (name.find("patch/fonts/") != std::string::npos) {
      // Tested before the plain "patch/", which these names contain as well.
      fontsPatchNames.push_back(name);
    } else if (name.find("patch/") != std::string::npos) {
      uiPatchNames.push_back(name);
    }
  }
  engine::log("all file size = %d \n", static_cast<int>(sums.size()));
  GResFileList::getInstance()->set(std::move(sums));
}

/// Writes the files of the archive into the folder that the unit is named after. What was cut off at the end is
/// ignored. Program code among them is only a file: nothing ever loads it.
GResError GImageLoader::frameLoadingPatch(GResUnit& unit, Bytes content) {
  const bool isFonts = unit.kind == GResType::FontsPatch;
  Records records{content.subspan(std::min<size_t>(2, content.size()))};
  for (Bytes name, file; records.next(name) && records.next(file);) {
    const std::string path(name.begin(), name.end());
    if (!staysInside(path)) {
      engine::log("not the name of a patched file: %s", path.c_str());
      continue;
    }
    engine::Data bytes;
    if (!isFonts) {
      bytes.assign(file.begin(), file.end());
    } else if (!inflate(file, largestFont, bytes)) {
      return GResError::Unpacking;
    }
    if (!write(unit.name + '/' + path, bytes) && isFonts) return GResError::Unpacking;
  }
  // The archive in the cache says that the patch is applied.
  engine::log("restore img %s\n", unit.cachePath().c_str());
  // Comes last, so that a patch that failed above isn't marked. unit.data is still the archive as
  // it was read, as the loop worked on the deciphered copy.
  return write(unit.cachePath(), unit.data) ? GResError::None : GResError::Unpacking;
}

GResError GImageLoader::frameLoadingImage(GResUnit& unit, Bytes content) {
  if (content.size() < 2) return GResError::Unpacking;
  const int count = content[0] | content[1] << 8;
  // Gives the packed bytes back before the pictures take their memory. `content` is a view of
  // decode()'s own buffer and stays valid.
  engine::Data().swap(unit.data);

  Records records{content.subspan(2)};
  size_t unpacked = 0;
  for (int i = 0; i < count; ++i) {
    // Unlike a patch, a sheet that ends before its last page is an error.
    Bytes description, picture;
    GImageUnit page;
    if (!records.next(description) || !records.next(picture) ||
        !inflate(description, largestDescription, page.description)) {
      return GResError::Unpacking;
    }
    page.image = engine::make<engine::Image>();
    if (!page.image->initWithBytes(picture.data(), picture.size())) return GResError::Picture;
    page.digest = engine::md5Hex(picture.data(), picture.size());
    // Pictures count with four bytes a pixel: one of 2048 x 2048 takes 16 MiB of the 256.
    unpacked += page.description.size() + size_t(page.image->width()) * size_t(page.image->height()) * 4;
    if (unpacked > largestSheet) return GResError::Unpacking;
    unit.pages.push_back(std::move(page));
  }
  return GResError::None;
}

GResError GImageLoader::frameLoadingSprite(GResUnit& unit) {
  // A name that several pages define means the frame of the last one.
  for (size_t left = unit.pages.size(); left > 0; --left) {
    const GImageUnit& page = unit.pages[left - 1];
    const auto description = engine::PropertyList::parse(page.description.data(), page.description.size());
    addSpriteFramesWithDictionary(description, page.texture, unit.frames);
    // `left` counts down, so size - left + 1 pages are done: of four pages, the first gives 25 and
    // the last 100.
    unit.progress = static_cast<int>(100 * (unit.pages.size() - left + 1) / unit.pages.size());
  }
  return GResError::None;
}

}  // namespace GRES
