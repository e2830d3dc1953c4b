#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "platform/ui/Sprite.h"

class Label;
class Picture;
class RawImageHelper;
class Say;
struct GiftPanelReward;

// One reward, of whatever kind: its picture, its name, and how much of it.
class RewardTile : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, picture)
    SCENE_REF(Picture, second)            // of a pair
    SCENE_OPTIONAL(Picture, third)        // where three stickers stand for their pack, else it is one
    SCENE_OPTIONAL(RawImageHelper, cover) // of a tune, in place of the picture
    SCENE_REF(Say, name)
    SCENE_REF(Label, value)
    SCENE_VALUE(bool, missing, false) // a sticker pack that isn't here yet

public:
    using SceneObject::SceneObject;

    // False for what can't be shown, such as an id that is none: the tile is hidden then.
    bool Show(const GiftPanelReward &reward);
    Q_INVOKABLE void DownloadSticker(); // it comes by itself, too, but not before others that are waited for
    static Sprite PictureOf(const GiftPanelReward &reward); // of a pair, the first; none for an unknown kind

private:
    bool ShowPictures(const GiftPanelReward &reward);
    void InitSticker(int pack);
    void ShowCover(const GiftPanelReward &reward);

    int stickerPack = -1; // that it shows one of
    bool isListening = false;
};
