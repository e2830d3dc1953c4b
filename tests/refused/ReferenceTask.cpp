#include "platform/Task.h"

#include <string>

// Must not compile: what the reference names may be gone when the task goes on.
Task Refused(int frames, const std::string &)
{
    for (int i = 0; i < frames; ++i)
        co_await NextFrame();
}
