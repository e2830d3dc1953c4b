#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class RewardRows;
class Say;
class ScrollView;
struct GiftPanelReward;

// Shows the player what he has been given. It grants nothing itself.
class GiftPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, giftPanelObj)
    SCENE_REF(ScrollView, giftPanelScroller)
    SCENE_REF(RewardRows, tiles)
    SCENE_REF(Say, header)

public:
    static inline Ref<GiftPanelUIHelper> instance;
    using SceneObject::SceneObject;

    // `onSkip` runs once the panel is closed.
    void Init(const std::vector<GiftPanelReward> &rewards, const Words &title,
              std::function<void()> onSkip = nullptr);
    void Init(const std::vector<GiftPanelReward> &rewards, const QString &titleFa, const QString &titleEn,
              std::function<void()> onSkip = nullptr)
    {
        Init(rewards, { titleEn, titleFa }, std::move(onSkip));
    }
    Q_INVOKABLE void Close();

protected:
    void Created() override { instance = this; }

private:
    Task IEScrollToTop();
    Task IEWaitForSkip(std::function<void()> onSkip);

    TaskHandle scrolling;
};
