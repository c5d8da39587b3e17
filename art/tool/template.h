// Interface pictures: short SVG templates filled from the word tables, drawn by librsvg.
#pragma once
#include <librsvg/rsvg.h>
#include "words.h"

// "{word}" becomes what the word stands for, "{w/2-3}" a number. Inner braces go first: "{face.{state}}".
// "{notch 3}" is the word notch with 3 for every "$" in it.
inline std::string fill(std::string text, const Words& words) {
  struct Sum {  // + - * / and brackets over numbers and words that are numbers
    const char* p;
    const Words& words;
    bool ok = true;
    void blank() {
      while (*p == ' ') ++p;
    }
    double atom() {
      blank();
      if (*p == '(') {
        ++p;
        double v = add();
        blank();
        ok &= *p == ')';
        // At the end of the text p stays on the closing zero, so an unclosed bracket cannot lead
        // the reading past it.
        if (*p) ++p;
        return v;
      }
      if (*p == '-') {
        ++p;
        return -atom();
      }
      std::string word;
      char* end;
      while (isalnum(uint8_t(*p)) || *p == '.' || *p == '_') word += *p++;
      if (auto it = words.find(word); it != words.end()) word = it->second;
      double v = strtod(word.c_str(), &end);
      ok &= !word.empty() && !*end;
      return v;
    }
    double times() {
      double v = atom();
      for (blank(); *p == '*' || *p == '/'; blank()) {
        bool by = *p++ == '*';
        double f = atom();
        v = by ? v * f : v / f;
      }
      return v;
    }
    double add() {
      double v = times();
      for (blank(); *p == '+' || *p == '-'; blank()) {
        bool plus = *p++ == '+';
        double f = times();
        v = plus ? v + f : v - f;
      }
      return v;
    }
  };
  for (size_t close; (close = text.find('}')) != text.npos;) {
    // The last "{" before the first "}" marks an innermost pair. Its result goes back into the
    // text, which is searched again from the start, so a value may hold braces of its own.
    size_t open = text.rfind('{', close);
    if (open == text.npos) break;
    std::string inner = text.substr(open + 1, close - open - 1), value;
    size_t blank = inner.find(' ');
    if (auto it = words.find(inner); it != words.end())
      value = words.follow(it->second);
    else if (auto call = words.find(inner.substr(0, blank)); blank != inner.npos && call != words.end()) {
      // Everything behind the first blank is the argument. This is tried before the sum, so "{w -
      // 3}" with a known w is read as w with an argument, while "{w-3}" is a sum.
      value = call->second;
      for (size_t at; (at = value.find('$')) != value.npos;) value.replace(at, 1, inner.substr(blank + 1));
    } else {
      Sum sum{inner.c_str(), words};
      // With w as 48, "w/2-3" gives 24 in times() and then 21 in add(). Whatever is left at p
      // afterwards counts as a fault too.
      double v = sum.add();
      if (!sum.ok || *sum.p) complain("cannot fill {" + inner + "}");
      char number[32];
      snprintf(number, sizeof number, "%g", v);
      value = number;
    }
    text.replace(open, close - open + 1, value);
  }
  return text;
}

inline Picture drawSvg(const std::string& svg, int w, int h) {
  Picture p(w, h);
  GError* error = nullptr;
  RsvgHandle* handle = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error);
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, w, h);
  cairo_t* cr = cairo_create(surface);
  RsvgRectangle all{0, 0, double(w), double(h)};
  // Without a handle the drawing is skipped. The fault is reported, yet a picture of the asked
  // size still comes back.
  if (!handle || !rsvg_handle_render_document(handle, cr, &all, &error))
    complain(std::string("svg: ") + (error ? error->message : "?") + "\n" + svg);
  // Cairo may hold back drawing until the flush, so the bytes are read only after it.
  cairo_surface_flush(surface);
  const uint8_t* from = cairo_image_surface_get_data(surface);
  int stride = cairo_image_surface_get_stride(surface);
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x) {  // premultiplied blue, green, red, alpha
      const uint8_t* q = from + size_t(y) * stride + x * 4;
      uint8_t* o = p.at(x, y);
      int a = q[3];
      // Undoes the premultiplying, rounded by a / 2 and with red and blue exchanged: 64 at alpha
      // 128 gives (16320 + 64) / 128 = 128. Alpha 0 would divide by zero.
      for (int i = 0; i < 3; ++i) o[i] = a ? uint8_t(std::min(255, (q[2 - i] * 255 + a / 2) / a)) : 0;
      o[3] = uint8_t(a);
    }
  cairo_destroy(cr);
  cairo_surface_destroy(surface);
  if (handle) g_object_unref(handle);
  if (error) g_error_free(error);
  return p;
}
