#include "BackStack.h"

#include "LazyScreen.h"
#include "Panels.h"
#include "look/Popup.h"

#include <algorithm>

namespace {

struct Way {
    Ref<LazyScreen> page;
    Ref<SceneObject> below;     // the page from which it was opened, or the home screen
    RefList<LazyScreen> popups; // the topmost is the last one
};

std::vector<Way> ways; // the player's path, with one entry per page

Way FromHere(const Ref<LazyScreen> &page)
{
    Way way{ page, Panels::instance->mainMenu, {} };
    for (const auto &each : Panels::instance->FindAll<LazyScreen>()) {
        if (!each->ActiveSelf())
            continue;
        if (qobject_cast<Popup *>(each->Screen().OrNull()))
            way.popups.push_back(each);
        else
            way.below = each;
    }
    std::ranges::sort(way.popups, {}, [](const auto &popup) { return popup->Screen()->SiblingIndex(); });
    return way;
}

Task Go(Way way)
{
    const auto isLeft = [way] {
        return std::ranges::none_of(way.popups, [](const auto &each) { return each->ActiveSelf(); });
    };
    co_await Until([=] { return way.page->ActiveSelf() || isLeft(); });
    if (!way.page->ActiveSelf())
        co_return;
    for (const auto &popup : way.popups)
        popup->SetActive(false);
    const auto earlier = std::ranges::find(ways, way.page, &Way::page);
    // The page now shows something else, such as another city. Only the popup that led there remains.
    if (way.below == way.page) {
        way.below = earlier == ways.end() ? Panels::instance->mainMenu : earlier->below;
        while (way.popups.size() > 1)
            way.popups.erase(way.popups.begin());
    }
    ways.erase(earlier, ways.end());
    ways.push_back(way);
}

}

void BackStack::Open(const Ref<LazyScreen> &page, const std::function<void()> &open)
{
    const Way way = FromHere(page);
    open();
    Panels::instance->StartTask(Go(way));
}

bool BackStack::Return(const Ref<LazyScreen> &page)
{
    const auto found = std::ranges::find(ways, page, &Way::page);
    if (found == ways.end())
        return false;
    const Way way = *found;
    ways.erase(found, ways.end());
    Panels::instance->OpenPanel(way.below);
    for (const auto &popup : way.popups)
        popup->SetActive(true);
    return true;
}

bool BackStack::ReturnToPopups()
{
    const auto way =
        std::ranges::find_if(ways, [](const Way &each) { return each.page && each.page->ActiveSelf(); });
    if (way != ways.end())
        return Return(way->page);
    ways.clear();
    return false;
}

void BackStack::Forget(const Ref<LazyScreen> &popup)
{
    for (Way &way : ways)
        std::erase(way.popups, popup);
}
