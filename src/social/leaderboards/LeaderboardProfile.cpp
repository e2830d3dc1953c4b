#include "LeaderboardProfile.h"

#include "platform/records/AnyJson.h"
#include "social/profile/ProfileManager.h"
#include "social/profile/ProfileStrip.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

// Players send it themselves: what is no list of numbers is none.
std::vector<int> Numbers(const Json &list)
{
    std::vector<int> numbers;
    if (list.is_array())
        for (const Json &each : list)
            numbers.push_back(TextOf(each).toInt());
    return numbers;
}

}

void LeaderboardProfile::Init(const QString &boardName, const QString &data)
{
    const Json shown = AnyJson(data), reached = AnyJson(TextOf(shown, "achievements"));
    clientId = TextOf(shown, "client_id");
    showsCups = boardName == u"cups"_s;
    if (showsCups) {
        auto cups = Numbers(AnyJson(TextOf(shown, "chamber_cups")));
        std::ranges::reverse(cups); // the latest first
        honorCups->ShowCups(cups);
    } else {
        achievements->ShowAchievements(
            Numbers(reached.is_object() ? reached.value("Achievements", Json()) : Json()));
    }
}

void LeaderboardProfile::ShowProfile() const
{
    ProfileManager::Instance->CheckProfile(clientId);
}

#include "moc_LeaderboardProfile.cpp"
