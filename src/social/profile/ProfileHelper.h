#pragma once

#include "NameAndBio.h"
#include "ProfileReport.h"
#include "WhoSawMeManager.h"
#include "birthdays/ProfileBirthday.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "player/BasePlayer.h"
#include "player/ClientData.h"
#include "stage/WayTo.h"

class GraphHelper;
class Later;
class ProfileStrip;
class ScrollView;
struct OnlineGameModeInfo;
struct RoomOnlinePlayer;
struct ShopInfoData;

// A player as all may see him. On his own profile he changes what others see, on that of another one he gets
// in touch. Its operations stand in one file a topic: ProfileHelper, -Clothes, -Actions, -Ways. Name and bio,
// birthday, visitors and a report are objects of their own.
class ProfileHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Later, panel)
    // --- parts of the page, which it hands over when it is built
    SCENE_REF(ScrollView, mainScroller)
    SCENE_REF(SceneObject, avatarsSection)
    SCENE_REF(SceneObject, citySection)
    SCENE_REF(SceneObject, souvenirs) // where his souvenirs are shown
    SCENE_REF(BasePlayer, player)
    SCENE_REF(GraphHelper, onlineGraph)
    SCENE_REF(ProfileStrip, honorCups)
    SCENE_REF(ProfileStrip, achievements)
    SCENE_REF(ProfileStrip, friends)
    SCENE_REF(ProfileStrip, avatars)
    SCENE_REF(ProfileStrip, borders)
    SCENE_REF(ProfileStrip, backCards)
    SCENE_REF(ProfileStrip, frontCards)
    // --- who is shown
    SCENE_VALUE(bool, isLocalPlayer, false)
    SCENE_VALUE(bool, isYourFriend, false)
    SCENE_VALUE(QString, clientId, "")
    SCENE_VALUE(QString, shownId, "") // a computer player's looks like any other
    SCENE_VALUE(QString, playerVersion, "")
    SCENE_VALUE(QString, phoneNumber, "")
    SCENE_VALUE(bool, needsNumber, false) // he hasn't registered one
    SCENE_VALUE(QString, bio, "")
    SCENE_VALUE(int, likes, 0) // of his cities
    SCENE_VALUE(bool, hasCity, WayTo::Exists(WayTo::City))
    SCENE_VALUE(QString, clanName, "")
    SCENE_VALUE(int, clanLevel, 0)
    SCENE_VALUE(int, clanFlag, 0)
    SCENE_VALUE(bool, hidesFriends, false)
    SCENE_VALUE(QString, selectedFrontCard, "")
    SCENE_VALUE(QString, selectedBackCard, "")
    // --- what the player changes
    SCENE_VALUE(bool, friendsVisible, true)
    SCENE_VALUE(bool, souvenirsVisible, true)
    SCENE_VALUE(bool, cityShortcut, false) // at home, to the city in his profile

public:
    enum Phase { Loading, Failed, Gone, Shown };
    Q_ENUM(Phase)
    SCENE_VALUE(Phase, phase, Loading)
    SCENE_VALUE(bool, isKnown, false) // how he looks, while the rest is fetched

    static inline Ref<ProfileHelper> Instance;
    using SceneObject::SceneObject;

    void Begin();
    void ShowLoading(const PlayerLook &known);
    void ShowProfile(bool canShowProfile, const QString &clientId, const QString &number);
    void ShowNumber(const QString &number);
    void Init(const client_data &clientData, bool goToAvatarSection, bool goToCitySection);
    static std::vector<std::shared_ptr<OnlineGameModeInfo>> GetOnlineGameModes(); // that have a card
    bool IsBot() const { return clientId.value().startsWith(QStringLiteral("bot_")); }

    Q_INVOKABLE void OnClickCityShortcut(); // from its shortcut at home
    Q_INVOKABLE void OnClickShowAllHonorCups();
    Q_INVOKABLE void OnClickEditAvatar();
    Q_INVOKABLE void CopyId() { player->CopyID(); }
    Q_INVOKABLE void RegisterNumber();

    // --- clothes
    void RemoveAvatar(int id);
    void SelectLegendaryBorder(int index); // -1 is that of his level

    // --- changes
    void GetChangeNameAndBioCostData() { NameAndBio::instance->FetchFees(); }
    void OnClickOpenEditNamePanel() { NameAndBio::instance->OpenName(); }
    void OnClickSetName() { NameAndBio::instance->SaveName(); }
    void OnClickOpenEditBioPanel() { NameAndBio::instance->OpenBio(); }
    void OnClickSetBio() { NameAndBio::instance->SaveBio(); }
    Q_INVOKABLE void OnClickVisibilityFriendsToggle();
    Q_INVOKABLE void OnClickSouvenirsVisibilityToggle();
    Q_INVOKABLE void OnClickSouvenirsCityShortcutToggle();
    void OnClickOpenEditBirthDayPanel() { ProfileBirthday::instance->Open(); }
    void OnClickVisibilityBirthDayToggle() { ProfileBirthday::instance->ToggleVisible(); }
    void UpdateCalendarInput(int month, int day) { ProfileBirthday::instance->Choose(month, day); }
    void OnClickSteBirthDay() { ProfileBirthday::instance->Save(); }

    // --- visitors
    void UpdateWhoSawMePriceUI() { WhoSawMeManager::Instance->ShowPrice(); }
    void UnlockWhoSawMe() { WhoSawMeManager::Instance->isForSale = false; }
    void OnClickBuyWhoSawMe() { WhoSawMeManager::Instance->Buy(); }

    // --- towards another player
    Q_INVOKABLE void SendFriendRequest();
    void OpenReportPanel() { ProfileReport::instance->Open(); }
    void OnClickReportBtn() { ProfileReport::instance->Send(); }
    Q_INVOKABLE void ChatBtn();
    Q_INVOKABLE void OnclickDonate();
    Q_INVOKABLE void OnClickGift(); // a gift card

    // --- from here to other pages, and back
    Q_INVOKABLE void OpenSouvenirPanel(); // to send him one
    Q_INVOKABLE void OnClickOpenCity();
    Q_INVOKABLE void ShowClan();

signals:
    void PlayerShown(const client_data &shown);

protected:
    void Created() override { Instance = this; }

private:
    void SetId(const QString &id);
    void SetPlayer(const client_data &clientData, const Nullable<ShopInfoData> &clothes);
    void InitClientClan(const client_data &clientData);
    void InitClientFriends(const client_data &clientData);
    void ResetScroller();

    void InitClothes(const ShopInfoData &clothes, int level);
    void ShowSelectedCards(int backCard, int frontCard);
    void ClothesChanged();

    void GoTo(WayTo::Place place, const QString &id) const;

    client_data _clientData; // who is shown
    QString clanId;
};
