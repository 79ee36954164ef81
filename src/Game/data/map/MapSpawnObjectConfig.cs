namespace Marrowick.Game;

/// <summary>A kind of thing that turns up in town for the player to collect.</summary>
public sealed class MapSpawnObjectConfig(DictParser parser)
    : ObjectWithIntId(parser.GetInt("id")), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, MapSpawnObjectConfig> Parse = parser => new(parser);

    public readonly string name = parser.GetString("_name");

    /// <summary>At most so many at once.</summary>
    public readonly int spawnCap = parser.GetInt("spawnCap");

    /// <summary>Between two of them.</summary>
    public readonly int spawnTimeInMinutes = parser.GetInt("spawnTimeInMinutes");

    public readonly string[] tagIds = parser.GetStringArray("tags");
    public readonly int rewardId = parser.GetOptInt("rewardId", 0);

    public Tag[] tags { get; private set; } = [];

    /// <summary>The tag of what shows in town.</summary>
    public static string GetMapDooberPrefabTag() => "map_doober";

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        tags = staticConfig.GetTags(tagIds);
    }
}
