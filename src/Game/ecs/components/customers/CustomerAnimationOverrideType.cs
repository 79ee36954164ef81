/*
 * Selects which animation a CustomerAnimationOverrideComponent puts in place of the usual one.
 */
namespace Marrowick.Game;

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
