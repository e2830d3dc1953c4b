#pragma once

#include "look/Words.h"
#include "server/api/ClanOperations.h"

#include <functional>
#include <vector>

// Something that a player does in a clan: what he is asked before, what the server is asked, and what each of
// its words means, also when it refuses. Any other word changes nothing.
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
    Words failure = {};                     // said when the server couldn't be asked
    QString once = {};                      // its name, if it costs something: it is done and paid once
    bool quiet = false;                     // the player goes on meanwhile
    std::function<void()> unless = nullptr; // nothing of it has come about
};

// The same for an answer that is a record: co_await Ask<Clan>(Acting(action)).
inline auto Acting(const Social::ClanAction &action)
{
    return [action](const Social::Callback &done, const Social::Callback &failed) {
        Social::ActionClans(action, done, failed);
    };
}
