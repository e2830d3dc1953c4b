#pragma once

#include "look/Phrase.h"
#include "server/api/ClanOperations.h"

#include <functional>
#include <vector>

// An action in a clan: the confirmation, the request, and an outcome for each response that is expected,
// refusals included. Any other response changes nothing.
//     Do({ .question = {...}, .asked = About(u"admin"_s, id),
//          .outcomes = { { u"admin"_s, {...}, reload } } });
struct ClanDeed {
    struct Outcome {
        QString word;
        Words toast = {};
        std::function<void()> then = nullptr;
    };

    Words question = {};
    Social::ClanAction asked;
    std::vector<Outcome> outcomes;
    Words failure = Phrase::WentWrong;      // the error if the request fails
    QString once = {};                      // names a paid action, so that it can't be paid twice
    bool quiet = false;                     // shows no loading page
    std::function<void()> unless = nullptr; // called if no outcome applies
};

// Makes an action awaitable: co_await Ask<Clan>(Acting(action)).
inline auto Acting(const Social::ClanAction &action)
{
    return [action](const Social::Callback &done, const Social::Callback &failed) {
        Social::ActionClans(action, done, failed);
    };
}
