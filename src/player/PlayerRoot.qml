import QtQuick
import Tavirel

// The player: what he owns and has reached.
Feature {
    property alias experience: experience

    anchors.fill: parent

    LevelUpView { id: levelMoment }
    AchievementBanner { }
    GameManager { }
    ExpManager { id: experience; levelUp: levelMoment; levelUpNumber: levelMoment.number; levelUpBorder: levelMoment.border }
    TimeManager { }
}
