/*
 * Describes the next endless level: which level to play, its win and end conditions, and whether
 * it is the hard version. Parse fills it from a server answer, or leaves the defaults if the
 * answer is empty. The properties expose the same fields read-only for ILevelConditions. The text
 * from ToString is built on first use and then kept.
 */
namespace Marrowick.Game;

/// <summary>Next level in endless mode.</summary>
public sealed partial class InfiniteLevelOverride : ILevelConditions
{
    public static readonly Func<DictParser, InfiniteLevelOverride> Parse = ParseImpl;

    public LevelSelection currentLevelSelection;
    public WinState winState = new([], 0);
    public Level.EndConditionType endConditionType;
    public int endConditionTarget;
    public bool currentLevelHard;

    /// <summary>Only set in samples.</summary>
    public string levelInstanceId = "";
    public string optionText = "";

    public LevelSelection Selection => currentLevelSelection;
    public Level.WinCondition[] WinConditions => winState.conditions;
    public Level.EndConditionType EndConType => endConditionType;
    public int EndConTarget => endConditionTarget;

    /// <summary>Shifts the win ids so that the smallest one is the expected value.</summary>
    public static void TryShiftWinConditionIds(Level.WinCondition[]? winConditions, int expectedMinId)
    {
        if (winConditions is not { Length: > 0 })
            return;
        // The minimum is taken before any id changes. Ids 0, 1, 2 with an expected minimum of 1
        // become 1, 2, 3; gaps between ids stay.
        var shift = expectedMinId - winConditions.Min(condition => condition.winId);
        foreach (var condition in winConditions)
            condition.winId += shift;
    }

    public Level.LevelType GetLevelType() => Level.LevelType.infinite;

    /// <summary>
    /// Later changes to the fields do not reach a text already kept in optionText; BuildOptionText
    /// gives a fresh one.
    /// </summary>
    public override string ToString() => optionText != "" ? optionText : optionText = BuildOptionText();

    public string BuildOptionText() => currentLevelSelection.path.IsDefined
        ? $"{currentLevelSelection} {(currentLevelHard ? "Hard" : "Easy")}. {winState}"
            + (endConditionTarget == 0 ? "" : $" End:{endConditionType}={endConditionTarget}")
        : levelInstanceId;

    private static InfiniteLevelOverride ParseImpl(DictParser parser)
    {
        // Returns before any member is read, so an empty object gives a default override.
        if (parser.SourceDict is not { Count: > 0 })
            return new InfiniteLevelOverride();
        var conditions = parser.GetParsedObjects("winConditions", Level.WinCondition.Parse);
        TryShiftWinConditionIds(conditions, 1);
        // Only the number of entries in winConditionsMet is used, not which ones: two entries give
        // 2 conditions met.
        return new InfiniteLevelOverride
        {
            currentLevelSelection = new LevelSelection(
                parser.GetOptParsedObject("currentLevelId", LevelPath.Parse), Level.LevelType.infinite),
            winState = new WinState(conditions, parser.GetIntArray("winConditionsMet").Length),
            endConditionType = parser.GetEnum("endConditionType", Enum.Parse<Level.EndConditionType>),
            endConditionTarget = parser.GetInt("endConditionTarget"),
            currentLevelHard = parser.GetBool("currentLevelHard"),
        };
    }
}
