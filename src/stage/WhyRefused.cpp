#include "WhyRefused.h"

#include "platform/ValueOr.h"

#include <map>

using namespace Qt::StringLiterals;

Words WhyRefused(const Post::Respond &why, const Words &otherwise)
{
    static const std::map<QString, Words> reasons{
        // Also used if he has blocked the player, who mustn't notice it.
        { u"no such player"_s,
          { u"This player can't be reached any more"_s, u"این بازیکن دیگر در دسترس نیست"_s } },
        { u"Player not found"_s, { u"Player not found"_s, u"بازیکنی با این شناسه نیست"_s } },
        { u"That's your own ID"_s, { u"That's your own ID"_s, u"این شناسهٔ خودت است"_s } },
        { u"You Have Maximum Friends limit"_s,
          { u"Your list of friends is full"_s, u"فهرست دوستانت پر است"_s } },
        { u"Your friend's list is full"_s,
          { u"This player's list of friends is full"_s, u"فهرست دوستان این بازیکن پر است"_s } },
        { u"Request not found"_s, { u"Request not found"_s, u"این درخواست دیگر نیست"_s } },
        { u"he hasn't asked"_s, { u"Request not found"_s, u"این درخواست دیگر نیست"_s } },
        { u"no such friend"_s, { u"You aren't friends any more"_s, u"دیگر با هم دوست نیستید"_s } },
        { u"no such clan"_s, { u"This clan is gone"_s, u"این اکیپ دیگر نیست"_s } },
        { u"no such member"_s, { u"This player has left the clan"_s, u"این بازیکن دیگر عضو اکیپ نیست"_s } },
        { u"no such city"_s, { u"This city is gone"_s, u"این شهر دیگر نیست"_s } },
        { u"nothing to comment on"_s, { u"This city is gone"_s, u"این شهر دیگر نیست"_s } },
        { u"no such comment"_s, { u"This comment is gone"_s, u"این نظر دیگر نیست"_s } },
        { u"not_found"_s, { u"This isn't here any more"_s, u"این دیگر اینجا نیست"_s } },
        { u"no such gift"_s, { u"This gift is gone"_s, u"این هدیه دیگر نیست"_s } },
        { u"he watches no game"_s, { u"The game is over"_s, u"بازی تمام شده است"_s } },
        { u"sold out"_s, { u"Sold out"_s, u"تمام شد"_s } },
        { u"another price"_s, { u"The price has changed"_s, u"قیمتش عوض شده است"_s } },
        { u"too often"_s,
          { u"That's a lot at once. Try again later"_s, u"پشت سر هم زیاد شد. کمی بعد دوباره امتحان کن"_s } },
        { u"is_profanity"_s,
          { u"Please use polite words"_s, u"لطفاً مؤدبانه‌تر بنویس"_s } }
    };
    return ValueOr(reasons, why.data, otherwise);
}
