namespace Marrowick.Game;

/// <summary>A mini-game that is open for some time.</summary>
public sealed class MiniGame(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("miniGameid"), parser.GetAssets()), IEquatable<MiniGame>
{
    public static readonly Func<DictParser, MiniGame> Parse = parser => new(parser);

    /// <summary>This opening; the id tells which game it is.</summary>
    public readonly int instanceId = parser.GetInt("instanceId");

    public readonly string miniGameNameLoc = parser.GetString("miniGameNameLoc");
    public readonly string miniGameDescLoc = parser.GetString("miniGameDescLoc");
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate");
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate");
    public DateTime visibleDate;

    /// <summary>The level that the player must have reached.</summary>
    public readonly LevelPath minVCL = parser.GetParsedObject("unlockLevel", LevelPath.Parse);

    public readonly MGCondition[] winConditions = parser.GetParsedObjects("winCondition", MGCondition.Parse);
    public readonly int[] rewardIds = parser.GetIntArray("rewardIds");
    public readonly int costToPlayId = parser.GetInt("costToPlayId");

    /// <summary>As read; moves to <see cref="parameters"/> once the names are known.</summary>
    public Dictionary<string, object?> parametersDict = parser.GetDict("parameters") ?? [];

    public Dictionary<ParameterName, object?> parameters = [];
    public readonly MGDifficulty[] incrementalDifficulties =
        parser.GetParsedObjects("incrementalDifficulty", MGDifficulty.Parse);
    public readonly MGBoost[] boosts = parser.GetParsedObjects("boosts", MGBoost.Parse);
    public readonly MGDynamicCost[] dynamicCostsArray = parser.GetParsedObjects("dynamicCosts", MGDynamicCost.Parse);

    /// <summary>Looked up by the mini-games, like <see cref="DefaultCost"/>.</summary>
    public RewardForClient[] Reward { get; set; } = [];

    public Cost? DefaultCost { get; set; }

    public bool Equals(MiniGame? other) => other is not null && id == other.id && instanceId == other.instanceId;

    public override bool Equals(object? obj) => Equals(obj as MiniGame);

    public override int GetHashCode() => HashCode.Combine(id, instanceId);
}
