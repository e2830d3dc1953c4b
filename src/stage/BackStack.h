#pragma once

#include "platform/SceneObject.h"

#include <functional>

class LazyScreen;

// Opens a page from a popup, such as a profile, and later returns to the popup:
//     BackStack::Open(clanPage, [] { clan->ShowMembers(); });
// The popups close when the page opens. When the player leaves the page, they open again above the previous
// screen, except for those that show something else by now. Several such steps can follow each other. On the
// home screen, they are forgotten.
class BackStack {
public:
    static void Open(const Ref<LazyScreen> &page, const std::function<void()> &open);
    static bool Return(const Ref<LazyScreen> &page); // false if the page wasn't opened like this
    static bool ReturnToPopups(); // instead of going home, returns to the previous popups if there are any
    static void Forget(const Ref<LazyScreen> &popup); // it shows something else now, or has done its job
};
