#pragma once

#include "AssetBundlePack.h"
#include "platform/ui/Sprite.h"

#include <map>

// Pictures of one kind that the server names by their ids: the game's own, and what it has loaded.
class ArtList {
public:
    ArtList(const char *folder, const char *missing)
        : folder(QString::fromLatin1(folder)), missing(QString::fromLatin1(missing))
    {
    }

    Sprite Find(const QString &id) const;
    void Add(const QString &id, const Sprite &sprite) { loaded[id] = sprite; }

private:
    QString folder;
    Sprite missing;
    std::map<QString, Sprite> loaded;
};

// The art that features look up by id, and what they show in place of something unknown.
class AssetBundleManager {
public:
    // All that was loaded at this start. Features take theirs at StartAt::Content.
    static inline AssetBundlePack assetBundlePack;

    static inline ArtList mapIcons{ "maps", "maps/locked" };
    static inline ArtList hotIcons{ "hot", "maps/locked" };
    static inline ArtList mapParticles{ "particles", "particles/spark" }; // what drifts over a map's picture
    static inline ArtList mapBackgrounds{ "backgrounds", "backgrounds/felt" };

    static inline const Sprite missingAvatar{ QStringLiteral("icons/person") };
    static inline const Sprite missingStickerIcon{ QStringLiteral("icons/smile") };
    static inline const Sprite missingCupIcon{ QStringLiteral("icons/trophy") };
    static inline const Sprite missingSouvenirIcon{ QStringLiteral("tokens/chest") };
};
