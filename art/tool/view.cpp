/*
 * Turns triangles into a shaded picture by keeping the nearest surface at each point of a grid.
 * draw first lets fitted choose size and origin if the look has no width, then builds a View,
 * whose constructor fills a grid of samples finer than the pixels. Before that, Light has made a
 * similar grid as seen from the light, which later answers what lies in shadow. picture() then
 * goes over the pixels and blends their samples from colour, ink line and ground shadow. Depth
 * grows towards the eye in one grid and towards the light in the other, and -far means that
 * nothing is there.
 */
#include "view.h"

#include <array>

namespace {
constexpr float far = 1e9f;
constexpr Rgb ink{0.15f, 0.10f, 0.09f}, dusk{0.20f, 0.15f, 0.27f}, sun{1, 0.93f, 0.76f}, ground{0.13f, 0.10f, 0.15f};

// Calls put(x, y, share of a, of b, of c, depth) for each point of a triangle on a grid of w x h.
template <class Put>
void fill(V a, V b, V c, int w, int h, Put put) {
  // Twice the area, with a sign for the turning direction. Dividing by it makes the shares
  // positive inside for both directions; a triangle seen edge-on has none and is skipped.
  const float area = (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
  if (std::abs(area) < 1e-6f) return;
  const int left = std::max(0, int(std::floor(std::min({a.x, b.x, c.x})))),
            right = std::min(w - 1, int(std::ceil(std::max({a.x, b.x, c.x})))),
            top = std::max(0, int(std::floor(std::min({a.y, b.y, c.y})))),
            bottom = std::min(h - 1, int(std::ceil(std::max({a.y, b.y, c.y}))));
  const float uStep = (b.y - c.y) / area, vStep = (c.y - a.y) / area;  // how the shares of a and b grow to the right
  for (int y = top; y <= bottom; ++y) {
    // Measured at the middle of the cell. For corners (0,0), (4,0), (0,4) the cell (1,1) is taken
    // at (1.5,1.5) and gets the shares 0.25, 0.375 and 0.375.
    const float px = left + .5f, py = y + .5f;
    float u = ((b.x - px) * (c.y - py) - (b.y - py) * (c.x - px)) / area,
          v = ((c.x - px) * (a.y - py) - (c.y - py) * (a.x - px)) / area;
    // A triangle has no gaps within a row, so the first point outside after one inside ends the
    // row.
    bool entered = false;
    for (int x = left; x <= right; ++x, u += uStep, v += vStep)
      if (const float t = 1 - u - v; u >= 0 && v >= 0 && t >= 0) {
        put(x, y, u, v, t, a.z * u + b.z * v + c.z * t);
        entered = true;
      } else if (entered) {
        break;
      }
  }
}

// What the light sees: the nearest depth for each point of a grid across its rays.
class Light {
 public:
  Light(const Solids& solids, V towards, float scale) : towards_(towards) {
    float right = -far, bottom = -far;
    for (const Solids::Corner& corner : solids.corners) {
      const float x = dot(corner.point, across_), y = dot(corner.point, along_);
      left_ = std::min(left_, x), right = std::max(right, x);
      top_ = std::min(top_, y), bottom = std::max(bottom, y);
    }
    // Without corners the grid stays empty and shade answers 0 everywhere.
    if (right < left_) return;
    // Caps the longer side at about 1600 cells: at scale 1 an extent of 2000 gets 0.8 cells per
    // unit instead of 2. The 1.f keeps a tiny extent from dividing by zero.
    scale_ = std::min(scale * 2, 1600 / std::max({1.f, right - left_, bottom - top_}));
    w_ = int((right - left_) * scale_) + 3;
    h_ = int((bottom - top_) * scale_) + 3;
    nearest_.assign(size_t(w_) * h_, -far);
    std::vector<V> corners;
    for (const Solids::Corner& corner : solids.corners) corners.push_back(toGrid(corner.point));
    // Paint with a glow of 1 or more throws no shadow, but masked paint does.
    for (const Solids::Face& face : solids.faces)
      if (solids.paints[face.paint].glow < 1)
        fill(corners[face.a], corners[face.b], corners[face.c], w_, h_,
             [&](int x, int y, float, float, float, float z) {
               float& nearest = nearest_[size_t(y) * w_ + x];
               nearest = std::max(nearest, z);
             });
  }

  // 0 in the light, 1 in the shadow; reach softens its edge.
  float shade(V point, float reach) const {
    const V q = toGrid(point);
    const float step = reach * scale_;
    // Nothing was drawn beyond the grid, so a point there is lit.
    if (q.x + step < 0 || q.y + step < 0 || q.x - step >= w_ || q.y - step >= h_) return 0;
    int hidden = 0;
    for (int i = 0; i < 9; ++i) {
      const int x = int(q.x + (i % 3 - 1) * step), y = int(q.y + (i / 3 - 1) * step);
      // The margin of 0.9 in depth keeps a surface from shading itself through the coarseness of
      // the grid. Three hidden points of the nine give a shade of 0.33.
      hidden += x >= 0 && y >= 0 && x < w_ && y < h_ && nearest_[size_t(y) * w_ + x] > q.z + 0.9f;
    }
    return hidden / 9.f;
  }

 private:
  V toGrid(V p) const {
    return {(dot(p, across_) - left_) * scale_ + 1, (dot(p, along_) - top_) * scale_ + 1, dot(p, towards_)};
  }

  // Initialised in this order, each from those before. towards_ must have length 1 and must not
  // point straight up, where the cross product is zero and gives no direction.
  const V towards_, across_ = unit(cross({0, 0, 1}, towards_)), along_ = cross(towards_, across_);
  float scale_ = 1, left_ = far, top_ = far;
  int w_ = 0, h_ = 0;
  std::vector<float> nearest_;
};

Rgb patterned(char kind, Rgb color, V point, V normal) {
  // Picks the two coordinates that run along the face: x or y by the way it is turned, and height
  // for v unless the face lies nearly flat.
  const float u = std::abs(normal.x) > std::abs(normal.y) ? point.y : point.x,
              v = std::abs(normal.z) > 0.8f ? point.y : point.z;
  // Looks random but depends on its arguments alone, so all samples of one brick or plank get the
  // same tone.
  const auto chance = [](float a, float b) {
    const float s = std::sin(a * 12.9898f + b * 78.233f) * 43758.5453f;
    return s - std::floor(s);
  };
  if (kind == 'b') {
    // Odd rows are shifted by half a brick. At u 20 and v 10 the row is 1 and at is 1.83, so the
    // point lies in brick 1, clear of the joints.
    const float row = std::floor(v / 7), at = u / 15 + (int(row) & 1) * .5f, brick = std::floor(at);
    const bool joint = v / 7 - row < 0.14f || at - brick < 0.07f;
    return color * (joint ? 0.72f : 0.9f + 0.18f * chance(row, brick));
  }
  if (kind == 'p') {
    const float plank = std::floor(u / 6);
    return color * (u / 6 - plank < 0.14f ? 0.68f : 0.9f + 0.16f * chance(0, plank));
  }
  if (kind == 'l') {
    // Distance from the middle of a 7 wide cell, up to 3.5 at its edges; above 2.6 leaves a dark
    // strip 0.9 wide on either side of each edge.
    const auto bar = [](float at) { return std::abs(std::fmod(std::abs(at), 7.f) - 3.5f); };
    return std::max(bar(u), bar(v)) > 2.6f ? color * 0.45f : color;
  }
  return color;
}

class View {
 public:
  View(const Solids& solids, const Look& look) : solids_(solids), look_(look) {
    std::vector<V> corners;
    for (const Solids::Corner& corner : solids.corners) corners.push_back(toPicture(corner.point));
    for (const Solids::Face& face : solids.faces) {
      const V &a = solids.corners[face.a].normal, &b = solids.corners[face.b].normal,
              &c = solids.corners[face.c].normal;
      fill(corners[face.a], corners[face.b], corners[face.c], w_, h_,
           [&](int x, int y, float u, float v, float t, float depth) {
             // On equal depth the earlier face stays. The blended normal is not of length 1, so
             // show() passes it through unit().
             Sample& sample = seen_[size_t(y) * w_ + x];
             if (depth > sample.depth) sample = {depth, a * u + b * v + c * t, face.paint};
           });
    }
  }

  Picture picture() const {
    Picture out(look_.w, look_.h);
    for (int y = 0; y < look_.h; ++y)
      for (int x = 0; x < look_.w; ++x) show(out, x, y);
    out.finish(true);
    return out;
  }

 private:
  struct Sample {
    float depth = -far;  // towards the eye
    V normal;
    int paint = -1;
  };

  V toPicture(V p) const {
    return {look_.x * samples_ + p.x * scale_, look_.y * samples_ + (p.y * deep_ - p.z * up_) * scale_,
            p.y * up_ + p.z * deep_};
  }
  V fromPicture(float x, float y, float depth) const {
    // Undoes toPicture, which works because the squares of up_ and deep_ add up to 1. Depth is
    // never scaled, so it stays in the units of the solids.
    const float v = (y - look_.y * samples_) / scale_;
    return {(x - look_.x * samples_) / scale_, v * deep_ + depth * up_, depth * deep_ - v * up_};
  }

  void show(Picture& out, int x, int y) const {
    Rgb sum;
    // A masked sample counts as neither: it hides what lies behind it and leaves a hole without
    // ground shadow.
    int solid = 0, open = 0;
    for (int i = 0; i < samples_ * samples_; ++i) {
      const int u = x * samples_ + i % samples_, v = y * samples_ + i / samples_;
      const Sample& s = seen_[size_t(v) * w_ + u];
      if (s.paint < 0) {
        ++open;
      } else if (!solids_.paints[s.paint].mask) {
        const Rgb c = color(fromPicture(u + .5f, v + .5f, s.depth), unit(s.normal), solids_.paints[s.paint]);
        sum = sum + mix(c, mix(ink, c * 0.35f, 0.35f), line(u, v, s));
        ++solid;
      }
    }
    const float all = float(samples_ * samples_);
    // The shadow fills only the share that no solid covers: 12 solid samples of 16 in full shadow
    // give an alpha of 0.75 + 0.42 * 0.25 = 0.855.
    const float under = look_.shadow && open ? shadowOnGround(x, y) * 0.42f * (1 - solid / all) : 0;
    const float alpha = solid / all + under;
    // The sum is weighted by coverage, so it is divided by alpha again; the threshold also keeps
    // out a division by zero.
    if (alpha > 0.004f) out.set(x, y, (sum * (1 / all) + ground * under) * (1 / alpha), alpha);
  }

  float shadowOnGround(int x, int y) const {  // where the ray through this pixel meets the ground
    // This depth makes the height in fromPicture come out as 0. It needs a slant above 0, or deep_
    // is zero.
    const float u = (x + .5f) * samples_, v = (y + .5f) * samples_,
                depth = (v - look_.y * samples_) / scale_ / deep_ * up_;
    return light_.shade(fromPicture(u, v, depth), 1.1f);
  }

  Rgb color(V point, V normal, const Paint& paint) const {
    if (paint.glow >= 1) return paint.color;
    // A face seen from behind is lit as if it were turned to the eye.
    if (dot(normal, eye_) < 0) normal = normal * -1;
    const Rgb c = paint.pattern ? patterned(paint.pattern, paint.color, point, normal) : paint.color;
    // The point is lifted off its surface before the shadow test, further at small scales: 1.8
    // units at scale 0.5.
    const float turned = dot(normal, towards_),
                dark = light_.shade(point + normal * (0.9f / std::min(1.f, look_.scale)), 0.5f);
    const Rgb low = mix(c * 0.55f, dusk, 0.22f), middle = c * 0.92f, high = mix(c * 1.16f, sun, 0.13f);
    // Full shadow leaves the middle tone 15 percent of its share and the high tone nothing.
    Rgb out = mix(low, middle, smooth(0.02f, 0.2f, turned) * (1 - dark * 0.85f));
    out = mix(out, high, smooth(0.5f, 0.72f, turned) * (1 - dark)) * (0.93f + 0.1f * clamp01(turned));
    if (!paint.shine) return out;
    return mix(out, {1, 0.97f, 0.88f}, paint.shine * smooth(0.9f, 0.975f, dot(normal, gleam_)) * (1 - dark));
  }

  // An ink line lies on the nearer side of every step in depth: strong against the ground, faint between colours.
  float line(int x, int y, const Sample& s) const {
    static constexpr float around[8][2] = {{1, 0},  {.7f, .7f},   {0, 1},  {-.7f, .7f},
                                           {-1, 0}, {-.7f, -.7f}, {0, -1}, {.7f, -.7f}};
    const float reach = look_.line * samples_ * solids_.paints[s.paint].ink;
    // A shorter reach would end within the sample itself.
    if (reach < 0.3f) return 0;
    float strength = 0;
    for (const auto& [dx, dy] : around) {
      const int u = int(x + .5f + dx * reach), v = int(y + .5f + dy * reach);
      if (u < 0 || v < 0 || u >= w_ || v >= h_) continue;
      const Sample& other = seen_[size_t(v) * w_ + u];
      // Positive if the neighbour lies deeper, so the farther side of a step gets no ink.
      const float step = s.depth - other.depth;
      strength = std::max(strength, other.paint < 0                         ? 0.92f
                                    : step > 3.2f + 1.2f / look_.scale      ? 0.66f
                                    : other.paint != s.paint && step > 0.7f ? 0.4f
                                                                            : 0);
    }
    return strength;
  }

  // A reference, so the solids must outlive the View. The fields below are initialised in the
  // order they stand, and light_ and seen_ need the ones above them.
  const Solids& solids_;
  const Look look_;
  const int samples_ = look_.samples, w_ = look_.w * samples_, h_ = look_.h * samples_;
  const float scale_ = look_.scale * samples_, up_ = std::cos(look_.slant * degree),
              deep_ = std::sin(look_.slant * degree);
  const V towards_ = unit(look_.light), eye_{0, up_, deep_}, gleam_ = unit(towards_ + eye_);
  const Light light_{solids_, towards_, look_.scale};
  std::vector<Sample> seen_ = std::vector<Sample>(size_t(w_) * h_);
};
}  // namespace

Look fitted(const Solids& solids, Look look) {
  const float up = std::cos(look.slant * degree), deep = std::sin(look.slant * degree);
  float left = far, top = far, right = -far, bottom = -far;
  const auto take = [&](V p) {
    const float x = p.x * look.scale, y = (p.y * deep - p.z * up) * look.scale;
    left = std::min(left, x), right = std::max(right, x), top = std::min(top, y), bottom = std::max(bottom, y);
  };
  for (const Solids::Corner& corner : solids.corners) {
    take(corner.point);
    // Slides the corner along the light down to height 0: from (0, 0, 8) with the default light it
    // takes 10 steps to (5.8, -3, 0). The light's length cancels out, but its z must not be 0.
    if (look.shadow && corner.point.z > 0) take(corner.point - look.light * (corner.point.z / look.light.z));
  }
  // Leaves at least 3 pixels on each side with the origin on a whole pixel: from -10.4 to 20.2
  // gives x = 14 and w = 35 + 3 = 38.
  look.x = std::ceil(3 - left), look.y = std::ceil(3 - top);
  look.w = int(std::ceil(right + look.x)) + 3, look.h = int(std::ceil(bottom + look.y)) + 3;
  return look;
}

Picture draw(const Solids& solids, const Look& look) {
  return View(solids, look.w ? look : fitted(solids, look)).picture();
}
