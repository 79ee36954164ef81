namespace Marrowick.Game;

/// <summary>When a look of the town is hidden from the player's choice.</summary>
public sealed class MapItemVisibilitySettings
{
    public enum Status
    {
        Normal,
        Hidden,
        Disabled,
    }
}
