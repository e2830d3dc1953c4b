#pragma once

#include <QString>

#include <functional>

enum class GiftAnswer { Given, Refused, None }; // None: the server couldn't be asked

class GiftManager {
public:
    // Redeems a code that came from outside, such as a link. The gift panel shows what it brings.
    static void GetGiftFromPush(const QString &giftCode, const QString &playerId,
                                const std::function<void(GiftAnswer)> &onDone = nullptr);
};
