/*
 * Fits kitchen levels into the general flow of a level. Answer supplies a CookingMode for a
 * kitchen, and its overrides check and charge the start, raise the value of dishes, count the
 * attempt, rate the result and pay for it. Rate moves the coins of a shift into ProjectPoints and
 * Keep reads them there, so Keep needs a rated result. Attempts and scores belong to the event
 * run; without one, a shift is paid but leaves no score.
 */
using Marrowick.Protocol;

namespace Marrowick.Server;

/// <summary>Rules of kitchen shifts. They pay sand dollars, and the takings are the score.</summary>
/// <param name="run">Null outside the event, which only trials allow.</param>
internal sealed class CookingMode(Turn turn, EventRun? run, LevelPath level) : LevelMode(turn, level)
{
    public override string ScoreType => "ProjectPoints";

    public override DeckRules Deck => run?.FindDeck(Level) ?? base.Deck;

    public override LevelStanding Standing => run?.Find(Level) is { } entry
        ? new LevelStanding([], entry.Attempts, entry.BaseScore, entry.Score)
        : LevelStanding.None;

    [Listener]
    public static void Answer(Turn turn, ModeQuestion question)
    {
        if (!Kitchens.Has(turn.Rules, question.Level))
            return;
        var run = Events.Find(turn, question.EventId);
        // A run that does not include this level is dropped, and the shift is then treated as one
        // outside the event.
        question.Mode = new CookingMode(
            turn, run?.Levels.Contains(question.Level) == true ? run : null, question.Level);
    }

    public override void CheckStart()
    {
        // Without a run, the kitchen opens if the table grants all recipes. With one, the event
        // has to be on or just over, and the run open.
        if (run is null ? !Turn.Rules.Get<RecipeTable>().HasAllRecipes : !run.IsOnOrJustOver || !run.IsOpen)
            throw new RefusedException($"kitchen {Level} is closed");
    }

    public override void PayStart()
    {
        if (run is not null)
            EventPlays.Take(Turn);
    }

    public override void ReturnStart()
    {
        // Mirrors PayStart: outside the event no play was taken, so none is given back.
        if (run is not null)
            EventPlays.Return(Turn);
    }

    /// <summary>Doubles the price of the day's special.</summary>
    public override Party[] Prepare(Party[] parties)
    {
        var swaps = Turn.Rules.Get<LevelTable>().FindChapter(Level)!.SupplySwaps;
        // The swap comes before the lookups, so that price, upgrade level and dishes are all
        // matched by the same id.
        var (table, special) =
            (Turn.Rules.Get<PartyTable>(), IdSwap.Replace(Specials.Find(Turn, Level), swaps, Turn.Now));
        // A special missing from the table adds 0. Otherwise a dish worth 30 that contains a
        // special with a payout of 12 becomes 42: the special's share counts twice, not the whole
        // dish.
        var price = Array.Find(table.Supplies, supply => supply.Id == special)
            ?.PayoutAt(Upgrades.LevelOf(Turn, UpgradeKind.Supply, special)) ?? 0;
        return Array.ConvertAll(parties, party => party with
        {
            Orders = Array.ConvertAll(party.Orders, order => order with
            {
                SupplyValues = Array.ConvertAll(order.SupplyValues, dish =>
                    table.Contains(dish.SupplyId, special) ? dish with { Value = dish.Value + price } : dish),
            }),
        });
    }

    public override void CountAttempt()
    {
        if (run is not null)
            run.Join().Open(Level).Attempts++;
    }

    /// <summary>
    /// The initializers read the result passed in, so ProjectPoints receives the coins although
    /// Coins is set to 0 before it.
    /// </summary>
    public override LevelResult Rate(LevelResult result) => result with
    {
        Coins = 0,
        Hearts = 0,
        Loot = [],
        ProjectPoints = result.Coins,
        Deeds = result.Deeds with { HeartsOfGuests = new Dictionary<int, int>() },
    };

    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals)
    {
        var takings = result.ProjectPoints;
        Turn.State<CookingState>().Takings = takings;
        if (run is null)
            return Pay(takings);
        // Shifts that end after the event are paid, but not scored.
        if (run.IsOn)
        {
            var (entry, score) = (run.Join().Open(Level), AddBonus(takings));
            // The entry keeps the best takings and the best score with bonus separately, so a
            // weaker shift changes neither. The leaderboard is sent the score of this shift, not
            // the best one.
            entry.BaseScore = Math.Max(entry.BaseScore, takings);
            entry.Score = Math.Max(entry.Score, score);
            Leaderboards.Report(Turn, run.Contest, $"{Level}", score);
        }
        // The contest is given the highest grand prize id of its stages, or 0 if Stages is null.
        // The player is paid what RaisePoints returns, not the bare takings.
        var prize = run.Row.Terms.Stages?.Max(stage => stage.GrandPrizeId) ?? 0;
        return Pay(Prizes.RaisePoints(Turn, run.Contest with { GrandPrizeId = prize }, takings));
    }

    public override InitAnswer Complete(InitAnswer answer) => answer with { DailySpecial = Specials.Find(Turn, Level) };

    public override EndAnswer Complete(EndAnswer answer)
    {
        // Without a limit FindRoom returns int.MaxValue, so this is true only when a limit is set
        // and the balance has reached it.
        answer = answer with { CurrencyCapExceeded = FindRoom() == 0 };
        return run is null
            ? answer
            : answer with
            {
                EventId = run.Run.Id,
                Score = AddBonus(answer.BaseScore),
                LevelLeaderboard = Leaderboards.Read(Turn, run.Contest, $"{Level}"),
                EventLeaderboard = Leaderboards.Read(Turn, run.Contest),
            };
    }

    /// <summary>
    /// Cuts the pay to the room left: with a limit of 1000, a balance of 850 and takings of 300,
    /// the player gets 150. If nothing is left to pay, the array is empty.
    /// </summary>
    private ItemQuantity[] Pay(int takings) =>
        Math.Min(takings, FindRoom()) is > 0 and var paid ? [Kitchens.SandDollars(paid)] : [];

    /// <summary>Number of sand dollars that the player can still receive.</summary>
    private int FindRoom() => Turn.Rules.Get<RecipeTable>().MostSandDollars is > 0 and var most
        ? Math.Max(most - Kitchens.CountSandDollars(Turn), 0)
        : int.MaxValue;

    /// <summary>
    /// Needs a run, which both callers have checked. A streak bonus of 0.25 makes a factor of 1.25.
    /// </summary>
    private int AddBonus(int points) =>
        ProjectPoints.AddBonus(points, 1 + (float)Streaks.FindBonus(Turn, run!.Run));
}
