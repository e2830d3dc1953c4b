#include "FriendsManager.h"
#include "UiFriendRequest.h"
#include "core/util/EnumerableUtil.h"
#include "look/Phrase.h"
#include "server/api/Ask.h"
#include "server/api/FriendOperations.h"
#include "social/messages/VexaNetworkNotificationManager.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

void FriendsManager::Act(const QString &action, const QString &clientId)
{
    StartTask(DoAction(action, clientId));
}

// The loading page stays until the changed lists are fetched.
Task FriendsManager::DoAction(QString action, QString clientId)
{
    std::optional<LoadingPage> page;
    if (action != u"delete"_s)
        page.emplace();
    const Friend *known = Find(clientId);
    const Friend shown =
        known ? *known : EnumerableUtil::FirstOr(friendsRequest, &Friend::client_id, clientId, Friend());

    const auto answer = co_await Ask<QString>(Social::ActionFriendRequest, action, clientId);
    if (!answer) {
        qInfo().noquote() << u"Friend action refused: "_s + answer.why.data;
        Panels::instance->OpenErrorPanel(WhyRefused(answer.why, Phrase::WentWrong));
        if (answer.IsRefused()) // handled on another device, or withdrawn
            Refresh();
        co_return;
    }
    if (action == u"delete"_s) {
        if (*answer != u"Your Friend is Deleted"_s)
            co_return;
        PrivateMessages.RemoveLastMessageCache(clientId, true);
        CloseChat(clientId);
    }
    if (action == u"accept"_s)
        VexaNetworkNotificationManager::SendNotif({ .friendId = u"none"_s,
                                                    .title = u"در خواست دوستی شما تایید شد"_s,
                                                    .message = u"در حال حاضر شما یک دوست جدید دارید"_s,
                                                    .type = NotifType::normal,
                                                    .vnnToken = shown.vnn_token,
                                                    .fcmToken = shown.fcm_token_new });
    if (action == u"accept"_s || action == u"reject"_s)
        co_await Run(FetchRequests());
    if (action != u"reject"_s) {
        getFriends = true;
        co_await Run(FetchFriends(nullptr));
    }
    if (action == u"accept"_s)
        GetLastPrivateMessage(clientId);
}

void FriendsManager::OpenSettings(const Friend &shown)
{
    Panels::instance->OpenPopup(settings);
    chosen->Init(shown);
}
