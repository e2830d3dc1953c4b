#include "ClanVoiceMember.h"

#include "ClanVoice.h"
#include "clans/ClansManager.h"

void ClanVoiceMember::Init(const ClanMember &member, const MemberData &inClan)
{
    ClanMemberObj::Init(member, inClan);
    const auto clans = ClansManager::instance;
    permission = !mine && (clans->isCreator || (clans->isAdmin && !data.is_admin && !data.is_creator));
}

void ClanVoiceMember::Permission(bool has)
{
    hasPermission = has;
    if (mine)
        ClanVoice::instance->SetMaySpeak(has);
}

void ClanVoiceMember::ChangeMuteState()
{
    ClanVoice::instance->MutePlayer(Id());
}

// Only sends a request: `hasPermission` changes with the server's message.
void ClanVoiceMember::ChangePermissionState()
{
    ClanVoice::instance->PermissionPlayer(Id());
}

#include "moc_ClanVoiceMember.cpp"
