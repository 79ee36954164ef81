namespace Marrowick.Game;

/// <summary>Run of a venue event. Its levels are grouped into units: filler levels first, then a milestone.</summary>
public sealed class LTEventInstanceVVE : LTEventInstance
{
    public static readonly Level.LevelType[] vveEligibilityCheckLevelTypes =
        [Level.LevelType.episode, Level.LevelType.story];

    /// <summary>Chapter types whose stations and supplies the player needs first.</summary>
    public static readonly ChapterType[] vveEligibilityCheckChapterTypes = [ChapterType.Episode, ChapterType.Story];

    /// <summary>HUD buttons that stay hidden until the player can take part.</summary>
    public static readonly string[] vveHudItems = ["hud_vve"];

    /// <summary>HUD elements shown when the player has no energy left.</summary>
    public static readonly string[] m_VVECurrencyHudElems = ["energy", "coins", "gems"];

    /// <summary>Units by number, in order.</summary>
    public readonly Dictionary<int, VVELevelUnit> eventLevels;

    private readonly List<LevelPath> m_AllLevels;

    public LTEventInstanceVVE(DictParser parser)
        : base(parser)
    {
        eventLevels = parser.GetParsedObjectsWithIntId("eventLevels", VVELevelUnit.Parse);
        m_AllLevels = [.. eventLevels.Values.SelectMany(unit => unit.fillerLevels.Append(unit.milestoneLevel))];
    }

    /// <summary>Price of opening a milestone before its time.</summary>
    public static Cost? MilestoneUnlockCost() => StaticConfigController.Instance is { } config
        ? config.GetCostById(config.GetConstants()?.vveMilestoneUnlockCostId ?? -1)
        : null;

    /// <summary>True once the intro tutorial is running or completed.</summary>
    public static bool CanProceedToVVE() => LTEventUtils.IsVVEIntroTutorialActiveOrCompleted();

    /// <returns>False when there are no levels.</returns>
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
    /// Returns whether the earlier levels of the unit are passed. The first level requires the milestone of the
    /// previous unit.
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

    /// <summary>Story level that the player must have reached in the milestone's venue.</summary>
    public LevelPath GetMilestoneUnlockLevel(LevelPath level) =>
        eventLevels.Values.FirstOrDefault(unit => unit.IsMilestoneLevel(level))?.unlockLevelForMilestone
        ?? LevelPath.Undefined;

    /// <summary>Last unlocked level before the first locked one.</summary>
    public LevelPath GetNextSuggestedLevel() => m_AllLevels.TakeWhile(IsEventLevelUnlocked).LastOrDefault();

    /// <summary>Position from 1, or −1 for a level outside the event.</summary>
    public int GetLevelNumberOfSequence(LevelPath level) => m_AllLevels.IndexOf(level) is >= 0 and var index ? index + 1 : -1;

    public bool AreAllLevelsPassed() => m_AllLevels.TrueForAll(HasPassed);

    private static bool FindDefined(IEnumerable<LevelPath> levels, out LevelPath level)
    {
        level = levels.FirstOrDefault(candidate => candidate.IsDefined);
        return level.IsDefined;
    }

    private bool HasPassed(LevelPath level) => GetStateForLevel(level) is { winConditionsMet.Length: > 0 };
}
