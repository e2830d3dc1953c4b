#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>
#include <vector>

class Later;

// From popups, such as a profile, to a page and back again:
//     WayBack::To(clanPage, [] { clan->ShowMembers(); });
// The popups make room once the page has come. When the player goes back from there, they lie there again,
// over what was below them, but for those that have shown something else meanwhile. He may go on from there
// by other ways, and back by all of them. When he comes home another way, they are forgotten.
class WayBack : public QObject {
    Q_OBJECT

public:
    static void To(const Ref<Later> &page, const std::function<void()> &open);
    static void Forget(const Ref<Later> &popup); // what it was for is done
    static bool LeadsElsewhere();                // where home would be next, and goes there
    ~WayBack() override { std::erase(ways, this); }

private slots:
    void BackAsked();

private:
    struct Screens {
        Ref<SceneObject> page; // home, too
        RefList<Later> popups; // the last one on top
    };
    static Screens InSight();
    static Task Go(Ref<Later> page, Screens before);
    static Task ShowAgain(Ref<Later> page, Screens before);
    WayBack(const Ref<Later> &page, const Screens &before);
    void HomeOpens();
    void Return();

    static inline std::vector<WayBack *> ways;

    const Ref<Later> page;
    Screens before;
    bool returned = false;
};
