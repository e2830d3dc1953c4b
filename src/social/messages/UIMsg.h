#pragma once

#include "MessageManager.h"

// A message in the inbox's list.
class UIMsg : public SceneObject {
    Q_OBJECT
    QML_ELEMENT
    SCENE_REF(Picture, image)
    SCENE_REF(Caption, titleTxt)
    SCENE_REF(Caption, msgTxt)
    SCENE_VALUE(bool, newMessage, false)

public:
    using SceneObject::SceneObject;

    void MsgInit(const MessageManager::Message &message);
    Q_INVOKABLE void ShowMsg() { MessageManager::Instance->ShowMsg(info); }

private:
    MessageManager::Message info;
};
