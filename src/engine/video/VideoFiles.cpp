/*
 * Opens the video library at the first call and keeps its one object in a static for later calls.
 * If that throws, the static stays unset and the next call tries again.
 */
#include "engine/video/VideoFiles.h"

#include <dlfcn.h>

#include <stdexcept>

namespace Engine {

const IVideoFiles& VideoFiles() {
    static const IVideoFiles& files = []() -> const IVideoFiles& {
        void* library = dlopen("libvideo_files.so", RTLD_NOW);
        void* found = library ? dlsym(library, "FindVideoFiles") : nullptr;
        if (!found) throw std::runtime_error(std::string("There can be no videos: ") + dlerror());
        return *reinterpret_cast<const IVideoFiles* (*)()>(found)();
    }();
    return files;
}

} // namespace Engine
