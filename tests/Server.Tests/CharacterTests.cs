/*
 * Checks the rules for guests' hearts, levels, skins and loyalty stamps by calling them directly
 * on a turn. Most tests begin a new player's turn, write the wanted hearts, levels or stars
 * straight into its state, and then call Characters, CharacterSkins, Loyalty or Upgrades. The
 * turns are not saved, so a test plays within one turn and each step builds on the ones before.
 * The test of reported hearts needs no turn and checks a shift's report against the parties dealt.
 * Forbidden requests are expected to throw RefusedException.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests guests' hearts, levels and loyalty cards.</summary>
public sealed class CharacterTests : IDisposable
{
    /// <summary>
    /// Odette and Diner are both 1, but one numbers a guest and the other a venue, so they are not
    /// interchangeable.
    /// </summary>
    private const int Odette = 1;
    private const int Diner = 1;
    private const int Pizzeria = 2;
    private const int SundayBest = 3001;

    private readonly TestTurns m_Turns = new();

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void A_shift_lets_guests_be_known_and_their_hearts_count_before_the_library_is_open()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var deeds = new ShiftDeeds
        {
            GuestsServed = new Dictionary<int, int> { [Odette] = 3 },
            HeartsOfGuests = new Dictionary<int, int> { [Odette] = 12 },
        };
        Characters.Serve(turn, Diner, deeds);
        var record = Characters.RecordOf(turn, Odette);
        Assert.True(record.IsMet);
        // Guest 2 is missing from the deeds and so stays unmet.
        Assert.False(Characters.RecordOf(turn, 2).IsMet);
        Assert.Equal((12, 12, 0), (record.Hearts, record.HeartsByVenue[Diner], record.HeartsByVenue.GetValueOrDefault(2)));
    }

    [Fact]
    public void Hearts_are_for_guests_who_came_and_no_more_than_all_of_them_can_leave()
    {
        var parties = new Party[]
        {
            PartyOf(0, Odette, Odette), PartyOf(1, 2), PartyOf(2, 3), PartyOf(3, 4),
        };
        var play = new LevelPlay { Level = new(1, 1, 3), StartedAt = 0, Parties = parties };
        // Guest 2 is listed twice, Odette with far more than her two seats can drop, and guest 4
        // sits in the party at index 3, past Appeared = 2.
        var report = new ShiftReport
        {
            Hearts = [new(2, 4), new(3, 5), new(4, 5), new(Odette, 300), new(2, 100)],
            Served = 3, Appeared = 2, ServedPartyIndexes = [0, 1], PlayTime = 70,
        };

        var deeds = new ReportCheck(m_Turns.Rules, play, report).Run(71_000).Deeds;

        // Guest 4 gets no entry. Guest 3 does, although her party at index 2 is not among the
        // served ones.
        Assert.Equal([2, 3, Odette], deeds.HeartsOfGuests.Keys);
        // The second entry for guest 2 neither replaces nor adds to the first: she keeps 4, not
        // 100 or 104.
        Assert.Equal((4, 5), (deeds.HeartsOfGuests[2], deeds.HeartsOfGuests[3]));
        // Slightly more than the two can leave, because objects on tables may add some.
        Assert.InRange(deeds.HeartsOfGuests[Odette], 10, 45);

        // Each id becomes a guest of its own with at most 5 hearts, so the party with Odette twice
        // can leave 10.
        static Party PartyOf(int id, params int[] guests) =>
            new(id, 80, 1000, 0, [.. guests.Select(guest => new Guest(guest, 0, MaxHeartsDropped: 5))], [], []);
    }

    [Fact]
    public void A_level_takes_hearts_and_coins_and_the_fourth_brings_clothes_that_she_puts_on()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        Assert.Throws<RefusedException>(() => Characters.Raise(turn, new(Odette, 2)));
        // The calls below change this same record, so the test sets it up and reads the results
        // through it.
        var record = turn.State<CharacterState>().Open(Odette);
        (record.IsMet, record.Hearts) = (true, 39);
        // The game looks for this word, and then shows how many are missing.
        Assert.Contains("heart", Assert.Throws<RefusedException>(() => Characters.Raise(turn, new(Odette, 2))).Message);

        (record.Hearts, record.Level) = (300, 3);
        turn.Grant(ItemQuantity.Coins(1000));
        // From level 3, level 5 is refused; the next line asks for 4 from the same state.
        Assert.Throws<RefusedException>(() => Characters.Raise(turn, new(Odette, 5)));
        var answer = Characters.Raise(turn, new(Odette, 4));
        // Level 4 takes 250 of the 300 hearts, and she wears the new skin without a call to Wear.
        Assert.Equal((4, 50, SundayBest), (record.Level, record.Hearts, record.WornSkin));
        Assert.Contains(answer.Rewards, item => item.RefId == SundayBest);
        Assert.Equal([new ItemQuantity("currency", 1, 400)], answer.Costs);

        Assert.Throws<RefusedException>(() => CharacterSkins.Wear(turn, new(Odette, 3021)));
        var usual = m_Turns.Rules.Get<CharacterTable>().Find(Odette).DefaultSkin.Id;
        CharacterSkins.Wear(turn, new(Odette, usual));
        Assert.Equal(usual, record.WornSkin);
    }

    [Fact]
    public void A_stamp_asks_for_hearts_of_the_venue_her_level_and_the_players_progress_and_helps_only_there()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        OpenLevel(turn, new(1, 3, 2));
        // Granted first, so that the refusals below come from hearts, progress or level.
        turn.Grant(new ItemQuantity("featureUnlock", 19, 1), ItemQuantity.Coins(1000));
        // One heart short in the diner; the 60 of the pizzeria must not make up for it.
        var record = turn.State<CharacterState>().Open(Odette);
        (record.IsMet, record.Level, record.HeartsByVenue[Pizzeria], record.HeartsByVenue[Diner]) = (true, 2, 60, 59);
        AssertRefused();
        record.HeartsByVenue[Diner] = 60;
        AssertRefused();
        // Now hearts and progress suffice, so the next refusal can only come from her level.
        OpenLevel(turn, new(1, 3, 3));
        record.Level = 1;
        AssertRefused();
        record.Level = 2;

        Loyalty.Raise(turn, Stamp(2));

        Assert.Throws<RefusedException>(() => Loyalty.Raise(turn, Stamp(3)));
        // The diner's stamp adds 1 heart and 4 mood to the plain 5 and 80, which the pizzeria
        // still shows.
        Assert.Equal(((6, 84), (5, 80)), (GuestIn(Diner), GuestIn(Pizzeria)));

        void AssertRefused() => Assert.Throws<RefusedException>(() => Loyalty.Raise(turn, Stamp(2)));

        (int Hearts, int Mood) GuestIn(int venueId)
        {
            // Apply returns the guest as changed by the venue's stamps. The table's own entry
            // stays plain, or the second venue would show the bonus too.
            var guest = Loyalty.Apply(
                turn, venueId, m_Turns.Rules.Get<PartyTable>().Characters.Single(guest => guest.Id == Odette));
            return (guest.MaxHeartsDropped, guest.InitialMood);
        }

        static UpgradeCalls.UpgradeRequest Stamp(int level) => new("", Diner, Odette, level);
    }

    [Fact]
    public void Whoever_has_won_every_restaurant_can_get_every_stamp_and_upgrade_without_an_event()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        var (levels, upgrades) = (turn.Rules.Get<LevelTable>(), turn.Rules.Get<UpgradeTable>());
        foreach (var level in levels.LevelsInOrder.Concat(levels.BoughtLevels))
            turn.State<LevelState>().Open(level).Stars = [1];

        var stamps = turn.Rules.Get<LoyaltyTable>().Characters
            .SelectMany(static guest => guest.VenueLevels).Select(static stamp => stamp.Opening);
        var others = Enum.GetValues<UpgradeKind>().SelectMany(upgrades.Of)
            .SelectMany(static thing => thing.Levels.Select(thing.OpeningOf));

        // Distinct spares repeated checks, and the message names the opening that failed.
        Assert.All(stamps.Concat(others).Distinct(), opening => Assert.True(Upgrades.IsOpen(turn, opening), $"{opening}"));
    }

    /// <summary>Unlocks the level as if the player had won all levels before it.</summary>
    private static void OpenLevel(Turn turn, LevelPath next)
    {
        var levels = turn.State<LevelState>();
        // Strictly before: for 1-3-2 the level 1-3-1 gets a star, while 1-3-2 itself is opened
        // without one.
        foreach (var path in turn.Rules.Get<LevelTable>().LevelsInOrder.Where(path => path.CompareTo(next) < 0))
            levels.Open(path).Stars = [1];
        levels.Open(next);
    }
}
