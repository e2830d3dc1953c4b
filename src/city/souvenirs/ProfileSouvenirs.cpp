#include "ProfileSouvenirs.h"

#include "SouvenirItemHelper.h"
#include "core/util/EnumerableUtil.h"
#include "events/leaderboards/ProfileStrip.h"
#include "look/FetchedList.h"
#include "look/Phrase.h"
#include "player/ClientData.h"
#include "server/api/Ask.h"
#include "server/api/CityOperations.h"
#include "social/profile/ProfileHelper.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/audio/AudioManager.h"
#include "stage/popup/LoadingPanelHelper.h"

using namespace Qt::StringLiterals;

namespace {

void Fill(SouvenirItemHelper &cell, const SouvenirClientData &copy)
{
    cell.InitForAllSouvenirsPanel(copy);
}

// Plays a sound when the list snaps.
void Click(int)
{
    AudioManager::instance->PlayAudioEffect(AudioManager::exp);
}

}

void ProfileSouvenirsController::LoadData(const client_data &player)
{
    owner = player.id;
    isPrivate =
        player.Souvenirs.empty() && player.ProfileSouvenirVisibility == ProfileFriendsVisibilityType::Private;
    strip->ShowFrom<SouvenirItemHelper>(player.Souvenirs, Fill);
}

void ProfileSouvenirsController::OnClickShowAllSouvenirs()
{
    ProfileAllSouvenirsController::instance->Open(owner);
}

// --- all souvenirs

void ProfileAllSouvenirsController::Started()
{
    const auto profile = ProfileHelper::Instance;
    On(profile, &ProfileHelper::PlayerShown, [this, profile](const client_data &player) {
        if (!ProfileSouvenirsController::instance)
            Instantiate<SceneObject>(latest, profile->souvenirs);
        ProfileSouvenirsController::instance->LoadData(player);
        panel->SetActive(false); // this player may have been opened from it
    });
}

void ProfileAllSouvenirsCellView::SetData(const std::vector<SouvenirClientData> &souvenirs, int index)
{
    page = index + 1;
    for (size_t i = 0; i < souvenirItems.size(); ++i) {
        souvenirItems.at(i)->SetActive(i < souvenirs.size());
        if (i < souvenirs.size())
            Fill(dynamic_cast<SouvenirItemHelper &>(*souvenirItems.at(i)), souvenirs.at(i));
    }
}

void ProfileAllSouvenirsController::Open(const QString &player)
{
    owner = player;
    StartTask(FetchFirst());
}

Task ProfileAllSouvenirsController::FetchFirst()
{
    const LoadingPage page;
    const auto told = co_await Ask<ClientSouvenirsResponse>(Social::GetClientSouvenirs, owner, 0);
    if (!told)
        co_return Panels::instance->ShowNotice(Phrase::WentWrong);
    panel->SetActive(true);
    requestPageNumber = 1;
    StopTask(goingOn);
    isSouvenirDataEnded = told->SouvenirsData.empty();
    totalPage = int((size_t(told->TotalCount) + ProfileAllSouvenirsCellView::Slots - 1) /
                    ProfileAllSouvenirsCellView::Slots);
    LoadData(told->SouvenirsData);
}

void ProfileAllSouvenirsController::LoadData(const std::vector<SouvenirClientData> &souvenirs)
{
    pages.clear();
    AddData(souvenirs);
}

// Leaves out copies that are already shown: a new souvenir shifts the server's pages.
void ProfileAllSouvenirsController::AddData(const std::vector<SouvenirClientData> &souvenirs)
{
    const bool isFirst = pages.empty();
    std::vector<SouvenirClientData> fresh = souvenirs;
    std::erase_if(fresh, [this](const SouvenirClientData &copy) {
        return std::ranges::any_of(pages, [&](const auto &page) {
            return EnumerableUtil::First(page, &SouvenirClientData::Id, copy.Id) != nullptr;
        });
    });
    for (const SouvenirClientData &copy : fresh) {
        if (pages.empty() || pages.back().size() == ProfileAllSouvenirsCellView::Slots)
            pages.emplace_back();
        pages.back().push_back(copy);
    }
    Show(isFirst);
}

void ProfileAllSouvenirsController::Show(bool anew)
{
    if (listened != list) {
        listened = list;
        On(list->list, &VirtualList::ListEnded, [this] {
            if (!isSouvenirDataEnded && !pages.empty())
                StartTask(goingOn, FetchNext());
        });
        On(list->list, &VirtualList::Snapped, Click);
    }
    std::vector<int> indexes;
    for (size_t i = 0; i < pages.size(); ++i)
        indexes.push_back(int(i));
    list->Show<ProfileAllSouvenirsCellView>(
        indexes,
        [this](ProfileAllSouvenirsCellView &cell, int index) {
            cell.SetData(pages.at(size_t(index)), index);
        },
        anew ? VirtualList::Begin : VirtualList::Kept);
}

Task ProfileAllSouvenirsController::FetchNext()
{
    const auto told =
        co_await Ask<ClientSouvenirsResponse>(Social::GetClientSouvenirs, owner, requestPageNumber);
    if (!told)
        co_return;
    isSouvenirDataEnded = told->SouvenirsData.empty();
    if (isSouvenirDataEnded)
        co_return;
    ++requestPageNumber;
    AddData(told->SouvenirsData);
}

#include "moc_ProfileSouvenirs.cpp"
