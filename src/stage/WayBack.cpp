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

void WayBack::Forget(const Ref<Later> &popup)
{
    for (WayBack *way : ways)
        std::erase(way->before.popups, popup);
}

bool WayBack::LeadsElsewhere()
{
    const auto way = std::ranges::find_if(ways, [](const WayBack *each) {
        const Later *page = each->page.OrNull(); // gone in a game that has just begun anew
        return page && page->ActiveSelf() && each->before.page != Panels::instance->mainMenu;
    });
    if (way == ways.end())
        return false;
    Panels::instance->OpenPanel(Ref((*way)->before.page));
    return true;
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
    // What the page showed before, such as another city, is gone; only the popup that led here is left.
    if (before.page == page) {
        before.page = Panels::instance->mainMenu;
        while (before.popups.size() > 1)
            before.popups.erase(before.popups.begin());
    }
    new WayBack(page, before);
}

// It belongs to the page's screen, which leads one way at a time.
WayBack::WayBack(const Ref<Later> &page, const Screens &before)
    : QObject(&*page->Screen()), page(page), before(before)
{
    const auto home = Panels::instance->mainMenu;
    for (WayBack *earlier : std::vector(ways)) {
        if (earlier->page == page || before.page == home)
            delete earlier;
    }
    ways.push_back(this);
    connect(parent(), SIGNAL(backAsked()), this, SLOT(BackAsked()));
    connect(&*home, &SceneObject::ActiveChanged, this, &WayBack::HomeOpens);
    connect(&*page, &SceneObject::ActiveChanged, this, [this] {
        if (!this->page->ActiveSelf() && this->before.page->ActiveSelf())
            Return();
    });
    for (const auto &popup : before.popups)
        connect(&*popup, &SceneObject::ActiveChanged, this,
                [this, popup] { std::erase(this->before.popups, popup); });
}

// Where home is next, or the page first closes something of its own, there is nothing to do yet.
void WayBack::BackAsked()
{
    if (!page->ActiveSelf())
        Return();
}

void WayBack::HomeOpens()
{
    if (!Panels::instance->mainMenu->ActiveSelf())
        return;
    if (page->ActiveSelf()) // straight from there
        Return();
    else
        deleteLater();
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
    if (!before.page->ActiveSelf())
        Panels::instance->OpenPanel(before.page);
    for (const auto &popup : before.popups)
        popup->SetActive(true);
}

#include "moc_WayBack.cpp"
