#pragma once

#include "core/config/Challenge.h"
#include "core/records/RewardRecords.h"
#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "shop/GamePrice.h"

class UIChallenge;

// The challenge of these days: counts what the player does for its steps, and gives what a step brings once
// he is at home again.
class ChallengeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(UIChallenge, challengeUI)

public:
    static inline Ref<ChallengeManager> instance;
    using SceneObject::SceneObject;

    std::optional<Challenge> activeChallenge;
    // The step that the player is at; past the last one at the end.
    Stored<int> challeng_level{ "challeng_level", 0 };
    Stored<int> challenge_complete{ "challenge_complete", 0 };

    void Init();
    void GetActiveChallenge();
    // Something that challenges ask for: "exp", "kot", "play_14", the name of a map that was won.
    void CheckChallengeWinConditions(const QString &winCondition, int amount, bool isSkipped = false);

    bool CheckChallengeTimeActive();        // and prepares what is kept of the player's progress
    bool CheckChallengeTimeRunning() const; // it has begun, and not ended
    bool CheckChallengeSinceVersion() const;
    bool IsFeeDue() const;
    int SecondsToStart() const;
    int SecondsToEnd() const;
    int Progress(const ChallengeStep &step) const; // towards its goal, and not past it
    // Some challenges end with a raffle. Steps that are done put the player's name into it, and he can buy
    // further chances.
    bool IsLotteryChallenge() const;
    bool isLotteryBegin() const; // nothing counts any more
    bool HasChance(int step) const;
    static int LotteryIdOf(const ChallengeStep &step); // the cup that it is about
    struct ExtraChances {
        int price = 0; // of the next one, in tickets
        int bought = 0;
        int most = 0;
    };
    ExtraChances ExtraChancesOf(int step) const;
    void BuyExtraLotteryChance(int step);
    static const ConfigItem &Goal(const ChallengeStep &step);
    static int Target(const ChallengeStep &step);

    ChallengeMetaData MetaData() const;
    void SetMetaData(const ChallengeMetaData &data);
    void ResetChallengesData();

    void PayEntryFee(std::function<void()> onPaid);
    void SkipStep();

protected:
    void Created() override;

private:
    const ChallengeStep *CurrentStep() const;
    std::map<QString, int> ChallengesData() const;
    void FillMetaData();
    void Complete(int step);
    Task GiveReward(QString challenge, int step);
    void GoOnAfter(int step);
    void Report(ChallengeProgressAction action, int step, int lottery = 0);
    Task BuyChance(int step, GamePrice price);

    Stored<QString> owedReward{ "challenge_reward", "" }; // of a step that is done, until he is at home
    int _lastCompleteChallenge = -1;                      // whose reward is on its way
    qint64 startsAt = 0;                                  // by Clock::Passed()
    qint64 endsAt = 0;
};
