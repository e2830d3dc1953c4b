#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

class Caption;
class Label;
class Picture;
class RawImageHelper;
struct GiftPanelReward;

// A reward of any type: its picture, its name and its amount.
class RewardTile : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, picture)
    SCENE_REF(Picture, second)            // for pairs
    SCENE_OPTIONAL(Picture, third)        // if there is one, a pack shows three stickers
    SCENE_OPTIONAL(RawImageHelper, cover) // of a song, instead of the picture
    SCENE_REF(Caption, name)
    SCENE_REF(Label, value)
    SCENE_VALUE(bool, missing, false) // the sticker pack isn't downloaded yet

public:
    using SceneObject::SceneObject;

    // If the reward can't be shown, for example because of an invalid id, hides the tile and returns false.
    bool Show(const GiftPanelReward &reward);
    Q_INVOKABLE void DownloadSticker(); // retries at once, and tells the player the result
    static Sprite PictureOf(const GiftPanelReward &reward); // the first one of a pair; null if unknown

private:
    bool ShowPictures(const GiftPanelReward &reward);
    void InitSticker(int pack);
    void ShowCover(const GiftPanelReward &reward);

    int stickerPack = -1; // whose stickers are shown; otherwise -1
    bool isListening = false;
};
