// The floors of the house, as the README shows them.
#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>

namespace {

// Paths that start with one of the folders stand on this floor; the second list names the floors
// directly below. A floor points only to ones declared before it, so there is no cycle and
// reaches() comes to an end.
struct Floor {
  std::vector<std::string> folders;
  std::vector<const Floor*> on;
};

const Floor engineFloor{{"engine/"}, {}};
const Floor base{{"base/"}, {&engineFloor}};
const Floor data{{"data/"}, {&base}};
const Floor res{{"res/"}, {&data}};
const Floor wire{{"net/wire/"}, {&base}};
const Floor widget{{"widget/"}, {&res}};
const Floor game{{"net/", "world/", "model/", "scene/", "scripting/"}, {&widget, &wire}};
const Floor common{{"ui/common/"}, {&game}};
const Floor touch{{"ui/touch/"}, {&common}};
const Floor desktop{{"ui/desktop/"}, {&common}};
const Floor classic{{"ui/classic/"}, {&common}};
const Floor shelf{{"shelf/"}, {&touch, &desktop, &classic}};
const Floor app{{"app/"}, {&touch, &desktop, &classic}};

const Floor* floorOf(const std::string& path) {
  // The first match wins, so wire must come before game: net/wire/A.h starts with net/ as well. A
  // new floor has to be entered in this list too, or its files are on no floor.
  for (auto* floor :
       {&engineFloor, &base, &data, &res, &wire, &widget, &game, &common, &touch, &desktop, &classic, &shelf, &app}) {
    for (const std::string& folder : floor->folders) {
      if (path.starts_with(folder)) return floor;
    }
  }
  return nullptr;
}

bool reaches(const Floor* from, const Floor* to) {
  // Walks down through the floors below. From ui/desktop/ the way leads over common to game and
  // further down, but not to touch. A header on no floor is not reached from a real one; the
  // starting floor must not be null, as its list is read.
  return from == to || std::ranges::any_of(from->on, [to](auto* below) { return reaches(below, to); });
}

/// Our own headers are named from src/, so what stands in quotes has a floor; in angle brackets it may be a library's.
bool isAllowed(const std::string& file, const std::string& line) {
  const size_t open = line.find_first_of("\"<");
  if (!line.starts_with("#include") || open == line.npos) return true;
  // For #include "res/B.h" the opening quote is at 9 and the closing one at 17, so 17 - 9 - 1 = 7
  // characters are taken.
  const std::string header = line.substr(open + 1, line.find_first_of("\">", open + 1) - open - 1);
  // Looked up from the working directory, so the tests must run where src/ lies.
  if (line[open] == '<' && !std::filesystem::exists("src/" + header)) return true;
  // A path such as base/../app/B.h would pass for base, as floorOf() sees just its start; hence no
  // two dots.
  return header.find("..") == header.npos && reaches(floorOf(file), floorOf(header));
}

}  // namespace

TEST(Floors, NoFileIncludesFromAboveOrFromAnotherFamily) {
  int files = 0;
  for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
    if (!entry.is_regular_file()) continue;
    const std::string file = entry.path().lexically_relative("src");
    ASSERT_TRUE(floorOf(file)) << "src/" << file << " is on no floor";
    ++files;
    std::ifstream text(entry.path());
    int number = 1;
    for (std::string line; std::getline(text, line); ++number) {
      if (!isAllowed(file, line)) ADD_FAILURE_AT(entry.path().c_str(), number) << "breaks the floors: " << line;
    }
  }
  // An empty src/ would otherwise pass without a single check.
  EXPECT_GT(files, 0);
}

TEST(Floors, WhatBreaksThemIsSeen) {
  for (const auto& [file, line] :
       std::initializer_list<std::pair<std::string, std::string>>{{"data/A.h", R"(#include "res/B.h")"},
                                                                  {"net/wire/A.h", R"(#include "net/B.h")"},
                                                                  {"net/wire/A.h", R"(#include "data/B.h")"},
                                                                  {"model/A.h", R"(#include "ui/common/B.h")"},
                                                                  {"widget/A.h", R"(#include "model/B.h")"},
                                                                  {"ui/desktop/A.h", R"(#include "ui/touch/B.h")"},
                                                                  {"app/A.h", R"(#include "shelf/B.h")"},
                                                                  {"base/A.h", R"(#include "base/../app/B.h")"},
                                                                  {"base/A.h", "#include <app/ClientApplication.h>"}}) {
    EXPECT_FALSE(isAllowed(file, line)) << file << ": " << line;
  }
}
