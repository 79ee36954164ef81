/*
 * Drives the game through the table scene and its shifts by taps, keys and waits, and checks the
 * scenes, balances and level ids that result. Options are copied with changes before
 * Run.StartInTown(), and Open() does the same, so a test that wants another option sets it before
 * calling Open(). Play() then takes a shift from the pillars and back, which lets a test chain
 * wins and losses. Tests that need another moment of the entry, or a restart, do without these two
 * helpers.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests Mabel's table, which is open from Thursday on.</summary>
public sealed class VipTests : PlayTest
{
    private const string Table = "VIPLevelIntro";
    private const int ThreeDays = 3 * 24 * 3600;

    private static int Coins => Player.GetCurrencyBalance((int)StaticConfig.CurrencyType.kCoins);

    [Fact]
    public void Two_wins_pay_their_prizes_and_a_loss_leads_back_to_the_first_pillar()
    {
        Open();
        Picture("vip-1");
        // Read after Open(), so that the 800 coins expected below come from the first shift alone.
        var coins = Coins;

        Play(isWon: true);
        Assert.Equal((1, coins + 600 + 200), (VIPUtils.GetCurrentLevelId(), Coins));
        Picture("vip-2");
        Play(isWon: true);
        Assert.Equal(2, VIPUtils.GetCurrentLevelId());
        Picture("vip-3");
        Play(isWon: false);
        Assert.Equal(0, VIPUtils.GetCurrentLevelId());
        Picture("vip-4");
    }

    [Fact]
    public void The_table_can_be_left_while_she_still_runs_in()
    {
        Options = Options with { Player = "2-2-5" };
        Run.StartInTown();
        Run.Skip(ThreeDays);
        VIPLevelIntro.Open(null);
        Run.AwaitScene(Table);
        // Shorter than the two seconds in Open(), so Escape comes before the entry has ended.
        Run.Wait(0.8);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // Leaves time for an interrupted entry to bring the table back on top, which would fail
        // the check.
        Run.Wait(2);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void The_first_shift_that_is_nearly_won_goes_on_for_nothing()
    {
        Options = Options with { HasTutorials = true };
        Open();
        var tickets = CountTickets();
        Run.Tap($"{Table}/Play");
        Run.AwaitScene("Venue_1");
        Run.RunOutOfTime(coins: 595);
        Run.AwaitScene("PayToContinue");
        Run.Wait(1);
        Picture("vip-continue");
        Assert.DoesNotContain(Run.Texts(), static text => text.Contains(" star"));
        new Driver.Pupil(Run).Follow("kPayToContinueVIP");
        Run.Until(() => Run.TopScene == "Venue_1");
        Run.Wait(1);
        Driver.GameRun.StopShift(coins: 0);
        Run.AwaitScene("LevelOutro");
        Assert.Equal(tickets, CountTickets());

        static int CountTickets() => Player.GetInventoryBalance(AwardableItemType.LevelContinue, 0);
    }

    [Fact]
    public void The_standing_table_is_there_again_after_a_restart()
    {
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Until(() => VIPManager.Instance.CurrentSession is not null);
        SessionManager.Instance.ForceRestartGame();
        // Without this check, the last wait could be met by the session from before the restart.
        Assert.Null(VIPManager.Instance.CurrentSession);
        Run.Until(() => SessionManager.Instance.IsConfigLoaded);
        Run.Tap("Play");
        Run.Until(() => VIPManager.Instance.CurrentSession is not null);
    }

    private void Open()
    {
        Options = Options with { Player = "2-2-5" };
        Run.StartInTown();
        Run.Skip(ThreeDays);
        VIPLevelIntro.Open(null);
        Run.AwaitScene(Table);
        Run.Wait(2);
    }

    /// <summary>Plays a shift and returns to the pillars.</summary>
    private void Play(bool isWon)
    {
        Run.Tap($"{Table}/Play");
        Run.AwaitScene("Venue_1");
        Run.EndShift(stars: isWon ? 1 : 0);
        for (var second = 0; second < 20 && Run.TopScene != Table; second++)
        {
            // The top scene is read afresh after the wait, because Escape at the table itself
            // would leave it for the map.
            Run.Wait(1);
            // The store may follow the outro, and a clip may follow a loss.
            if (Run.TopScene == "LevelOutro")
                Run.Tap(Run.Host.Display.SafeArea.Size / 2);
            else if (Run.TopScene != Table)
                Run.Press(Key.Escape);
        }
        Run.AwaitScene(Table);
        Run.Wait(5);
    }
}
