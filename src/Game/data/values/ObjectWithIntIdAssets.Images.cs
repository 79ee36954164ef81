using Marrowick.Engine;

namespace Marrowick.Game;

public abstract partial class ObjectWithIntIdAssets
{
    private const string HideTag = "hide";

    /// <summary>
    /// Replaces the image by the asset whose tag matches the name of the image's object. An asset also tagged "hide"
    /// makes the image invisible. The callback runs once for each match.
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
