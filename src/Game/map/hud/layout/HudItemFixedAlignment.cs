namespace Marrowick.Game;

/// <summary>Min is the left or the lower end of a strip.</summary>
public enum HudItemFixedAlignment
{
    Min,
    Median,
    Max,
}
