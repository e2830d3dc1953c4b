#pragma once

#include "look/Words.h"
#include "platform/SceneBinding.h"
#include "platform/SceneObject.h"

#include <optional>
#include <vector>

class InputField;
class LazyScreen;

// The player's name and description. Changes cost tickets, and the price rises with each one.
class NameAndBio : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(LazyScreen, namePanel)
    SCENE_REF(LazyScreen, bioPanel)
    SCENE_REF(InputField, nameInputField) // set when the forms are created
    SCENE_REF(InputField, bioInputField)
    SCENE_VALUE(int, nameFee, 0) // in tickets
    SCENE_VALUE(int, bioFee, 0)

public:
    static inline Ref<NameAndBio> instance;
    using SceneObject::SceneObject;

    std::vector<int> nameFees; // by number of changes; the last one applies to all others
    std::vector<int> bioFees;

    // What is wrong with the name of a player or a city; nothing if it is valid.
    static std::optional<Words> FindProblem(const QString &name);

    void FetchFees();
    void UpdateFees();
    Q_INVOKABLE void OpenName();
    Q_INVOKABLE void SaveName();
    Q_INVOKABLE void OpenBio();
    Q_INVOKABLE void SaveBio();

protected:
    void Created() override { instance = this; }

private:
    Task SetName(QString newName);
    Task SetBio(QString newBio);
    void ShowName(const QString &name);
};
