#pragma once

#include "core/records/ReplyRecords.h"
#include "hokm/rooms/RoomTypes.h"
#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

class BasePlayer;
class BirthDayButton;
class BirthDayDonateItem;
class FetchedList;
class InputField;
class LazyScreen;

// Today's birthdays, and gifts and messages for these players. Gifts can be sent from any profile, too.
class BirthDayUIHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, birthDayPanel)
    SCENE_REF(FetchedList, birthDayPlayersController)
    SCENE_TEMPLATE(lobbyButton)
    // --- gifts
    SCENE_REF(LazyScreen, sendGiftPanel)
    SCENE_REF(BasePlayer, sendGiftPanelBasePlayer)
    SCENE_LIST(BirthDayDonateItem, birthDayDonateItems)
    SCENE_REF(InputField, sendGiftInputField)
    SCENE_VALUE(QString, donateTicketAmount, "") // the player's balance
    SCENE_VALUE(QString, donateCoinAmount, "")
    SCENE_VALUE(bool, celebrates, false) // otherwise sent from a profile
    // --- messages
    SCENE_REF(LazyScreen, sendMessagePanel)
    SCENE_REF(BasePlayer, sendMessagePanelBasePlayer)
    SCENE_REF(InputField, sendMessageInputField)
    SCENE_VALUE(int, sendMessageCost, 0)

public:
    static inline Ref<BirthDayUIHelper> Instance;
    using SceneObject::SceneObject;

    DonateGiftCardType panelType = DonateGiftCardType::None;

    void InitPanel(const std::vector<ClientExposedData> &players);
    void Add(const Ref<BirthDayButton> &button);
    void SetOnlineMenuButtonUI();
    Q_INVOKABLE void OpenBirthDaysPanel();

    void OpenSendGiftPanel(const ClientExposedData &player);
    void CheckDonateItems();
    void OnSelectDonateTicketItem(int index);
    Q_INVOKABLE void OnClickSendBirthDayGift();
    void OnClickCloseSendGiftPanel();
    Q_INVOKABLE void OnClickOpenSouvenirPanel();

    void OpenSendMessagePanel(const ClientExposedData &player);
    Q_INVOKABLE void OnClickSendBirthDayMessage();

protected:
    void Created() override { Instance = this; }

private:
    void TakeReceiver(const ClientExposedData &player);
    Task SendGift(QString clientId, QString message, int amount, DonationType type);
    Task SendMessage(QString clientId, QString message);

    std::vector<ClientExposedData> _birthDayPlayers;
    ClientExposedData receiver;
    Ref<BirthDayDonateItem> _sendingDonateItem;
    RefList<BirthDayButton> buttons; // on all created screens
};
