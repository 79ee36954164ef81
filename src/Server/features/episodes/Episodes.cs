namespace Marrowick.Server;

/// <summary>
/// Each season has an episode: a chapter of a few levels, whose goals pay a currency of its own. The chapter is reset
/// for the next one; earned rewards are kept.
/// </summary>
internal static class Episodes
{
    /// <summary>Placeholder for the currency of the current episode.</summary>
    public const int AnyCurrency = 27;

    private const string Type = "episode";

    // Ids in the table of feature unlocks.
    public const int Levels = 34;

    /// <summary>The current episode, and older ones with unclaimed rewards.</summary>
    [AddsTo(AnswerPart.Overrides)]
    public static object Describe(Turn turn)
    {
        var present = Calendar.RunAround(RunKind.Episode, turn.Now);
        var runs = turn.State<EpisodeState>().Ended.Select(episode => Calendar.FindRun(episode.Id)).Append(present);
        return new
        {
            Episodes = runs.Select(run => FindRow(turn, run) with { Id = run.Id, StartDate = run.Start, EndDate = run.End }),
        };
    }

    [Listener]
    public static void Begin(Turn turn, PlayerLoggedIn login) => Begin(turn);

    [Listener]
    public static void Begin(Turn turn, ItemReceived received)
    {
        if (received.Item is { Type: "featureUnlock", RefId: Levels })
            Begin(turn);
    }

    /// <summary>A star in one level unlocks the next.</summary>
    [Listener]
    public static void GoOn(Turn turn, LevelFinished finished)
    {
        var levels = turn.State<LevelState>();
        if (FindChapter(turn) is { } chapter
            && chapter.Contains(finished.Level)
            && levels.IsPassed(finished.Level)
            && chapter.SkipWhile(level => level != finished.Level).ElementAtOrDefault(1) is { } next)
            levels.Open(next);
    }

    [Settles(RunKind.Episode)]
    public static void End(Turn turn, Run run)
    {
        var state = turn.State<EpisodeState>();
        if (state.Running is not { } episode)
            return;
        Energy.RaiseCap(turn, -episode.EnergyBonus);
        episode.Balance = Inventory.TakeAll(turn, "currency", FindRow(turn, run).CurrencyId);
        if (episode.Balance > 0)
            state.Ended.Add(episode);
        state.Running = null;
        turn.State<LevelState>().Progress.RemoveAll(progress => IsEpisodeLevel(turn, progress.Level));
    }

    /// <summary>Currency that <see cref="AnyCurrency"/> stands for; null while episodes are locked.</summary>
    public static int? FindCurrency(Turn turn) => turn.State<EpisodeState>().Running is null
        ? null
        : FindRow(turn, Calendar.RunAround(RunKind.Episode, turn.Now)).CurrencyId;

    /// <summary>Replaces <see cref="AnyCurrency"/>, and doubles the amount while a matching totem is active.</summary>
    public static ItemQuantity[] Exchange(Turn turn, ItemQuantity item) => FindCurrency(turn) is { } currency
        ? [item with { RefId = currency, Quantity = item.Quantity * (Totems.IsActive(turn, Totems.EpisodeCurrency) ? 2 : 1) }]
        : [];

    /// <summary>Replaces <see cref="AnyCurrency"/> without doubling it.</summary>
    public static ItemQuantity WithCurrency(Turn turn, ItemQuantity item) =>
        item is { Type: "currency", RefId: AnyCurrency } && FindCurrency(turn) is { } currency
            ? item with { RefId = currency }
            : item;

    public static int CountCurrency(Turn turn) =>
        FindCurrency(turn) is { } currency ? Inventory.Count(turn, "currency", currency) : 0;

    private static void Begin(Turn turn)
    {
        var state = turn.State<EpisodeState>();
        if (state.Running is not null || !Inventory.HasUnlocked(turn, Levels))
            return;
        var run = Calendar.RunAround(RunKind.Episode, turn.Now);
        state.Running = new EpisodeRecord { Id = run.Id };
        Runs.Join(turn, run);
        if (FindChapter(turn) is { } chapter)
            turn.State<LevelState>().Open(chapter[0]);
    }

    private static EpisodeTable.Row FindRow(Turn turn, Run run) =>
        turn.Rules.Get<EpisodeTable>().RowOf(Calendar.SeasonOf(run.Start));

    /// <summary>
    /// Levels of the current chapter; null if there is none. Chapters of purchased restaurants do not count.
    /// </summary>
    private static LevelPath[]? FindChapter(Turn turn)
    {
        var chapters =
            from venue in turn.Rules.Get<LevelTable>().Venues
            where !venue.RestaurantRow
            from chapter in venue.Chapters
            where chapter.Type == Type && DatedTags.AreOn(turn.Now, chapter.Tags ?? [])
            select Array.ConvertAll(chapter.Levels, level => new LevelPath(venue.Id, chapter.Id, level.Id));
        return chapters.FirstOrDefault();
    }

    /// <summary>False for purchased restaurants.</summary>
    public static bool IsEpisodeLevel(Turn turn, LevelPath level)
    {
        var table = turn.Rules.Get<LevelTable>();
        return table.FindChapter(level)?.Type == Type && table.FindVenue(level.VenueId) is { RestaurantRow: false };
    }
}
