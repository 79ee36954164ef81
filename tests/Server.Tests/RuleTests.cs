namespace Marrowick.Server.Tests;

public sealed class RuleTests
{
    private const long Start = 1_780_000_000_000;
    private const string PlayId = "5eed0000000000000000000000000000";

    private static readonly RuleBook s_Rules =
        RuleBook.Read(Path.Combine(AppContext.BaseDirectory, "content", "server", "rules.json"));

    private static readonly LevelRules[] s_Levels = s_Rules.Venues[0].Chapters[0].Levels;

    public static TheoryData<int> Levels => [.. s_Levels.Select(level => level.Id)];

    [Theory]
    [InlineData(10, 0, 10)]
    [InlineData(10, 3, 11.5)]
    [InlineData(10, 1000, 30)]
    [InlineData(35, 10, 35)]
    // The clock was turned back.
    [InlineData(10, -1000, 10)]
    public void Energy_comes_back_with_time(double before, int minutes, double after)
    {
        var now = Start + minutes * 60_000L;

        Assert.Equal(new EnergyBalance(after, now, 30), new EnergyBalance(before, Start, 30).At(now, perMinute: 0.5));
    }

    [Theory]
    [InlineData(12.5, 30, 20)]
    [InlineData(30, 30, 30)]
    [InlineData(35, 35, 30)]
    public void Gems_fill_up_the_energy_of_those_who_lack_some(double before, double after, int gems)
    {
        var player = NewPlayer.Make(s_Rules, "somebody", Start) with { Energy = new EnergyBalance(before, Start, 30) };

        var (filled, _) = Refill.Buy(s_Rules, player, Start);

        Assert.Equal(after, filled.Energy.Energy);
        Assert.Equal(gems, filled.Inventory.Single(item => item is { Type: "currency", RefId: 2 }).Quantity);
        if (before < after)
            Assert.Throws<RefusedException>(() => Refill.Buy(s_Rules, player with { Inventory = [] }, Start));
    }

    [Theory]
    [MemberData(nameof(Levels))]
    public void Every_level_gets_guests_enough_who_order_what_is_open(int id)
    {
        var level = s_Levels[id - 1];
        var parties = MakeParties(id, PlayId);

        if (level.IsTimed)
            Assert.True(parties.Sum(party => party.QueueDelayInMilliseconds) > level.EndConditionTarget * 1000);
        else
            Assert.Equal(level.EndConditionTarget, parties.Length);
        var open = s_Rules.Stations
            .Where(station => station.Levels[0].UnlockLevelId <= id)
            .SelectMany(station => station.Recipes, (_, recipe) => recipe.SupplyId);
        var ordered = parties.SelectMany(party => party.Orders).SelectMany(order => order.SupplyValues);
        Assert.Equal(open.Order(), ordered.Select(supply => supply.SupplyId).Distinct().Order());
        Assert.All(parties, party => Assert.All(party.Orders, order =>
            Assert.Equal(party.Members.Length, order.SupplyValues.Length)));
        Assert.Equal(id >= s_Rules.Server.Parties.LootFromLevel ? 1 : 0, parties.Count(party => party.Loot.Length > 0));
    }

    [Fact]
    public void A_shift_can_be_played_again_with_the_same_guests()
    {
        var parties = JsonForm.Write(MakeParties(10, PlayId));

        Assert.Equal(parties, JsonForm.Write(MakeParties(10, PlayId)));
        Assert.NotEqual(parties, JsonForm.Write(MakeParties(10, $"0{PlayId}")));
    }

