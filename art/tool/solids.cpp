/*
 * Turns shapes into corners with normals and triangles that point to them by index. Shapes work in
 * their own space and corner() carries each point through the current place, so place must be set
 * before a shape is added. Curved surfaces are grids joined by net(), often by way of skin();
 * flat() gives each face corners of its own, which keeps edges hard. rock and leaves draw from one
 * shared random sequence, so adding either changes the look of those that come later.
 */
#include "solids.h"

#include <array>

// Turns the three unit axes about x, y and z in that order, then expresses them in this place's
// axes; the origin stays. With angles {0, 0, 90} the new x axis is the old y axis.
Place Place::turned(V angles) const {
  const float a = angles.x * degree, b = angles.y * degree, c = angles.z * degree;
  const auto turn = [&](V v) {
    v = {v.x, v.y * std::cos(a) - v.z * std::sin(a), v.y * std::sin(a) + v.z * std::cos(a)};
    v = {v.x * std::cos(b) + v.z * std::sin(b), v.y, -v.x * std::sin(b) + v.z * std::cos(b)};
    return way({v.x * std::cos(c) - v.y * std::sin(c), v.x * std::sin(c) + v.y * std::cos(c), v.z});
  };
  return {turn({1, 0, 0}), turn({0, 1, 0}), turn({0, 0, 1}), o};
}

// The normal goes through way(), which leaves out the origin, and is made unit length again
// because a place may be scaled.
int Solids::corner(V point, V normal) {
  corners.push_back({place.point(point), unit(place.way(normal))});
  return int(corners.size()) - 1;
}

void Solids::quad(int a, int b, int c, int d, int paint) {
  faces.push_back({a, b, c, paint});
  faces.push_back({a, c, d, paint});
}

// Expects (rows + 1) * (columns + 1) corners in a run from first, row after row.
void Solids::net(int first, int rows, int columns, int paint) {
  for (int r = 0; r < rows; ++r)
    for (int c = 0; c < columns; ++c) {
      // Each row holds one corner more than it has columns: with 16 columns, the corner below
      // first is first + 17.
      const int i = first + r * (columns + 1) + c;
      quad(i, i + 1, i + columns + 2, i + columns + 1, paint);
    }
}

void Solids::flat(const std::vector<V>& points, int paint) {
  // The first three points give the normal, so they must not lie on one line. The fan below also
  // needs the points in order around a convex face.
  const V normal = cross(points[1] - points[0], points[2] - points[0]);
  const int first = int(corners.size());
  for (V point : points) corner(point, normal);
  for (int i = 2; i < int(points.size()); ++i) faces.push_back({first, first + i - 1, first + i, paint});
}

void Solids::skin(int rows, int columns, bool closed, int paint, const std::function<V(float, float)>& point) {
  std::vector<V> points;
  for (int r = 0; r <= rows; ++r)
    for (int c = 0; c <= columns; ++c) points.push_back(point(float(r) / rows, float(c) / columns));
  const auto at = [&](int r, int c) {
    // In a closed skin the last column repeats the first, so neighbours skip the double: with 8
    // columns, -1 becomes 7 and 9 becomes 1. Both copies of the seam then get the same normal.
    if (closed) c = (c + columns) % columns;
    // At an open rim the missing neighbour is the point itself, so the slope is taken from one
    // side only.
    return points[std::clamp(r, 0, rows) * (columns + 1) + std::clamp(c, 0, columns)];
  };
  const int first = int(corners.size());
  for (int r = 0; r <= rows; ++r)
    for (int c = 0; c <= columns; ++c)
      corner(at(r, c), cross(at(r, c + 1) - at(r, c - 1), at(r + 1, c) - at(r - 1, c)));
  net(first, rows, columns, paint);
}

void Solids::ball(V centre, V radii, int paint) {
  constexpr int rings = 10, parts = 16;
  const int first = int(corners.size());
  for (int i = 0; i <= rings; ++i)
    for (int j = 0; j <= parts; ++j) {
      const float a = i * 180.f / rings * degree, b = j * 360.f / parts * degree;
      const V u{std::sin(a) * std::cos(b), std::sin(a) * std::sin(b), std::cos(a)};
      // On a stretched ball the normal leans towards the short radius, so u is divided by the
      // radii, not multiplied. No radius may be 0.
      corner(centre + u * radii, {u.x / radii.x, u.y / radii.y, u.z / radii.z});
    }
  net(first, rings, parts, paint);
}

