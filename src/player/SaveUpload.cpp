#include "SaveUpload.h"

#include "ExposedData.h"
#include "OwnPlayer.h"
#include "core/store/PlayerData.h"
#include "platform/Scenes.h"
#include "platform/services/AppInfo.h"
#include "platform/services/Preferences.h"
#include "server/api/ProfileOperations.h"
#include "server/api/Social.h"
#include "server/http/RequestGate.h"
#include "server/http/VexaHttpClient.h"

using namespace Qt::StringLiterals;

namespace {

int uploads = 0;

// One upload at a time: of two, the older save could arrive last, and would replace the newer one.
RequestGate &Gate()
{
    static RequestGate gate(1);
    static int run = 0;
    if (std::exchange(run, VexaHttpClient::shutdowns) != VexaHttpClient::shutdowns)
        gate = RequestGate(1); // earlier uploads don't call back any more
    return gate;
}

}

// Uploads the whole save and the public profile.
void UploadSave(const Post::Callback &onDone, const Post::Callback &onError)
{
    const auto manager = OwnPlayer::instance;
    const auto refuse = [=](const Post::Respond &why) {
        Social::HandleError(why);
        onError(why);
    };
    const auto fail = [=](const Post::Respond &why) {
        Gate().Leave();
        refuse(why);
    };
    const auto done = [=](const Post::Respond &answer) {
        Gate().Leave();
        for (const QString &key : { u"ticket_resource"_s, u"coin_resource"_s, u"donate_ticket_resource"_s,
                                    u"donate_coin_resource"_s })
            PlayerData::Save(key, u"Invalid"_s);
        onDone(answer);
    };
    if (!Social::HasAccount())
        return refuse({ .data = u"no token"_s });
    Post::Pairs save;
    try {
        ++uploads;
        PlayerData::Save(u"version"_s, AppInfo::Version());
        save = { { u"data"_s, PlayerData::SaveData() },
                 { u"exposed_data"_s, ExposedData(manager->Level, manager->Is_King()) } };
    } catch (const std::exception &problem) {
        return refuse({ .data = u"SaveOnline Error: "_s + QString::fromUtf8(problem.what()) });
    }
    Gate().Enter([=, owner = PlayerData::OwnId()] {
        if (owner != PlayerData::OwnId()) // he has changed his account while this one waited
            return fail({ .data = u"another account"_s });
        Social::UpdateProfile(done, fail, save, Post::RetryMode::Disabled);
    });
}

void MakeAccount(const Post::Callback &onDone, const Post::Callback &onError)
{
    if (Social::HasAccount())
        return onDone({});
    const bool hadSave = Preferences::Has(u"version"_s);
    const auto done = [=, before = uploads] {
        const bool isOwn = hadSave || uploads != before; // others may have uploaded meanwhile
        if (isOwn || !Preferences::Has(u"version"_s))
            return UploadSave(onDone, onDone);
        // The server returned an old account with its save. Restarts with it, before the data of this game
        // overwrites it.
        Scenes::Load(u"BootScene"_s);
    };
    Social::RegisterAndLogin({}, done, onError);
}
