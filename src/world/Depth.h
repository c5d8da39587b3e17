// What lies over what on the map's object layer.
#pragma once

namespace GCORE::depth {

/// Things in a lower row cover those in a higher one; `offset` orders what shares a row.
constexpr int inRow(int row, int offset) { return row * 30 + offset; }

inline constexpr int monsterOverlay = 0xfffffe;  // also hits on monsters and the titles of NPCs
inline constexpr int playerOverlay = 0xffffff;
inline constexpr int effect = 0x8000000;  // skills, buffers, missiles, damage numbers
inline constexpr int name = 0x9000000;
inline constexpr int bloodStrip = 0x10000001;
inline constexpr int stallName = 0x10000002;
inline constexpr int speech = 0x10000003;

}  // namespace GCORE::depth
