#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class Later;

// From popups, such as a profile, to a page and back again:
//     WayBack::To(clanPage, [] { clan->ShowMembers(); });
// The popups make room once the page has come. When the player goes back from there, they lie there again,
// over what was below them. When he goes on and comes home another way, that is forgotten.
class WayBack : public QObject {
    Q_OBJECT

public:
    static void To(const Ref<Later> &page, const std::function<void()> &open);

private slots:
    void Return();

private:
    struct Screens {
        Ref<SceneObject> page; // home, too
        RefList<Later> popups; // the last one on top
    };
    static Screens InSight();
    static Task Go(Ref<Later> page, Screens before);
    static Task ShowAgain(Ref<Later> page, Screens before);
    WayBack(const Ref<Later> &page, const Screens &before);

    const Ref<Later> page;
    const Screens before;
    bool returned = false;
};
