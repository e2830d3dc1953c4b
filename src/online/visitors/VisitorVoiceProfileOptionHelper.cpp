#include "VisitorVoiceProfileOptionHelper.h"

#include "VisitorVoiceMemberUIHelper.h"
#include "platform/Scenes.h"
#include "player/BasePlayer.h"
#include "stage/LazyScreen.h"

void VisitorVoiceProfileOptionHelper::SetPanel(const Ref<VisitorVoiceMemberUIHelper> &newMember)
{
    member = newMember;
    playerId = member->playerId.value();
    anchor = member->ScenePosition() + QVector2D(0, float(Scenes::Stage().height()) / 2);
    panel->SetActive(true);
}

void VisitorVoiceProfileOptionHelper::ShowProfile()
{
    panel->SetActive(false);
    BasePlayer::OpensProfile(playerId, false);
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
