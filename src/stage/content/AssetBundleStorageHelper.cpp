#include "AssetBundleStorageHelper.h"

#include "AssetBundleHUD.h"
#include "AssetBundleManager.h"
#include "core/config/AppConfig.h"
#include "core/config/Challenge.h"
#include "platform/Guarded.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Bundles.h"
#include "platform/services/Files.h"
#include "platform/services/Preferences.h"
#include "server/http/HttpUtil.h"
#include "server/settings/ServerAddress.h"
#include "server/settings/VexaServicesSetting.h"

#include <QVersionNumber>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

const QString Folder = u"DLC/"_s, StickerFolder = u"StickerDLC/"_s, Ending = u".asset"_s;
const QString SplashKey = u"splash_dlc"_s;

// Names come from the server and are used as file names.
bool IsPlainName(const QString &name)
{
    return !name.isEmpty() && name != u"." && !name.contains(u"..") &&
           std::ranges::none_of(
               name, [](QChar letter) { return letter == u'/' || letter == u'\\' || letter.isNull(); });
}

QString FileOf(const QString &name)
{
    return Folder + name + Ending;
}

QString StickerFileOf(int packId)
{
    return StickerFolder + QString::number(packId) + Ending;
}

QString TextAt(const ChallengeStep &step, QStringView key)
{
    return ChallengeStepUtil::TryGetWinConditionItemValue(step, key).value_or(QString());
}

Words NamesOf(const ChallengeStep &step)
{
    return { TextAt(step, u"name_en"), TextAt(step, u"name_fa") };
}

std::vector<ChallengeStep> ListedBundles()
{
    std::vector<ChallengeStep> listed;
    Guarded("Reading the list of bundles", [&] {
        const auto config = FromJson<AppConfig>(Preferences::Text(u"appConfig"_s, u"{}"_s));
        const auto challenges = Challenge::ReadAll(config.game_data);
        const Challenge *bundles = Challenge::Find(challenges, u"asset_bundles");
        for (const ChallengeStep &step : bundles ? bundles->steps : std::vector<ChallengeStep>()) {
            if (AssetBundleStorageHelper::versions.contains(step.name))
                continue;
            if (IsPlainName(step.name))
                listed.push_back(step);
            else
                qWarning("a bundle's name isn't a valid file name");
        }
    });
    return listed;
}

// Loads the packs in a file, and makes its pictures and sounds available. A damaged file is deleted, so that
// it is downloaded again.
std::vector<AssetBundlePack> ReadPacks(const QString &file)
{
    std::vector<AssetBundlePack> packs;
    const auto content = Files::Read(file);
    if (!content)
        return packs;
    bool isFine = false;
    Guarded("Opening a bundle", [&] {
        const Bundles::Files files = Bundles::Open(*content);
        for (const auto &[name, part] : files) {
            if (name.endsWith(u".json"))
                packs.push_back(FromJson<AssetBundlePack>(QString::fromUtf8(part)));
        }
        for (const auto &[name, part] : files)
            Bundles::Add(name.section(u'.', 0, 0), part);
        isFine = true;
    });
    if (isFine)
        return packs;
    qWarning("Failed to load AssetBundle, name: %s", qPrintable(file));
    Files::Remove(file);
    return {};
}

void KeepRevision(const ChallengeStep &step)
{
    const QString revision = TextAt(step, u"revision"), key = u"bundle_"_s + step.name;
    if (revision.isEmpty())
        return;
    if (!Preferences::Has(key + u"_app_version"_s))
        Preferences::SetText(key + u"_app_version"_s, AppInfo::Version());
    if (!Preferences::Has(key + u"_revision"_s))
        Preferences::SetText(key + u"_revision"_s, revision);
}

void LoadBundle(const ChallengeStep &step)
{
    if (!Files::Exists(FileOf(step.name)))
        return; // the download has failed
    KeepRevision(step);
    for (const AssetBundlePack &pack : ReadPacks(FileOf(step.name))) {
        AssetBundleManager::assetBundlePack.Merge(pack);
        if (!pack.splashScreen.isEmpty())
            Preferences::SetText(SplashKey, step.name);
    }
}

