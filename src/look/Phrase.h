#pragma once

#include "Words.h"

// Texts that are used in many places.
struct Phrase {
    static inline const Words WentWrong{ QStringLiteral("Something went wrong. Please try again."),
                                         QStringLiteral("مشکلی پیش آمد، دوباره امتحان کن") };
    static inline const Words NoInternet{ QStringLiteral("Please check your internet connection"),
                                          QStringLiteral("اینترنتت را بررسی کن") };
    static inline const Words NoServer{
        QStringLiteral("Can't connect to the server.\nPlease try again later."),
        QStringLiteral("ارتباط با سرور برقرار نشد.\nکمی بعد دوباره امتحان کن.")
    };
    static inline const Words NotNow{ QStringLiteral("You can't open this now"),
                                      QStringLiteral("این بخش الان باز نمی‌شود") };
    static inline const Words Banned{ QStringLiteral("This is closed to you because of a rule violation"),
                                      QStringLiteral("به خاطر تخلف، این بخش برایت بسته است") };
    static inline const Words NotEnoughCoins{ QStringLiteral("You don't have enough coins"),
                                              QStringLiteral("سکهٔ کافی نداری") };
    static inline const Words NotEnoughTickets{ QStringLiteral("You don't have enough tickets"),
                                                QStringLiteral("بلیت کافی نداری") };
    static inline const Words NotEnoughDonationTickets{
        QStringLiteral("You don't have enough donation tickets"), QStringLiteral("بلیت حامی کافی نداری")
    };
    static inline const Words NotEnoughDonationCoins{ QStringLiteral("You don't have enough donation coins"),
                                                      QStringLiteral("سکهٔ حامی کافی نداری") };
};
