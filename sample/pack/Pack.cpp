/*
 * Builds the packed bytes for several kinds of file. Parts are deflated with zlib or taken as they
 * are, joined with their lengths in sheets and patches, and passed to seal(), which masks and
 * enciphers them. open() undoes seal() alone and leaves deflated parts deflated. Both take the key
 * and the mask byte from Settings, so these must be the same for the two.
 */
#include "sample/pack/Pack.h"

#include <zlib.h>

#include <fstream>
#include <iterator>

#include "base/Settings.h"
#include "engine/io/digest.h"

namespace pack {
namespace {

std::string deflated(const std::string& content) {
  uLongf length = compressBound(content.size());
  std::string packed(length, '\0');
  compress2(reinterpret_cast<Bytef*>(packed.data()), &length, reinterpret_cast<const Bytef*>(content.data()),
            content.size(), Z_BEST_COMPRESSION);
  // compressBound() gives room for the worst case; compress2() sets length to what was used.
  packed.resize(length);
  return packed;
}

/// A length and the bytes: how sheets and patches hold their parts.
std::string record(const std::string& content) {
  // Low byte first: a length of 300 is 2C 01 00 00.
  std::string whole;
  for (int shift = 0; shift < 32; shift += 8) whole += char(content.size() >> shift);
  return whole + content;
}

template <class Bytes>
void mask(Bytes& bytes) {
  const int constant = Settings::number("resourceByte");
  // XOR with the same byte twice restores the content, so seal() and open() share this.
  for (auto& byte : bytes) byte = typename Bytes::value_type(byte ^ constant);
}

std::string patch(const std::vector<Entry>& files, std::string (*form)(const std::string&)) {
  std::string content(3, '\0');
  // Names stay as they are; form applies to the contents alone.
  for (const Entry& file : files) content += record(file.name) + record(form(file.content));
  return seal(content);
}

}  // namespace

std::string seal(std::string content) {
  mask(content);
  const auto sealed = engine::xxteaEncrypt({content.begin(), content.end()}, Settings::text("resourceKey"));
  return {sealed.begin(), sealed.end()};
}

std::string text(const std::string& content) { return seal('\0' + deflated(content)); }

std::string map(const std::string& file) {
  if (file.size() < 12) return "";
  // The first 12 bytes can be read without inflating; in a file from Drawing they end with the
  // block size and the counts of blocks.
  return seal('\0' + file.substr(0, 12) + deflated(file.substr(12)));
}

std::string sheet(const std::vector<Page>& pages) {
  std::string content{'\0', char(pages.size()), char(pages.size() >> 8)};
  for (const Page& page : pages) content += record(deflated(page.description)) + record(page.picture);
  return seal(content);
}

std::string interfacePatch(const std::vector<Entry>& files) {
  return patch(files, [](const std::string& content) { return content; });
}

std::string fontsPatch(const std::vector<Entry>& files) { return patch(files, deflated); }

std::string readFile(const std::string& name) {
  std::ifstream file(name, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

std::string open(const std::string& packed) {
  engine::Data content;
  if (!engine::xxteaDecrypt({packed.begin(), packed.end()}, Settings::text("resourceKey"), content)) return "";
  mask(content);
  return {content.begin(), content.end()};
}

}  // namespace pack
