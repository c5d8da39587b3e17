// Packs worlds for the client, and signs what it runs.
//   pack world SOURCE .. OUTPUT   the plain files of these folders, see Folder.h
//   pack list FILE OUTPUT         the server list, "route/route.json.img" for the client
//   pack sign KEYFILE FILE        writes FILE.sig and tells the key for the client's settings
#include <cstdio>
#include <cstdlib>
#include <fstream>

#include "sample/pack/Folder.h"
#include "sample/pack/Pack.h"
#include "sample/pack/Signature.h"

namespace {
std::string read(const std::string& name) {
  const std::string content = pack::readFile(name);
  if (content.empty()) fprintf(stderr, "%s is missing or empty\n", name.c_str()), exit(1);
  return content;
}

bool write(const std::string& name, const std::string& content) {
  std::ofstream out(name, std::ios::binary);
  out << content;
  out.close();
  if (!out) fprintf(stderr, "cannot write %s\n", name.c_str());
  return bool(out);
}
}  // namespace

int main(int count, char** arguments) {
  const std::vector<std::string> words(arguments + 1, arguments + count);
  const std::string task = words.size() > 2 ? words[0] : "";
  if (task == "world") return pack::packFolder({words.begin() + 1, words.end() - 1}, words.back()) ? 0 : 1;
  if (task == "list" && words.size() == 3) return write(words[2], pack::text(read(words[1]))) ? 0 : 1;
  if (task != "sign" || words.size() != 3) {
    fprintf(stderr,
            "usage: pack world SOURCE .. OUTPUT\n       pack list FILE OUTPUT\n       pack sign KEYFILE FILE\n");
    return 2;
  }
  const std::string key = read(words[1]), signature = pack::sign(read(words[2]), key);
  if (signature.empty()) return fprintf(stderr, "%s holds no Ed25519 key\n", words[1].c_str()), 1;
  if (!write(words[2] + ".sig", signature)) return 1;
  printf("scriptPublicKey: %s\n", pack::publicKey(key).c_str());
}
