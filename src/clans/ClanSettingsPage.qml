import QtQuick
import Tavirel

// The clan's description, its conditions for new members, and the permissions of its admins.
Page {
    id: page

    // whether the setting isn't locked after a change
    function isFree(change) { return !clanSettings.blocked.split(" ").includes(change) }

    en: "Clan settings"; fa: "تنظیمات اکیپ"
    onBackAsked: clans.ShowMyClan()

    component Permission: ServerSwitch {
        property string change
        usable: !clanSettings.changesPermission && page.isFree(change)
    }

    Notice {
        active: !clans.isCreator && !clanSettings.canEditBio && !clanSettings.canOpenClose
            && !clanSettings.canChangeMinLevel
        x: 100; y: 400
        icon: "lock"; en: "Nothing to change"; fa: "چیزی برای تغییر نیست"
        subEn: "The founder decides what admins can do"; subFa: "بنیان‌گذار تعیین می‌کند مدیرها چه کنند"
    }
    ScrollView {
        width: 720; height: page.height - 112
        content: rows
        Rows {
            id: rows
            side: 20; spacing: 12
            SceneObject {
                width: 680; height: 176
                ClanBanner {
                    x: Theme.from(20, width, 680); y: 20; width: 120; height: 147
                    flag: ownClan.flag; border: ownClan.border
                }
                Caption {
                    x: Theme.from(166, 494, 680); y: 40; width: 494; height: 56
                    alignment: Theme.start | Qt.AlignVCenter
                    text: ownClan.clanName
                    maxLines: 1; shrinks: true; font: Theme.title
                }
                StoneMarks { x: Theme.from(166, width, 680); y: 104; stones: ownClan.stones }
            }
            ListRow {
                active: clans.isCreator || clanSettings.canEditBio
                width: 680
                icon: "edit"
                en: "About the clan"; fa: "معرفی اکیپ"
                subLabel.text: ownClan.bio.replace(/\n/g, " "); usable: page.isFree("EditClanBio")
                onClicked: clanSettings.OpenText(false)
            }
            ListRow {
                active: clans.isCreator
                width: 680
                icon: "rows"
                en: "Rules"; fa: "قوانین"
                subLabel.text: ownClan.rules.replace(/\n/g, " "); usable: page.isFree("EditClanRules")
                onClicked: clanSettings.OpenText(true)
            }
            ServerSwitch {
                active: clans.isCreator || clanSettings.canOpenClose
                icon: "person"
                en: "New members"; fa: "عضو تازه"
                subEn: ownClan.open ? "Players can ask to join" : "Nobody can ask to join"
                subFa: ownClan.open ? "دیگران می‌توانند درخواست بدهند" : "فعلاً کسی نمی‌تواند درخواست بدهد"
                usable: page.isFree("ChangeClanState"); on: ownClan.open
                onAsked: clanSettings.ChangeClanState()
            }
            Panel {
                active: clans.isCreator || clanSettings.canChangeMinLevel
                width: 680; height: 120
                Caption {
                    x: Theme.from(28, 210, 680); width: 210; height: 120
                    alignment: Theme.start | Qt.AlignVCenter
                    en: "From level"; fa: "از سطح"
                    maxLines: 1; shrinks: true; font: Theme.row
                }
                IconButton {
                    x: Theme.from(240, width, 680); y: 22; width: 76; height: 76
                    icon: "minus"
                    onClicked: clanSettings.DecreaseMinLevel()
                }
                NumberLabel {
                    x: Theme.from(320, 90, 680); width: 90; height: 120
                    text: clanSettings.newMinLevel
                    alignment: Qt.AlignCenter; color: Theme.ivory; font: Theme.title
                }
                IconButton {
                    x: Theme.from(414, width, 680); y: 22; width: 76; height: 76
                    icon: "plus"
                    onClicked: clanSettings.IncreaseMinLevel()
                }
                ActionButton {
                    x: Theme.from(506, width, 680); y: 16; width: 156; height: 88
                    face: Theme.turquoise
                    en: "Save"; fa: "ثبت"
                    usable: clanSettings.newMinLevel !== ownClan.minLevel && page.isFree("ChangeMinLevel")
                    onClicked: clanSettings.ChangeMinLevel()
                }
            }
            Caption {
                active: clans.isCreator
                width: 680; height: 60
                alignment: Theme.start | Qt.AlignBottom
                en: "Admins can"; fa: "مدیرها اجازه دارند"
                font: Theme.row
            }
            Permission {
                active: clans.isCreator
                change: "ChangeOpenClosePermission"; icon: "lock"
                en: "Open and close the clan"; fa: "باز و بسته کردن اکیپ"
                on: clanSettings.canOpenClose
                onAsked: clanSettings.ChangeOpenClosePermission()
            }
            Permission {
                active: clans.isCreator
                change: "ChangeEditBioPermission"; icon: "edit"
                en: "Edit the description"; fa: "نوشتن معرفی اکیپ"
                on: clanSettings.canEditBio
                onAsked: clanSettings.ChangeEditBioPermission()
            }
            Permission {
                active: clans.isCreator
                change: "ChangeMinLevelPermission"; icon: "star"
                en: "Change the minimum level"; fa: "تغییر حداقل سطح"
                on: clanSettings.canChangeMinLevel
                onAsked: clanSettings.ChangeMinLevelPermission()
            }
            Permission {
                active: clans.isCreator
                change: "ChangeRequestPermission"; icon: "mail"
                en: "Accept new members"; fa: "پذیرش عضو تازه"
                on: clanSettings.canAcceptRequests
                onAsked: clanSettings.ChangeRequestPermission()
            }
            SceneObject { width: 680; height: 40 }
        }
    }
}