void Solids::limb(V from, float fromRadius, V to, float toRadius, int paint) {
  constexpr int steps = 4, parts = 12;  // of each round end, around the rod
  // A nearly upright axis is crossed with x instead of z, since the cross product of parallel
  // directions vanishes.
  const V axis = unit(to - from), side = unit(cross(axis, std::abs(axis.z) < 0.9f ? V{0, 0, 1} : V{1, 0, 0})),
          other = cross(axis, side);
  const int first = int(corners.size());
  // One ring of corners around the axis; slope is the share of the normal that points along it, -1
  // at the near tip, 0 at the rim and 1 at the far tip.
  const auto circle = [&](float along, float radius, float slope) {
    for (int j = 0; j <= parts; ++j) {
      const float b = j * 360.f / parts * degree;
      const V out = side * std::cos(b) + other * std::sin(b);
      corner(from + axis * along + out * radius, out * std::sqrt(std::max(0.f, 1 - slope * slope)) + axis * slope);
    }
  };
  for (int i = -steps; i <= 0; ++i) {
    const float t = i * 90.f / steps * degree;
    circle(fromRadius * std::sin(t), fromRadius * std::cos(t), std::sin(t));
  }
  for (int i = 0; i <= steps; ++i) {
    const float t = i * 90.f / steps * degree;
    circle(length(to - from) + toRadius * std::sin(t), toRadius * std::cos(t), std::sin(t));
  }
  // Two ends of 5 rings each make 10 rings and so 9 rows; the middle row, between the two rims, is
  // the rod itself.
  net(first, steps * 2 + 1, parts, paint);
}

void Solids::lathe(V foot, const std::vector<float>& outline, float depth, int paint) {
  const int count = int(outline.size() / 2);
  float widest = 0;
  for (int i = 0; i < count; ++i) widest = std::max(widest, outline[i * 2]);
  // Three rows for each stretch of the outline, and about one column for each unit of the widest
  // radius, within 20 to 90.
  skin((count - 1) * 3, std::clamp(int(widest), 20, 90), true, paint, [&](float t, float u) {
    const float at = t * (count - 1);
    // The limit keeps t = 1 in the last stretch. With 4 pairs, t = 0.5 gives at = 1.5: halfway
    // from the second pair to the third. At least two pairs are needed.
    const int i = std::min(int(at), count - 2);
    const float* p = &outline[i * 2];
    const float radius = std::lerp(p[0], p[2], at - i), height = std::lerp(p[1], p[3], at - i), a = u * 360 * degree;
    return foot + V{radius * std::cos(a), radius * depth * std::sin(a), height};
  });
}

void Solids::box(V foot, V size, float topWidth, float topDepth, int paint) {
  V p[8];
  for (int i = 0; i < 8; ++i) {
    // The bits of i choose the corner: 1 for right, 2 for the side towards the viewer, 4 for the
    // top. So 5 is the top right corner at the back.
    const V side{(i & 1 ? .5f : -.5f) * (i & 4 ? topWidth : 1), (i & 2 ? .5f : -.5f) * (i & 4 ? topDepth : 1),
                 i & 4 ? 1.f : 0.f};
    p[i] = foot + side * size;
  }
  flat({p[2], p[3], p[7], p[6]}, paint);
  flat({p[1], p[0], p[4], p[5]}, paint);
  flat({p[3], p[1], p[5], p[7]}, paint);
  flat({p[0], p[2], p[6], p[4]}, paint);
  flat({p[6], p[7], p[5], p[4]}, paint);
  flat({p[0], p[1], p[3], p[2]}, paint);
}

void Solids::ring(V centre, float radius, float thickness, int paint) {
  // t runs around the ring and u around its thickness.
  skin(24, 8, true, paint, [&](float t, float u) {
    const float a = t * 360 * degree, b = u * 360 * degree, r = radius + thickness * std::cos(b);
    return centre + V{r * std::cos(a), r * std::sin(a), thickness * std::sin(b)};
  });
}

void Solids::rock(V centre, V radii, int paint) {
  float o[4];
  // Four random phases shift the waves below, so that each rock is dented differently.
  for (float& v : o) v = chance(0, 6.28f);
  constexpr int rings = 7, parts = 9;
  std::vector<V> p;
  for (int i = 0; i <= rings; ++i)
    for (int j = 0; j <= parts; ++j) {
      // The remainder makes the last column fall exactly on the first, so the seam has no crack.
      const float a = i * 180.f / rings * degree, b = (j % parts) * 360.f / parts * degree;
      const V u{std::sin(a) * std::cos(b), std::sin(a) * std::sin(b), std::cos(a)};
      // The waves add up to at most 0.4, so the radius stays between 0.6 and 1.4 of the given one.
      const float dent = 1 + .16f * std::sin(u.x * 3.1f + o[0]) * std::sin(u.y * 3.7f + o[1]) +
                         .14f * std::sin(u.z * 4 + u.x * 2 + o[2]) + .1f * std::sin(u.y * 6 + o[3]);
      p.push_back(centre + u * radii * dent);
    }
  for (int i = 0; i < rings; ++i)
    for (int j = 0; j < parts; ++j) {
      const int k = i * (parts + 1) + j;
      // At each pole a row of points falls together, so one triangle of each pair would have no
      // area and is left out.
      if (i) flat({p[k], p[k + parts + 1], p[k + 1]}, paint);
      if (i < rings - 1) flat({p[k + 1], p[k + parts + 1], p[k + parts + 2]}, paint);
    }
}

