// The packed form of the client's resources: enciphered and deflated, one form for each kind of file.
#pragma once

#include <string>
#include <vector>

#include "engine/io/files.h"

/// Each gives the whole file as the client downloads it.
namespace pack {

struct Page {
  std::string description;  // a property list of the frames
  std::string picture;      // PNG
};
struct Entry {
  std::string name, content;
};

std::string text(const std::string& content);  // tables, the index, the server list
std::string map(const std::string& file);      // "" when it has no whole header
std::string sheet(const std::vector<Page>& pages);
std::string interfacePatch(const std::vector<Entry>& files);
std::string fontsPatch(const std::vector<Entry>& files);

std::string readFile(const std::string& name);  // "" when there is none

/// The last step of packing, and the first of unpacking: a free byte and the content behind it. "" for a broken file.
std::string seal(std::string content);
std::string open(const std::string& packed);

}  // namespace pack
