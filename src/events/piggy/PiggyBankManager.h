#pragma once

#include "PiggyStep.h"
#include "core/config/AppSetting.h"
#include "core/store/Stored.h"
#include "look/Words.h"
#include "platform/Task.h"

class Countdown;
class LazyScreen;

struct PiggyStepInfo {
    QString id; // also the product's id in the store
    Words description;
    int targetTicket = 0;
    int discountPercent = 0;
    int price = 0; // in Toman
    float usdPrice = 0;
    int realPrice = 0; // before the discount
};

// A share of the tickets that the player wins goes into the piggy bank. The fuller it is, the less he pays
// for each of them. It is available for some days, and can be bought once.
class PiggyBankManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, piggyBankPanel)
    SCENE_REF(SceneObject, targetPiggyTicket) // the button in the main menu
    SCENE_LIST(PiggyStep, marks)
    SCENE_REF(Countdown, timeText)
    SCENE_VALUE(bool, open, false)      // available, with a button in the main menu
    SCENE_VALUE(int, tickets, 0)        // on the screen; they count up when the page opens
    SCENE_VALUE(float, filled, 0)       // 0 to 1
    SCENE_VALUE(int, missing, 0)        // for the next step; 0 if it is full
    SCENE_VALUE(int, daysLeft, 0)       // only on the last three days, otherwise 0
    SCENE_VALUE(QString, reachedEn, "") // the reached step; empty if there is none
    SCENE_VALUE(QString, reachedFa, "")
    SCENE_VALUE(QString, stepEn, "") // for the step that can be bought, or the first one
    SCENE_VALUE(QString, stepFa, "")
    SCENE_VALUE(bool, canBuy, false)
    SCENE_VALUE(int, offered, 0) // what the player gets: tickets beyond the step are lost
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
    Stored<QDateTime> LastPiggyBankTime{ "last_piggy_bank_time", {} }; // the start of the current bank
    Stored<QDateTime> LastBuyPiggyBank{ "last_buy_piggy_bank", {} };
    static constexpr AppSetting<int> DonateTicketPercent{ "donate_ticket_percent_v2", 20 };

    void Init();
    Q_INVOKABLE void OpenPiggyBankPanel();
    Q_INVOKABLE void OnClickBuyButton();

    int MaxPiggyBankTicket() const;
    int CalculatePiggyTicket(int mapReward, int piggyTicketPercent) const;
    int AddTicketToBank(int mapReward, int piggyTicketPercent); // returns how many were added
    void PlayPiggyBankIncreaseAnim();                           // shows them in the main menu
    bool CanShowPiggyBank = false;                              // tickets were added that aren't shown yet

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
    const PiggyStepInfo *Reached(int count) const; // the highest step; null if there is none
    Task RaiseTickets();
    Task KeepPurchase();

    std::vector<PiggyStepInfo> stepInfos;
    Stored<QDateTime> chosenBank{ "piggy_bank_chosen", {} }; // the start of the bank that is being bought
    QDateTime serverTime, startTime, endTime;
    qint64 endsAt = 0; // by Clock::Monotonic()
    TaskHandle rising;
};
