#include "platform/Task.h"

#include <string>

// Must not compile: when the task continues, the referenced object may be gone.
Task Refused(int frames, const std::string &)
{
    for (int i = 0; i < frames; ++i)
        co_await NextFrame();
}
