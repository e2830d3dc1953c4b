#pragma once

#include "PinData.h"

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class VideoController;
class VoiceMessage;
struct PlayerLook;

// What is pinned above the public chat: the latest of each kind. One of them is on show, and a tap brings the
// next. A vote is opened by the first tap, as only its beginning has room there.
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
    SCENE_VALUE(QStringList, portraits, QStringList()) // of players, and what is around them
    SCENE_VALUE(QStringList, borders, QStringList())
    SCENE_VALUE(bool, isLoading, false)   // something of it is on its way
    SCENE_VALUE(bool, canDownload, false) // its stickers, which didn't come by themselves
    SCENE_REF(VoiceMessage, voice)
    SCENE_VALUE(bool, isVoice, false)
    SCENE_VALUE(bool, isVote, false)
    SCENE_VALUE(bool, hasVoted, false)
    SCENE_VALUE(int, votes, 0)
    SCENE_VALUE(float, accepted, 0) // the share of them
    SCENE_VALUE(float, rejected, 0)
    SCENE_OPTIONAL(VideoController, preview) // the pinned film, small and silent
    SCENE_VALUE(bool, isVideo, false)
    SCENE_VALUE(bool, isPreviewReady, false)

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
    Q_INVOKABLE void DownloadSticker();
    Q_INVOKABLE void ShowPreview(bool isSeen); // nothing plays where nobody looks

protected:
    void Created() override { instance = this; }
    void Started() override;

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
        QStringList portraits = {}, borders = {};
        int stickerPack = -1;
        QString film = {}; // its address

        void AddPlayer(const PlayerLook &player);
    };

    const Shown *OnShow() const { return pins.empty() ? nullptr : &pins.at(size_t(index.value())); }
    void ShowStickers();
    void ListenToPreview();
    static Shown Read(const PinData &pin);
    static Shown ReadOffer(const PinData &pin);
    static Shown ReadNotice(const PinData &pin);
    static Shown ReadGame(const PinData &pin);
    static Shown ReadFilm(const PinData &pin);
    void Show(int newIndex);
    Task FetchPins();
    Task Vote(bool isAccepted);
    Task FollowVote();
    Task ReadVote();

    std::vector<Shown> pins;
    std::map<PinType, QDateTime> remembered; // the last of each kind, shown or not
    Ref<VideoController> listened;
    QString previewed; // the film in it
    bool isFetched = false;
    bool isVoting = false;
    bool hasAccepted = false; // when he has voted
    bool wasRead = false;
    TaskHandle following;
};
