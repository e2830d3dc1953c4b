#pragma once

#include "core/config/Challenge.h"
#include "core/records/RewardRecords.h"
#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "shop/GamePrice.h"

class UIChallenge;

// The current challenge. Counts the player's progress, and gives the rewards in the main menu.
class ChallengeManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(UIChallenge, challengeUI)

public:
    static inline Ref<ChallengeManager> instance;
    using SceneObject::SceneObject;

    std::optional<Challenge> activeChallenge;
    // The index of the player's current step; the number of steps if he has finished.
    Stored<int> challeng_level{ "challeng_level", 0 };
    Stored<int> challenge_complete{ "challenge_complete", 0 };

    void Init();
    void GetActiveChallenge();
    // Counts progress for a condition such as "exp", "kot", "play_14" or the name of a map that was won.
    void CheckChallengeWinConditions(const QString &winCondition, int amount, bool isSkipped = false);

    bool CheckChallengeTimeActive();        // also prepares the stored progress
    bool CheckChallengeTimeRunning() const; // has started, and not ended
    bool CheckChallengeSinceVersion() const;
    bool IsFeeDue() const;
    int SecondsToStart() const;
    int SecondsToEnd() const;
    int Progress(const ChallengeStep &step) const; // limited to the step's target
    // Some challenges end with a raffle. Completed steps give the player chances, and he can buy more.
    bool IsLotteryChallenge() const;
    bool isLotteryBegin() const; // the challenge is over, so nothing is counted any more
    bool HasChance(int step) const;
    static int LotteryIdOf(const ChallengeStep &step); // the cup to win
    struct ExtraChances {
        int price = 0; // for the next one, in tickets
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

    Stored<QString> owedReward{ "challenge_reward", "" }; // for a completed step, until it can be given
    int _lastCompleteChallenge = -1;                      // the last completed step
    qint64 startsAt = 0;                                  // by Clock::Monotonic()
    qint64 endsAt = 0;
};
