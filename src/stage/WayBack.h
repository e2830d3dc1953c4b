#pragma once

#include "platform/SceneObject.h"

#include <functional>

class Later;

// From popups, such as a profile, to a page and back again:
//     WayBack::To(clanPage, [] { clan->ShowMembers(); });
// The popups make room once the page has come. When the player leaves it, they lie there again, over what was
// below them, but for those that have shown something else meanwhile. He may go on from there by other ways,
// and back by all of them. At home they are forgotten.
class WayBack {
public:
    static void To(const Ref<Later> &page, const std::function<void()> &open);
    static bool Return(const Ref<Later> &page);  // from there; false when no way has led to it
    static bool LeadsElsewhere();                // where home would be next, and goes there
    static void Forget(const Ref<Later> &popup); // it shows something else, or what it was for is done
};
