/*
 * Shows one configured link with icon, name and remaining time, and opens its URL on a tap.
 * Populate stores the configuration and collects the asset sets on which taps depend. Started and
 * each Frame recompute the time left, and SetCountdownSecondsLeft touches the label only when the
 * whole number of seconds changes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>HUD button that opens a deep link.</summary>
public sealed class Hud_DeepLinkButton : MapHudItemView
{
    [Authored] internal AsyncImageLAF m_IconImage;
    [Authored] internal BundleProgressView? m_BundleProgressView;
    [Authored] internal Label m_NameLabel, m_TimeLeftLabel;

    private readonly List<AssetRequirementSet> m_AssetRequirementSets = [];
    private HudDeepLinkIcon? m_IconConfig;
    /// <summary>
    /// Starts at -1, which DetermineDeepLinkSecondsLeft never yields, so even a first value of 0
    /// gets through and hides the pill.
    /// </summary>
    private int m_LastCountdownSecondsLeft = -1;

    private bool AllowButtonTaps =>
        ShouldAllowGeneralMapButtonTaps()
        && m_AssetRequirementSets.TrueForAll(static set => set.IsLoaded())
        && !MapContentQueue.HasActiveContent()
        && !(MapContentQueue.InstanceExists && MapContentQueue.Instance!.IsPaused);

    public void Populate(HudDeepLinkIcon iconConfig)
    {
        m_IconConfig = iconConfig;
        m_IconImage.SetSpriteAsync(iconConfig.icon);
        m_NameLabel.Localize($"Map:HudLink:{iconConfig.id}");
        HoverHint.Set(SceneObject, $"Hint:HudLink:{iconConfig.id}");
        GatherAssetRequirementSets(iconConfig);
        if (m_BundleProgressView != null)
            m_BundleProgressView.ScheduledSets = m_AssetRequirementSets;
        UpdateTimeLeftLabel();
    }

    public void UpdateTimeLeftLabel() => SetCountdownSecondsLeft(DetermineDeepLinkSecondsLeft());

    public int DetermineDeepLinkSecondsLeft()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        // Rounds up, so 0.2 seconds left still counts as 1 and the pill goes only at the end. No
        // configuration or no end date gives 0.
        return m_IconConfig is not null && TagUtils.DetermineNextEndDateForTags(m_IconConfig.tags, now, out var end)
            ? (int)Math.Ceiling(Math.Max((end - now).TotalSeconds, 0))
            : 0;
    }

    public void SetCountdownSecondsLeft(int secondsLeft)
    {
        if (secondsLeft == m_LastCountdownSecondsLeft)
            return;
        m_LastCountdownSecondsLeft = secondsLeft;
        if (secondsLeft > 0)
            ShowTimeLeft(m_TimeLeftLabel, secondsLeft);
        else
            ShowPill(m_TimeLeftLabel, isShown: false);
    }

    public void OnTapped()
    {
        // The sound plays even when the tap is then refused.
        AudioManager.Instance.PlaySound(TapSound);
        if (AllowButtonTaps && m_IconConfig is not null)
            DeepLinkManager.HandleUrl(m_IconConfig.url);
    }

    protected override void Started() => UpdateTimeLeftLabel();

    protected override void Frame() => UpdateTimeLeftLabel();

    private void GatherAssetRequirementSets(HudDeepLinkIcon iconConfig)
    {
        // Populate may run again for the same button, so old sets go first. Unknown names are
        // logged and left out, and so do not block taps.
        m_AssetRequirementSets.Clear();
        foreach (var name in iconConfig.assetRequirementSets)
        {
            var set = AssetRequirementSet.GetInstance(name);
            if (set != null)
                m_AssetRequirementSets.Add(set);
            else
                DebugUtils.LogError($"Bad asset requirement set name '{name}'!", maxRepetitions: 1);
        }
    }
}
