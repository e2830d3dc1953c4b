#pragma once

#include "Words.h"

// Texts that are used in many places.
struct Phrase {
    static inline const Words WentWrong{ QStringLiteral("Something went wrong"),
                                         QStringLiteral("مشکلی در ارتباط پیش آمده :(") };
    static inline const Words Error{ QStringLiteral("Something went wrong!"),
                                     QStringLiteral("مشکلی پیش آمد!") };
    static inline const Words NoServer{
        QStringLiteral("Can't connect to the server.\nPlease try again later."),
        QStringLiteral("ارتباط با سرور برقرار نشد. \n کمی بعد دوباره امتحان کن.")
    };
    static inline const Words NotNow{ QStringLiteral("You can't open this now"),
                                      QStringLiteral("این بخش الان باز نمی‌شود") };
};
