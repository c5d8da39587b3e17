/*
 * Renders SVG text with librsvg onto a Cairo surface, enlarged by zoom, and converts the result to
 * a Picture. If reading or drawing fails, drawSvg complains with the text and still converts the
 * surface.
 */
#include "svg.h"

#include <librsvg/rsvg.h>

#include <memory>

#include "text.h"

// Cairo keeps blue, green, red, alpha, with alpha multiplied in.
static Picture straight(cairo_surface_t* surface, int w, int h) {
  Picture picture(w, h);
  // Finishes pending drawing before the pixels are read directly.
  cairo_surface_flush(surface);
  const uint8_t* rows = cairo_image_surface_get_data(surface);
  // A row in memory may be longer than w * 4 bytes.
  const int stride = cairo_image_surface_get_stride(surface);
  for (int y = 0; y < h; ++y)
    for (int x = 0; x < w; ++x) {
      const uint8_t* from = rows + size_t(y) * stride + x * 4;
      uint8_t* to = picture.at(x, y);
      const int alpha = from[3];
      // Divides alpha out again, rounded: 64 at alpha 128 becomes (16320 + 64) / 128 = 128. Index
      // 2 - i puts red first.
      for (int i = 0; i < 3; ++i) to[i] = alpha ? uint8_t(std::min(255, (from[2 - i] * 255 + alpha / 2) / alpha)) : 0;
      to[3] = uint8_t(alpha);
    }
  return picture;
}

Picture drawSvg(const std::string& svg, int w, int h, int zoom) {
  GError* error = nullptr;
  const std::unique_ptr<RsvgHandle, void (*)(void*)> handle(
      rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(svg.data()), svg.size(), &error), g_object_unref);
  const std::unique_ptr<cairo_surface_t, void (*)(cairo_surface_t*)> surface(
      cairo_image_surface_create(CAIRO_FORMAT_ARGB32, w * zoom, h * zoom), cairo_surface_destroy);
  const std::unique_ptr<cairo_t, void (*)(cairo_t*)> cairo(cairo_create(surface.get()), cairo_destroy);
  cairo_scale(cairo.get(), zoom, zoom);
  const RsvgRectangle all{0, 0, double(w), double(h)};
  if (!handle || !rsvg_handle_render_document(handle.get(), cairo.get(), &all, &error)) {
    complain(std::string("svg: ") + (error ? error->message : "?") + "\n" + svg);
    g_clear_error(&error);
  }
  return straight(surface.get(), w * zoom, h * zoom);
}
