/*
 * Fills the left column's list of event buttons, where each definition ties an event id to a view
 * and a placement. AddEvent makes the buttons whose taps go to their own view. AddVan wires its
 * button by hand, because a separate component handles it. Both finish with Define, which uses the
 * placement as the name too.
 */
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Left column: buttons of the running events.</summary>
internal sealed partial class MapHudColumns
{
    private void AddEvents() => Left.m_HudItemDefs_LTEvent =
    [
        AddEvent(1, "HudRegattaButton", "icon-pennant", "hud_nip1", "NIPEventAssetRequirements"),
        AddEvent(3, "HudSupperButton", "icon-cloche", "hud_vve", "VVEEventAssetRequirements"),
        AddVan(),
    ];

    /// <param name="placement">Name of its row in hud.json.</param>
    private LeftHudContentMgr.PlacementHudItemDef_LTEvent AddEvent(
        int eventId, string name, string icon, string placement, string needed)
    {
        var (item, view, _, usual) = MakeButton<LeftHud_LTEventButton>(name, v => v.OnTapped);
        ReplaceIcon(usual, "ui", icon);
        // MakeButton switches this picture off, so without this line the button would be stored
        // with its icon hidden.
        usual.IsActive = true;
        (view.m_EventId, view.m_EventTimeLeftLabel) = (eventId, AddTime(item));
        view.m_AssetRequirements = [build.AssetSets.Find(needed)];
        Store(item);
        return Define(eventId, view, placement);
    }

    /// <summary>Adds the button for the fish van's levels.</summary>
    private LeftHudContentMgr.PlacementHudItemDef_LTEvent AddVan()
    {
        // No tap handler is passed, since taps go to the CookEventMapHudButton added below.
        var (item, view, _, usual) = MakeButton<MapHudItemView>("HudVanButton", null);
        ReplaceIcon(usual, "ui", "icon-van", scale: 1);
        usual.IsActive = true;
        var van = item.Object.AddComponent<CookEventMapHudButton>();
        (van.m_RequiredBundles, van.m_TimeRemaining) =
            (build.AssetSets.Find(AssetRequirementNames.kCookingEventDLC), AddTime(item));
        var button = item.Object.FindBelow<ButtonAdv>(withInactive: true)!;
        button.onTapped.Calls(van, v => v.OnPressed);
        van.m_EnableDisableRoots = [button.SceneObject];
        // Store would use the text Map:HudVanButton. This button has its text under Map:Van, so
        // name and bundle entry are added separately.
        Pane.Localize(AddName(item), "Map:Van");
        Add(item);
        return Define(2, view, "hud_cooking1");
    }

    private static LeftHudContentMgr.PlacementHudItemDef_LTEvent Define(int eventId, HudItemView view, string placement) =>
        new() { eventId = eventId, ViewPrefab = view, Name = placement, PlacementName = placement };
}
