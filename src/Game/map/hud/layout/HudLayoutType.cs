namespace Marrowick.Game;

public enum HudLayoutType
{
    /// <summary>Hides items that do not fit.</summary>
    Fixed,
    Scrollable,
}
