/*
 * Parses trigger type text for placements, passing Unknown as the fallback value.
 */
namespace Marrowick.Game;

public static class PlacementTriggerTypeUtils
{
    public static readonly Func<string, PlacementTriggerType> Parse =
        text => EnumUtils.Parse(text, PlacementTriggerType.Unknown, true);
}
