namespace Marrowick.Game;

/// <summary>State of a place in town. Times are Unix milliseconds, or 0 for none.</summary>
public sealed class MapItemGroupState(DictParser parser) : ObjectWithIntId(parser.GetInt("group"))
{
    public static readonly Func<DictParser, MapItemGroupState> Parse = parser => new(parser);

    public int[] ownedMapItemIds = parser.GetIntArray("owned");

    /// <summary>Id of the current design.</summary>
    public int equippedMapItemId = parser.GetOptInt("state", 0);

    public long lastChangedTime = parser.GetOptLong("lastChangedTime", 0);
    public long buildStartTime = parser.GetOptLong("buildStartTime", 0);
    public long buildEndTime = parser.GetOptLong("buildEndTime", 0);
    public NIPMapPPGeneratorState? nipPPGeneratorState =
        parser.GetOptParsedObject("nipEventPointGenerator", NIPMapPPGeneratorState.Parse, null);

    public int groupId => id;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    public bool HasBuildTime() => buildStartTime != 0 && buildEndTime != 0;

    /// <summary>Stays true after the construction has ended until the server has been notified.</summary>
    public bool IsBuilding() => HasBuildTime();

    public long GetBuildTimeElapsedInMS() => HasBuildTime() ? Now - buildStartTime : 0;

    public long GetBuildTimeLeftInMS() => HasBuildTime() ? Math.Max(buildEndTime - Now, 0) : 0;

    /// <summary>Returns -1 while the construction is in progress.</summary>
    public long GetTimeSinceBuildEndedInMS() => HasBuildTime() && Now >= buildEndTime ? Now - buildEndTime : -1;

    /// <summary>Returns 0 to 1.</summary>
    public float GetBuildTimeInPercent()
    {
        if (!HasBuildTime())
            return 0;
        return Now < buildEndTime && buildStartTime < buildEndTime
            ? (float)(Now - buildStartTime) / (buildEndTime - buildStartTime)
            : 1;
    }
}
