namespace Marrowick.Game;

/// <summary>What a party does once, between the animations of its states.</summary>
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
