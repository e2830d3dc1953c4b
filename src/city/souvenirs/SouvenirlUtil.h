#pragma once

#include "stage/content/AssetBundlePack.h"

// Finds souvenirs in the catalogue.
class SouvenirlUtil {
public:
    // An unknown one has a picture too, and can't be bought.
    static AssetBundlePack::Souvenir GetSouvenirById(int id);
    static QString GetSouvenirSpriteById(int id) { return GetSouvenirById(id).sprite; }
};
