#include "ContentHelper.h"

#include "CinemaManager.h"
#include "CinemaNewsPanelUIHelper.h"
#include "CinemaReactionUtil.h"
#include "EnumUtil.h"
#include "core/util/StringExtensionsUtil.h"
#include "events/challenges/ChallengeManager.h"
#include "film/ImageHelper.h"
#include "film/ReactionHelper.h"
#include "platform/services/OpenUrl.h"
#include "player/IOSFeatureManager.h"
#include "server/settings/ServerAddress.h"
#include "stage/film/VideoHelper.h"
#include "stage/pictures/RawImageHelper.h"

using namespace Qt::StringLiterals;

void ContentHelper::Created()
{
    AddClick([this] { OnClick(); });
}

void ContentHelper::Init(const VexaCinemaContent &content)
{
    _vexaCinemaContent = content;
    titleEn = content.TitleEn;
    titleFa = content.TitleFa;
    viewers = StringExtensionsUtil::FormatNumber(content.SeenCount);
    likes = StringExtensionsUtil::FormatNumber(content.LikeCount);
    if (!IOSFeatureManager::isCinemaCommentDisableForIOS)
        comments = StringExtensionsUtil::FormatNumber(content.CommentCount);
    image->SetImage(content.PreviewURL, EnumUtil::ToCacheContentType(content.ContentType));
}

void ContentHelper::OnClick()
{
    CinemaManager::Instance->StartTask(
        SendSeen(_vexaCinemaContent.Id, [cell = Ref(this), id = _vexaCinemaContent.Id] {
            if (cell && cell->_vexaCinemaContent.Id == id)
                cell->viewers = StringExtensionsUtil::FormatNumber(++cell->_vexaCinemaContent.SeenCount);
        }));
    Open(_vexaCinemaContent);
}

Task ContentHelper::SendSeen(int contentId, std::function<void()> onDone)
{
    const auto seen = co_await CinemaReactionUtil::Do(u"seen"_s, contentId);
    if (!seen) {
        qWarning("VexaCinema Seen Err, Data: %s", qPrintable(seen.why.data));
        co_return;
    }
    qInfo("VexaCinema Seen Done");
    if (onDone)
        onDone();
}

void ContentHelper::Open(const VexaCinemaContent &content)
{
    switch (content.ContentType) {
    case VexaCinemaContentType::Image:
        return ImageHelper::instance->LoadImage(content.ContentURL);
    case VexaCinemaContentType::Video:
        VideoHelper::instance->OnVideoDone = OnVideoFinished;
        return VideoHelper::instance->LoadVideo(
            content.ContentURL, content.Id,
            { .title = { content.TitleEn, content.TitleFa },
              .likes = StringExtensionsUtil::FormatNumber(content.LikeCount),
              .views = StringExtensionsUtil::FormatNumber(content.SeenCount) });
    case VexaCinemaContentType::ExternalLink:
        return void(OpenUrl::Open(ServerAddress(content.ContentURL)));
    case VexaCinemaContentType::News:
        return CinemaNewsPanelUIHelper::instance->Open(content.Id);
    case VexaCinemaContentType::NotSet:
        return;
    }
}

// Asks for a rating only once, whatever the answer is.
void ContentHelper::OnVideoFinished(int id)
{
    qInfo("Video With ID %d Finished", id);
    ChallengeManager::instance->CheckChallengeWinConditions(u"cinema_end_video"_s, 1);
    VideoHelper::instance->ClosePlayer();
    if (!CinemaReactionUtil::IsSendReactionBefore(id))
        ReactionHelper::instance->Init(id, [id](bool liked) {
            CinemaReactionUtil::SaveReactionInHistory(id);
            if (liked)
                CinemaManager::Instance->Reload();
        });
}

#include "moc_ContentHelper.cpp"
