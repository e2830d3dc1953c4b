#pragma once

#include "core/records/RewardRecords.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <deque>
#include <functional>

class Caption;
class RewardRows;
class ScrollView;

// Shows gifts one after the other. They have already been given.
class GiftPanelUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(SceneObject, giftPanelObj)
    SCENE_REF(ScrollView, giftPanelScroller)
    SCENE_REF(RewardRows, tiles)
    SCENE_REF(Caption, header)

public:
    static inline Ref<GiftPanelUIHelper> instance;
    using SceneObject::SceneObject;

    bool IsShowing() const { return bool(showing); } // until the last one is closed

    // `onSkip` is called when the player has closed the panel.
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
    struct Gift {
        std::vector<GiftPanelReward> rewards;
        Words title;
        std::function<void()> onSkip;
    };

    Task ShowAll();
    Task IEScrollToTop();

    std::deque<Gift> gifts; // not shown yet
    TaskHandle showing;
    TaskHandle scrolling;
};
