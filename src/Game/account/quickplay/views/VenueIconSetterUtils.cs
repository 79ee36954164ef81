/*
 * Sets or hides the venue icon on an image, doing nothing when the image is null.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public static class VenueIconSetterUtils
{
    /// <summary>Uses the sprite's size and pivot. Hides the image for a venue without an icon.</summary>
    public static void SetIcon(int venueId, VenueIconsConfig? iconsConfig, Image? venueImage, bool isIconSmall)
    {
        if (iconsConfig == null || venueImage == null)
            return;
        // Ids of zero or below skip the lookup and count as having no icon.
        var icon = venueId > 0 ? iconsConfig.GetVenueIconBySize(venueId, isIconSmall) : null;
        if (icon == null)
        {
            Hide(venueImage);
            return;
        }
        (venueImage.Sprite, venueImage.IsEnabled) = (icon, true);
        venueImage.TakeNativeSize();
        // Turns the pivot into a fraction: (32, 16) in a 64 by 64 area becomes (0.5, 0.25).
        venueImage.Transform.Pivot = icon.Pivot / icon.Area.Size;
        venueImage.Transform.AnchoredPosition = Vector2.Zero;
    }

    public static void Hide(Image? venueIcon)
    {
        if (venueIcon != null)
            venueIcon.IsEnabled = false;
    }
}
