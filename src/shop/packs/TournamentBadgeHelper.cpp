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
        text->SetWords({ u"Tournament points"_s, u"امتیاز تورنومنت"_s });
    else {
        const QString told = NumberExtensionsUtil::Grouped(points);
        text->SetWords({ u"%1 tournament points"_s.arg(told), u"%1 امتیاز تورنومنت"_s.arg(told) });
    }
}

#include "moc_TournamentBadgeHelper.cpp"
