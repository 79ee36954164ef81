namespace Marrowick.Game;

/// <summary>HUD button that is shown while a placement allows it.</summary>
public class PlacementHudItemDef
{
    /// <summary>Template.</summary>
    public HudItemView? ViewPrefab;

    public string Name = "";

    /// <summary>Name of the placements that can allow the button.</summary>
    public string PlacementName = "";

    public int FixedLayoutPriority;
    public HudItemFixedAlignment FixedLayoutAlignment;

    public PlacementHudItemDef Copy() => (PlacementHudItemDef)MemberwiseClone();
}
