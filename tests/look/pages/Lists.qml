import QtQuick
import Tavirel

// The parts of lists: tabs, the four list states, settings, and progress towards rewards.
SceneObject {
    anchors.fill: parent

    Felt { }
    Page { active: true; en: "Clans"; fa: "اکیپ‌ها"; costs: true }
    Tabs {
        x: 20; y: 128
        names: [
            { en: "Public", fa: "عمومی" },
            { en: "Level", fa: "سطح" },
            { en: "Private", fa: "خصوصی", badge: "12" }
        ]
        chosen: 1
    }
    Tabs {
        x: 20; y: 216
        names: [
            { en: "Daily", fa: "روزانه" },
            { en: "Weekly", fa: "هفتگی" },
            { en: "Monthly", fa: "ماهانه" },
            { en: "Givers", fa: "بخشنده‌ها" },
            { en: "Levels", fa: "سطح‌ها" }
        ]
    }

    component State: RowList { y: 396; width: 440; height: 460; scale: 0.5; transformOrigin: Item.TopLeft }
    State { x: 20 }
    State {
        x: 250
        phase: FetchedList.Empty; empty.en: "No clans yet"; empty.fa: "هنوز اکیپی نیست"; empty.icon: "clan"
    }
    State { x: 480; phase: FetchedList.Failed }

    SwitchRow {
        x: 20; y: 636; width: 680
        icon: "eye"
        en: "Show my birthday"; fa: "تولدم را نشان بده"
        toggle.on: true
    }
    Rows {
        x: 20; y: 756; spacing: 0
        LadderStep {
            at: LadderStep.Done; first: true; number: "1"
            en: "Win a game"; fa: "یک بازی ببر"
            Stat { icon: "coin"; label.text: "500"; ink: Theme.ivory }
        }
        LadderStep {
            at: LadderStep.Now; number: "2"
            en: "Win three games in Shiraz"; fa: "سه بازی در شیراز ببر"
            value: 0.66; progress: "2 / 3"
            Stat { icon: "ticket"; label.text: "20" }
        }
        LadderStep {
            last: true; number: "3"
            en: "Win against a friend"; fa: "از یک دوست ببر"
            Stat { icon: "chest"; label.text: "1"; ink: Theme.ivory }
        }
    }
    Stars { x: 20; y: 1212; value: 4; light: false }
    Stars { x: 300; y: 1206; value: 2; light: false; given: true }
}
