#include "ProfileHelper.h"

#include "WhoSawMeManager.h"
#include "events/leaderboards/ProfileStrip.h"
#include "look/Words.h"
#include "shop/PayUtil.h"
#include "social/chat/ChatManager.h"
#include "social/friends/Friend.h"
#include "social/friends/UiFriendRequest.h"

using namespace Qt::StringLiterals;

// Whoever looks after the chat sees them on every profile.
void ProfileHelper::InitWhoSawMePanel(const client_data &clientData)
{
    const bool isAdmin = ChatManager::instance->IsChatAdmin();
    UpdateWhoSawMePriceUI();
    const bool isForSale = !visitorsPriceEn.value().isEmpty();
    sellsVisitors = isLocalPlayer && !isAdmin && !clientData.canShowVisitors && isForSale;
    showsVisitors = isAdmin || (isLocalPlayer && (clientData.canShowVisitors || isForSale));
    std::vector<Friend> shown;
    for (const ClientExposedData &each : clientData.Visitors)
        shown.push_back({ .client_name = each.ClientName,
                          .avatar = each.AvatarIndex,
                          .client_level = each.BorderLevelIndex,
                          .client_id = each.ClientId,
                          .legendary = each.LegendaryBoarderIndex,
                          .verificationType = each.VerificationType });
    visitors->ShowFrom<UiFriendRequest>(shown,
                                        [](UiFriendRequest &row, const Friend &each) { row.Init(each); });
}

void ProfileHelper::UpdateWhoSawMePriceUI()
{
    const int price = WhoSawMeManager::GetProfileVisitorPrice();
    const float usd = WhoSawMeManager::ProfileVisitorUsdPrice();
    const bool isForSale = PayUtil::IsUsdPayment() ? usd > 0 : price > 0;
    const Words words = isForSale ? PayUtil::PriceWords(price, usd) : Words();
    visitorsPriceEn = words.en;
    visitorsPriceFa = words.fa;
    visitorsDays = WhoSawMeManager::ProfileVisitorDuration();
}

void ProfileHelper::OnClickBuyWhoSawMe()
{
    WhoSawMeManager::Instance->Buy();
}
