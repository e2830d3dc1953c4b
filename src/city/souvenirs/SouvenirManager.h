#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "stage/content/AssetBundlePack.h"

struct Challenge;

// All souvenirs that there are: the game's own, those that came to it later, and what the server says of
// their names, prices and numbers.
class SouvenirManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<SouvenirManager> instance;
    using SceneObject::SceneObject;

    std::vector<AssetBundlePack::Souvenir> souvenirsData;

    void Init();
    void LoadSouvenirInfos(const Challenge *record = nullptr); // else that of the last start

protected:
    void Created() override;
};
