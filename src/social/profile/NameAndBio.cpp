#include "NameAndBio.h"

#include "ProfileHelper.h"
#include "core/store/PlayerData.h"
#include "core/util/StringExtensionsUtil.h"
#include "look/InputField.h"
#include "look/Label.h"
#include "look/Phrase.h"
#include "platform/Random.h"
#include "platform/services/Preferences.h"
#include "player/BasePlayer.h"
#include "player/ChangeFee.h"
#include "player/OwnPlayer.h"
#include "player/PlayerPanels.h"
#include "player/SaveUpload.h"
#include "server/api/Ask.h"
#include "server/api/ProfileOperations.h"
#include "stage/LazyScreen.h"
#include "stage/Panels.h"
#include "stage/popup/LoadingPanelHelper.h"
#include "stage/popup/PopupManager.h"

using namespace Qt::StringLiterals;

namespace {

void ShowNotice(const Words &words)
{
    Panels::instance->ShowNotice(words);
}

// The server's response to an upload.
struct KeptProfile {
    QString client_name;

    void Fields(FieldList &list) { list("client_name", client_name); }
};

}

std::optional<Words> NameAndBio::FindProblem(const QString &name)
{
    const auto isDigit = [](QChar each) { return each.isDigit(); };
    if (std::ranges::count_if(name, isDigit) > 4)
        return Words{ u"You can't use more than 4 digits"_s,
                      u"بیشتر از چهار رقم نمی‌توانی بنویسی"_s };
    if (name.size() < 3)
        return Words{ u"Use at least 3 characters"_s, u"دست‌کم سه حرف بنویس"_s };
    if (name.count(u'-') == name.size() || name.count(u'_') == name.size())
        return Words{ u"Use letters or digits, too"_s, u"حرف یا عدد هم بنویس"_s };
    if (!StringExtensionsUtil::IsEnglishName(name))
        return Words{ u"Only English letters, digits, \"_\" and \"-\""_s,
                      u"فقط حروف انگلیسی، عدد، «_» و «-»"_s };
    return {};
}

void NameAndBio::FetchFees()
{
    nameFees = ChangeFee::All(u"name"_s);
    bioFees = ChangeFee::All(u"bio"_s);
}

void NameAndBio::UpdateFees()
{
    nameFee = ChangeFee::Next(nameFees, OwnPlayer::instance->NameChange);
    bioFee = ChangeFee::Next(bioFees, OwnPlayer::instance->BioChange);
}

void NameAndBio::OpenName()
{
    UpdateFees();
    Panels::instance->OpenPopup(namePanel);
    nameInputField->SetText({});
}

void NameAndBio::SaveName()
{
    const QString name = nameInputField->Text().trimmed();
    if (const auto wrong = FindProblem(name))
        return ShowNotice(*wrong);
    if (!ChangeFee::CanPay(nameFee))
        return;
    PopupManager::instance->Confirm(
        { u"Save this name?"_s, u"این نام را ذخیره می‌کنی؟"_s },
        [this, name] { StartTask(SetName(name)); });
}

void NameAndBio::ShowName(const QString &name)
{
    PlayerData::Save(u"name"_s, name);
    if (const auto player = ProfileHelper::Instance->player) // exists if a profile was opened
        player->nickName.Do([&](Label &label) { label.SetText(name); });
    PlayerPanels::instance->SetProfileData(true);
}

// The server may correct the name. The player only pays if the request succeeds.
Task NameAndBio::SetName(QString newName)
{
    const LoadingPage page;
    const QString before =
        Preferences::Text(u"name"_s, u"Guest%1"_s.arg(Random::Int(0, 5000), 4, 10, QChar(u'0')));
    ShowName(newName);
    const auto kept = co_await Ask<KeptProfile>(UploadSave);
    if (!kept) {
        ShowName(before);
        co_return ShowNotice(Phrase::WentWrong);
    }
    ShowName(kept->client_name);
    ChangeFee::Pay(nameFee, u"SetName_"_s + before, u"ChangeName"_s, u"ChangeName"_s);
    OwnPlayer::instance->NameChange += 1;
    UpdateFees();
    ShowNotice(kept->client_name == newName ? Words{ u"Your name has changed!"_s, u"نامت عوض شد!"_s }
                                            : Words{ u"Your name has changed, with some letters corrected"_s,
                                                     u"نامت عوض شد، ولی چند حرفش اصلاح شد"_s });
    namePanel->SetActive(false);
    OwnPlayer::instance->SaveOnline();
}

void NameAndBio::OpenBio()
{
    Panels::instance->OpenPopup(bioPanel);
    bioInputField->SetText(ProfileHelper::Instance->bio);
}

void NameAndBio::SaveBio()
{
    if (!ChangeFee::CanPay(bioFee))
        return;
    PopupManager::instance->Confirm(
        Words{ u"Save this text?"_s, u"این متن را ذخیره می‌کنی؟"_s },
        [this, text = bioInputField->Text().trimmed()] { StartTask(SetBio(text)); });
}

Task NameAndBio::SetBio(QString newBio)
{
    const LoadingPage page;
    const auto checked = co_await Ask<ProfanityCheckResponse>(Social::CheckProfanity, newBio);
    if (!checked)
        co_return Panels::instance->OpenErrorPanel(Phrase::WentWrong);
    if (checked->IsProfanity)
        co_return ShowNotice(
            { u"Please use polite words"_s, u"لطفاً مؤدبانه‌تر بنویس"_s });
    ChangeFee::Pay(bioFee, u"SetBio"_s, u"Ingame"_s, u"ChaneBio"_s);
    OwnPlayer::instance->BioChange += 1;
    UpdateFees();
    ProfileHelper::Instance->bio = newBio;
    bioPanel->SetActive(false);
    PlayerData::Save(u"bio"_s, newBio);
    OwnPlayer::instance->SaveOnline();
}

#include "moc_NameAndBio.cpp"
