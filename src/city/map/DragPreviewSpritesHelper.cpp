#include "DragPreviewSpritesHelper.h"

#include "CityGround.h"
#include "CityTileController.h"
#include "city/CityManager.h"
#include "platform/GameTime.h"
#include "platform/ui/Picture.h"
#include "stage/audio/AudioManager.h"

using namespace Qt::StringLiterals;

namespace {

constexpr double SoundCooldown = 0.2; // seconds

}

void DragPreviewSpritesHelper::LateUpdate()
{
    const auto city = CityManager::instance;
    const auto dragged = city->currentDraggedItem;
    if (!dragged)
        return End();
    if (!lastAnchor)
        Begin();
    const int size = dragged->scaleMultiplier;
    const QPoint anchor = GridManager::AnchorAt(dragged->world, size);
    if (anchor == lastAnchor)
        return;
    const bool fits = city->grid.CanOccupy(anchor, size, &*dragged);
    if (fits && GameTime::Now() > lastSound + SoundCooldown) {
        AudioManager::instance->PlayAudioEffect(AudioManager::exp);
        lastSound = GameTime::Now();
    }
    lastAnchor = anchor;
    Mark(anchor, size, fits);
}

void DragPreviewSpritesHelper::Begin()
{
    const GridManager &grid = CityManager::instance->grid;
    std::vector<QPoint> free = grid.Cells();
    std::erase_if(free, [&](QPoint cell) { return grid.IsCellOccupied(cell); });
    CityGround::instance->MarkCells(std::move(free));
}

void DragPreviewSpritesHelper::End()
{
    if (!std::exchange(lastAnchor, std::nullopt))
        return;
    CityGround::instance->MarkCells({});
    for (const auto &marker : pool)
        marker->SetActive(false);
}

void DragPreviewSpritesHelper::Mark(QPoint anchor, int size, bool fits)
{
    const size_t count = size_t(size * size);
    while (pool.size() < count) {
        pool.push_back(Create<Picture>(this));
        pool.back()->SetSource(u"city/cell"_s);
        pool.back()->setSize(QSizeF(1, GridManager::Steep) * CityGround::Cell);
        pool.back()->setOpacity(0.7);
    }
    for (size_t i = 0; i < pool.size(); ++i) {
        const QPoint cell = anchor + QPoint(int(i) / size, int(i) % size);
        const auto &marker = pool.at(i);
        marker->SetActive(i < count && CityManager::instance->grid.IsWithinBounds(cell));
        marker->tint = fits ? validTint : invalidTint;
        marker->SetPosition(QVector2D(GridManager::WorldOf(cell)) * CityGround::Cell);
    }
}

#include "moc_DragPreviewSpritesHelper.cpp"
