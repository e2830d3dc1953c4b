#pragma once

#include "core/records/ModelTypes.h"

#include <functional>

// Asks the player before he buys a pack of stickers or phrases.
class PackShop {
public:
    // Calls `onYes` if he has the badge that the pack needs, and confirms.
    static void Ask(VerificationType needed, bool ofStickers, std::function<void()> onYes);
};

// Counts how often each sticker or phrase was sent on this device.
class FavoriteCounts {
public:
    explicit FavoriteCounts(const char *key) : key(QString::fromLatin1(key)) {}

    struct Thing {
        int packId, id;
    };
    void Add(Thing thing) const;
    std::vector<Thing> Most() const; // up to twenty

private:
    QString key;
};
