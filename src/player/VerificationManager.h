#pragma once

#include "core/records/ModelTypes.h"

// The player's verification badge, which the server keeps. It gives rights in other features.
class VerificationManager {
public:
    static VerificationType GetVerificationType(); // None without days left
    static int GetVerificationDurationInDays();
    static QString DaysLeft(); // for a RichLabel

    static void CheckVerification(bool ignoreUpdate); // which else uploads the profile
    // More days of the green one. They are his, whenever the server can be told.
    static void SetVerification(int days, bool ignoreUpdate);
    static void SetVerifyImage(VerificationType type);
};