// Tufts over an egg-shaped crown. Each takes the light of the crown, so that the whole reads as one mass.
void Solids::leaves(V centre, V radii, int count, float size, const std::vector<int>& tones) {
  for (int i = 0; i < count; ++i) {
    // Starting at -0.75 leaves the underside of the crown bare.
    const float z = chance(-0.75f, 1), a = chance(0, 6.2832f), k = std::sqrt(std::max(0.f, 1 - z * z));
    const V u{k * std::cos(a), k * std::sin(a), z}, out = unit({u.x / radii.x, u.y / radii.y, u.z / radii.z});
    const V p = centre + u * radii * chance(0.78f, 1.04f);
    // t is the length of the leaf, mostly sideways and tilted a little inwards; s is its width,
    // square to t and out.
    const V t = unit(V{chance(-1, 1), chance(-1, 1), chance(-.3f, .3f)} + out * -0.2f), s = unit(cross(out, t));
    const float l = size * chance(0.7f, 1.3f);
    const V light = unit(out + V{chance(-.35f, .35f), chance(-.35f, .35f), chance(-.2f, .3f)});
    // tones must hold at least one paint, because the remainder is taken by its size.
    const int tone = tones[random() % tones.size()], first = int(corners.size());
    corner(p - t * l, light);
    corner(p - t * (l * .3f) + s * (l * .55f) + out * (l * .2f), light);
    corner(p + t * (l * .5f) + s * (l * .4f) + out * (l * .15f), light);
    corner(p + t * l, light);
    corner(p + t * (l * .5f) - s * (l * .4f) + out * (l * .15f), light);
    corner(p - t * (l * .3f) - s * (l * .55f) + out * (l * .2f), light);
    for (int j = 2; j < 6; ++j) faces.push_back({first, first + j - 1, first + j, tone});
  }
}

void Solids::sheet(const V (&p)[4], float belly, int paint) {
  // The corners go around the sheet: u leads from p[0] to p[1], t from p[0] to p[3].
  const V out = unit(cross(p[1] - p[0], p[3] - p[0])) * belly;
  skin(8, 6, false, paint, [&](float t, float u) {
    // The weights add up to 1, and at a corner one alone is left: t = 1, u = 1 gives p[2]. The
    // edge at t = 0 stays straight, as the sine is 0 there; the belly is fullest near t = 0.37 and
    // swings to the other side after 0.75.
    return p[0] * ((1 - t) * (1 - u)) + p[1] * ((1 - t) * u) + p[2] * (t * u) + p[3] * (t * (1 - u)) +
           out * std::sin(t * 4.2f) * (0.7f + 0.3f * std::cos(u * 12.6f));
  });
}

// Hollow slopes with rows of round tiles, a ridge with horns, corners that rise.
void Solids::roof(V eaves, float width, float depth, float height, float ridge, float lift, int tiles, int beam) {
  const auto slope = [&](float side, bool front) {
    // One row of tiles for every 7 units, with 6 columns each to round it: a width of 70 gives 10
    // rows.
    const int rows = int((front ? width : depth) / 7);
    skin(12, rows * 6, false, tiles, [&](float t, float u) {  // t from the ridge down, u along it
      const float along = u * 2 - 1, out = depth / 2 * t, groove = std::sin(u * rows * 3.14159f);
      // The power makes the slope hollow: halfway down, only about a third of the height is left.
      // The sixth power of along keeps the lift to the corners.
      const float z = height * std::pow(1 - t, 1.55f) + lift * std::pow(std::abs(along), 6.f) * t * t +
                      1.7f * groove * groove * (0.35f + t * 0.65f);
      const float half = (ridge + (width - ridge) * t) / 2;
      // At the ends of u, front and side slopes give the same points, as the groove is 0 there;
      // that closes the roof along its edges.
      return eaves + (front ? V{along * half, out * side, z} : V{half * side, along * out, z});
    });
  };
  slope(1, true);
  slope(-1, true);
  slope(1, false);
  slope(-1, false);

  const float k = std::clamp(width / 160, 0.3f, 1.25f);  // beams and horns follow the size of the roof
  const V left = eaves + V{-ridge / 2, 0, height + k}, right = eaves + V{ridge / 2, 0, height + k};
  limb(left, 3 * k, right, 3 * k, beam);
  for (V end : {left, right}) {
    const float s = end.x < eaves.x ? -1 : 1;
    limb(end, 3 * k, end + V{s * 5, 0, 7} * k, 1.5f * k, beam);
    for (float f : {-1.f, 1.f}) {
      V last = end;
      for (int i = 1; i <= 6; ++i) {
        const float t = i / 6.f;
        // Same curve as the slope at its end, where along is 1, raised a little so that the beam
        // lies on the tiles. Change both together.
        const V next = eaves + V{s * (ridge + (width - ridge) * t) / 2, f * depth / 2 * t,
                                 height * std::pow(1 - t, 1.55f) + lift * t * t + 1.5f * k};
        limb(last, 2.2f * k, next, 2.2f * k, beam);
        last = next;
      }
      limb(last, 2.2f * k, last + V{s * 5, f * 4, 6} * k, k, beam);
    }
  }
}
