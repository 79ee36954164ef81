namespace Marrowick.Server;

/// <summary>Run of an event from the point of view of the current player.</summary>
internal sealed class EventRun(Turn turn, EventTable.Row row, Run run)
{
    private const int LastOfPodium = 3;

    private LevelTable LevelTable => turn.Rules.Get<LevelTable>();

    public EventTable.Row Row => row;

    public Run Run => run;

    /// <summary>Number of the stage, from 1.</summary>
    public int StageOrder => Array.IndexOf(row.Terms.Kinds, run.Kind) + 1;

    /// <summary>Leaderboards: one for each level, and one for the total.</summary>
    public Contest Contest => new(
        run,
        Levels.ToDictionary(level => $"{level}", level => FindDeck(level)?.Par ?? 0),
        row.Terms.Tiers,
        Stage?.GrandPrizeId ?? row.Terms.GrandPrizeId,
        row.Terms.Judge,
        row.Terms.FirstPace);

    /// <summary>Null before the player has played in it.</summary>
    public EventRecord? Record => turn.State<EventState>().Find(run.Id);

    /// <summary>Whether the player has any score. Without one there is nothing to collect.</summary>
    public bool HasScore => Record?.Levels.Exists(level => level.Score > 0) == true;

    public bool IsOn => run.IsOnAt(turn.Now);

    /// <summary>Whether all prizes have been sent and the player's record is gone.</summary>
    public bool IsSettled => turn.Now >= run.End + Events.TimeToCollect;

    /// <summary>Allows shifts that began slightly too late, though leaderboards ignore them.</summary>
    public bool IsOnOrJustOver => IsOn || run.IsOnAt(turn.Now - Calendar.Grace);

    public bool IsOpen => Inventory.HasUnlocked(turn, row.Terms.Feature);

    public LevelPath[] Levels => row.Terms.Chapter is { } chapter
        ? Array.ConvertAll(
            LevelTable.FindChapter(new LevelPath(chapter.VenueId, chapter.ChapterId, 0))!.Levels,
            level => new LevelPath(chapter.VenueId, chapter.ChapterId, level.Id))
        : [.. (row.Terms.Units ?? []).SelectMany(unit => unit.FillerLevels.Append(unit.MilestoneLevel))];

    /// <summary>
    /// Name in <see cref="Tallies"/> for runs of this event that the player finished among the first three.
    /// </summary>
    public static string PodiumDeed(int templateId) => $"podium {templateId}";

    private EventTable.Stage? Stage => row.Terms.Stages?[StageOrder - 1];

    /// <summary>Null when the level no longer exists.</summary>
    public DeckRules? FindDeck(LevelPath level) => Stage?.Deck ?? LevelTable.FindLevel(level)?.Deck;

    public EventRecord.Entry? Find(LevelPath level) => Record?.Levels.Find(entry => entry.Level == level);

    public bool IsPassed(LevelPath level) => Find(level) is { Stars.Length: > 0 };

    /// <summary>Returns whether the player has reached the level and its waiting time is over.</summary>
    public bool IsLevelOpen(LevelPath level) => IsLevelReached(level) && (Find(level)?.OpensAt ?? 0) <= turn.Now;

    /// <summary>Returns whether the previous level was passed. The level may still have a waiting time.</summary>
    public bool IsLevelReached(LevelPath level)
    {
        var index = Array.IndexOf(Levels, level);
        return index >= 0
            && (index == 0 || IsPassed(Levels[index - 1]))
            && LevelTable.FindLevel(level)?.MinVenueChapterLevel is var before
            && (before is null || turn.State<LevelState>().IsPassed(before));
    }

    /// <summary>
    /// Returns the player's record for this run, and creates it if needed. It is not kept for a shift that is reported
    /// so late that all prizes have been sent.
    /// </summary>
    public EventRecord Join()
    {
        if (Record is { } known)
            return known;
        var state = turn.State<EventState>();
        var record = new EventRecord { RunId = run.Id };
        if (IsSettled)
            return record;
        state.Runs.Add(record);
        state.Played = [.. state.Played.Union([row.Id])];
        Runs.Join(turn, run);
        return record;
    }

    /// <summary>Returns all unpaid prizes, for the rank and for goals, and marks them as paid.</summary>
    public ItemQuantity[] TakePrizes()
    {
        if (Record is not { } record)
            return [];
        // A shift that ended late may have reached a goal since the prize for the rank was collected.
        var forRank = record.IsCollected ? [] : FindPrizeForRank();
        record.IsCollected = true;
        return [.. forRank, .. Levels.SelectMany(TakeRewards)];
    }

    /// <summary>Returns the unpaid rewards of the level's completed goals, and marks them as paid.</summary>
    public ItemQuantity[] TakeRewards(LevelPath level)
    {
        if (Find(level) is not { } entry)
            return [];
        var due = GoalsOf(level).Where(goal => entry.Stars.Except(entry.Claimed).Contains(goal.Star)).ToArray();
        entry.Claimed = entry.Stars;
        return [.. due.Where(goal => goal.RewardId > 0).Select(goal => Rewards.ById(goal.RewardId))];
    }

    private ItemQuantity[] FindPrizeForRank()
    {
        var rank = Leaderboards.FindRank(turn, Contest);
        if (rank is >= 1 and <= LastOfPodium)
            Tallies.Add(turn, PodiumDeed(row.Id), 1);
        turn.Tell(new EventPlaceWon(row.Id, rank));
        return Prizes.Find(turn, Contest, rank);
    }

    public WinCondition[] GoalsOf(LevelPath level) => LevelTable.FindLevel(level)?.WinConditions ?? [];
}
