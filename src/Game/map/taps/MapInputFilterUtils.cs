/*
 * Looks up a place by its group name and derives from its group id the situations in which it can
 * be tapped.
 */
namespace Marrowick.Game;

public static class MapInputFilterUtils
{
    /// <summary>Returns the situations in which a place can be tapped.</summary>
    public static MapInputFilterContext GetContextForMapGroup(string groupName)
    {
        var groupId = MapManager.GetMapItemGroupIdFromName(groupName);
        if (MapManager.IsTownHallGroup(groupId))
            return MapInputFilterContext.TownHall;
        // A positive unlockLTEventId gives 1 | 4 = 5; a group that is not found fails the pattern
        // and gets Default.
        return MapManager.GetMapItemGroupFromId(groupId) is { unlockLTEventId: > 0 }
            ? MapInputFilterContext.Default | MapInputFilterContext.LTEvent
            : MapInputFilterContext.Default;
    }
}
