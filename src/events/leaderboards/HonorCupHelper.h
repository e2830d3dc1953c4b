#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/ui/Button.h"
#include "stage/content/AssetBundlePack.h"

// A cup of honour. A tap shows what it was won for.
class HonorCupHelper : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, picture, "")
    SCENE_VALUE(QString, en, "")
    SCENE_VALUE(QString, fa, "")
    SCENE_VALUE(int, chances, 0) // in a raffle for it

public:
    using Button::Button;

    void Init(const AssetBundlePack::Cup &cup);
    void Init(int cupId);

protected:
    void Pressing() override;
};

// A row of cups.
class ClanHonorCupCellView : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_LIST(HonorCupHelper, honorCups)

public:
    using SceneObject::SceneObject;

    void SetData(const std::vector<int> &cups, size_t first);
};
