namespace Marrowick.Server.Tests;

/// <summary>
/// Simulates an average player's way through the story by the server's rules: wins four of five shifts, two of five wins
/// with all stars and the others with two, takes three minutes for each, completes quests, and buys every upgrade as soon
/// as possible, the cheapest first.
/// </summary>
public sealed class PlayThroughTests
{
    private const int Runs = 200;
    private const double SecondsPerShift = 180;
    private const double ChanceToWin = 0.8;
    private const double ChanceOfAllStars = 0.4;

    /// <summary>Earnings of a lost shift as a fraction of a won one.</summary>
    private const double ShareWhenLost = 0.45;

    /// <summary>Second goal as a fraction of what an average player earns.</summary>
    private const double ShareOfSecondStar = 0.7;

    /// <summary>Coins per shift from daily goals, letters and other gifts.</summary>
    private const int CoinsFromElsewhere = 150;

    /// <summary>Maximum number of levels that an upgrade may wait for coins, and a building for stars.</summary>
    private const int LongestWait = 6;

    private const int ShiftsPerGem = 3;

    /// <summary>Pearls that an active totem adds to each shift.</summary>
    private const int GemsOfTotem = 5;

    /// <summary>Pearls at the end of each chapter of the story.</summary>
    private const int GemsPerChapter = 4;

    private static readonly LevelTable s_Levels = RuleTests.Rules.Get<LevelTable>();

    [Fact]
    public void Nobody_runs_out_of_energy_or_waits_long_for_an_upgrade_or_a_building()
    {
        using var turns = new TestTurns();

        var faults = Enumerable.Range(1, Runs).SelectMany(seed => new Run(turns, seed).Play());

        Assert.Empty(faults);
    }

    private sealed class Run(TestTurns turns, int seed)
    {
        private readonly Random m_Chance = new(seed);
        private readonly string m_Player = $"player {seed}";

        /// <summary>Available upgrades that are not bought yet, with the number of the level since when.</summary>
        private readonly Dictionary<UpgradeTable.Level, int> m_Waiting = [];

        /// <summary>Goals of the last level that counted coins. Others earn about as many.</summary>
        private int[] m_CoinGoals = [];

        /// <summary>Next building of the story, with the number of the level since when.</summary>
        private (int Quest, int Since) m_Building;

        public IEnumerable<string> Play()
        {
            turns.Save(turns.BeginAsNewPlayer(m_Player));
            var shifts = 0;
            for (var number = 1; number <= s_Levels.LevelsInOrder.Length; shifts++)
            {
                var turn = turns.Begin(m_Player);
                var path = s_Levels.LevelsInOrder[number - 1];
                var level = s_Levels.FindLevel(path)!;
                if (Energy.Read(turn).Energy < level.EnergyCost)
                {
                    yield return $"{m_Player} has no energy for {path}";
                    yield break;
                }
                var isWon = m_Chance.NextDouble() < ChanceToWin;
                PlayShift(turn, path, level, isWon);
                if (isWon)
                    number++;
                var asked = StoryPlayer.GoOn(turn);
                BuyUpgrades(turn, path.VenueId, number);
                turns.Save(turn);
                turns.Clock.Advance(SecondsPerShift);
                if (m_Waiting.Values.Any(since => number - since > LongestWait))
                    yield return $"{m_Player} still waits for an upgrade at {path}";
                if (asked is not null && asked.Id != m_Building.Quest)
                    m_Building = (asked.Id, number);
                if (asked is { Type: not QuestGoals.PassLevel } && number - m_Building.Since > LongestWait)
                    yield return $"{m_Player} still cannot build quest {asked.Id} at {path}";
            }
            var gems = Tallies.Count(turns.Begin(m_Player), "received currency 2");
            var chapters = turns.Rules.Get<QuestTable>().QuestChapters.Length;
            if (gems > shifts / ShiftsPerGem + GemsOfTotem + GemsPerChapter * chapters)
                yield return $"{m_Player} got {gems} gems in {shifts} shifts";
        }

        private void PlayShift(Turn turn, LevelPath path, LevelRules level, bool isWon)
        {
            var play = Shifts.Start(turn, path, []);
            var goals = Array.ConvertAll(level.WinConditions, static condition => condition.Target);
            if (level.Goal == "Coins")
                m_CoinGoals = goals;
            var star = m_Chance.NextDouble() < ChanceOfAllStars ? 2 : 1;
            var usual = m_CoinGoals[1] / ShareOfSecondStar;
            var coins = isWon ? (int)usual : Math.Min((int)(ShareWhenLost * usual), m_CoinGoals[0] - 1);
            var points = isWon ? goals[star] : 0;
            var loot = play.Parties.SelectMany(party => party.Loot).ToArray();
            Shifts.Finish(turn, play, new LevelResult(coins, points, points, loot, []));
            turn.Grant(ItemQuantity.Coins(CoinsFromElsewhere));
        }

        private void BuyUpgrades(Turn turn, int venueId, int number)
        {
            while (FindCheapest(turn, venueId, number) is { } cheapest && cheapest.Price <= CountCoins(turn))
            {
                m_Waiting.Remove(cheapest.Level);
                var request = new UpgradeCalls.UpgradeRequest("story", venueId, cheapest.Id, cheapest.Level.Number);
                _ = cheapest.Kind == UpgradeKind.Supply
                    ? UpgradeCalls.BuySupply(turn, request)
                    : UpgradeCalls.BuyStation(turn, request);
            }
        }

        private (UpgradeKind Kind, int Id, UpgradeTable.Level Level, int Price)? FindCheapest(
            Turn turn, int venueId, int number)
        {
            var open = (
                from kind in Enum.GetValues<UpgradeKind>()
                from thing in Upgrades.ThingsOf(turn, venueId, kind)
                let next = Upgrades.FindNext(turn, kind, thing)
                where next is not null && Upgrades.IsOpen(turn, thing.OpeningOf(next))
                select (kind, thing.Id, next, next.Cost![0].Quantity)).ToArray();
            foreach (var (_, _, level, _) in open)
                m_Waiting.TryAdd(level, number);
            return open.Length == 0 ? null : open.MinBy(upgrade => upgrade.Quantity);
        }

        private static int CountCoins(Turn turn) => Inventory.Count(turn, "currency", 1);
    }
}
