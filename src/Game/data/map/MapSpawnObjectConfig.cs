namespace Marrowick.Game;

/// <summary>Kind of collectable object that appears in town.</summary>
public sealed class MapSpawnObjectConfig(DictParser parser)
    : ObjectWithIntId(parser.GetInt("id")), IPostProcessableObject<StaticConfig>
{
    public static readonly Func<DictParser, MapSpawnObjectConfig> Parse = parser => new(parser);

    public readonly string name = parser.GetString("_name");

    /// <summary>Maximum number at the same time.</summary>
    public readonly int spawnCap = parser.GetInt("spawnCap");

    /// <summary>Interval between two objects.</summary>
    public readonly int spawnTimeInMinutes = parser.GetInt("spawnTimeInMinutes");

    public readonly string[] tagIds = parser.GetStringArray("tags");
    public readonly int rewardId = parser.GetOptInt("rewardId", 0);

    public Tag[] tags { get; private set; } = [];

    /// <summary>Tag of the asset shown in town.</summary>
    public static string GetMapDooberPrefabTag() => "map_doober";

    public void DoPostProcessing(StaticConfig staticConfig)
    {
        tags = staticConfig.GetTags(tagIds);
    }
}
