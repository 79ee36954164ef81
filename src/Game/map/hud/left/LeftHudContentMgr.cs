using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Buttons on the left of the town's HUD, for limited-time content. All but the first ones are in the row that appears
/// with the rest of the buttons: see <see cref="HudDock"/>.
/// </summary>
public sealed class LeftHudContentMgr : Component
{
    [Authored] internal HudItemContainer m_HudItemContainer = null!;

    /// <summary>Row for the others.</summary>
    [Authored] internal HudItemContainer m_Rest = null!;

    [Authored] internal PlacementHudItemDef_LTEvent[] m_HudItemDefs_LTEvent = [];
    [Authored] internal PlacementHudItemDef m_HudItemDef_SecretMenu;
    [Authored] internal PlacementHudItemDef m_HudItemDef_EpisodeLevels;
    [Authored] internal PlacementHudItemDef m_HudItemDef_VipLevels;
    [Authored] internal PlacementHudItemDef? m_HudItemDef_GGW;
    [Authored] internal SceneObject m_DeepLinkButtonDefaultPrefab;

    /// <summary>
    /// Number of buttons that are always shown. Links come only where these leave room, since they lead to what has a button
    /// elsewhere, too.
    /// </summary>
    [Authored] internal int m_Room = int.MaxValue;

    private readonly List<(PlacementHudItem Item, PlacementHudItem InRest, Func<DateTime, bool> ShouldShow)> m_HudItems = [];
    private HudDeepLinkIconMgr? m_DeepLinkIconMgr;

    /// <summary>Whether the server has answered what the first button depends on, which would push down the others.</summary>
    private bool m_IsComplete;

    protected override void Created() => CreateHudItems();

    protected override void Started() =>
        DashboardManager.Instance.GetDashboardData((_, _) => m_IsComplete = true, force: false);

    protected override void Frame()
    {
        if (m_IsComplete)
            UpdateHudItems();
    }

    private void CreateHudItems()
    {
        var config = StaticConfigController.Instance.Config;
        Add(m_HudItemDef_SecretMenu, LeftHud_SecretMenuButton.ShouldShow);
        foreach (var def in m_HudItemDefs_LTEvent)
            Add(def, now => LTEventUtils.IsEventActiveAndUnlocked(def.eventId, now));
        // The secret menu leads to the levels, too.
        Add(m_HudItemDef_EpisodeLevels, static now =>
            LeftHud_EpisodeLevelsButton.ShouldShow(now) && !LeftHud_SecretMenuButton.ShouldShow(now));
        Add(m_HudItemDef_VipLevels, LeftHud_VipLevelsButton.ShouldShow);
        Add(m_HudItemDef_GGW, LeftHud_GGWButton.ShouldShow);
        m_DeepLinkIconMgr = new HudDeepLinkIconMgr(
            m_HudItemContainer, m_DeepLinkButtonDefaultPrefab, config?.hudDeepLinkIcons,
            static icon => icon.hudType == HudType.MapLeftHud, config?.contentPlacements, HudItemFixedAlignment.Min);

        void Add(PlacementHudItemDef? def, Func<DateTime, bool> shouldShow) =>
            m_HudItems.Add((MakeItem(def, m_HudItemContainer), MakeItem(def, m_Rest), shouldShow));

        PlacementHudItem MakeItem(PlacementHudItemDef? def, HudItemContainer container) =>
            new(def, container, config?.contentPlacements);
    }

    private void UpdateHudItems()
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        var count = 0;
        foreach (var (item, inRest, shouldShow) in m_HudItems)
        {
            count += shouldShow(now) ? 1 : 0;
            item.UpdateVisibility(count <= m_Room && shouldShow(now), now);
            inRest.UpdateVisibility(HudDock.IsOpen && count > m_Room && shouldShow(now), now);
        }
        m_DeepLinkIconMgr?.UpdateIconVisbility(now, HudDock.IsOpen ? Math.Max(m_Room - count, 0) : 0);
    }

    public sealed class PlacementHudItemDef_LTEvent : PlacementHudItemDef
    {
        public int eventId;
    }
}
