/*
 * Checks what good service earns: chains of equal deeds, parties at a table of their colour, and
 * quick service, together with the spacing of the flame trail. The tests prepare a party or an
 * avatar, run the matching system, and read the counts from one shared LevelStats entity that the
 * constructor creates. Seat builds a table with its party and coloured guests. The limits for
 * quick service are all 1 second, set in Tables.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

/// <summary>Tests bonuses for good service: chains, matching colours and speed.</summary>
public sealed class ServiceBonusTests : LevelTest
{
    private readonly GameEntity m_Stats;

    public ServiceBonusTests()
    {
        // The systems add their bonuses to this component, so it has to exist before any of them
        // runs.
        m_Stats = Game.CreateEntity();
        m_Stats.AddComponent(GameComponentsLookup.LevelStats, new LevelStatsComponent());
        Template(AssetInBundle.InGame("hearts_gain_anim"));
    }

    protected override string Tables => """
        'constants':[{'id':'happinessChangeFastService', 'value':5}, {'id':'fastServiceSeatedTime', 'value':1},
            {'id':'fastServiceOrderedTime', 'value':1}, {'id':'fastServiceServedTime', 'value':1}]
        """;

    private LevelStatsComponent Stats => m_Stats.levelStats;

    /// <summary>
    /// S, R and D are deeds, '-' is the state None and 'p' a paused frame. The list has one number
    /// for each chain of two or more, which grows with the chain: twelve deeds give a single 12.
    /// Both None and a pause break a chain, so the next deed begins again at 1.
    /// </summary>
    [Theory]
    [InlineData("SSS", new[] { 3 }, ChainBonusState.Seat, 3)]
    [InlineData("SSR", new[] { 2 }, ChainBonusState.Request, 1)]
    [InlineData("SRDSRD", new int[0], ChainBonusState.Deliver, 1)]
    [InlineData("DD-DD", new[] { 2, 2 }, ChainBonusState.Deliver, 2)]
    [InlineData("RRRRRRRRRRRR", new[] { 12 }, ChainBonusState.Request, 12)]
    [InlineData("SSpS", new[] { 2 }, ChainBonusState.Seat, 1)]
    public void Only_the_same_in_a_row_makes_a_chain(string deeds, int[] chains, ChainBonusState current, int length)
    {
        var avatar = Place("Avatar");
        avatar.AddChainable(ChainBonusState.None, 0);
        Run(new ChainBonusSystem(Contexts));

        foreach (var deed in deeds)
        {
            if (deed == 'p')
                Game.isPaused = true;
            else
                ChainBonusUtils.Add(Game, deed switch
                {
                    'S' => ChainBonusState.Seat,
                    'R' => ChainBonusState.Request,
                    'D' => ChainBonusState.Deliver,
                    _ => ChainBonusState.None,
                }, null);
            // One deed per frame; the pause lasts for this frame only.
            Step();
            Game.isPaused = false;
        }

        Assert.Equal(chains, Stats.chainBonuses);
        Assert.Equal((current, length), (avatar.chainable.currentChain, avatar.chainable.chainAmount));
        // Every deed has been used up, whether or not it made a chain.
        Assert.Equal(0, Game.GetGroup(GameMatcher.ChainBonus).Count);
    }

    /// <summary>
    /// One guest of the right colour is enough, as "Red Blue" at a blue table shows. Without a
    /// match the table takes the party's colour, also from kNone and kAll. Guests without a colour
    /// leave it as it is.
    /// </summary>
    [Theory]
    [InlineData(StationColor.kBlue, "Blue", true, StationColor.kBlue)]
    [InlineData(StationColor.kRed, "Blue", false, StationColor.kBlue)]
    [InlineData(StationColor.kNone, "Green", false, StationColor.kGreen)]
    [InlineData(StationColor.kAll, "Green", false, StationColor.kGreen)]
    [InlineData(StationColor.kBlue, "None", false, StationColor.kBlue)]
    [InlineData(StationColor.kBlue, "Red Blue", true, StationColor.kBlue)]
    public void A_party_is_pleased_in_its_own_colour_and_leaves_it_behind(
        StationColor tableColour, string guests, bool isMatch, StationColor after)
    {
        var (table, party) = Seat(tableColour, guests);
        Run(new CheckColorMatchSystem(Contexts));

        party.AddCheckColorMatch(table);
        Step(2);
        Assert.Equal((isMatch ? 1 : 0, after), (Stats.colorMatches, table.color.color));
        Assert.Equal(isMatch, party.hasConfirmColorMatch);

        // The next party finds the table as this one has left it, and no party gets the bonus twice.
        party.AddCheckColorMatch(table);
        Step(2);
        // After a mismatch the table has the party's colour, so the second check gives the first
        // bonus. After a match it adds nothing. Either way the count is 1, except for guests
        // without a colour.
        Assert.Equal(guests == "None" ? 0 : 1, Stats.colorMatches);
    }

    /// <summary>
    /// A table of colour kAll does not match by itself, as the rows above show. The boost makes the
    /// difference, and it also keeps the table from taking the guests' colour.
    /// </summary>
    [Fact]
    public void With_rainbow_napkins_any_colour_matches()
    {
        var (table, party) = Seat(StationColor.kAll, "Green");
        EntityBoostUtils.TryAddActiveBoost(table, new Boost(BoostEffect.Type.AlwaysColorMatch, 1));

        ColorMatchUtils.CheckColorMatch(party, table, Game);

        Assert.Equal((1, StationColor.kAll), (Stats.colorMatches, table.color.color));
    }

    /// <summary>
    /// Waiting 0.5 seconds is within each limit of 1 second, 2 seconds is not. One paused frame in
    /// each phase is enough to lose the praise despite the short wait.
    /// </summary>
    [Theory]
    [InlineData(0.5f, false, 3)]
    [InlineData(2, false, 0)]
    [InlineData(0.5f, true, 0)]
    public void Quick_service_is_praised_three_times_unless_the_player_has_paused(
        float wait, bool pauses, int bonuses)
    {
        var party = Place("Party");
        Run(new FastServiceSystem(Contexts), new FastServiceTimerUpdateSystem(Contexts));
        party.AddCustomerState(CustomerState.None);
        // The timer component appears only once the system has seen the new state, so this frame
        // has to come before the next line.
        Step();
        party.fastServiceTimer.visibleOnScreen = true;
        // Four changes of state, but only three limits: seated, ordered and served. Hence at most
        // three bonuses.
        foreach (var next in (CustomerState[])[
            CustomerState.ThinkingAboutRequest, CustomerState.Requesting, CustomerState.WaitingForRequest,
            CustomerState.Consuming])
        {
            Wait(wait);
            Game.isPaused = pauses;
            Step();
            Game.isPaused = false;
            party.ReplaceCustomerState(next);
            Step();
        }

        Assert.Equal(bonuses, Stats.fastServiceBonuses);
    }

    /// <summary>
    /// The flames lie 0.35 apart, and what is left over is carried into the next call. 0.8 + 0.1 =
    /// 0.9 gives two flames and a rest of 0.2; 0.2 + 0.3 = 0.5 gives one and 0.15; 0.1 + 0.1 is too
    /// short for any.
    /// </summary>
    [Theory]
    [InlineData(0.8f, 0.1f, 2, 0.2f)]
    [InlineData(0.1f, 0.1f, 0, 0.2f)]
    [InlineData(0.2f, 0.3f, 1, 0.15f)]
    public void Flames_lie_at_even_distances(float step, float carried, int flames, float left)
    {
        var path = AssetInBundle.kFlameTrailPath;
        Template(path);
        var runner = SceneObject.Create("Runner");

        var rest = new FlameTrailSystem(Contexts)
            .TryInterpolateBreadcrumbs(new Vector2(step, 0), carried, runner, path);

        Assert.Equal(left, rest, 0.0001f);
        // Each flame is an entity that is due to be destroyed later, so this group counts the
        // flames.
        Assert.Equal(flames, Game.GetGroup(GameMatcher.DelayedDestroy).Count);
    }

    /// <summary>
    /// The guests are placed under the party and the party under the table. Colours are separated
    /// by blanks and written without the k of the enum: "Red" is kRed, and an unknown name throws.
    /// </summary>
    private static (GameEntity Table, GameEntity Party) Seat(StationColor tableColour, string guests)
    {
        var table = Place("Table");
        table.AddCustomerStation("Table", newAlwaysInLayout: true);
        table.AddColor(tableColour);
        var party = Place("Party", table);
        foreach (var colour in guests.Split(' '))
            Place("Guest", party).AddColor(Enum.Parse<StationColor>($"k{colour}"));
        return (table, party);
    }
}
