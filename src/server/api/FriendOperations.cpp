#include "FriendOperations.h"

using namespace Qt::StringLiterals;

void Social::Referral(const Callback &onError)
{
    if (onError)
        onError({ u"Not Implemented On V2"_s, u""_s, u"404"_s, u""_s, u""_s, u""_s });
}
