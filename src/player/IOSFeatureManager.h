#pragma once

#include <QString>

// Features that the server can switch off.
class IOSFeatureManager {
public:
    static inline bool isGlobalChatDisableForIOS = false;
    static inline bool isCinemaCommentDisableForIOS = false;
    static inline bool isMainMessageDisableForIOS = false;
    static inline bool isMapTutorialDisableForIOS = false;
    static inline bool isCinemaGridDisableForIOS = false;
    static inline bool isAvatarsSectionDisableForIOS = false; // the shop replaces all avatars' pictures

    static void Init();
    static QString GetRandomDefaultAvatarSprite();
};
