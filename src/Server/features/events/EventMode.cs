/*
 * Applies an event's rules to a shift: checks the start, counts the attempt, rates the result,
 * stores progress and completes the answers. Points that Prepare puts into the parties' loot are
 * taken out by Rate, which counts them into the score; Keep then pays the score as currency.
 * Progress goes into the record from Join, which is not kept once the event is settled.
 */
using Marrowick.Protocol;

namespace Marrowick.Server;

/// <summary>Rules of an event's levels.</summary>
internal sealed class EventMode(Turn turn, EventRun run, LevelPath level) : LevelMode(turn, level)
{
    public override EnergyKind Energy => run.Row.HasOwnEnergy ? EnergyKind.Event : EnergyKind.Standard;

    private IEnumerable<EventTable.Outfit> Outfits =>
        (run.Row.Terms.Outfits ?? []).Where(outfit => outfit.LevelId == Level.LevelId);

    public override LevelStanding Standing => run.Find(Level) is { } entry
        ? new LevelStanding(entry.Stars, entry.Attempts, entry.BaseScore, entry.Score)
        : LevelStanding.None;

    public override void CheckStart()
    {
        if (!run.IsOnOrJustOver)
            throw new RefusedException($"event {run.Run.Id} does not run");
        if (!run.IsOpen || !run.IsLevelOpen(Level))
            throw new RefusedException($"level {Level} is locked");
    }

    /// <summary>
    /// Creates the record if needed. A new entry's scores stay at −1 until Keep, so an attempt
    /// alone does not count as a score.
    /// </summary>
    public override void CountAttempt() => run.Join().Open(Level).Attempts++;

    /// <summary>Adds points for guests who wear the outfit that the level offers.</summary>
    public override Party[] Prepare(Party[] parties)
    {
        foreach (var outfit in Outfits)
        {
            var guest = Find(outfit).Id;
            var count = parties.Count(party => party.Has(guest));
            if (count == 0 || Characters.RecordOf(Turn, guest).WornSkin != outfit.SkinId)
                continue;
            // The outfit's percentage of par is split among the parties with this guest; the check
            // above rules out division by zero. Integer division rounds down, and the added 1
            // keeps small shares above zero: par 1000, 15 percent and 4 parties give 150 / 4 = 37,
            // so 38 each.
            var points = new ItemQuantity(
                "currency", run.Row.CurrencyId, Rules!.Deck.Par * outfit.Percent / 100 / count + 1);
            parties = Array.ConvertAll(
                parties, party => party.Has(guest) ? party with { Loot = [.. party.Loot, points] } : party);
        }
        return parties;
    }

    public override LevelResult Rate(LevelResult result)
    {
        // A lookup returns an empty sequence for a missing key, so loot without points adds 0 to
        // the score.
        var (deeds, loot) = (result.Deeds, result.Loot.ToLookup(IsPoints));
        return result with
        {
            Loot = [.. loot[false]],
            ProjectPoints = Turn.Rules.Get<PointTable>().Constants.Rates.Count(
                result.Coins, result.Hearts, deeds.Delighted, deeds.QuickServices, deeds.Chains, deeds.ColorMatches,
                deeds.BriskoModes, collected: loot[true].Sum(points => points.Quantity)),
        };
    }

    /// <summary>
    /// Pays points, stars and the rewards of goals. Only events with several restaurants give these out on their map.
    /// </summary>
    public override IEnumerable<ItemQuantity> Keep(LevelResult result, WinCondition[] newGoals)
    {
        // The stars must be stored before TakeRewards runs below, since it pays the completed
        // goals that are not yet claimed.
        var (entry, score) = (run.Join().Open(Level), AddBonus(result.ProjectPoints));
        entry.Stars = [.. entry.Stars.Concat(newGoals.Select(goal => goal.Star)).Order()];
        Milestones.Prepare(Turn, run, Level);
        // Shifts that end after the event are paid, but not scored.
        if (run.IsOn)
        {
            // Each best value is kept on its own, while the leaderboard is sent this shift's score
            // even if it is lower.
            entry.BaseScore = Math.Max(entry.BaseScore, result.ProjectPoints);
            entry.Score = Math.Max(entry.Score, score);
            Leaderboards.Report(Turn, run.Contest, $"{Level}", score);
        }
        return
        [
            new ItemQuantity("currency", run.Row.CurrencyId, Prizes.RaisePoints(Turn, run.Contest, score)),
            new ItemQuantity("currency", run.Row.StarCurrencyId, run.IsSettled ? 0 : newGoals.Length),
            .. run.Row.Terms.Chapter is null ? [] : run.TakeRewards(Level),
        ];
    }

    public override InitAnswer Complete(InitAnswer answer) => answer with
    {
        EventSkinsToEquip = [.. Outfits.Select(outfit => Find(outfit).Skins.First(skin => skin.Id == outfit.SkinId))],
    };

    public override EndAnswer Complete(EndAnswer answer) => answer with
    {
        EventId = run.Run.Id,
        Score = AddBonus(answer.BaseScore),
        LevelLeaderboard = Leaderboards.Read(Turn, run.Contest, $"{Level}"),
        EventLeaderboard = Leaderboards.Read(Turn, run.Contest),
    };

    /// <summary>
    /// Finds the guest through the skin; First throws if no character in the table has it.
    /// </summary>
    private CharacterTable.Row Find(EventTable.Outfit outfit) => Turn.Rules.Get<CharacterTable>().Characters
        .First(row => Array.Exists(row.Skins, skin => skin.Id == outfit.SkinId));

    private bool IsPoints(ItemQuantity item) => (item.Type, item.RefId) == ("currency", run.Row.CurrencyId);

    /// <summary>
    /// A streak bonus of 0.1 gives a factor of 1.1.
    /// </summary>
    private int AddBonus(int points) =>
        ProjectPoints.AddBonus(points, 1 + (float)Streaks.FindBonus(Turn, run.Run));
}
