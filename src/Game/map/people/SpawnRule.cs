/*
 * Decides whether a character or object may appear, and finds the region it belongs to. IsValid
 * branches on the condition type, which also fixes how the two argument arrays are read, and asks
 * the quest, map, level and event systems anew on each call. HasArguments guards the indexed reads
 * and turns arrays that are too short into a logged false. The region is resolved separately by
 * name, so a valid rule can still name a region that is not in the world.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Condition under which a character or object appears in town, and its region.</summary>
public sealed class SpawnRule
{
    /// <summary>Region name for characters that should not appear.</summary>
    public const string NotSpawned = "<Not Spawned>";

    [Authored] internal When when;

    /// <summary>Names whose meaning depends on <see cref="when"/>.</summary>
    [Authored] internal string[] argStrings = [];

    /// <summary>Ids whose meaning depends on <see cref="when"/>.</summary>
    [Authored] internal int[] argInts = [];

    /// <summary>Empty for anywhere.</summary>
    [Authored] internal string spawnRegionName = "";

    /// <summary>Condition types. The values are stored in scenes.</summary>
    public enum When
    {
        /// <summary>
        /// The members are numbered implicitly from 0 to 8, so inserting or reordering them would
        /// change the meaning of stored values. Add new ones at the end.
        /// </summary>
        Always,

        /// <summary>Any of the quests is active.</summary>
        QuestActive,

        /// <summary>Something has been built at the place.</summary>
        MapGroupNotDefault,

        /// <summary>The place shows a certain design.</summary>
        MapGroupInState,

        VenueChapterLevelUnlocked,
        /// <summary>
        /// Looks at the first quest only, whereas QuestActive accepts any in the list.
        /// </summary>
        QuestComplete,

        /// <summary>The event is running; id 0 for any event.</summary>
        EventActive,

        /// <summary>
        /// Keeps number 7 occupied, so that QuestActiveOrComplete stays 8. IsValid logs an error
        /// for it but still tests the first quest.
        /// </summary>
        DEPRECATED,
        QuestActiveOrComplete,
    }

    public bool IsNoSpawn => spawnRegionName == NotSpawned;

    /// <summary>
    /// Looked up on each access, so the result follows regions as they register and unregister.
    /// Null if there is no manager.
    /// </summary>
    public SpawnRegion? SpawnRegion
    {
        get
        {
            var manager = MapCharacterManager.Instance;
            return manager == null ? null : manager.GetSpawnRegionByName(spawnRegionName);
        }
    }

    /// <summary>
    /// An empty name means anywhere and passes without a lookup.
    /// </summary>
    public bool SpawnRegionExistsInWorld => spawnRegionName.Length == 0 || SpawnRegion != null;

    public bool IsValid()
    {
        switch (when)
        {
            case When.Always:
                return true;
            case When.QuestActive:
                // An empty list gives false without an error.
                return argStrings.Any(static lookup => StateOf(lookup) == MapQuestState.Active);
            case When.MapGroupNotDefault:
                return HasArguments(argStrings, 1) && IsBuilt(argStrings[0]);
            case When.MapGroupInState:
                return HasArguments(argStrings, 2) && Shows(argStrings[0], argStrings[1]);
            case When.VenueChapterLevelUnlocked:
                // Until the player data is loaded, the result is false and the level is not looked
                // up.
                return HasArguments(argInts, 3) && PlayerDataController.InstanceOrNull is { IsLoaded: true }
                    && LevelSelectionController.IsFiniteLevelUnlocked(argInts[0], argInts[1], argInts[2]);
            case When.QuestComplete:
                return HasArguments(argStrings, 1) && StateOf(argStrings[0]) == MapQuestState.Complete;
            case When.EventActive:
                return HasArguments(argInts, 1) && IsEventActive(argInts[0]);
            case When.DEPRECATED:
                DebugUtils.LogError("When.QuestStarted is deprecated!  use When.QuestActive", maxRepetitions: 1);
                return argStrings.Length > 0 && StateOf(argStrings[0]) == MapQuestState.Active;
            case When.QuestActiveOrComplete:
                return HasArguments(argStrings, 1) && StateOf(argStrings[0]) != MapQuestState.Default;
            default:
                DebugUtils.LogError($"unknown When type: {when}", maxRepetitions: 1);
                return false;
        }
    }

    private static MapQuestState StateOf(string questLookup) =>
        MapQuestStateManager.Instance.GetMapQuestState(questLookup);

    private static bool IsBuilt(string group)
    {
        var id = MapManager.GetMapItemGroupIdFromName(group);
        // An id below 1 ends the test before the other calls. A group under construction does not
        // count as built until less than 1 ms is left.
        return id >= 1 && !MapManager.IsGroupInDefaultState(id) && MapManager.GetGroupBuildTimeLeftInMS(id) < 1;
    }

    private static bool Shows(string group, string item)
    {
        var id = MapManager.GetMapItemGroupIdFromName(group);
        // An unknown group yields item id 0, which fails the test below.
        var itemId = id > 0 ? MapManager.GetMapItemIdFromName(id, item) : 0;
        return itemId > 0 && MapManager.GetCurrentStateIdForGroup(id) == itemId
            && MapManager.GetGroupBuildTimeLeftInMS(id) < 1;
    }

    private static bool IsEventActive(int eventId) => eventId == 0
        ? LTEventManager.Instance.GetActiveEventOfType(LTEventType.unknown) is not null
        : LTEventUtils.IsEventActive(eventId);

    private bool HasArguments<T>(T[] arguments, int count)
    {
        if (arguments.Length >= count)
            return true;
        DebugUtils.LogError($"SpawnRule data is invalid: {when} / {spawnRegionName}", maxRepetitions: 1);
        return false;
    }
}
