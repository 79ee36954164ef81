namespace Marrowick.Game;

/// <summary>Colour of a seat, and of the guests who prefer it.</summary>
public enum StationColor
{
    kNone,
    kRed,
    kBlue,
    kGreen,
    kAll,
}
