#pragma once

#include "Words.h"

// Texts that are used in many places.
struct Phrase {
    static inline const Words WentWrong{ QStringLiteral("Something went wrong"),
                                         QStringLiteral("مشکلی در ارتباط پیش آمده :(") };
    static inline const Words Error{ QStringLiteral("Something went wrong!"),
                                     QStringLiteral("خطایی رخ داد!") };
    static inline const Words NoServer{
        QStringLiteral("Can't connect to the server.\nPlease try again later."),
        QStringLiteral("ارتباط با سرور ممکن نشد. \n لطفاً دوباره تلاش کنید.")
    };
    static inline const Words NotNow{ QStringLiteral("You can't open this now"),
                                      QStringLiteral("امکان باز کردن این بخش در حال حاضر وجود ندارد") };
    static inline const Words AreYouSure{ QStringLiteral("Are you sure?"),
                                          QStringLiteral("آیا مطمئن هستید؟") };
};