// Writes the file only if the download is complete.
Task Download(QUrl url, QString file, std::function<void(const HttpUtil::ProgressData &)> onProgress,
              std::function<void(const QString &)> onError)
{
    co_await Until(HttpUtil::DownloadFile(
        url.toString(), 10s, 30s, onProgress,
        [=](const QByteArray &content) {
            if (!Files::Write(file, content))
                onError(u"Load Error"_s);
        },
        onError));
}

}

// Later packs override earlier ones. New downloads are loaded last.
Task AssetBundleStorageHelper::AssetConfig(Ref<AssetBundleHUD> hud)
{
    AssetBundleManager::assetBundlePack.Reset();
    std::vector<ChallengeStep> missing;
    for (const ChallengeStep &step : ListedBundles()) {
        if (Files::Exists(FileOf(step.name)))
            LoadBundle(step);
        else if (VexaServices::IsConnected() && !TextAt(step, u"android_url").isEmpty())
            missing.push_back(step);
    }
    for (int i = 0; i < int(missing.size()); ++i) {
        const ChallengeStep step = missing[i];
        const auto show = [=, count = int(missing.size())](const HttpUtil::ProgressData &progress) {
            if (hud)
                hud->DownloadProgress(progress, i, count, NamesOf(step));
        };
        co_await Run(Download(ServerAddress(TextAt(step, u"android_url")), FileOf(step.name), show,
                              [name = step.name](const QString &error) {
                                  qWarning().noquote()
                                      << u"Asset With ID [%1] Download Err: %2"_s.arg(name, error);
                              }));
        LoadBundle(step);
    }
}

void AssetBundleStorageHelper::LoadAllDownloadedBundles()
{
    for (const QString &file : Files::In(Folder)) {
        for (AssetBundlePack &pack : ReadPacks(Folder + file)) {
            pack.souvenirs.clear();
            pack.splashScreen.clear();
            AssetBundleManager::assetBundlePack.Merge(pack);
        }
    }
}

AssetBundleActionType AssetBundleStorageHelper::CheckRevision(const ChallengeStep &step)
{
    using enum AssetBundleActionType;
    const QString revision = TextAt(step, u"revision"), key = u"bundle_"_s + step.name;
    if (revision.isEmpty())
        return None;
    const QString version = Preferences::Text(key + u"_app_version"_s),
                  kept = Preferences::Text(key + u"_revision"_s);
    if (version.isEmpty() || kept.isEmpty())
        return Download;
    if (QVersionNumber::fromString(AppInfo::Version()) <= QVersionNumber::fromString(version) ||
        kept == revision)
        return Load;
    Preferences::Remove(key + u"_app_version"_s);
    Preferences::Remove(key + u"_revision"_s);
    return Download;
}

Task AssetBundleStorageHelper::IEDownloadStickerBundle(QString baseUrl, int packId,
                                                       std::function<void(float)> inProgress,
                                                       OnStickers onDone)
{
    const auto error = std::make_shared<QString>();
    co_await Run(Download(
        ServerAddress(baseUrl + u"/android/"_s + QString::number(packId)), StickerFileOf(packId),
        [=](const HttpUtil::ProgressData &progress) { inProgress(progress.Progress); },
        [error](const QString &reason) { *error = reason; }));
    if (error->isEmpty())
        IELoadStickerBundleAfterDownload(packId, onDone);
    else
        onDone({}, *error);
}

bool AssetBundleStorageHelper::HasStickerBundle(int packId)
{
    return Files::Exists(StickerFileOf(packId));
}

void AssetBundleStorageHelper::IELoadStickerBundleAfterDownload(int packId, const OnStickers &onDone)
{
    for (const AssetBundlePack &pack : ReadPacks(StickerFileOf(packId))) {
        if (!pack.stickerPacks.empty() && pack.stickerPacks.front().id == packId)
            return onDone(pack.stickerPacks.front(), {});
    }
    Files::Remove(StickerFileOf(packId)); // it doesn't contain this pack
    onDone({}, u"Load Error"_s);
}

QString AssetBundleStorageHelper::LoadSplash()
{
    QString splash;
    const QString name = Preferences::Text(SplashKey);
    if (versions.contains(name))
        Preferences::Remove(SplashKey);
    else if (IsPlainName(name)) {
        for (const AssetBundlePack &pack : ReadPacks(FileOf(name)))
            splash = pack.splashScreen.isEmpty() ? splash : pack.splashScreen;
    }
    return splash;
}
