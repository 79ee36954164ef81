namespace Marrowick.Game;

/// <summary>
/// A run of a venue event. Its levels come in units, one after the other: some that fill the unit, then its milestone.
/// </summary>
public sealed class LTEventInstanceVVE : LTEventInstance
{
    public static readonly Level.LevelType[] vveEligibilityCheckLevelTypes =
        [Level.LevelType.episode, Level.LevelType.story];

    /// <summary>Whose stations and supplies the player needs first.</summary>
    public static readonly ChapterType[] vveEligibilityCheckChapterTypes = [ChapterType.Episode, ChapterType.Story];

    /// <summary>Placements of buttons that wait until the player can take part.</summary>
    public static readonly string[] vveHudItems = ["hud_vve"];

    /// <summary>What the player sees of his belongings when he has no energy left.</summary>
    public static readonly string[] m_VVECurrencyHudElems = ["energy", "coins", "gems"];

    /// <summary>By their numbers, in order.</summary>
    public readonly Dictionary<int, VVELevelUnit> eventLevels;

    private readonly List<LevelPath> m_AllLevels;

    public LTEventInstanceVVE(DictParser parser)
        : base(parser)
    {
        eventLevels = parser.GetParsedObjectsWithIntId("eventLevels", VVELevelUnit.Parse);
        m_AllLevels = [.. eventLevels.Values.SelectMany(unit => unit.fillerLevels.Append(unit.milestoneLevel))];
    }

    /// <summary>For opening a milestone before its time.</summary>
    public static Cost? MilestoneUnlockCost() => StaticConfigController.Instance is { } config
        ? config.GetCostById(config.GetConstants()?.vveMilestoneUnlockCostId ?? -1)
        : null;

    /// <summary>The player has been told how it works, or is being told.</summary>
    public static bool CanProceedToVVE() => LTEventUtils.IsVVEIntroTutorialActiveOrCompleted();

    /// <returns>Whether there is any.</returns>
    public bool GetFirstLevel(out LevelPath level) =>
        FindDefined(eventLevels.Values.Select(unit => unit.GetFirstLevel()), out level);

    /// <inheritdoc cref="GetFirstLevel"/>
    public bool GetFirstMilestoneLevel(out LevelPath level) =>
        FindDefined(eventLevels.Values.Select(unit => unit.milestoneLevel), out level);

    public bool ContainsLevel(LevelPath level) => ContainsLevel(level, out _, out _);

    /// <param name="fillerLevelIndex">−1 for the milestone.</param>
    public bool ContainsLevel(LevelPath level, out int unitNumber, out int fillerLevelIndex)
    {
        foreach (var unit in eventLevels.Values)
        {
            if (unit.ContainsLevel(level, out fillerLevelIndex))
            {
                unitNumber = unit.id;
                return true;
            }
        }
        (unitNumber, fillerLevelIndex) = (-1, -1);
        return false;
    }

    /// <summary>
    /// What comes before it in its unit is passed. The first level waits for the milestone of the unit before.
    /// </summary>
    public bool IsEventLevelUnlocked(LevelPath level)
    {
        if (!ContainsLevel(level, out var number, out var index))
            return false;
        if (index == 0)
            return !eventLevels.TryGetValue(number - 1, out var last) || HasPassed(last.milestoneLevel);
        var fillers = eventLevels[number].fillerLevels;
        return fillers.Take(index < 0 ? fillers.Length : index).All(HasPassed);
    }

    public IReadOnlyList<LevelPath> GetAllLevelsInEvent() => m_AllLevels;

    public bool IsFillerLevel(LevelPath level) => eventLevels.Values.Any(unit => unit.IsFillerLevel(level));

    public bool IsMilestoneLevel(LevelPath level) => eventLevels.Values.Any(unit => unit.IsMilestoneLevel(level));

    /// <summary>How far the player has to be in the venue of that milestone.</summary>
    public LevelPath GetMilestoneUnlockLevel(LevelPath level) =>
        eventLevels.Values.FirstOrDefault(unit => unit.IsMilestoneLevel(level))?.unlockLevelForMilestone
        ?? LevelPath.Undefined;

    /// <summary>The last one before the first that is locked.</summary>
    public LevelPath GetNextSuggestedLevel() => m_AllLevels.TakeWhile(IsEventLevelUnlocked).LastOrDefault();

    /// <summary>From 1; −1 for a level of something else.</summary>
    public int GetLevelNumberOfSequence(LevelPath level) => m_AllLevels.IndexOf(level) is >= 0 and var index ? index + 1 : -1;

    public bool AreAllLevelsPassed() => m_AllLevels.TrueForAll(HasPassed);

    private static bool FindDefined(IEnumerable<LevelPath> levels, out LevelPath level)
    {
        level = levels.FirstOrDefault(candidate => candidate.IsDefined);
        return level.IsDefined;
    }

    private bool HasPassed(LevelPath level) => GetStateForLevel(level) is { winConditionsMet.Length: > 0 };
}
