namespace Marrowick.Game;

/// <summary>A story that is told for a limited time, with levels and a currency of its own.</summary>
public sealed class EpisodeConfig(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetOptInt("id", 0), parser.GetAssets()), IComparable<EpisodeConfig>
{
    public static readonly Func<DictParser, EpisodeConfig> Parse = parser => new(parser);

    public readonly string locIdName = parser.GetString("locIdName");
    public readonly string locIdDescription = parser.GetString("locIdDescription");
    public readonly string locIdHelp = parser.GetString("locIdHelp");
    public readonly string locIdHelp2 = parser.GetString("locIdHelp2");
    public readonly string locIdHelp3 = parser.GetString("locIdHelp3");
    public readonly int currencyId = parser.GetInt("currencyId");
    public readonly int promotedAvatarSetId = parser.GetInt("avatarItemSetId");
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate");
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate");
    public readonly LevelPath[] levels = parser.GetParsedObjects("levels", LevelPath.Parse);

    public int CompareTo(EpisodeConfig? other) => other is null ? 1 : startDate.CompareTo(other.startDate);
}
