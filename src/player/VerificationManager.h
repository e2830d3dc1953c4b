#pragma once

#include "core/records/ModelTypes.h"

// The player's verification badge, which is stored by the server and gives rights in other features.
class VerificationManager {
public:
    static VerificationType GetVerificationType(); // None if no days are left
    static int GetVerificationDurationInDays();
    static QString DaysLeft(); // for a RichLabel

    static void CheckVerification(bool ignoreUpdate); // uploads the profile unless `ignoreUpdate`
    // Adds days to the green badge. The request is kept until the server answers.
    static void SetVerification(int days, bool ignoreUpdate);
    static void SetVerifyImage(VerificationType type);
};
