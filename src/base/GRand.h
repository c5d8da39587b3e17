// Random numbers, from any thread.
#pragma once

namespace GBASE {

struct GRand {
  static void seed();              // with the seconds of the clock
  static int range(int a, int b);  // from a to b, both included; a when b is smaller
};

}  // namespace GBASE
