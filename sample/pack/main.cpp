// Packs worlds for the client, and signs what it runs.
//   pack world SOURCE .. OUTPUT   the plain files of these folders, see Folder.h
//   pack sign KEYFILE FILE        writes FILE.sig and tells the key for the client's settings
#include <cstdio>
#include <fstream>

#include "sample/pack/Folder.h"
#include "sample/pack/Pack.h"
#include "sample/pack/Signature.h"

int main(int count, char** arguments) {
  const std::vector<std::string> words(arguments + 1, arguments + count);
  if (words.size() > 2 && words[0] == "world")
    return pack::packFolder({words.begin() + 1, words.end() - 1}, words.back()) ? 0 : 1;
  if (words.size() != 3 || words[0] != "sign")
    return fprintf(stderr, "usage: pack world SOURCE .. OUTPUT\n       pack sign KEYFILE FILE\n"), 2;

  const std::string key = pack::readFile(words[1]), signature = pack::sign(pack::readFile(words[2]), key);
  if (signature.empty()) return fprintf(stderr, "%s holds no Ed25519 key\n", words[1].c_str()), 1;
  std::ofstream out(words[2] + ".sig", std::ios::binary);
  out << signature;
  out.close();
  if (!out) return fprintf(stderr, "cannot write %s.sig\n", words[2].c_str()), 1;
  printf("scriptPublicKey: %s\n", pack::publicKey(key).c_str());
}
