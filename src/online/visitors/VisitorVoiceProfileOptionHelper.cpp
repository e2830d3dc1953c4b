#include "VisitorVoiceProfileOptionHelper.h"

#include "VisitorVoiceMemberUIHelper.h"
#include "social/profile/ProfileManager.h"
#include "stage/Later.h"

void VisitorVoiceProfileOptionHelper::SetPanel(const Ref<VisitorVoiceMemberUIHelper> &newMember)
{
    member = newMember;
    playerId = member->playerId.value();
    anchor = member->ScenePosition();
    panel->SetActive(true);
}

void VisitorVoiceProfileOptionHelper::ShowProfile()
{
    panel->SetActive(false);
    ProfileManager::Instance->CheckProfile(playerId, false);
}

void VisitorVoiceProfileOptionHelper::Mute()
{
    panel->SetActive(false);
    if (member->playerId.value() == playerId)
        member->MuteOtherPlayer();
}

void VisitorVoiceProfileOptionHelper::Report()
{
    panel->SetActive(false);
    if (member->playerId.value() == playerId)
        member->OnClickVoiceReport();
}

#include "moc_VisitorVoiceProfileOptionHelper.cpp"
