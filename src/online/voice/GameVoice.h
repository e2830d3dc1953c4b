#pragma once

#include "PlayerVoiceUI.h"
#include "TableVoice.h"

// Voice chat among the players of a table. Everybody joins with the microphone off.
class GameVoice : public TableVoice {
    Q_OBJECT
    QML_ELEMENT
    // About the player who was tapped.
    SCENE_VALUE(bool, askedCanBeHeard, false)
    SCENE_VALUE(bool, askedIsMuted, false)
    SCENE_VALUE(bool, askedHasSpoken, false)

public:
    static inline Ref<GameVoice> Instance;
    GameVoice() : TableVoice(VoiceType::game, "Game Voice") {}

    void SetVoice();   // joins the voice chat of the player's table, unless he is banned
    void Disconnect(); // called when he leaves it

    void AskAbout(int seat);
    Q_INVOKABLE void MuteAsked() { seats.at(asked)->MuteOtherPlayer(); }
    Q_INVOKABLE void ReportAsked() { seats.at(asked)->OnclickVoiceReport(); }

    // The voice controls of each seat; the first one is the player's own.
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
    // Returns null for the local player and for players without a seat.
    Ref<PlayerVoiceUI> Other(const QString &playerId) const;

    int asked = 0;
};
