#include "ProfileHelper.h"

#include "player/FriendRequest.h"
#include "player/OwnPlayer.h"
#include "stage/Panels.h"

using namespace Qt::StringLiterals;

namespace {

// Changes whether others can see it.
void ToggleVisible(auto &shown, auto &kept)
{
    shown = !shown;
    kept = shown ? ProfileFriendsVisibilityType::Public : ProfileFriendsVisibilityType::Private;
    OwnPlayer::instance->SaveOnline();
}

}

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
    Panels::instance->ShowNotice(
        { u"Coming soon"_s, u"این ویژگی به‌زودی اضافه می‌شود."_s });
}

void ProfileHelper::OnClickVisibilityFriendsToggle()
{
    ToggleVisible(friendsVisible, OwnPlayer::instance->ProfileFriendsFriendVisibilityType);
}

void ProfileHelper::OnClickSouvenirsVisibilityToggle()
{
    ToggleVisible(souvenirsVisible, OwnPlayer::instance->ProfileSouvenirVisibility);
}

void ProfileHelper::OnClickSouvenirsCityShortcutToggle()
{
    cityShortcut = !cityShortcut;
    OwnPlayer::instance->IsCityShortcutEnabled = cityShortcut;
}
