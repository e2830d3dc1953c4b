#pragma once

#include "PinData.h"

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <functional>

class VideoController;
class VoiceMessage;
struct PlayerLook;

// The pins above the public chat: the latest of each type. One of them is visible, and a tap shows the next.
// The first tap on a vote opens it, because its text may be too long for the banner.
class PinHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(int, count, 0)
    SCENE_VALUE(int, index, 0)
    SCENE_VALUE(QString, icon, "")
    SCENE_VALUE(QString, badge, "")
    SCENE_VALUE(QString, imageUrl, "") // for news
    SCENE_VALUE(QString, titleEn, "")
    SCENE_VALUE(QString, titleFa, "")
    SCENE_VALUE(QString, infoEn, "")
    SCENE_VALUE(QString, infoFa, "")
    SCENE_VALUE(QString, buttonEn, "") // without a button if empty
    SCENE_VALUE(QString, buttonFa, "")
    SCENE_VALUE(QStringList, pictures, QStringList())
    SCENE_VALUE(QStringList, portraits, QStringList()) // of players; the next list has their borders
    SCENE_VALUE(QStringList, borders, QStringList())
    SCENE_VALUE(bool, isLoading, false)   // a part of it is still loading
    SCENE_VALUE(bool, canDownload, false) // the stickers, if they weren't downloaded automatically
    SCENE_REF(VoiceMessage, voice)
    SCENE_VALUE(bool, isVoice, false)
    SCENE_VALUE(bool, isVote, false)
    SCENE_VALUE(bool, hasVoted, false)
    SCENE_VALUE(int, votes, 0)
    SCENE_VALUE(float, accepted, 0) // the share of all votes
    SCENE_VALUE(float, rejected, 0)
    SCENE_OPTIONAL(VideoController, preview) // the pinned video, without sound
    SCENE_VALUE(bool, isVideo, false)
    SCENE_VALUE(bool, isPreviewReady, false)

public:
    static inline Ref<PinHelper> instance;
    using SceneObject::SceneObject;

    void GetPinMessages();               // from the server, once
    void SetPinData(const PinData &pin); // throws if the pin can't be read
    void UnpinMessage(PinType type);     // None for all types
    PinType GetLastPinType() const;      // of the visible pin
    Q_INVOKABLE void Next();
    Q_INVOKABLE void Act();
    Q_INVOKABLE void OnVoteAction(bool isAccepted);
    Q_INVOKABLE void DownloadSticker();
    Q_INVOKABLE void ShowPreview(bool isSeen); // plays only if the banner is visible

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
        QString badge = {}; // of the author
        QString imageUrl = {};
        PinVoiceData voice = {};
        QStringList portraits = {}, borders = {};
        int stickerPack = -1;
        QString film = {}; // its URL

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
    std::map<PinType, QDateTime> remembered; // the last pin of each type, shown or not
    Ref<VideoController> listened;
    QString previewed; // the URL of the video in `preview`
    bool isFetched = false;
    bool isVoting = false;
    bool hasAccepted = false; // only valid after a vote
    bool wasRead = false;
    TaskHandle following;
};
