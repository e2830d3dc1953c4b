#include "Carousels.h"

#include "SnapScrollHelper.h"
#include "stage/audio/AudioManager.h"

namespace {

bool HasPlace(int category)
{
    return category >= 0 && category < Carousels::Categories;
}

}

int Carousels::LastActiveIndex(int category)
{
    return instance && HasPlace(category) ? instance->lastActiveIndexes.at(category) : 0;
}

void Carousels::SetLastActiveIndex(int category, int card)
{
    if (instance && HasPlace(category))
        instance->lastActiveIndexes.at(category) = card;
}

void Carousels::SetCarousel(int carousel, const Ref<SnapScrollHelper> &view)
{
    if (carousel >= int(snapScrollHelper.size()))
        snapScrollHelper.resize(carousel + 1);
    snapScrollHelper[carousel] = view;
    On(view, &SnapScrollHelper::Snapped,
       [] { AudioManager::instance->PlayScrollAudioEffect(AudioManager::snap); });
}

const RefList<SceneObject> &Carousels::GetChildren(int carousel) const
{
    return snapScrollHelper.at(carousel)->children;
}

void Carousels::GoToFirstMapInCategory(int gameModeIndex, int category)
{
    if (HasPlace(category) && !std::exchange(shown.at(gameModeIndex).at(category), true))
        StartTask(ShowFirstMap(gameModeIndex));
}

Task Carousels::ShowFirstMap(int carousel)
{
    co_await NextFrame();
    if (going)
        co_return;
    const RefList<SceneObject> cards = GetChildren(carousel);
    for (size_t i = cards.size(); i-- > 0;) {
        const auto *card = dynamic_cast<const MapCard *>(cards.at(i).OrNull());
        if (card && card->MayEnterNow()) {
            GotoMap(carousel, int(i));
            co_return;
        }
    }
}

void Carousels::GotoFristMap()
{
    StartTask(ShowFirstMap(0));
}

void Carousels::GotoMap(int carousel, int card)
{
    StartTask(going, ShowMap(carousel, card));
}

Task Carousels::ShowMap(int carousel, int card)
{
    const Ref<SnapScrollHelper> view = snapScrollHelper.at(carousel);
    co_await Until([view] { return view->ActiveInScene(); });
    co_await NextFrame();
    if (view->ActiveInScene()) // it may have been closed again
        view->GoToMap(card, true);
}

#include "moc_Carousels.cpp"
