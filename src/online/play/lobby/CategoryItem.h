#pragma once

#include "OnlineGameMode.h"
#include "core/records/MapType.h"
#include "platform/ui/Button.h"

struct CategoryModel;

// The card of a category in the lobby. If the category is closed, the card says why.
class CategoryItem : public Button {
    Q_OBJECT
    QML_ELEMENT
    SCENE_VALUE(QString, iconEn, "")
    SCENE_VALUE(QString, iconFa, "")
    SCENE_VALUE(QString, particle, "") // particles over it
    SCENE_VALUE(QString, nameEn, "")
    SCENE_VALUE(QString, nameFa, "")
    SCENE_VALUE(QColor, mapColor, Qt::white)
    SCENE_VALUE(QString, coverEn, "") // why it is closed
    SCENE_VALUE(QString, coverFa, "")
    SCENE_VALUE(int, players, -1) // -1 if unknown
    SCENE_VALUE(int, tables, 0)
    SCENE_VALUE(bool, revealed, true)
    SCENE_VALUE(int, place, 0) // among its siblings

public:
    using Button::Button;

    MapType categoryType = MapType::None;
    int categoryIndex = 0; // from 1
    QString serverId;

    void Init(int localCategoryIndex, const CategoryModel &category, bool canSetHotIcon);
    void DisableCategoryItem(bool active, bool enable, bool comingSoon, bool underMaintain);
    void CheckMaps(bool hasAny, int lowestLevel); // of its maps
    // Shows the cover of the clan wars, or removes it if canDisable is true.
    void SetDisableCoverReason(DisableReasonType reason, bool canDisable);
    void SetCounters(int totalPlayers, int totalTables);
    bool CheckCategoryActive() const { return isActive && isEnable && !isComingSoon; }
    void OnClickCategory();

protected:
    void Created() override;

private:
    Words Cover() const;
    void Show();

    bool isActive = false;
    bool isEnable = false;
    bool isComingSoon = false;
    bool isUnderMaintain = false;
    bool hasMaps = true;
    int levelNeed = 0; // if the player's is lower
    DisableReasonType clanReason = DisableReasonType::None;
};