    /// <summary>In level 1 each party is one guest: coffee for 6, 2 for the seat, a tip of 1, and 5 hearts.</summary>
    [Theory]
    [InlineData("an honest report", 72, 40, 8, false)]
    [InlineData("too much of everything", 80, 40, 8, true)]
    [InlineData("less than nothing", 0, 0, 0, true)]
    [InlineData("parties that never were", 72, 40, 8, true)]
    [InlineData("nobody served", 72, 0, 0, true)]
    [InlineData("over before its time", 0, 0, 0, true)]
    [InlineData("over before its time, and said to be long", 0, 0, 0, true)]
    [InlineData("over before its time, with all guests gone", 72, 40, 8, false)]
    public void Reports_are_cut_to_what_is_possible(string what, int coins, int hearts, int served, bool isCut)
    {
        var play = new Play(PlayId, Caller.Level(1), Start, PlayState.Open, MakeParties(1, PlayId));
        var honest = PlayedShift.Of(play.Parties, 8);
        int[] strange = [.. honest.ServedPartyIndexes, 0, 99, -1];
        var (report, seconds) = what switch
        {
            "too much of everything" => (honest with { Coins = long.MaxValue, Hearts = [new(1, 99)], Served = 50 }, 61),
            "less than nothing" => (honest with { Coins = -5, Hearts = [new(1, -5)], Served = long.MinValue }, 61),
            "parties that never were" => (honest with { ServedPartyIndexes = strange }, 61),
            "nobody served" => (honest with { ServedPartyIndexes = [] }, 61),
            "over before its time" => (honest with { PlayTime = 30 }, 61),
            "over before its time, and said to be long" => (honest, 30),
            "over before its time, with all guests gone" =>
                (honest with { PlayTime = 30, Appeared = play.Parties.Length - 1 }, 30),
            _ => (honest, 61),
        };

        var takings = new ReportCheck(s_Rules, play, report).Run(Start + seconds * 1000);

        Assert.Equal((coins, hearts, served), (takings.Coins, takings.Hearts, takings.Served));
        Assert.Equal(isCut, takings.Corrections.Length > 0);
    }

    [Fact]
    public void Stars_are_won_once_and_the_first_one_opens_the_next_level()
    {
        var player = NewPlayer.Make(s_Rules, "somebody", Start);
        var targets = Array.ConvertAll(s_Levels[0].WinConditions, condition => condition.Target);

        (int Coins, int[] Stars, int NewStars, int OpenLevels)[] shifts =
        [
            (targets[0] - 1, [], 0, 1),
            (targets[0], [1], 1, 2),
            (targets[0], [1], 0, 2),
            (targets[2], [1, 2, 3], 2, 2),
            (0, [1, 2, 3], 0, 2),
        ];
        foreach (var (coins, stars, newStars, openLevels) in shifts)
        {
            (player, var rewards) = Finish(player, 1, new Takings(coins, 0, 0, [], []));
            Assert.Equal(coins, rewards.Where(item => item.RefId == 1).Sum(item => item.Quantity));
            Assert.Equal(newStars, rewards.Where(item => item.RefId == 7).Sum(item => item.Quantity));
            Assert.Equal(stars, player.FindLevel(Caller.Level(1))!.WinConditionsMet);
            Assert.Equal(openLevels, player.Venues[0].Chapters[0].FurthestLevelIdUnlocked);
        }
        Assert.Equal(targets[2], player.FindLevel(Caller.Level(1))!.HighScore);
        Assert.Equal(3, player.Neighborhoods[0].TotalStars);
    }

    [Fact]
    public void Everything_can_be_opened_and_won()
    {
        var player = NewPlayer.Make(s_Rules, "somebody", Start);

        foreach (var level in s_Levels)
            (player, _) = Finish(player, level.Id, new Takings(1000, 1000, 1000, [], []));

        Assert.Equal(s_Levels.Length, player.Venues[0].Chapters[0].Levels.Length);
        Assert.Equal(s_Levels.Length * 3, player.Venues[0].TotalStarsEarned);
    }

    [Fact]
    public void A_shift_is_paid_even_when_the_game_no_longer_has_its_level()
    {
        var player = NewPlayer.Make(s_Rules, "somebody", Start);
        var (venue, chapter) = (s_Rules.Venues[0], s_Rules.Venues[0].Chapters[0]);
        var rules = s_Rules with
        {
            Venues = [venue with { Chapters = [chapter with { Levels = chapter.Levels[1..] }] }],
        };
        var play = new Play(PlayId, Caller.Level(1), Start, PlayState.Open, MakeParties(1, PlayId));

        var takings = new ReportCheck(rules, play, PlayedShift.Of(play.Parties, 8)).Run(Start + 61_000);
        (player, var rewards) = Shifts.Finish(rules, player, play, takings);

        Assert.Equal([ItemQuantity.Coins(72)], rewards);
        Assert.NotNull(player.FindLevel(Caller.Level(2)));
    }

    private static Party[] MakeParties(int level, string playId) =>
        new PartyMaker(s_Rules, Caller.Level(level), supplies: [], playId).Make();

    private static (PlayerRecord Player, ItemQuantity[] Rewards) Finish(
        PlayerRecord player, int level, Takings takings) =>
        Shifts.Finish(s_Rules, player, new Play(PlayId, Caller.Level(level), Start, PlayState.Open, []), takings);
}
