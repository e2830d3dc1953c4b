#pragma once

#include "core/records/ModelTypes.h"
#include "platform/records/Record.h"

// Who has written a comment, on a film or on a city. The server sends every value as a text: read it with
// FromDocument.
struct VexaCinemaCommentPlayerData {
    ::VerificationType VerificationType = ::VerificationType::None;
    bool HaveVipPlus = false;
    bool HaveVip = false;
    int AvatarId = 0;
    int LevelBorder = 0;
    int BorderId = 0;
    QString ClientID;
    QString Name;

    void Fields(FieldList &list)
    {
        list("VERIFICATION_TYPE", VerificationType)("VIP", HaveVipPlus)("VIPm", HaveVip)("avatar", AvatarId);
        list("boarder", LevelBorder)("legendary_boarder", BorderId)("client_id", ClientID)("name", Name);
    }
};
