namespace Marrowick.Game;

/// <summary>The colour of a seat, and of the guests who like it.</summary>
public enum StationColor
{
    kNone,
    kRed,
    kBlue,
    kGreen,
    kAll,
}
