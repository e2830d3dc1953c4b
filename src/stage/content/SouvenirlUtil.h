#pragma once

#include "AssetBundlePack.h"

struct Challenge;

// The catalogue of souvenirs: the game's own, those that came to it later, and what the server says of their
// names, prices and numbers.
class SouvenirlUtil {
public:
    static inline std::vector<AssetBundlePack::Souvenir> all; // those that can still be had come first

    static void LoadSouvenirInfos(const Challenge &record);
    static void LoadSouvenirInfos(const QString &told); // by Social::GetSouvenir
    // An unknown one has a picture too, and can't be bought.
    static AssetBundlePack::Souvenir GetSouvenirById(int id);
    static QString GetSouvenirSpriteById(int id) { return GetSouvenirById(id).sprite; }
};
