#pragma once

#include "AssetBundlePack.h"

struct Challenge;

// All souvenirs, built-in and downloaded, with the names, prices and quantities from the server.
class SouvenirlUtil {
public:
    static inline std::vector<AssetBundlePack::Souvenir> all; // available ones first

    static void LoadSouvenirInfos(const Challenge &record);
    static void LoadSouvenirInfos(const QString &told); // the answer of Social::GetSouvenir
    // An unknown one has a placeholder picture, and can't be bought.
    static AssetBundlePack::Souvenir GetSouvenirById(int id);
    static QString GetSouvenirSpriteById(int id) { return GetSouvenirById(id).sprite; }
};
