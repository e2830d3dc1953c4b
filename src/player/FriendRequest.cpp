#include "FriendRequest.h"

#include "player/OwnPlayer.h"
#include "server/api/Ask.h"
#include "server/api/FriendOperations.h"
#include "stage/Panels.h"
#include "stage/WhyRefused.h"

using namespace Qt::StringLiterals;

namespace {

constexpr int LowestLevel = 20;

void Tell(const Words &words)
{
    Panels::instance->ShowNotice(words);
}

}

bool FriendRequest::IsAllowed()
{
    if (OwnPlayer::instance->Level >= LowestLevel)
        return true;
    Tell({ u"You need level 20 to send a request"_s, u"برای درخواست دوستی باید به سطح 20 برسی"_s });
    return false;
}

Task FriendRequest::Send(QString clientId)
{
    const Words sent{ u"Friend request sent"_s, u"درخواست دوستی فرستاده شد"_s };
    if (clientId.startsWith(u"bot_"_s)) // doesn't reveal who is a computer player
        co_return Tell(sent);
    const auto answer = co_await Ask<QString>(Social::SendFriendRequest, clientId);
    if (answer)
        Tell(*answer == clientId ? sent : SentBefore);
    else
        Tell(WhyRefused(answer.why,
                        { u"The friend request couldn't be sent"_s, u"درخواست دوستی فرستاده نشد"_s }));
}
