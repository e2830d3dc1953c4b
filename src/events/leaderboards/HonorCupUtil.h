#pragma once

#include "platform/ui/Sprite.h"
#include "stage/content/AssetBundlePack.h"

// Finds cups of honour in the catalogue. Unknown ones get a default picture.
class HonorCupUtil {
public:
    static AssetBundlePack::Cup GetHonorCupById(int id);
    static Sprite GetHonorCupSpriteById(int id);
};
