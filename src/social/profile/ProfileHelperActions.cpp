#include "ProfileHelper.h"

#include "player/FriendRequest.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

void ProfileHelper::SendFriendRequest()
{
    if (!FriendRequest::IsAllowed())
        return;
    if (isYourFriend)
        return Panels::instance->ShowNotice(FriendRequest::SentBefore);
    if (!isLocalPlayer)
        StartTask(FriendRequest::Send(clientId));
}

void ProfileHelper::ChatBtn()
{
    Panels::instance->ShowNotice({ u"Coming soon."_s, u"این ویژگی به زودی اضافه خواهد شد."_s });
}

void ProfileHelper::OnClickVisibilityFriendsToggle()
{
    friendsVisible = !friendsVisible;
    const auto manager = OwnPlayer::instance;
    manager->ProfileFriendsFriendVisibilityType =
        friendsVisible ? ProfileFriendsVisibilityType::Public : ProfileFriendsVisibilityType::Private;
    manager->SaveOnline();
}

void ProfileHelper::OnClickSouvenirsVisibilityToggle()
{
    souvenirsVisible = !souvenirsVisible;
    const auto manager = OwnPlayer::instance;
    manager->ProfileSouvenirVisibility =
        souvenirsVisible ? ProfileFriendsVisibilityType::Public : ProfileFriendsVisibilityType::Private;
    manager->SaveOnline();
}

void ProfileHelper::OnClickSouvenirsCityShortcutToggle()
{
    cityShortcut = !cityShortcut;
    OwnPlayer::instance->IsCityShortcutEnabled = cityShortcut;
}
