/*
 * Prints how many heap allocations one step of the player causes on a filled map. It expects
 * nothing; the moves before the counted one let sprites and pictures settle.
 */
#include "support/game/WorldStage.h"
#include <sanitizer/allocator_interface.h>
#include <sanitizer/common_interface_defs.h>
static int n; static thread_local bool on;
TEST_F(WorldStage, Tmp) {
  MadeUpMap map{.width=120,.height=100};
  for (int x = 0; x < map.width; ++x) for (int y = 0; y < map.height; ++y) map.at({x, y}) = {.bottom = 1, .middle = 2, .object = 3};
  enterMap(map,{40,40});
  auto go=[&](GCell c){ scene().onHostMoveEnd({}, c); engine::Director::update(0); scene().objLayer->childAt(0); scene().tileLayer->childAt(0);};
  go({41,41}); go({40,40}); go({41,41}); go({40,40});
  // Counting is off while the hook works, as printing a stack may allocate and would call the hook
  // again. A stack is printed for allocations 1, 41, 81 and so on.
  __sanitizer_install_malloc_and_free_hooks([](const volatile void*, size_t){ if(on){ on=false; if(++n%40==1) __sanitizer_print_stack_trace(); on=true;} }, [](const volatile void*){});
  on=true; go({41,41}); on=false; printf("ALLOCS %d\n", n);
}
