// Texts: how wide they are, what they may hold, and numbers, money and codes as texts.
#pragma once

#include <string>
#include <vector>

#include "base/LabelSize.h"
#include "engine/base/utf8.h"

namespace CE {
class GLableOutline;
}

namespace GCORE {
class GGoods;
enum EquipLoc : int;

struct Result {
  std::string text;
  int index = 0;  // the character of the given text at which this one starts
};
}  // namespace GCORE

namespace GASSIST {

struct AttrCategory;

/// Main thread only.
class StringTool {
 public:
  // Widths, in the font that all texts have
  static unsigned stringWidth(const std::string& text, float fontSize);
  /// The last characters that fit a width; the next two give the first ones.
  static GCORE::Result leftDisplayString(const engine::Utf8Text& text, float fontSize, int width);
  static std::string rightDisplayString(const engine::Utf8Text& text, float fontSize, int width);
  static std::string maxStringInWidth(const std::string& text, float fontSize, int width) {
    return rightDisplayString(text, fontSize, width);
  }
  static GGAME::LabelSize stringSize(const std::string& text, float fontSize, int maxWidth);

  // Numbers
  static std::string i2s(int value);
  static std::string round(float value);
  static std::string f2s(float value);          // three digits, from 10 on four
  static std::string i2money(long long value);  // "12,345"; "" for a debt
  static int makeRGBA(int r, int g, int b, int a);
  static engine::Color4B decodeRGBA(int color);

  // What a text holds
  static bool containDigit(const std::string& text);
  static bool containChinese(const std::string& text);
  static bool contain(const std::string& text, const std::string& part, int position);  // first found there
  static bool isDigital(const std::string& text);
  static bool isCharOrDigital(const std::string& text);
  static bool isChinese(const std::string& text);  // only the last character decides
  static bool validName(const std::string& text);  // for a role: ends in a Chinese character, begins with no digit
  static bool match(const std::string& text, const std::string& pattern);  // "^" and "$" also match at line breaks

  // Forbidden words
  static void filterSensitiveWords(std::string& text);
  static bool hasSensitiveWords(const std::string& text);

  // Digests and codes. The digests end at the text's first zero byte; false for an empty text.
  static bool hashMD5(const std::string& text, std::string& digest);
  static bool hash16MD5(const std::string& text, std::string& digest);  // the middle 16 digits
  static void uuid(std::string& out);                                   // appends 16 letters and digits
  static std::string base64Encode(const char* data, long length);
  static char* base64Decode(const char* text, long length, char* out, long capacity);
  static std::string urlencode(const std::string& text);
  static char toHex(unsigned char value);

  /// Goods in words; nothing for those that no table knows. (Defined in world/goods/GoodsTexts.cpp.)
  static std::string getDisplayGoodsName(const GCORE::GGoods* goods);
  static std::string getDurationDisplay(const GCORE::GGoods& goods, bool inThousands);       // "31/35"
  static std::string getEquipDisplayLine1(const GCORE::GGoods* goods);                       // weight and wear
  static std::string getEquipDisplayLine2(const GCORE::GGoods* goods, GCORE::EquipLoc loc);  // attributes
  static std::string getEquipDisplayLine3(const GCORE::GGoods* goods,
                                          GCORE::EquipLoc loc);  // a weapon's accuracy and luck
  static std::string getACNeedDisplay(const GCORE::GGoods* goods, bool blank);
  static std::string getMCNeedDisplay(const GCORE::GGoods* goods, bool blank);
  static std::string getSCNeedDisplay(const GCORE::GGoods* goods, bool blank);
  static std::string getLevelNeedDisplay(const GCORE::GGoods* goods, bool blank);
  static void setNeedDisplay(const GCORE::GGoods* goods, engine::Label* label);  // red when the player falls short
  static void setNeedDisplay(const GCORE::GGoods* goods, CE::GLableOutline* label);
  static void getAttrList(const GCORE::GGoods* goods, std::vector<AttrCategory>& list);  // appends; equipment only

  /// Sharp text on large screens: the font grows by the scale and the node shrinks by it. Without a scale that of the
  /// windows counts. (Defined in widget/text/SharpFonts.cpp.)
  static void rectifyTextFont(engine::Text* text);
  static void rectifyTextFont(engine::Text* text, float scale);
  static void rectifyLabelFont(engine::Label* label);
  static void rectifyLabelFont(engine::Label* label, float scale);
  static void rectifyLabelFont(CE::GLableOutline* label);
  static void rectifyLabelFont(CE::GLableOutline* label, float scale);
};

}  // namespace GASSIST
