import QtQuick
import Tavirel

// The rules of the game. Covers everything until they are accepted.
GameRulesManager {
    id: rules

    anchors.fill: parent
    panel: sheet

    LazyScreen {
        id: sheet
        kept: false // frees the long text when closed

        SceneObject {
            id: page

            Component.onCompleted: {
                rules.check = tick
                rules.ckeckPanel = consent
                rules.ruleTxt = text
                rules.scroller = view
                rules.bottomScrollerBtn = down
            }
            readonly property int side: Language.farsi ? Qt.AlignRight : Qt.AlignLeft

            anchors.fill: parent
            active: false

            Touchable { anchors.fill: parent; Felt { } }
            ActionButton { // labelled in the other language
                x: Theme.from(page.width - width - 30, width, page.width); y: 40; width: 196; height: 84
                icon: "globe"; face: Theme.turquoise; en: "فارسی"; fa: "English"
                onClicked: rules.ChangeLanguage()
            }
            Caption {
                x: Theme.from(30, width, page.width); y: 40; width: 440; height: 90
                alignment: Theme.start | Qt.AlignVCenter; maxLines: 1; shrinks: true
                en: "The rules of the game"; fa: "قوانین بازی"
                font: Theme.large
            }
            Panel {
                light: true; radius: 40
                x: 30; y: 150; width: 660; height: parent.height - 200 - foot.height

                ScrollView {
                    id: view
                    x: 36; y: 20; width: parent.width - 72; height: parent.height - 40
                    content: SceneObject {
                        width: view.width; height: browser.y + browser.height + 40
                        Caption {
                            id: text
                            width: parent.width; height: implicitHeight
                            alignment: page.side | Qt.AlignTop; color: Theme.ink; font: Theme.text
                        }
                        ActionButton {
                            id: browser
                            x: Theme.from(0, width, view.width); y: text.implicitHeight + 24; width: 360
                            height: 76
                            face: Theme.turquoise
                            en: "Open in browser"; fa: "باز کردن در مرورگر"
                            onClicked: rules.OpenRulesInUrl()
                        }
                    }
                }
                IconButton {
                    id: down
                    x: parent.width / 2 - 38; y: parent.height - 44; width: 76; height: 76
                    icon: "down"; face: Theme.turquoise
                    onClicked: rules.MoveToBottom()
                }
            }
            SceneObject {
                id: foot
                anchors.bottom: parent.bottom
                width: parent.width; height: consent.active ? 276 : 170

                Button {
                    id: consent
                    x: 40; y: 10; width: 640; height: 84
                    onClicked: rules.Check()

                    Plate {
                        x: Language.farsi ? parent.width - 66 : 0; y: 10; width: 64; height: 64
                        radius: 20; color: Theme.deep; edge: Theme.turquoise; edgeWidth: 4
                    }
                    Picture {
                        id: tick; active: false
                        x: Language.farsi ? parent.width - 56 : 10; y: 20; width: 44; height: 44
                        source: "icons/check"; tint: Theme.saffron
                    }
                    Caption {
                        x: Language.farsi ? 0 : 84; width: parent.width - 84; height: parent.height
                        alignment: page.side | Qt.AlignVCenter
                        en: "I have read the rules and will follow them"
                        fa: "قوانین را خواندم و رعایت می‌کنم"
                        maxLines: 1; shrinks: true; font: Theme.row
                    }
                }
                ActionButton {
                    x: 90; y: parent.height - 150; width: 540; height: 118
                    en: "Accept"; fa: "می‌پذیرم"
                    onClicked: rules.AcceptRules()
                }
            }
        }
    }
}
