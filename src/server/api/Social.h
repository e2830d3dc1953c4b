#pragma once

#include "SocialOperation.h"

// Account and session.
namespace Social {

QString UniqueIdentifier();
bool HasAccount(); // without one, the server answers only general requests
void Register(const QString &customDeviceId, const Callback &onComplete, const Callback &onError);
void Login(const Callback &onComplete, const Callback &onError);
// Called at the start: creates an account for a new device, or logs in to the existing one.
void RegisterAndLogin(const QString &customDeviceId, const std::function<void()> &onComplete,
                      const Callback &onError);
// Stores the ban if the server has reported one.
void HandleError(const Post::Respond &respond);
bool CheckNewDevice();

inline constexpr Operation<QString> SendSms{ Kind::sendSms, By::Post, "phone_number" };
inline constexpr Operation<QString> CheckVerifySmsCode{ Kind::verifySmsCode, By::Put, "code" };
inline constexpr Operation<QString> SendRecoveryRequest{ Kind::create_recovery_code, By::Post, "client_num" };
inline constexpr Operation<QString, QString> CheckRecoverySmsCode{ Kind::check_recovery_code, By::Put,
                                                                   "code client_num" };
inline constexpr Operation<QString> RequestChangeEmailToPhone{ Kind::change_email_to_phone, By::Post,
                                                               "phone_number" };
inline constexpr Operation<QString, QString> VerifyChangeEmailToPhone{ Kind::change_email_to_phone, By::Put,
                                                                       "phone_number code" };
inline constexpr Operation<QString, QString, int> BanAccount{ Kind::ban_account, By::Put,
                                                              "client_id reason duration" };
inline constexpr Operation<> DeleteAccount{ Kind::delete_account, By::Delete };
inline constexpr Operation<> GetAppConfig{ Kind::getConfig, By::Get };
inline constexpr Operation<> GetServerTime{ Kind::serverTime, By::Get };

}
