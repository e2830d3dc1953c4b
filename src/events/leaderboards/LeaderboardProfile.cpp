#include "LeaderboardProfile.h"

#include "ProfileStrip.h"
#include "core/util/CosmeticsUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "platform/records/AnyJson.h"
#include "player/BasePlayer.h"
#include "shop/ShopManager.h"

#include <algorithm>

using namespace Qt::StringLiterals;
using Json = nlohmann::json;

namespace {

// Players send this data themselves, so anything but a list counts as an empty one.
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
    const auto shop = ShopManager::instance;
    const auto card = [&](const char *key) {
        return StringExtensionsUtil::ToInt(TextOf(shown, key)).value_or(-1);
    };
    clientId = TextOf(shown, "client_id");
    backCard = CosmeticsUtil::GetBackCardSpriteById(shop->backCardsData, card("back_card")).Name();
    frontCard = CosmeticsUtil::GetFrontCardSpriteById(shop->frontCardsData, card("front_card")).Name();
    showsCups = boardName == u"cups"_s;
    if (showsCups) {
        auto cups = Numbers(AnyJson(TextOf(shown, "chamber_cups")));
        std::ranges::reverse(cups); // newest first
        honorCups->ShowCups(cups);
    } else {
        achievements->ShowAchievements(
            Numbers(reached.is_object() ? reached.value("Achievements", Json()) : Json()));
    }
}

void LeaderboardProfile::ShowProfile() const
{
    BasePlayer::OpensProfile(clientId, false);
}

#include "moc_LeaderboardProfile.cpp"
