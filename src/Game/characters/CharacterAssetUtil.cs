/*
 * Copies skeleton data from a bundled template into a graphic below a given root, then starts a
 * looped animation. CreateCharacterGraphic finds the asset and opens its bundle if needed; Show
 * does the rest, at once or from the queue's callback.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows guests on UI screens.</summary>
public static class CharacterAssetUtil
{
    /// <summary>
    /// Adds the character to the root and activates the root once the bundle is open. Leaves the root unchanged when an
    /// asset is missing.
    /// </summary>
    public static void CreateCharacterGraphic(
        Character characterConfig, int skinId, SceneObject characterRoot, string startingAnimation)
    {
        if (CharacterDataUtils.GetUIAssetForCharacter(characterConfig, skinId) is not { } asset)
            return;
        var queue = DLCController.Instance.BundleQueue;
        // The callback ignores the result of opening; after a failure, Show finds no template and
        // stops.
        if (queue.IsOpened(asset.bundle))
            Show(asset.Path, characterRoot, startingAnimation);
        else
            queue.QueueForOpen(asset.bundle, 0, (_, _, _) => Show(asset.Path, characterRoot, startingAnimation));
    }

    private static void Show(AssetPath path, SceneObject root, string startingAnimation)
    {
        // The root may have been destroyed while the bundle was opening.
        if (root == null)
            return;
        // The template is only read, so no copy is instantiated.
        var template = DLCController.Instance.AssetLoader
            .LoadImmediately<SceneObject>(path, instantiateIfPrefab: false, failSilently: true);
        var source = template == null ? null : template.FindBelow<SkeletonGraphic>(withInactive: true);
        if (source == null)
            return;

        // Reuses an existing graphic, even an inactive one, so repeated calls don't add more.
        var graphic = root.FindBelow<SkeletonGraphic>(withInactive: true);
        if (graphic == null)
            graphic = root.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.InitialSkin) = (source.Data, source.InitialSkin);
        graphic.Initialise(overwrite: false);
        // In order of preference; if the skeleton has none of them, the root is still activated,
        // without a new animation.
        string[] wishes = [startingAnimation, "CinematicIdle", "WaitingInLine1"];
        if (Array.Find(wishes, name => SkeletonUtils.AssertHasAnimationName(graphic, name)) is { } animation)
            SkeletonUtils.SetAnimationName(graphic, animation, isLooped: true);
        root.IsActive = true;
    }
}
