#include "TournamentBadgeHelper.h"

#include "core/util/NumberExtensionsUtil.h"
#include "look/Caption.h"
#include "platform/ui/Picture.h"
#include "player/OwnPlayer.h"
#include "shop/ShopManager.h"

using namespace Qt::StringLiterals;

void TournamentBadgeHelper::Created()
{
    On(ShopManager::instance, &ShopManager::TournamentChanged, [this] { Show(); });
}

void TournamentBadgeHelper::Init(TournamentBadgeType tournamentBadgeType, int score)
{
    type = tournamentBadgeType;
    points = score;
    Show();
}

void TournamentBadgeHelper::Show()
{
    SetActive(OwnPlayer::TournamentRuns() && points > 0 && type != TournamentBadgeType::None);
    if (!ActiveSelf())
        return;
    tournamentIconImg->SetSprite(Icon());
    if (type == TournamentBadgeType::FreeTable)
        text->SetWords({ u"Points for the cash prize"_s, u"امتیاز دلخواه جایزه نقدی"_s });
    else {
        const QString told = NumberExtensionsUtil::Grouped(points);
        text->SetWords({ u"%1 points for the cash prize"_s.arg(told), u"%1 امتیاز جایزه نقدی"_s.arg(told) });
    }
}

#include "moc_TournamentBadgeHelper.cpp"
