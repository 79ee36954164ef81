/*
 * Lists the occasions that placements can react to; Unknown, listed first, is the default.
 */
namespace Marrowick.Game;

public enum PlacementTriggerType
{
    Unknown,
    EnterMap,
    EnterMapFromLogin,
    ReEnterMap,
    MapIdle,
}
