import QtQuick
import Tavirel

// Sets the player's birthday, which can't be changed later, and who can see it.
PopupFrame {
    id: popup

    readonly property bool isSet: birthday.isSet

    en: "Your birthday"; fa: "تولد تو"
    tone: Theme.pomegranateDeep
    panelHeight: isSet ? 500 : 780

    component Wheel: SceneObject {
        id: wheel
        property alias snap: snapping
        property int chosen: 1
        property int number: 0
        property var names: []
        readonly property int step: 78
        height: 312

        Plate {
            anchors.fill: parent
            radius: 34; color: "white"; lower: Theme.paper; edge: Theme.sandDeep; edgeWidth: 2
        }
        Plate {
            x: 8; y: (parent.height - wheel.step) / 2; width: parent.width - 16; height: wheel.step
            radius: 26; color: Theme.glow; edge: Theme.saffron; edgeWidth: 3
        }
        ScrollView {
            id: view
            anchors.fill: parent
            paged: true
            content: items
            Rows {
                id: items
                width: wheel.width; spacing: 0; margin: (wheel.height - wheel.step) / 2
                Repeater {
                    model: wheel.number
                    Button {
                        id: entry
                        required property int index
                        width: wheel.width; height: wheel.step
                        onClicked: snapping.Page(index + 1 - wheel.chosen)
                        Caption {
                            anchors.fill: parent
                            en: wheel.names[entry.index] || String(entry.index + 1); fa: en
                            color: entry.index + 1 === wheel.chosen ? Theme.ink : Theme.faded
                            maxLines: 1; shrinks: true; font: Theme.title
                        }
                    }
                }
            }
        }
        SceneObject { id: middle; x: parent.width / 2; y: parent.height / 2 }
        SnapScrollHelper {
            id: snapping
            scrollType: SnapScrollHelper.Vertical
            scrollRect: view; snapToObject: middle
            index: -1
            snapSoundDistance: wheel.step / 2; minSnapDistance: wheel.step / 2
            stopScrollVerticalVelocity: 400; snapSpeedMultiplier: 5
            changeSize: true; minSize: 0.7; minDistance: 0; maxDistance: 2 * wheel.step
        }
    }

    SceneObject {
        active: !popup.isSet
        width: 620; height: 356
        BirthDayWheelUIHelper {
            id: wheels
            monthScrollerSnapScrollHelper: months.snap; dayScrollerSnapScrollHelper: days.snap
        }
        Wheel { id: days; x: Theme.from(40, width, 620); y: 30; width: 170; number: 31; chosen: wheels.day }
        Wheel {
            id: months
            x: Theme.from(226, width, 620); y: 30; width: 354
            number: 12; names: wheels.months; chosen: wheels.month
        }
    }
    Rows {
        anchors.horizontalCenter: parent.horizontalCenter
        y: popup.isSet ? 24 : 356
        spacing: 14
        Caption {
            active: popup.isSet
            width: 540; height: 64
            en: birthday.text; fa: birthday.text
            color: Theme.ink; font: Theme.large
        }
        Caption {
            width: 540; height: 40
            en: popup.isSet ? "It can't be changed any more" : "You can only set it once"
            fa: popup.isSet ? "دیگر عوض نمی‌شود" : "فقط یک بار می‌توانی ثبتش کنی"
            color: Theme.faded; maxLines: 1; shrinks: true; font: Theme.label
        }
        SwitchRow {
            width: 540
            light: true; icon: "eye"
            en: "Everyone can see it"; fa: "همه آن را می‌بینند"
            toggle.on: birthday.isVisible; toggle.onClicked: birthday.ToggleVisible()
        }
        ActionButton {
            width: 500; height: 104
            en: "Save"; fa: "ثبت کن"
            icon: "check"
            onClicked: birthday.Save()
        }
    }
}
