// The commands of the game master's panel: what each asks for, and how it is sent.
#pragma once

#include <array>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "net/GNetGMMgr.h"
#include "ui/common/form/Fields.h"

namespace GGAME {

struct GMField {
  enum Kind {
    Name,
    PlayerOrSelf,  // the only one that may be left empty
    Number,
    Amount,  // a number whose length the family says
    Choice
  };
  bool isNumber() const { return kind == Number || kind == Amount; }

  Kind kind;
  const char* hint = "";  // a text key
  int maxLength = 0;
  form::Bounds bounds{};
  std::vector<std::string> (*choices)() = nullptr;
  size_t shownAtFirst = 0;  // of the choices
};

struct GMAnswers {
  std::string self;
  std::vector<std::string> texts;  // each in the order of the fields
  std::vector<int> numbers;
};

struct GMCommand {
  const char* key;  // of its text, and the name of its row
  std::vector<GMField> fields;
  void (*send)(const GMAnswers& given);
};

/// A field on the screen.
struct GMInput {
  std::string text() const { return box ? box->getString() : choice->getString(); }

  const GMField* field;
  CE::GMyInputBox* box = nullptr;
  engine::Text* choice = nullptr;  // in place of a box
};

std::span<const GMCommand> gmCommands();
/// None while a field that is needed is empty. The boxes of numbers show from now on what was read.
std::optional<GMAnswers> gmAnswersOf(std::span<const GMInput> inputs);
void askForGMMode(GNET::PlayMode mode);

}  // namespace GGAME
