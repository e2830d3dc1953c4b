#pragma once

#include "core/records/ModelTypes.h"
#include "core/records/NumberInText.h"
#include "platform/records/Record.h"

// The author of a comment. Read with FromDocument.
struct VexaCinemaCommentPlayerData {
    NumberInText<::VerificationType> VerificationType;
    NumberInText<bool> HaveVipPlus;
    NumberInText<bool> HaveVip;
    NumberInText<int> AvatarId;
    NumberInText<int> LevelBorder;
    NumberInText<int> BorderId;
    QString ClientID;
    QString Name;

    void Fields(auto &list)
    {
        list("VERIFICATION_TYPE", VerificationType)("VIP", HaveVipPlus)("VIPm", HaveVip)("avatar", AvatarId);
        list("boarder", LevelBorder)("legendary_boarder", BorderId)("client_id", ClientID)("name", Name);
    }
};
