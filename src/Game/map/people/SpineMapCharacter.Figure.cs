/*
 * Loads the character's figure, places it in the scene and keeps a first figure out of view for a
 * moment. ReloadSpineCharacter gets a template from the subclass, preloads its skeleton data and
 * calls Show, which swaps the objects, applies the material or shader, and either resumes the old
 * animation or starts hidden. An override animation or flip requested before a figure exists waits
 * in a pending field until Show applies it. UpdateFresh, run at the start of DoUpdate, ends the
 * hiding. Init sets spawnTransform before loading, since Show copies the template under it.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Figure of the character, which is loaded separately and can be replaced.</remarks>
public abstract partial class SpineMapCharacter
{
    /// <summary>Seconds for which a new figure stays hidden.</summary>
    private const float HiddenTime = 0.05f;

    private static readonly Vector3 s_FarAway = new(10_000);

    /// <summary>Shader for the whole figure; empty for its own.</summary>
    [Authored] internal string shaderOverride = "";

    /// <summary>Replaces all materials of the figure.</summary>
    [Authored] internal Material? materialOverride;

    /// <summary>Bundle of the material, if it is not set directly.</summary>
    [Authored] internal string materialOverrideBundle = "";

    /// <summary>
    /// Works only together with the bundle name; if either is empty, the shader override is tried
    /// instead.
    /// </summary>
    [Authored] internal string materialOverrideAsset = "";

    private SceneObject? m_SpinePrefab;
    private SceneObject? m_SpineObject;
    private SkeletonAnimation? m_SkeletonAnimation;
    private float m_ZeroTransformTimer;
    /// <summary>
    /// Flip requested while there was no figure; null when none is waiting.
    /// </summary>
    private bool? m_PendingFlipX;

    /// <summary>Null until the figure is loaded.</summary>
    public SkeletonAnimation? skeletonAnimation => m_SkeletonAnimation;

    /// <summary>
    /// Replaces the figure. The old one stays until the new one is loaded, which then continues its animation.
    /// </summary>
    public void ReloadSpineCharacter() => LoadSpinePrefab(template =>
    {
        if (this == null || ReferenceEquals(template, m_SpinePrefab))
            return;
        // A null result is stored too, so a later load of the earlier template is not skipped as
        // unchanged.
        m_SpinePrefab = template;
        if (template == null)
            return;
        var figure = template.FindBelow<SkeletonAnimation>(withInactive: true);
        AsyncSpinePreloader.Instance.PreloadSkeletonData(figure == null ? null : figure.Data, () =>
        {
            if (this != null)
                Show(template);
        });
    });

    /// <summary>Replaces the shader. Does nothing if it does not exist.</summary>
    public static void ChangeSpineShader(SkeletonAnimation skeleton, string shaderName)
    {
        if (skeleton.Data == null || Shader.Find(shaderName) is not { } shader)
            return;
        foreach (var material in skeleton.Data.Materials)
        {
            if (material.Shader == shader)
                continue;
            // The shader is set on a copy, so the material in the skeleton data keeps its own.
            var copy = material.Copy();
            copy.Shader = shader;
            skeleton.MaterialOverrides[material] = copy;
        }
    }

    /// <summary>
    /// Maps each of the skeleton's materials to this one instance, without copying it.
    /// </summary>
    public static void ChangeSpineMaterial(SkeletonAnimation skeleton, Material? material)
    {
        if (skeleton.Data == null || material == null)
            return;
        foreach (var own in skeleton.Data.Materials)
            skeleton.MaterialOverrides[own] = material;
    }

    /// <param name="onComplete">Receives the figure's template, or null.</param>
    protected abstract void LoadSpinePrefab(Action<SceneObject?> onComplete);

    private void Show(SceneObject template)
    {
        // Animation and flip must be read before the old figure is destroyed, because the new one
        // takes them over.
        var old = m_SkeletonAnimation == null ? null : m_SkeletonAnimation.State?.GetCurrent(0);
        var wasFlipped = m_SpineObject != null && m_SpineObject.Transform.LocalScale.X < 0;
        if (m_SpineObject != null)
            m_SpineObject.Destroy();
        m_SpineObject = template.CopyUnder(spawnTransform!);
        // Multiplying keeps the template's size: a scale of (0.5, 0.5, 1) becomes (-0.5, 0.5, 1).
        if (wasFlipped)
            m_SpineObject.Transform.LocalScale *= new Vector3(-1, 1, 1);
        m_SkeletonAnimation = m_SpineObject.FindBelow<SkeletonAnimation>(withInactive: true);
        if (m_SkeletonAnimation == null)
            return;
        ChangeLook(m_SkeletonAnimation);
        if (old is not null)
        {
            // Play starts from the beginning, so the old track time is set afterwards: a walk
            // replaced at 0.7 seconds goes on at 0.7.
            Play(m_SkeletonAnimation, old.Animation.Name, old.Loop);
            if (m_SkeletonAnimation.State?.GetCurrent(0) is { } entry)
                entry.TrackTime = old.TrackTime;
        }
        else
        {
            // With no earlier animation to continue, the figure waits far away until UpdateFresh
            // moves it back to zero.
            m_SpineObject.Transform.LocalPosition = s_FarAway;
            m_ZeroTransformTimer = HiddenTime;
            if (!isQuestCutsceneControlled)
                BeginTransparent();
        }
        // Comes after the old animation has been resumed, so that a waiting override replaces it.
        if (m_PendingOverride is { } wanted)
            PlayOverrideAnimation(wanted.Name, wanted.TimeScale, wanted.Loop, wanted.SilentFail);
        if (m_PendingFlipX is { } flipX)
            SetFlipX(flipX);
        m_PendingFlipX = null;
    }

    /// <summary>
    /// The first setting present wins: the material itself, then the one from the bundle, then the
    /// shader.
    /// </summary>
    private void ChangeLook(SkeletonAnimation figure)
    {
        if (materialOverride != null)
        {
            ChangeSpineMaterial(figure, materialOverride);
        }
        else if (materialOverrideBundle.Length > 0 && materialOverrideAsset.Length > 0)
        {
            var path = new AssetPath(materialOverrideBundle, materialOverrideAsset);
            MapStreamingUtils.LoadSyncOrAsync<Material>(loadAsync: false, path, (_, loaded) =>
            {
                if (this == null)
                    return;
                // Kept in the field, so that later figures use the material without loading it
                // again.
                materialOverride = loaded;
                if (loaded == null)
                    DebugUtils.LogError(
                        "failed to load override material for map character: " + SceneObject.Name, maxRepetitions: 1);
                else if (m_SkeletonAnimation != null)
                    ChangeSpineMaterial(m_SkeletonAnimation, loaded);
            });
        }
        else if (shaderOverride.Length > 0)
        {
            ChangeSpineShader(figure, shaderOverride);
        }
    }

    /// <summary>Keeps a new figure hidden during its first frames, whose poses are not final.</summary>
    private void UpdateFresh(float dt)
    {
        if (m_ZeroTransformTimer <= 0)
            return;
        // At 0.016 seconds per update, 0.05 falls to 0.002 after three updates, and the fourth
        // ends the hiding.
        m_ZeroTransformTimer -= dt;
        if (m_ZeroTransformTimer <= 0 && m_SpineObject != null)
        {
            foreach (var figure in spineObjectClones.Where(static clone => clone != null).Prepend(m_SpineObject))
                figure.Transform.LocalPosition = Vector3.Zero;
        }
        // Also runs in the update that ends the hiding, so the figure appears at a random point of
        // its animation.
        foreach (var figure in Figures)
            Randomize(figure);
    }
}
