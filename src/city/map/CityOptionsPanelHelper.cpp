#include "CityOptionsPanelHelper.h"

#include "CityCameraController.h"
#include "CityTileController.h"
#include "GridManager.h"
#include "city/CityUIManager.h"
#include "platform/ui/Button.h"

#include <algorithm>

using namespace Qt::StringLiterals;

namespace {

constexpr float Below = 66;   // distance to the souvenir's ground
constexpr float Margin = 150; // to the screen's edges

}

void CityOptionsPanelHelper::SetupPanel(const Ref<CityTileController> &tile)
{
    currentTile = tile;
    currentScaleText = tile->scaleMultiplier < tile->maxScaleMultiplier
                           ? QString::number(tile->scaleMultiplier) + u'×'
                           : u"MAX"_s;
    btnScale->usable = tile->CanChangeScale();
    SetActive(true);
    LateUpdate();
}

// Follows the souvenir when it or the view moves.
void CityOptionsPanelHelper::LateUpdate()
{
    const auto view = CityCameraController::instance;
    const float half = 0.5f * GridManager::Steep * float(currentTile->scaleMultiplier);
    const QPointF foot = currentTile->world - QPointF(0, half);
    const QPointF at = parentItem()->mapFromItem(&*view, view->InItem(foot)) + QPointF(0, Below);
    const qreal wide = parentItem()->width();
    setPosition({ std::clamp(at.x(), qreal(Margin), wide - Margin) - width() / 2,
                  std::clamp(at.y(), qreal(Margin), parentItem()->height() - 360) - height() / 2 });
}

void CityOptionsPanelHelper::Remove()
{
    const auto tile = currentTile;
    CityUIManager::instance->CloseOptionsPanel();
    tile->Remove();
}

void CityOptionsPanelHelper::Mirror()
{
    const auto tile = currentTile;
    CityUIManager::instance->CloseOptionsPanel();
    tile->FlipX();
}

void CityOptionsPanelHelper::Scale()
{
    const auto tile = currentTile;
    CityUIManager::instance->CloseOptionsPanel();
    tile->ChangeScale();
}

#include "moc_CityOptionsPanelHelper.cpp"
