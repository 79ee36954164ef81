namespace Marrowick.Game;

public enum HudLayoutType
{
    /// <summary>What does not fit is left out.</summary>
    Fixed,
    Scrollable,
}
