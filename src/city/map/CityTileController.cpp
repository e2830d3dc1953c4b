#include "CityTileController.h"

#include "GridManager.h"
#include "city/CityManager.h"
#include "city/CityUIManager.h"
#include "stage/audio/AudioManager.h"

namespace {

constexpr float DragAlpha = 0.4f;

}

void CityTileController::Setup(const CitySouvenirData &data)
{
    souvenir = data;
    scaleMultiplier = 1;
    maxScaleMultiplier = std::max(1, CityManager::instance->GetSouvenirMaxScaleMultiplier(data.id));
    Show(data.image, 1);
}

CityTileData CityTileController::GetTileData() const
{
    return { CityTileGeoData{ gridPosition.x(), gridPosition.y(), IsFlipX(), float(scaleMultiplier) },
             souvenir.id };
}

bool CityTileController::PlaceInFirstAvailableCell()
{
    const auto cell = CityManager::instance->grid.FindFreePlace();
    if (cell)
        ApplyPlacement(*cell, 1);
    else
        qWarning("Cannot place souvenir %d: city grid is full.", souvenir.id);
    return bool(cell);
}

void CityTileController::ApplyPlacement(QPoint anchor, int size)
{
    gridPosition = anchor;
    scaleMultiplier = size;
    world = lastValidWorldPos = GridManager::WorldOf(anchor, size);
    Show(souvenir.image, float(size));
    CityManager::instance->grid.UpdateOccupation(*this);
}

bool CityTileController::RestorePlacement(QPoint anchor, int requested, bool mirrored)
{
    const int size = std::clamp(requested, 1, maxScaleMultiplier);
    if (!CityManager::instance->grid.CanOccupy(anchor, size, this))
        return false;
    SetFlipX(mirrored);
    ApplyPlacement(anchor, size);
    return true;
}

void CityTileController::FlipX()
{
    SetFlipX(!IsFlipX());
    AudioManager::instance->PlayAudioEffect(AudioManager::zing);
    PlayCreateAnimation();
    CityManager::instance->MarkEdited();
}

int CityTileController::NextSize() const
{
    return scaleMultiplier >= maxScaleMultiplier ? 1 : scaleMultiplier + 1;
}

bool CityTileController::CanChangeScale() const
{
    return CityManager::instance->grid.CanOccupy(gridPosition, NextSize(), this);
}

void CityTileController::ChangeScale()
{
    if (!CanChangeScale()) {
        qWarning("Cannot scale – blocked or out of bounds.");
        return;
    }
    ApplyPlacement(gridPosition, NextSize());
    AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
    PlayCreateAnimation();
    CityManager::instance->MarkEdited();
}

void CityTileController::Remove()
{
    const auto city = CityManager::instance;
    const CitySouvenirData back = souvenir;
    AudioManager::instance->PlayAudioEffect(AudioManager::losingLightClip);
    city->grid.ClearOccupation(*this);
    Destroy(this);
    city->MarkEdited();
    city->RestoreSouvenir(back);
}

bool CityTileController::IsSelected() const
{
    return CityUIManager::instance->currentSelectedTile.OrNull() == this;
}

void CityTileController::Press(QPointF finger)
{
    if (!IsSelected())
        return;
    offset = world - finger;
    SetDragAlpha(DragAlpha);
}

void CityTileController::Drag(QPointF finger)
{
    if (!IsSelected())
        return;
    MoveTo(finger + offset);
    CityManager::instance->currentDraggedItem = this;
}

void CityTileController::Release(bool taps)
{
    if (IsSelected())
        return Drop();
    if (!taps)
        return;
    const auto ui = CityUIManager::instance;
    ui->CloseOptionsPanel();
    if (!CityManager::instance->isVisitor) {
        AudioManager::instance->PlayAudioEffect(AudioManager::bubble);
        EnableGlowEffect();
    }
    ui->OpenOptionsPanel(this);
}

// If it doesn't fit here, it returns to its last place.
void CityTileController::Drop()
{
    const auto city = CityManager::instance;
    city->currentDraggedItem = nullptr;
    ResetAlpha();
    const QPoint anchor = GridManager::AnchorAt(world, scaleMultiplier);
    if (city->grid.CanOccupy(anchor, scaleMultiplier, this)) {
        AudioManager::instance->PlayAudioEffect(AudioManager::dicePress);
        ApplyPlacement(anchor, scaleMultiplier);
        city->MarkEdited();
        PlayCreateAnimation();
    } else {
        qInfo(city->grid.IsFootprintWithinBounds(anchor, scaleMultiplier)
                  ? "Can't place here! Cell(s) occupied."
                  : "Out of grid bounds!");
        AudioManager::instance->PlayAudioEffect(AudioManager::vipError);
        MoveTo(lastValidWorldPos);
    }
    CityUIManager::instance->CloseOptionsPanel();
}

#include "moc_CityTileController.cpp"
