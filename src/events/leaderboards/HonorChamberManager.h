#pragma once

#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"
#include "stage/content/AssetBundlePack.h"

class FetchedList;
class LazyScreen;

// The cups of honour: the catalogue, and those that the player has won.
class HonorChamberManager : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, cupsPanel)
    SCENE_REF(FetchedList, cupsController)

public:
    using Cups = std::vector<AssetBundlePack::Cup>;

    static inline Ref<HonorChamberManager> instance;
    using SceneObject::SceneObject;

    Cups cupData;

    void Init();

    // Ids in the order in which they were won. Always read from the save, because a login can replace it.
    static std::vector<int> ClientCups();
    static QString GetCurrentClientCupsAsString();
    Cups GetCurrentClientCups() const; // only those that this version knows
    static bool AddNewCup(int cupId);  // returns false if the player already has it

    void ShowCups(const std::vector<int> &cups) const; // of a player or a clan

    bool HaveCupData(int cupId) const;
    Cups GetAllClientCups() const { return OfType(CupType::Client); }
    Cups GetAllClanCups() const { return OfType(CupType::Clan); }

protected:
    void Created() override;

private:
    void LoadCupInfos();
    Cups OfType(CupType type) const;
};
