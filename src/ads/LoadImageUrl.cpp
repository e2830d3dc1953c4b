#include "LoadImageUrl.h"

#include "platform/ui/Picture.h"

void LoadImageUrl::GetImage()
{
    img->tint = Qt::black;
    LoadBanner::GetImage();
}

#include "moc_LoadImageUrl.cpp"
