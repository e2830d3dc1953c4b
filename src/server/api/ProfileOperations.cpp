#include "ProfileOperations.h"

void Social::UpdateProfile(const Callback &onComplete, const Callback &onError, const Post::Pairs &data,
                           Post::RetryMode retryMode)
{
    Post::Request(Kind::setUserProfile, By::Put, onComplete, onError, {}, data, { .retryMode = retryMode });
}
