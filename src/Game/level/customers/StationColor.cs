namespace Marrowick.Game;

/// <summary>The colour of a seat, or the one that a guest likes to sit on.</summary>
public enum StationColor
{
    kNone = 0,
    kRed = 1,
    kBlue = 2,
    kGreen = 3,
    kAll = 4,
}
