#include "engine/base/Memory.h"

#include <SDL_cpuinfo.h>

#include <cstdlib>  // which also tells the library's name

#ifdef __GLIBC__
#include <malloc.h>
#endif

namespace engine {

// What a frame is drawn with where there is no graphics chip, some seven megabytes in pieces of 64 KB, must
// stay: fetching it anew takes longer than drawing.
void Memory::KeepLittle() {
#ifdef __GLIBC__
    constexpr int LARGE = 72 * 1024;
    constexpr int FRAME = 16 * 1024 * 1024;
    mallopt(M_MMAP_THRESHOLD, LARGE);
    mallopt(M_TRIM_THRESHOLD, FRAME);
    mallopt(M_ARENA_MAX, 2);  // more would load faster, but each keeps pieces that no other can use
#endif
}

void Memory::GiveBack() {
#ifdef __GLIBC__
    malloc_trim(0);
#endif
}

int Memory::OfDevice() {
    return SDL_GetSystemRAM();
}

}  // namespace engine
