#pragma once

#include "platform/SceneObject.h"

#include <functional>

class Later;

// Opens a page from a popup, such as a profile, and later returns to the popup:
//     WayBack::To(clanPage, [] { clan->ShowMembers(); });
// The popups close when the page opens. When the player leaves the page, they open again above the previous
// screen, except for those that show something else by now. Several such steps can follow each other. On the
// home screen, they are forgotten.
class WayBack {
public:
    static void To(const Ref<Later> &page, const std::function<void()> &open);
    static bool Return(const Ref<Later> &page); // false if the page wasn't opened like this
    static bool LeadsElsewhere(); // instead of going home, returns to the previous popups if there are any
    static void Forget(const Ref<Later> &popup); // it shows something else now, or has done its job
};
