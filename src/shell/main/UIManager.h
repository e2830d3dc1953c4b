#pragma once

#include "player/PlayerPanels.h"

// The main scene. Members that belong to one feature are in that feature's class.
class UIManager : public PlayerPanels {
    Q_OBJECT
    QML_ELEMENT

public:
    static inline Ref<UIManager> instance;
    using PlayerPanels::PlayerPanels;

    void Init();
    void SetLucky();
    void SelectLucky();
    void DisableLucky();
    void ResetLucky(bool canEnable);
    void SetNormalBorder(bool canSaveShopData);
    void SetBackCards(int cardID); // of all cards on the table
    void TableInit();
    void SetMainScore();
    void WinGame(int reward, int fee, int cupValue, int expValue, bool onlineMode, bool isDraw,
                 bool isTicketFee, int piggyTicketAmount);
    void LoseGame(int cupValue, int expValue);

protected:
    void Created() override;
    void HomeOpens() override;
};
