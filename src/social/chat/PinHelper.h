#pragma once

#include "PinData.h"

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class VoiceMessage;

// What is pinned above the public chat: the latest of each kind. One of them is on show, and a tap brings the
// next.
class PinHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, count, 0)
    SCENE_VALUE(int, index, 0)
    SCENE_VALUE(QString, icon, "")
    SCENE_VALUE(QString, badge, "")
    SCENE_VALUE(QString, imageUrl, "") // of a piece of news
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, infoEn, "")
    SCENE_VALUE(QString, infoFa, "")
    SCENE_VALUE(QString, buttonEn, "") // none without a text
    SCENE_VALUE(QString, buttonFa, "")
    SCENE_VALUE(QStringList, pictures, QStringList())
    SCENE_REF(VoiceMessage, voice)
    SCENE_VALUE(bool, isVoice, false)
    SCENE_VALUE(bool, isVote, false)
    SCENE_VALUE(bool, hasVoted, false)
    SCENE_VALUE(int, votes, 0)
    SCENE_VALUE(float, accepted, 0) // the share of them
    SCENE_VALUE(float, rejected, 0)

public:
    static inline Ref<PinHelper> instance;
    using SceneObject::SceneObject;

    void GetPinMessages();               // those of the server, once
    void SetPinData(const PinData &pin); // throws when it can't be read
    void UnpinMessage(PinType type);     // all of them for None
    PinType GetLastPinType() const;      // the one on show
    Q_INVOKABLE void Next();
    Q_INVOKABLE void Act();
    Q_INVOKABLE void OnVoteAction(bool isAccepted);

protected:
    void Created() override { instance = this; }

private:
    struct Shown {
        PinType type = PinType::None;
        QString icon = {};
        Words title = {}, info = {}, button = {};
        std::function<void()> act = {};
        QStringList pictures = {};
        OffsetDateTime createdAt = {};
        QString badge = {}; // of who has pinned it
        QString imageUrl = {};
        PinVoiceData voice = {};
        int stickerPack = -1; // whose stickers are its pictures
    };

    static Shown Read(const PinData &pin);
    static Shown ReadOffer(const PinData &pin);
    static Shown ReadNotice(const PinData &pin);
    void Show(int newIndex);
    void ShowStickers();
    Task FetchPins();
    Task Vote(bool isAccepted);
    Task FollowVote();

    std::vector<Shown> pins;
    std::map<PinType, QDateTime> remembered; // the last of each kind, shown or not
    bool isFetched = false;
    bool isVoting = false;
    bool awaitsStickers = false;
    TaskHandle following;
};
