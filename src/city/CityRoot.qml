import QtQuick
import Tavirel

// The cities of souvenirs.
Feature {
    anchors.fill: parent
    shortcuts: [toCity, toOthers]

    FeatureButton {
        id: toCity
        en: "My city"; fa: "شهر من"
        icon: "city"; badge: tunes.news || ""
        onClicked: city.OnClickOpenMyCityInMainMenu()
    }
    FeatureButton {
        id: toOthers
        en: "Visit"; fa: "گردش"
        icon: "dice"
        onClicked: city.OnClickOpenRandomCity()
    }

    SouvenirManager { id: souvenirs; shop: souvenirShop; buyPanel: souvenirDeal }
    ProfileAllSouvenirsController {
        id: allSouvenirs
        panel: everySouvenir; latest: Component { ProfileSouvenirs { } }
    }
    MusicManager { id: tunes }
    MusicPlayerHelper { }
    CityManager { id: city; panel: cityPage }
    CityUIManager {
        id: cityUi
        renamePanel: cityName; souvenirPanel: citySouvenir; donatePanel: cityGift; souvenirsPanel: cityBag
        visitorsPanel: cityVisitors
    }
    CityMusicsController { id: cityTunes; panel: cityMusic }
    CityCommentController { id: cityComments; panel: cityTalk }

    Later { id: cityPage; type: "SouvenirCity"; leaves: false }
    Later { id: cityName; type: "CityName" }
    Later { id: citySouvenir; type: "CitySouvenirPopup" }
    Later { id: cityGift; type: "CityGift" }
    Later { id: cityBag; type: "CityBag" }
    Later { id: cityVisitors; type: "CityVisitors" }
    Later { id: souvenirShop; type: "SouvenirShop"; leaves: false }
    Later { id: souvenirDeal; type: "SouvenirDeal" }
    Later { id: everySouvenir; type: "SouvenirsPopup" }
    Later { id: cityMusic; type: "CityMusic" }
    Later { id: cityTalk; type: "CityComments" }
}
