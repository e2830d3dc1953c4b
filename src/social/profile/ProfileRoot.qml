import QtQuick
import Tavirel

// Players as others see them.
Feature {
    ProfileManager { id: profiles }
    ProfileHelper { id: profile; panel: profilePage; namePanel: nameForm; bioPanel: bioForm; reportPanel: reportForm }
    Later { id: profilePage; type: "ProfilePage" }
    Later { id: nameForm; type: "NameForm" }
    Later { id: bioForm; type: "BioForm" }
    Later { id: reportForm; type: "ProfileReportForm" }
}
