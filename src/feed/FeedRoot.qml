import QtQuick
import Tavirel

// The video feed.
Feature {
    anchors.fill: parent
    shortcuts: [toFeed]

    FeatureButton {
        id: toFeed
        en: "Watch"; fa: "تماشاخانه"
        usable: feed.available
        icon: "video"; locked: feed.locked; badge: feed.hasNewVideo && !feed.locked ? "!" : ""
        onClicked: feed.OnClickCinema()
    }

    VexaCacheManager { }
    CinemaManager { id: feed; cinemaPanel: feedPage; liveRoomsPanel: liveGames }
    CommentController { id: newsComments; panel: newsTalk }
    CinemaNewsPanelUIHelper { id: news; panel: newsPage }
    ImageHelper { id: viewer; panel: pictureScreen }
    ReactionHelper { id: reaction; panel: likePrompt }

    LazyScreen { id: feedPage; type: "FeedPage" }
    LazyScreen { id: liveGames; type: "LiveGamesPage" }
    LazyScreen { id: newsPage; type: "NewsPage"; leaves: false }
    LazyScreen { id: newsTalk; type: "NewsComments" }
    LazyScreen { id: pictureScreen; type: "PictureScreen"; leaves: false }
    LazyScreen { id: likePrompt; type: "LikePrompt"; leaves: false }
}
