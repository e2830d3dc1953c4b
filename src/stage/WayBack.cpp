#include "WayBack.h"

#include "Later.h"
#include "Panels.h"
#include "look/Popup.h"

#include <algorithm>
#include <utility>

WayBack::Screens WayBack::InSight()
{
    Screens screens{ .page = Panels::instance->mainMenu };
    for (const auto &each : Panels::instance->FindAll<Later>()) {
        if (!each->ActiveSelf())
            continue;
        if (qobject_cast<Popup *>(each->Screen().OrNull()))
            screens.popups.push_back(each);
        else
            screens.page = each;
    }
    std::ranges::sort(screens.popups, {}, [](const auto &popup) { return popup->Screen()->SiblingIndex(); });
    return screens;
}

void WayBack::To(const Ref<Later> &page, const std::function<void()> &open)
{
    const Screens before = InSight();
    open();
    Panels::instance->StartTask(Go(page, before));
}

Task WayBack::Go(Ref<Later> page, Screens before)
{
    const auto isLeft = [before] {
        return std::ranges::none_of(before.popups, [](const auto &each) { return each->ActiveSelf(); });
    };
    co_await Until([=] { return page->ActiveSelf() || isLeft(); });
    if (!page->ActiveSelf())
        co_return;
    for (const auto &popup : before.popups)
        popup->SetActive(false);
    new WayBack(page, before);
}

// It belongs to the page's screen, which leads one way at a time.
WayBack::WayBack(const Ref<Later> &page, const Screens &before)
    : QObject(&*page->Screen()), page(page), before(before)
{
    for (WayBack *earlier : parent()->findChildren<WayBack *>(Qt::FindDirectChildrenOnly)) {
        if (earlier != this)
            delete earlier;
    }
    connect(parent(), SIGNAL(backAsked()), this, SLOT(Return()));
    SceneObject *home = &*Panels::instance->mainMenu;
    connect(home, &SceneObject::ActiveChanged, this, [this, home] {
        if (home->ActiveSelf() && this->page->ActiveSelf()) // straight from there
            Return();
        else if (home->ActiveSelf())
            deleteLater();
    });
}

void WayBack::Return()
{
    if (std::exchange(returned, true))
        return;
    Guarded("The way back", [this] { Panels::instance->StartTask(ShowAgain(page, before)); });
    deleteLater();
}

// The page may have something to do before it closes.
Task WayBack::ShowAgain(Ref<Later> page, Screens before)
{
    co_await Until([page] { return !page->ActiveSelf(); });
    // What the page showed before, such as another city, is gone; only the popup that led here is left.
    const bool isGone = before.page == page;
    const Ref<SceneObject> below = isGone ? Panels::instance->mainMenu : before.page;
    if (!below->ActiveSelf())
        Panels::instance->OpenPanel(below);
    for (const auto &popup : before.popups)
        popup->SetActive(!isGone || popup == before.popups.back());
}

#include "moc_WayBack.cpp"
