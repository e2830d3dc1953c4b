#pragma once

#include "NameAndBio.h"
#include "ProfileReport.h"
#include "WhoSawMeManager.h"
#include "birthdays/ProfileBirthday.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "player/BasePlayer.h"
#include "player/ClientData.h"
#include "stage/Route.h"

class GraphHelper;
class LazyScreen;
class ProfileStrip;
class ScrollView;
struct OnlineGameModeInfo;
struct RoomOnlinePlayer;
struct ShopInfoData;

// The profile of a player. The player can edit his own, and contact others. The implementation is split by
// topic: ProfileHelper, ProfileHelperActions, ProfileHelperClothes, ProfileHelperWays. Name and bio,
// birthday, visitors and reports have their own classes.
class ProfileHelper : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, panel)
    // --- parts of the page, which are set when it is created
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
    // --- the shown player
    SCENE_VALUE(bool, isLocalPlayer, false)
    SCENE_VALUE(bool, isYourFriend, false)
    SCENE_VALUE(QString, clientId, "")
    SCENE_VALUE(QString, shownId, "") // without the prefix of computer players
    SCENE_VALUE(QString, playerVersion, "")
    SCENE_VALUE(QString, phoneNumber, "")
    SCENE_VALUE(bool, needsNumber, false) // no phone number is registered
    SCENE_VALUE(QString, bio, "")
    SCENE_VALUE(int, likes, 0) // of his cities
    SCENE_VALUE(bool, hasCity, Route::Exists(Route::City))
    SCENE_VALUE(QString, clanName, "")
    SCENE_VALUE(int, clanLevel, 0)
    SCENE_VALUE(int, clanFlag, 0)
    SCENE_VALUE(bool, hidesFriends, false)
    SCENE_VALUE(QString, selectedFrontCard, "")
    SCENE_VALUE(QString, selectedBackCard, "")
    // --- settings of the player
    SCENE_VALUE(bool, friendsVisible, true)
    SCENE_VALUE(bool, souvenirsVisible, true)
    SCENE_VALUE(bool, cityShortcut, false) // a button in the main menu for his city

public:
    enum Phase { Loading, Failed, Gone, Shown };
    Q_ENUM(Phase)
    SCENE_VALUE(Phase, phase, Loading)
    SCENE_VALUE(bool, isKnown, false) // his look is known, and the rest is loading

    static inline Ref<ProfileHelper> Instance;
    using SceneObject::SceneObject;

    void Begin();
    void ShowLoading(const PlayerLook &known);
    void ShowProfile(bool canShowProfile, const QString &clientId, const QString &number);
    void ShowNumber(const QString &number);
    void Init(const client_data &clientData, bool goToAvatarSection, bool goToCitySection);
    static std::vector<std::shared_ptr<OnlineGameModeInfo>> GetOnlineGameModes(); // enabled ones
    bool IsBot() const { return clientId.value().startsWith(QStringLiteral("bot_")); }

    Q_INVOKABLE void OnClickCityShortcut(); // from the main menu
    Q_INVOKABLE void OnClickShowAllHonorCups();
    Q_INVOKABLE void OnClickEditAvatar();
    Q_INVOKABLE void CopyId() { player->CopyID(); }
    Q_INVOKABLE void RegisterNumber();

    // --- clothes
    void RemoveAvatar(int id);
    void SelectLegendaryBorder(int index); // -1 is the level's border

    // --- editing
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

    // --- for other players
    Q_INVOKABLE void SendFriendRequest();
    void OpenReportPanel() { ProfileReport::instance->Open(); }
    void OnClickReportBtn() { ProfileReport::instance->Send(); }
    Q_INVOKABLE void ChatBtn();
    Q_INVOKABLE void OnclickDonate();
    Q_INVOKABLE void OnClickGift(); // a gift card

    // --- links to other pages
    Q_INVOKABLE void OpenSouvenirPanel(); // to send him a souvenir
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

    void GoTo(Route::Place place, const QString &id) const;

    client_data _clientData; // the shown player
    QString clanId;
};
