/*
 * Keeps at most one button in a container while a placement with the right name permits it.
 * UpdateVisibility is meant to be called again and again: it picks or keeps a placement, creates
 * the view when there is none, and removes it when hiding is asked for or no placement is left.
 * m_CurPlacement and m_Item carry this state between calls.
 */
namespace Marrowick.Game;

/// <summary>
/// Adds a button to a row of the town's HUD and removes it, according to the placements with its name.
/// </summary>
public sealed class PlacementHudItem(
    PlacementHudItemDef? itemDef, HudItemContainer? container, IReadOnlyDictionary<int, Placement>? placements)
{
    /// <summary>
    /// Chosen once, in the dictionary's order, and FindPlacement takes the first match; priority
    /// affects only the sort order in the row.
    /// </summary>
    private readonly Placement[] m_SourcePlacements =
    [
        .. (placements?.Values ?? []).Where(
            one => !one.ignore && one.name.Length > 0 && one.name == itemDef?.PlacementName),
    ];

    private HudItem? m_Item;
    private Placement? m_CurPlacement;

    /// <summary>Sorts by the placement's priority, then by its id.</summary>
    public static long GetSortOrderForPlacement(Placement placement) =>
        (long)placement.priority << 32 | (long)placement.id;

    /// <param name="onInstantiate">Receives the button whenever one is created.</param>
    public void UpdateVisibility(bool tryShow, DateTime now, Action<HudItemView>? onInstantiate = null)
    {
        if (tryShow)
            TryEnsureItemAddedToHud(now, onInstantiate);
        else
            EnsureItemRemovedFromHud();
    }

    public void TryEnsureItemAddedToHud(DateTime now, Action<HudItemView>? onInstantiate)
    {
        var template = itemDef?.ViewPrefab;
        if (!UpdateCurrentPlacement(now) || template == null || container == null)
        {
            EnsureItemRemovedFromHud();
            return;
        }
        if (m_Item is not null)
            return;
        var view = HudItemViewUtils.CreateFromPrefab(template.SceneObject);
        m_Item = container.AddItem(
            view, itemDef!.Name, shouldShow: true, GetSortOrderForPlacement(m_CurPlacement!),
            itemDef.FixedLayoutAlignment, itemDef.FixedLayoutPriority);
        // Without an item no limits are used up and the callback is not run, so the next call
        // tries again.
        if (m_Item is null)
            return;
        PlacementUtils.UpdatePlacementLimits(m_CurPlacement!.limits, now);
        InvokeUtils.ProtectedInvoke(onInstantiate, m_Item.View);
    }

    public void EnsureItemRemovedFromHud()
    {
        // Forgetting the placement means that the next showing must pass the frequency limits
        // again.
        m_CurPlacement = null;
        if (m_Item is null)
            return;
        if (container != null)
            container.RemoveItem(m_Item, destroyView: true);
        else if (m_Item.View != null)
            m_Item.View.SceneObject.Destroy();
        m_Item = null;
    }

    /// <summary>
    /// Finds the placement to use. Frequency limits apply only to new placements, not to the current one.
    /// </summary>
    private bool UpdateCurrentPlacement(DateTime now)
    {
        if (m_CurPlacement is not null && IsAllowed(m_CurPlacement, now))
            return true;
        m_CurPlacement = FindPlacement(now);
        // The button stays and only takes the new placement's sort order. Priority 2 and id 5 give
        // 2 * 4294967296 + 5 = 8589934597.
        if (m_CurPlacement is not null && m_Item is not null)
            m_Item.SortOrder = GetSortOrderForPlacement(m_CurPlacement);
        return m_CurPlacement is not null;
    }

    /// <summary>
    /// While a button exists, limits are ignored, so a successor can take over from an expired
    /// placement without the button vanishing.
    /// </summary>
    private Placement? FindPlacement(DateTime now) => Array.Find(m_SourcePlacements, candidate =>
        IsAllowed(candidate, now)
        && (m_Item is not null || !PlacementUtils.ArePlacementLimitsExceeded(candidate.limits, now)));

    private static bool IsAllowed(Placement placement, DateTime now) =>
        placement.activeDateRange.IsActive(now) || PlacementUtils.IsPlacementEnabled(placement);
}
