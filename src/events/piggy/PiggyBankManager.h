#pragma once

#include "PiggyStep.h"
#include "core/config/AppSetting.h"
#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/Task.h"

class Countdown;
class Later;

struct PiggyStepInfo {
    QString id; // also of the product in the store
    Words description;
    int targetTicket = 0;
    int discountPercent = 0;
    int price = 0; // in Toman
    float usdPrice = 0;
    int realPrice = 0; // before its reduction
};

// A share of the tickets that the player wins falls into a bank. The fuller it is, the less each of them
// costs him. It stands there for some days, and can be broken once.
class PiggyBankManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, piggyBankPanel)
    SCENE_REF(SceneObject, targetPiggyTicket) // its button at home
    SCENE_LIST(PiggyStep, marks)
    SCENE_REF(Countdown, timeText)
    SCENE_VALUE(bool, open, false)      // it takes tickets, and there is a way to it from home
    SCENE_VALUE(int, tickets, 0)        // as they are shown: they rise when it is opened
    SCENE_VALUE(float, filled, 0)       // 0 to 1
    SCENE_VALUE(int, missing, 0)        // to the next step; 0 when it is full
    SCENE_VALUE(int, daysLeft, 0)       // of its last three
    SCENE_VALUE(QString, reachedEn, "") // which of its steps, when there is one
    SCENE_VALUE(QString, reachedFa, "")
    SCENE_VALUE(QString, stepEn, "") // about the step that is for sale, or will be first
    SCENE_VALUE(QString, stepFa, "")
    SCENE_VALUE(bool, canBuy, false)
    SCENE_VALUE(int, offered, 0) // tickets that come out of it: those above the step are lost
    SCENE_VALUE(int, discount, 0)
    SCENE_VALUE(QString, priceEn, "")
    SCENE_VALUE(QString, priceFa, "")
    SCENE_VALUE(QString, before, "")
    SCENE_VALUE(QString, descriptionEn, "")
    SCENE_VALUE(QString, descriptionFa, "")

public:
    static inline Ref<PiggyBankManager> instance;
    using SceneObject::SceneObject;

    Stored<int> CurrentPiggyBankTicket{ "piggy_bank_ticket", 0 };
    Stored<QDateTime> LastPiggyBankTime{ "last_piggy_bank_time", {} }; // when the present bank came
    Stored<QDateTime> LastBuyPiggyBank{ "last_buy_piggy_bank", {} };
    static constexpr AppSetting<int> DonateTicketPercent{ "donate_ticket_percent_v2", 20 };

    void Init();
    Q_INVOKABLE void OpenPiggyBankPanel();
    Q_INVOKABLE void OnClickBuyButton();

    int MaxPiggyBankTicket() const;
    int CalculatePiggyTicket(int mapReward, int piggyTicketPercent) const;
    int AddTicketToBank(int mapReward, int piggyTicketPercent); // tells how many fell in
    void PlayPiggyBankIncreaseAnim();                           // once at home, after that
    bool CanShowPiggyBank = false;                              // it is still to come

    const PiggyStepInfo *FindStep(const QString &id) const;
    void BuyDone();

protected:
    void Created() override { instance = this; }

private:
    void LoadPiggyInfos();
    void LoadPiggyPrice();
    Task CheckTime();
    bool CanUsePiggyBank();
    void DisablePiggyBank();
    void ShowTickets(int count);
    void ShowReached(const PiggyStepInfo *step);
    void ShowOffer(const PiggyStepInfo &step);
    const PiggyStepInfo *Reached(int count) const; // the highest step
    Task RaiseTickets();
    Task KeepPurchase();

    std::vector<PiggyStepInfo> stepInfos;
    Stored<QDateTime> chosenBank{ "piggy_bank_chosen", {} }; // when the one came that he has begun to buy
    QDateTime serverTime, startTime, endTime;
    qint64 endsAt = 0; // by Clock::Passed()
    TaskHandle rising;
};
