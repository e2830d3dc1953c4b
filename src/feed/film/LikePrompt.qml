import QtQuick
import Tavirel

// Asks for a rating after a video.
Question {
    en: "Did you like it?"; fa: "خوشت آمد؟"
    tone: Theme.pomegranateDeep
    yes { en: "Yes!"; fa: "آره!"; icon: "heart"; face: Theme.pomegranate; loading: reaction.sending }
    no { en: "Not really"; fa: "نه خیلی" }
    onAnswered: yes => yes ? reaction.OnClickLike() : reaction.OnClickDislike()
}
