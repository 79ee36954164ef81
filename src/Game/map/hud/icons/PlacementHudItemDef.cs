namespace Marrowick.Game;

/// <summary>A button that shows while a placement allows it.</summary>
public class PlacementHudItemDef
{
    /// <summary>On a template.</summary>
    public HudItemView? ViewPrefab;

    public string Name = "";

    /// <summary>Of the placements that may allow it.</summary>
    public string PlacementName = "";

    public int FixedLayoutPriority;
    public HudItemFixedAlignment FixedLayoutAlignment;

    public PlacementHudItemDef Copy() => (PlacementHudItemDef)MemberwiseClone();
}
