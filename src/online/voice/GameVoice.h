#pragma once

#include "PlayerVoiceUI.h"
#include "TableVoice.h"

// The players of a table talk to each other. Everybody comes in with a closed microphone.
class GameVoice : public TableVoice {
    Q_OBJECT
    QML_ELEMENT
    // Of the player who was tapped.
    SCENE_VALUE(bool, askedCanBeHeard, false)
    SCENE_VALUE(bool, askedIsMuted, false)
    SCENE_VALUE(bool, askedHasSpoken, false)

public:
    static inline Ref<GameVoice> Instance;
    GameVoice() : TableVoice(VoiceType::game, "Game Voice") {}

    void SetVoice();   // joins the talk of the player's table, unless he is banned
    void Disconnect(); // he leaves it

    void AskAbout(int seat);
    Q_INVOKABLE void MuteAsked() { seats.at(asked)->MuteOtherPlayer(); }
    Q_INVOKABLE void ReportAsked() { seats.at(asked)->OnclickVoiceReport(); }

    // What shows each seat's voice; the player's own is the first.
    std::array<Ref<PlayerVoiceUI>, 4> seats;
    static QString PlayerAt(int seat); // empty on maps without such seats

protected:
    void Created() override { Instance = this; }
    void BeginAgain() override { SetVoice(); }
    void Enter() override;
    void HasLeft() override { ResetSeats(); }

    void OnConnected() override;
    void OnSubscribeReceived(const QString &subscribedChannel) override;
    void OnPlayerUnsubscribeReceived(const QString &playerId) override;
    void OnPlayerJoinedChannel(const QString &playerId, const VoicePlayer &playerState) override;
    void OnLocalPlayerStartedSpeaking() override { ShowOwnSpeaking(true); }
    void OnLocalPlayerStoppedSpeaking() override { ShowOwnSpeaking(false); }
    void OnPlayerStartedSpeaking(const QString &playerId, const VoicePlayer &playerState) override;
    void OnPlayerStoppedSpeaking(const QString &playerId, const VoicePlayer &playerState) override;

private:
    void ResetSeats();
    void OfferMicrophone();
    void ShowOwnSpeaking(bool speaks);
    Ref<PlayerVoiceUI> Other(const QString &playerId) const; // null for the player and for who has no seat

    int asked = 0;
};
