using Marrowick.Engine;

namespace Marrowick.Game;

public abstract partial class ObjectWithIntIdAssets
{
    private const string HideTag = "hide";

    /// <summary>
    /// Gives an image the record's own picture, if an asset has the name of the image's object for a tag; one that is
    /// tagged "hide" too makes the image invisible. The callback comes once for each such tag.
    /// </summary>
    public void ReplaceImage(Image imageToReplace, Action? doneCallback)
    {
        var target = imageToReplace.SceneObject;
        foreach (var asset in assets)
        {
            foreach (var _ in asset.assetTypeTagsList.Where(tag => tag == target.Name))
            {
                if (asset.assetTypeTagsList.Contains(HideTag))
                {
                    imageToReplace.Colour = default;
                    doneCallback?.Invoke();
                    continue;
                }
                target.IsActive = false;
                IconUtils.LoadImageAsync(imageToReplace, asset, (image, _) =>
                {
                    if (image != null)
                        ShowLoaded(image);
                    doneCallback?.Invoke();
                });
            }
        }
    }

    private static void ShowLoaded(Image image)
    {
        if (image.GetComponent<ImageNativeSize>() != null)
            image.TakeNativeSize();
        if (image.GetComponent<ImagePreserveAspect>() != null)
            image.KeepsAspect = true;
        image.SceneObject.IsActive = true;
    }
}
