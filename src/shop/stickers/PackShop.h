#pragma once

#include "core/records/ModelTypes.h"

#include <functional>

// The player's way to a pack, of stickers or of phrases.
class PackShop {
public:
    // Whether he has the badge that it asks for, and is sure.
    static void Ask(VerificationType needed, bool ofStickers, std::function<void()> onYes);
};

// How often each sticker or phrase was sent, on this device.
class FavoriteCounts {
public:
    explicit FavoriteCounts(const char *key) : key(QString::fromLatin1(key)) {}

    struct Thing {
        int packId, id;
    };
    void Add(Thing thing) const;
    std::vector<Thing> Most() const; // the first twenty

private:
    QString key;
};
