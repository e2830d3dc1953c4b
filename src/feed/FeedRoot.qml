import QtQuick
import Tavirel

// The video feed.
Feature {
    anchors.fill: parent
    shortcuts: [toFeed]

    FeatureButton {
        id: toFeed
        en: "Watch"; fa: "تماشا"
        active: feed.available
        icon: "video"; locked: feed.locked; badge: feed.hasNewVideo && !feed.locked ? "!" : ""
        onClicked: feed.OnClickCinema()
    }

    VexaCacheManager { }
    CinemaManager { id: feed; cinemaPanel: feedPage; liveRoomsPanel: liveGames }
    CommentController { id: newsComments; panel: newsTalk }
    CinemaNewsPanelUIHelper { id: news; panel: newsPage }
    ImageHelper { id: viewer; panel: pictureScreen }
    ReactionHelper { id: reaction; panel: likePrompt }

    Later { id: feedPage; type: "FeedPage" }
    Later { id: liveGames; type: "LiveGamesPage" }
    Later { id: newsPage; type: "NewsPage"; leaves: false }
    Later { id: newsTalk; type: "NewsComments" }
    Later { id: pictureScreen; type: "PictureScreen"; leaves: false }
    Later { id: likePrompt; type: "LikePrompt"; leaves: false }
}
