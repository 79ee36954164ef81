/*
 * Creates a level's parties on request and answers the matching finish with an empty result. Start
 * stores a new id and the level in ShowMakerState, and Finish accepts only that id, so a second
 * Start replaces the shift that the first one opened. Finish leaves the state as it is, so the
 * same shift can be finished repeatedly.
 */
namespace Marrowick.Server;

/// <summary>
/// Creates the parties of any level for statistics. Costs, pays and records nothing, and works for locked levels.
/// </summary>
internal static class ShowMaker
{
    [Call("game/rorodediv/level/init")]
    public static InitAnswer Show(Turn turn, LevelCalls.LevelRequest request) => LevelCalls.Show(turn, request);

    [Call("game/rorodediv/level/start")]
    public static StartAnswer Start(Turn turn, StartRequest request)
    {
        var level = request.Level;
        // An unknown level must stop here, because the venue and chapter found further down are
        // used without a null check.
        if (turn.Rules.Get<LevelTable>().FindLevel(level) is null)
            throw new RefusedException($"there is no level {level}");
        var mode = ModeQuestion.Ask(turn, level, eventId: 0, request.InfiniteMode);
        var state = turn.State<ShowMakerState>();
        (state.Id, state.Level) = (turn.NewId(), level);
        var parties = Shifts.MakeParties(turn, mode, state.Id);
        // A negative limit keeps all parties, 0 leaves none, and one above their number changes
        // nothing: of 8 parties, 3 keeps the first 3 and 20 keeps all 8.
        if (request.MaxRoroDedivParties >= 0)
            parties = [.. parties.Take(request.MaxRoroDedivParties)];
        // NumberOf replaces the party ids, so parties in one answer can share an id. Guests 7 and
        // 3 with 2 orders are sorted to 3 and 7, which gives 2, then 203, then 20307.
        return new StartAnswer(
            state.Id,
            Array.ConvertAll(parties, static party => party with { Id = NumberOf(party) }),
            Energy.Read(turn),
            turn.Rules.Get<LevelTable>().FindVenue(level.VenueId)!.InitialQueueSize,
            DifficultyModifiers.Find(turn, level),
            ActiveBoosts: [],
            Costs: [],
            PayToContinueCost: null,
            AdContinueAvailable: false,
            IdSwap.FindActive(turn.Rules.Get<LevelTable>().FindChapter(level)!.StationSwaps, turn.Now),
            Kitchens.DescribeStations(turn, level),
            TutorialsAdded: []);
    }

    [Call("game/rorodediv/level/finish")]
    public static EndAnswer Finish(Turn turn, FinishRequest request)
    {
        var state = turn.State<ShowMakerState>();
        // The first test refuses a finish before any start. Without it, a request that sends the
        // initial value of Id would match.
        if (state.Id == "" || state.Id != request.LevelInstanceId)
            throw new RefusedException("nobody knows this shift");
        // Scores and attempts come from the empty standing, but chapters and stars from the
        // venue's current progress.
        var (none, venue) = (LevelStanding.None, VenueProgress.Of(turn, state.Level.VenueId));
        return new EndAnswer(
            state.Level,
            WinConditionsMet: [],
            Rewards: [],
            Costs: [],
            BaseScore: 0,
            Score: 0,
            none.BaseScore,
            none.Score,
            venue.Chapters,
            venue.TotalStarsEarned,
            venue.FurthestChapterId,
            none.Attempts,
            Clips.CountAvailable(turn),
            Characters: [],
            TutorialsAdded: []);
    }

    /// <summary>
    /// Equal for parties with the same guests and number of orders, in all levels, so that statistics can group them.
    /// </summary>
    private static int NumberOf(Party party) => party.Members
        .Select(static guest => guest.CharacterId)
        .Order()
        .Aggregate(party.Orders.Length, static (number, guest) => number * 100 + guest);

    /// <param name="MaxRoroDedivParties">-1 for no limit.</param>
    internal sealed record StartRequest(LevelPath Level, int MaxRoroDedivParties = -1, bool InfiniteMode = false);

    internal sealed record FinishRequest(string LevelInstanceId);
}
