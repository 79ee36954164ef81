using System.Globalization;

namespace Marrowick.Game;

/// <summary>Mini-game that is available for a limited time.</summary>
public sealed class MiniGame(DictParser parser)
    : ObjectWithIntIdAssets(parser.GetInt("miniGameid"), parser.GetAssets()), IEquatable<MiniGame>, IPeriod
{
    public static readonly Func<DictParser, MiniGame> Parse = ParseImpl;

    /// <summary>Id of this event; the record's id identifies the game.</summary>
    public readonly int instanceId = parser.GetInt("instanceId");

    public readonly string miniGameNameLoc = parser.GetString("miniGameNameLoc");
    public readonly string miniGameDescLoc = parser.GetString("miniGameDescLoc");
    public readonly DateTime startDate = parser.GetDateTimeFromUnixTimeMs("startDate");
    public readonly DateTime endDate = parser.GetDateTimeFromUnixTimeMs("endDate");
    public DateTime visibleDate;

    /// <summary>Level that the player must have reached.</summary>
    public readonly LevelPath minVCL = parser.GetParsedObject("unlockLevel", LevelPath.Parse);

    public readonly MGCondition[] winConditions = parser.GetParsedObjects("winCondition", MGCondition.Parse);
    public readonly int[] rewardIds = parser.GetIntArray("rewardIds");
    public readonly int costToPlayId = parser.GetInt("costToPlayId");

    /// <summary>Raw values; converted to <see cref="parameters"/> once the names are resolved.</summary>
    public Dictionary<string, object?> parametersDict = parser.GetDict("parameters") ?? [];

    public Dictionary<ParameterName, object?> parameters = [];
    public readonly MGDifficulty[] incrementalDifficulties =
        parser.GetParsedObjects("incrementalDifficulty", MGDifficulty.Parse);
    public readonly MGBoost[] boosts = parser.GetParsedObjects("boosts", MGBoost.Parse);
    public readonly MGDynamicCost[] dynamicCostsArray = parser.GetParsedObjects("dynamicCosts", MGDynamicCost.Parse);

    /// <summary>Keyed by the number of the play; later entries win.</summary>
    public readonly Dictionary<int, MGDynamicCost> dynamicCosts = [];

    /// <summary>Set by the mini-game manager, like <see cref="DefaultCost"/>.</summary>
    public RewardForClient[] Reward { get; set; } = [];

    public Cost? DefaultCost { get; set; }

    public DateTime StartDate => startDate;

    public DateTime EndDate => endDate;

    public bool Equals(MiniGame? other) => other is not null && id == other.id && instanceId == other.instanceId;

    public override bool Equals(object? obj) => Equals(obj as MiniGame);

    public override int GetHashCode() => HashCode.Combine(id, instanceId);

    public bool IsValid() => startDate < endDate && minVCL.IsDefined;

    public bool IsUpcoming(DateTime now) => !this.HasStarted(now);

    public bool IsActiveOrScheduled(DateTime now) => this.IsActive(now) || IsUpcoming(now);

    public bool IsUnlockLevelReached() => LevelSelectionController.IsFiniteLevelOrChapterOrVenueUnlocked(minVCL);

    /// <summary>Returns zero when the parameter is missing. Rounds to integers if necessary.</summary>
    public T GetParameter<T>(ParameterName key) where T : struct => parameters.GetValueOrDefault(key) switch
    {
        null => default,
        T value => value,
        var value => (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture),
    };

    public string GetStringParameter(ParameterName key) =>
        Convert.ToString(parameters.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";

    /// <summary>
    /// Returns the price for the current number of wins. Plays without an entry are free until the end of the list,
    /// whose last price then applies.
    /// </summary>
    /// <param name="level">Number of wins.</param>
    public Cost? GetCostForLevel(int level) =>
        (dynamicCosts.GetValueOrDefault(level + 1) ?? dynamicCosts.GetValueOrDefault(dynamicCosts.Count)) is { } play
            ? play.cost
            : DefaultCost;

    /// <summary>Resolves parameter names. Skips unknown ones.</summary>
    public void DoPostProcessing(ParseParameter parseParameter)
    {
        foreach (var condition in winConditions.Concat(incrementalDifficulties))
            condition.DoPostProcessing(parseParameter);
        foreach (var boost in boosts)
            boost.DoPostProcessing(parseParameter);
        parameters = [];
        foreach (var (name, value) in parametersDict)
        {
            if (parseParameter(name) is var key and not ParameterName.None)
                parameters[key] = value;
        }
        parametersDict = [];
    }

    private static MiniGame ParseImpl(DictParser parser)
    {
        var game = new MiniGame(parser);
        foreach (var cost in game.dynamicCostsArray)
            game.dynamicCosts[cost.level] = cost;
        return game;
    }
}
