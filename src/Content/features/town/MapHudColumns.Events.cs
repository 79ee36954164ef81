using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Left column: buttons of the running events.</summary>
internal sealed partial class MapHudColumns
{
    private void AddEvents() => Left.m_HudItemDefs_LTEvent =
    [
        AddEvent(1, "HudRegattaButton", "icon-pennant", "hud_nip1", "NIPEventAssetRequirements"),
        AddEvent(3, "HudSupperButton", "icon-cloche", "hud_vve", "VVEEventAssetRequirements"),
    ];

    /// <param name="placement">Name of its row in hud.json.</param>
    private LeftHudContentMgr.PlacementHudItemDef_LTEvent AddEvent(
        int eventId, string name, string icon, string placement, string needed)
    {
        var (item, view, _, usual) = MakeButton<LeftHud_LTEventButton>(name, v => v.OnTapped);
        ReplaceIcon(usual, "ui", icon);
        usual.IsActive = true;
        (view.m_EventId, view.m_EventTimeLeftLabel) = (eventId, AddTime(item));
        view.m_AssetRequirements = [build.AssetSets.Find(needed)];
        Store(item);
        return new LeftHudContentMgr.PlacementHudItemDef_LTEvent
        {
            eventId = eventId, ViewPrefab = view, Name = placement, PlacementName = placement,
        };
    }
}
