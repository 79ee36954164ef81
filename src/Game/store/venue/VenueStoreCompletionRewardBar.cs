/*
 * Shows how much of the venue's upgrades is bought as a bar with a marker for each milestone
 * reward. Started lays out the strip, makes the markers and sets the bar without animation. After
 * that, updates of the store response or the player data lead to Refresh, which animates the bar
 * to its new share and refreshes the markers and the count. All figures come from the store
 * response held by VenueStoreManager, while m_BarProgress remembers how far the bar has moved.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Number of upgrades bought in the venue, and the rewards for reaching all of them.</summary>
public sealed class VenueStoreCompletionRewardBar : Component
{
    /// <summary>
    /// One step per wait moves the bar by about a third of its length per second: 0.2 to 0.5 takes
    /// some 30 steps, or 0.9 seconds.
    /// </summary>
    private const float Step = 0.01f;
    private const float SecondsPerStep = 0.03f;

    [Authored] internal CanvasTransform m_MilestonePlacement;
    [Authored] internal Label m_CompletionText;
    [Authored] internal FillBar m_BarSlider;
    [Authored] internal SceneObject m_MilestonePrefab;

    private readonly List<VenueStoreCompletionRewardsMilestoneUI> m_MilestoneUIObjects = [];
    private float m_BarProgress;
    private Routine? m_Filling;

    private static VenueStoreResponse? Store => VenueStoreManager.Instance.VenueStoreResponse;

    /// <summary>
    /// The cast prevents integer division, so 3 of 12 upgrades give 0.25 and not 0. Without a store
    /// or upgrades the share is 0.
    /// </summary>
    private static float Target =>
        Store is { TotalNumUpgrades: > 0 and var total } store ? store.NumUpgradesCompleted / (float)total : 0;

    public void SetProgress(float percent) => m_BarSlider.Share = percent;

    protected override void Enabled()
    {
        VenueStoreManager.Instance.OnVenueStoreResponseUpdated += Refresh;
        PlayerDataController.Instance.OnUpdated += Refresh;
    }

    protected override void Started()
    {
        if (Store is not { } store)
            return;
        SceneNodeView.SetActive(this, store.UpgradeMilestones.Length > 0);
        WriteCount();
        // Must come before the markers are made, because AddMarker places them by the width that
        // is left here.
        LeaveRoomForLast(store);
        foreach (var milestone in store.UpgradeMilestones)
            AddMarker(milestone, store.TotalNumUpgrades, m_MilestonePlacement, m_MilestonePrefab);
        // Each reward begins at its share, so that there is room for every upgrade before the first one.
        var radius = ((CanvasTransform)m_MilestonePrefab.Transform).Size.X / 2;
        m_BarSlider.SetMarks(
            store.UpgradeMilestones.Select(milestone => GetShare(milestone, store.TotalNumUpgrades)), radius, radius);
        m_BarProgress = Target;
        SetProgress(m_BarProgress);
    }

    protected override void Disabled()
    {
        VenueStoreManager.Instance.OnVenueStoreResponseUpdated -= Refresh;
        PlayerDataController.Instance.OnUpdated -= Refresh;
    }

    /// <summary>
    /// Stays within 0 and 1 even if a milestone asks for more upgrades than the venue has. With no
    /// upgrades at all, the marker goes to the end.
    /// </summary>
    private static float GetShare(UpgradeMilestone milestone, int total) =>
        total > 0 ? Math.Clamp(milestone.upgradeRequired / (float)total, 0, 1) : 1;

    /// <summary>Shortens the bar until the last reward, which begins at its share, fits into the strip.</summary>
    private void LeaveRoomForLast(VenueStoreResponse store)
    {
        var last = store.UpgradeMilestones.Select(milestone => GetShare(milestone, store.TotalNumUpgrades))
            .DefaultIfEmpty().Max();
        var width = m_MilestonePlacement.Size.X;
        // With a strip of 600, a marker of 100 and a last share of 1, the longest bar is 500, so
        // the right edges move by −100. With a last share of 0.5 it could be 1000, and nothing
        // changes, since the bar is never lengthened. The epsilon avoids a division by zero when
        // there are no shares above 0.
        var longest = (width - ((CanvasTransform)m_MilestonePrefab.Transform).Size.X) / Math.Max(last, float.Epsilon);
        var change = new Vector2(Math.Min(longest - width, 0), 0);
        foreach (var part in new[] { m_MilestonePlacement, (CanvasTransform)m_BarSlider.Transform, m_BarSlider.m_Room })
            part.OffsetMax += change;
    }

    private void AddMarker(UpgradeMilestone milestone, int total, CanvasTransform place, SceneObject template)
    {
        var share = GetShare(milestone, total);
        var made = template.CopyUnder(place.SceneObject);
        // Positions count from the middle of the strip: at a width of 500, a share of 0.25 gives
        // −125 and a share of 1 gives 250.
        made.Transform.LocalPosition = new Vector3(place.Size.X * (share - 0.5f), 0, 0);
        made.Transform.LocalScale = Vector3.One;
        var marker = made.GetComponent<VenueStoreCompletionRewardsMilestoneUI>()!;
        marker.Populate(m_MilestoneUIObjects.Count, milestone);
        m_MilestoneUIObjects.Add(marker);
    }

    private void Refresh()
    {
        if (Store is not { UpgradeMilestones.Length: > 0 })
            return;
        // Two routines would both advance m_BarProgress, so the old one stops first. The new one
        // goes on from the point that was reached.
        m_Filling?.Stop();
        m_Filling = StartRoutine(Fill(Target));
        foreach (var marker in m_MilestoneUIObjects)
            marker.RefreshUI();
        WriteCount();
    }

    private IEnumerator<Wait> Fill(float target)
    {
        SetProgress(m_BarProgress);
        yield return Wait.Seconds(SecondsPerStep);
        // From 0.20 to a target of 0.235 the bar passes 0.21, 0.22 and 0.23, and the lines after
        // the loop set the exact target. A target below the current progress skips the loop, so
        // the bar jumps back after one wait.
        while (m_BarProgress + Step < target)
        {
            m_BarProgress += Step;
            SetProgress(m_BarProgress);
            yield return Wait.Seconds(SecondsPerStep);
        }
        m_BarProgress = target;
        SetProgress(target);
    }

    private void WriteCount()
    {
        if (Store is { } store)
            m_CompletionText.Text = StringUtils.FormatNumbers($"{store.NumUpgradesCompleted}/{store.TotalNumUpgrades}");
    }
}
