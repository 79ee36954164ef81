namespace Marrowick.Game;

/// <summary>Alignment in a row. Min is the left or lower end.</summary>
public enum HudItemFixedAlignment
{
    Min,
    Median,
    Max,
}
