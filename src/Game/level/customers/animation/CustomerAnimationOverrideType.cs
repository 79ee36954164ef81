namespace Marrowick.Game;

/// <summary>Animation that a party plays once between those of its states.</summary>
public enum CustomerAnimationOverrideType
{
    Fidget,
    RefuseSwap,
    Cheer,
    CheerStanding,
    FlingHappiness,
    CinematicEvil,
    SpecifiedInTheCommand,
}
