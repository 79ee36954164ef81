/*
 * Covers an area while its bundles download and fades out in about a second once their average
 * progress exceeds 0.99. Started removes the fog at once if that is already so, and drops the
 * progress bars while the named place is in its default state. Frame then updates the remaining
 * bars, starts the fade and destroys the object at its end.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fog over a part of the town until its bundles are downloaded.</summary>
public sealed class MapLoadingFog : Component
{
    /// <summary>
    /// An average of fractions may stop just short of 1 through rounding.
    /// </summary>
    private const float Enough = 0.99f;
    /// <summary>
    /// Has to be above 0, because 0 means that the fade hasn't begun.
    /// </summary>
    private const float FadeStart = 0.01f;

    /// <summary>At least one.</summary>
    [Authored] internal List<string> bundles = [];

    /// <summary>Place that must be built up before the fog shows progress bars. Empty for none.</summary>
    [Authored] internal string fogofwarMapGroup = "";

    private List<AssetLoadingProgressBar> m_AssetLoadingProgressBars = [];

    /// <summary>Seconds since fading started; 0 before.</summary>
    private float m_FadeOutTime;

    /// <summary>
    /// Searched on first use and then kept, so sprites added later are not faded.
    /// </summary>
    private List<SpriteRenderer> SpriteRenderers => field ??= SceneObject.FindAllBelow<SpriteRenderer>();

    /// <returns>From 0 to 1.</returns>
    public float CalcPercentLoaded() =>
        bundles.Count == 0 || DLCController.Instance.PellidorDLCSystems.IsUsingEditorAssets
            ? 1
            : bundles.Average(DLCController.Instance.BundleQueue.BundleLoader.GetDownloadProgressInBundle);

    public void SetChildSpriteRenderersAlpha(float alpha) =>
        SpriteRenderers.ForEach(sprite => sprite.SetAlpha(alpha));

    protected override void Started()
    {
        m_AssetLoadingProgressBars = SceneObject.FindAllBelow<AssetLoadingProgressBar>();
        if (MapManager.GetMapItemGroupIdFromName(fogofwarMapGroup) is > 0 and var groupId
            && MapManager.IsGroupInDefaultState(groupId))
        {
            SceneNodeView.SetActive(m_AssetLoadingProgressBars.Select(static bar => bar.SceneObject), false);
            // Emptied so that Frame doesn't go on updating the hidden bars.
            m_AssetLoadingProgressBars.Clear();
        }
        if (CalcPercentLoaded() <= Enough)
            return;
        SceneObject.IsActive = false;
        SceneObject.Destroy();
    }

    protected override void Frame()
    {
        var progress = CalcPercentLoaded();
        foreach (var bar in m_AssetLoadingProgressBars)
        {
            if (progress > Enough)
                bar.SceneObject.IsActive = false;
            else
                bar.SetProgress(progress);
        }
        if (progress > Enough && m_FadeOutTime == 0)
            m_FadeOutTime = FadeStart;
        // From here only the fade time counts, so a later drop in progress doesn't stop a fade
        // that has begun.
        if (m_FadeOutTime <= 0)
            return;
        m_FadeOutTime += Runtime.Clock.FrameTime;
        if (m_FadeOutTime >= 1)
            SceneObject.Destroy();
        else
            SetChildSpriteRenderersAlpha(1 - m_FadeOutTime);
    }
}
