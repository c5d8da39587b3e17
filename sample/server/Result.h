// The results that clients know by number.
#pragma once

namespace sample {

enum Result {
  Done = 0,
  Refused = 1,  // without a word
  WrongCode = 2,
  NoRoom = 3,
  NameTaken = 11,
  NoSuchRole = 12,
  AccountTaken = 13,
  UnknownAccount = 15,
  WrongPassword = 16,
  NoMana = 22,
  TooFar = 23,
  NotYoursYet = 27,
  NoSuchGoods = 28,
  BagFull = 29,
  WrongPlace = 32,
  WrongSex = 33,
  LevelTooLow = 34,
  WrongKindOfGoods = 43,
  NotToBeThrown = 44,
  NoGold = 45,
  NoGems = 46,
  Offline = 48,
  StallFull = 63,
  NoStall = 64,
  StallIsOpen = 65,
  StallEmpty = 66,
  NoSuchCell = 67,
};

}  // namespace sample
