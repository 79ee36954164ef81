/*
 * Kinds of wheel, parsed by GGWheel from its name without whitespace.
 */
namespace Marrowick.Game;

public enum GGWType
{
    EpicWheel = 1,
    RareWheel,
    UncommonWheel,
    Unknown,
}
