/*
 * Builds guest figures from templates and plays their animations. Each way of creating one ends in
 * SetSkeletonGraphicParameters, which copies the skeleton settings to a new object under the given
 * parent. The immediate way gives null when the template cannot be loaded, while the asynchronous
 * one reports through a callback. The animation helpers check that a figure has an animation
 * before using it, so callers may pass any name or a null figure.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Creates figures of guests, also for other screens.</remarks>
public sealed partial class NewCharacterLibraryCharacterView
{
    /// <summary>
    /// Returns the guest idling in this skin, or null when there is no such figure or its bundle is not open.
    /// </summary>
    public static SceneObject? CreateCharacterGraphic(Character config, int skinId, SceneObject parent) =>
        CharacterDataUtils.GetUIAssetForCharacter(config, skinId) is { } asset
            ? CreateSkeletonGraphic(asset, parent, playIdleAnimation: true)
            : null;

    /// <summary>Creates the skin's figure for a purpose and starts its default animation.</summary>
    public static SceneObject? CreateCurrentCharacterGraphic(
        Character? config, int skinId, SceneObject parent, string tag) =>
        config is not null && StaticConfigController.Instance.GetCharacterSkinById(skinId) is not null
        && CharacterDataUtils.GetCurrentAssetForCharacter(
            CharacterDataUtils.GetCharacterData(config.id), config, skinId, tag) is { } asset
            ? CreateSkeletonGraphic(asset, parent, playIdleAnimation: false)
            : null;

    /// <summary>
    /// The template is only read, so it is loaded without being instantiated. A failed load stays
    /// silent and arrives as null, which the next method passes on.
    /// </summary>
    public static SceneObject? CreateSkeletonGraphic(
        AssetInfo characterAsset, SceneObject parent, bool playIdleAnimation, bool checkLoop = false) =>
        SetSkeletonGraphicParameters(
            DLCController.Instance.AssetLoader.LoadImmediately<SceneObject>(
                characterAsset.Path, instantiateIfPrefab: false, failSilently: true),
            parent, playIdleAnimation, checkLoop);

    /// <summary>Opens the bundle first if necessary.</summary>
    /// <param name="createdCallback">Receives null when there is no such figure.</param>
    public static void CreateSkeletonGraphicAsync(
        AssetInfo characterAsset, SceneObject parent, Action<SceneObject?> createdCallback, bool playIdleAnimation,
        bool checkLoop = false, bool applyScale = false) =>
        DLCController.Instance.AssetLoader.LoadAsync<SceneObject>(characterAsset.Path, (_, template) =>
            InvokeUtils.ProtectedInvoke(
                createdCallback,
                parent == null
                    ? null
                    : SetSkeletonGraphicParameters(template, parent, playIdleAnimation, checkLoop, applyScale)));

    /// <summary>Creates a figure with the settings of the template.</summary>
    public static SceneObject? SetSkeletonGraphicParameters(
        SceneObject? template, SceneObject parent, bool playIdleAnimation, bool checkLoop = false,
        bool applyScale = false)
    {
        // The skeleton may sit anywhere below the template's root, even on an inactive object.
        // Without one, null is returned before anything is created.
        var source = template == null ? null : template.FindBelow<SkeletonGraphic>(withInactive: true);
        if (source == null)
            return null;
        var made = SceneObject.Create(template!.Name, parent);
        var graphic = made.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.InitialSkin, graphic.TakesRays) = (source.Data, source.InitialSkin, false);
        // Without checkLoop the new component keeps its own default for looping.
        if (checkLoop)
            graphic.StartingLoop = source.StartingLoop;
        // Left out when the idle animation is wanted, since that is started below instead.
        if (!playIdleAnimation)
            graphic.StartingAnimation = source.StartingAnimation;
        // Must follow the settings above, from which the skeleton is built, and precede the idle
        // animation, which needs the finished skeleton.
        graphic.Initialise(overwrite: false);
        made.Transform.LocalScale = applyScale ? template.Transform.LocalScale : Vector3.One;
        if (playIdleAnimation)
            PlayIdleAnimation(graphic);
        return made;
    }

    /// <summary>
    /// The cinematic idle is used only when the usual one is missing and the cinematic one exists.
    /// With neither, the usual name is passed on and nothing is played.
    /// </summary>
    public static void PlayIdleAnimation(SkeletonGraphic? graphic) => PlayCharacterAnimation(
        graphic,
        !CanPlayAnimation(graphic, kIdleAnimName) && CanPlayAnimation(graphic, kCinematicIdleAnimName)
            ? kCinematicIdleAnimName : kIdleAnimName,
        null, loop: true);

    /// <summary>Does nothing when the figure has no such animation.</summary>
    public static void PlayCharacterAnimation(SkeletonGraphic? graphic, string anim, Action? completion, bool loop)
    {
        // When the animation is missing, completion is not called either, so nothing essential may
        // depend on it.
        if (CanPlayAnimation(graphic, anim))
            SkeletonUtils.Play(graphic, anim, loop, completion is null ? null : _ => completion());
    }

    /// <summary>
    /// Looks at track 0 only. CanPlayAnimation has already ruled out a null figure; a missing state
    /// or an empty track compares as null and gives false.
    /// </summary>
    public static bool IsCharacterAnimationPlaying(SkeletonGraphic? graphic, string anim) =>
        CanPlayAnimation(graphic, anim) && graphic!.State?.GetCurrent(0)?.Animation.Name == anim;

    public static bool CanPlayAnimation(SkeletonGraphic? graphic, string animName) =>
        graphic != null && SkeletonUtils.AssertHasAnimationName(graphic, animName);
}
