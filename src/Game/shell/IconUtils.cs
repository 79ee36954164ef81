/*
 * Loads an asset's sprite synchronously into an image, so the callback has already run when the
 * method returns.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class IconUtils
{
    /// <summary>Shows an asset's picture. The callback hears whether there is one.</summary>
    public static void LoadImageAsync(Image image, AssetInfo? assetInfo, Action<Image, bool>? onComplete)
    {
        var sprite = assetInfo is null
            ? null
            : DLCController.Instance.AssetLoader.LoadImmediately<Sprite>(
                assetInfo.Path, instantiateIfPrefab: false, failSilently: true);
        // Follows whether an asset was given, not whether it loaded: after a failed load the image
        // stays enabled with its former sprite.
        image.IsEnabled = assetInfo is not null;
        if (sprite != null)
        {
            image.Sprite = sprite;
            image.KeepsAspect = true;
        }
        onComplete?.Invoke(image, sprite != null);
    }
}
