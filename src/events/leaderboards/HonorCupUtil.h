#pragma once

#include "platform/ui/Sprite.h"
#include "stage/content/AssetBundlePack.h"

// Finds cups of honour in their catalogue. Unknown ones have a picture, too.
class HonorCupUtil {
public:
    static AssetBundlePack::Cup GetHonorCupById(int id);
    static Sprite GetHonorCupSpriteById(int id);
};
