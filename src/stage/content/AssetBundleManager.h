#pragma once

#include "AssetBundlePack.h"
#include "platform/ui/Sprite.h"

#include <map>

// Pictures that the server refers to by id, built-in or downloaded.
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

// Artwork by id, with placeholders for unknown ones.
class AssetBundleManager {
public:
    // Everything that was loaded at this start. Features copy their part at StartAt::Content.
    static inline AssetBundlePack assetBundlePack;

    static inline ArtList mapIcons{ "maps", "maps/locked" };
    static inline ArtList hotIcons{ "hot", "maps/locked" };
    static inline ArtList mapParticles{ "particles", "particles/spark" }; // float over a map's picture
    static inline ArtList mapBackgrounds{ "backgrounds", "backgrounds/felt" };

    static inline const Sprite missingAvatar{ QStringLiteral("icons/person") };
    static inline const Sprite missingStickerIcon{ QStringLiteral("icons/smile") };
    static inline const Sprite missingCupIcon{ QStringLiteral("icons/trophy") };
    static inline const Sprite missingSouvenirIcon{ QStringLiteral("tokens/chest") };
};
