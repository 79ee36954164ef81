/*
 * Plays rewarded video clips in a running game and checks what they pay, how often a day they may
 * be watched, and that a clip that is left or cut off pays nothing. Tests set Options before
 * Run.StartInTown, read the balance before the clip starts, and compare it once the game is back
 * on a known screen. WatchOffer and OpenNoticeboard are the shared ways to a clip. Pauses in game
 * time give a wrong reward the chance to show up, and Run.Restart with a day's seconds moves on to
 * the next daily allowance.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class ClipTests : PlayTest
{
    /// <summary>
    /// Both the sign that a clip is on screen and the control to tap for leaving it.
    /// </summary>
    private const string Clip = "ClipScreen/Leave";
    private const double ADay = 24 * 60 * 60;

    /// <summary>
    /// Runs before the test body, so a test that needs another player can still replace it through
    /// Options before the start.
    /// </summary>
    public ClipTests() => Options = Options with { Player = "1-3-1" };

    private int Energy => Player.GetEnergyAmount(EnergyType.Standard, updatePredictedBalance: false);

    private static int Coins => Player.GetCurrencyBalance(1);

    [Fact]
    public void A_clip_brings_energy_once_a_day_while_the_town_is_silent_and_deaf()
    {
        Run.StartInTown();
        // A level costs 5 energy, so six levels use up the full 30 and leave 0.
        Run.SpendEnergy(levels: 6);
        Run.Tap("energy/Plus");
        Run.AwaitScene("OutOfEnergyModal");
        // Both are looked up before the clip covers them, so that the test can aim at them through
        // the clip.
        var (buy, close) = (Run.Await("Refill"), Run.PlaceOf(Run.Await("OutOfEnergyModal/icon-close")));

        Run.Tap("Clip");
        Run.Await(Clip);
        Run.Wait(3);
        Picture("clip");
        Assert.True(Run.Host.Sounds.Music.IsPaused && Run.Host.Sounds.Effects.IsPaused);
        // If either tap got through the clip, it would buy a refill or close the window
        // underneath. The clip still showing and the energy still at 0 prove that neither did.
        Run.Tap(buy);
        Run.Tap(close);
        Run.Wait(1.5);
        Assert.True(Run.Sees(Clip));
        Assert.Equal(0, Energy);
        Run.AwaitScene("RewardsModal");
        Assert.False(Run.Sees(Clip));
        Assert.False(Run.Host.Sounds.Music.IsPaused || Run.Host.Sounds.Effects.IsPaused);
        Run.AwaitScene("OutOfEnergyModal");
        // The clip brings 5 energy, enough for one level.
        Assert.Equal(5, Energy);
        Assert.Equal("5/30", Run.Text("energy/Chip"));

        // The second clip of the day ends in the message about the daily limit instead of playing.
        Run.Tap("Clip");
        Run.AwaitScene("GenericMessage");
        Assert.Contains(StringManager.Instance.GetString("Ad:DailyLimit:Title"), Run.Texts());
        Run.Tap("OK");
        Run.AwaitScene("OutOfEnergyModal");

        Run.Restart(ADay);
        Run.StartInTown();
        // Energy has grown back during the skipped day, so it must be spent again before the
        // window with the clip is of use.
        Run.SpendEnergy(levels: 6);
        Run.Tap("energy/Plus");
        Run.Tap("Clip");
        Run.Await(Clip);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_leaves_a_clip_gets_nothing_and_goes_on(bool byKey)
    {
        var coins = WatchOffer();
        Run.Wait(2);
        if (byKey)
            Run.Press(Key.Escape);
        else
            Run.Tap(Clip);
        // Leaves time for a late reward to appear. The tap on the gear then shows that the town
        // takes input again.
        Run.Wait(6);
        Assert.Equal(("Map", coins), (Run.TopScene, Coins));
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
    }

    [Fact]
    public void A_click_on_the_clip_that_has_just_ended_does_not_leave_the_screen_below()
    {
        Run.StartInTown();
        Run.Tap("icon-shop");
        Run.AwaitScene("GlobalStore");
        // Keeps the place and not the object, because the later tap must hit this spot whatever
        // lies on top of it by then.
        var leave = Run.PlaceOf(Run.Await("icon-close"));
        Run.Tap("GlobalStore/Clip/Film");
        Run.Await(Clip);

        Run.AwaitScene("RewardsModal");
        // Passed through to the shop, this tap would close it, and the last check would find
        // another scene on top.
        Run.Tap(leave);

        Run.AwaitScene("GlobalStore");
        Run.Wait(3);
        Assert.Equal("GlobalStore", Run.TopScene);
    }

    [Fact]
    public void What_was_earned_just_before_a_crash_comes_with_the_next_clip()
    {
        var coins = WatchOffer();
        Run.Until(() => !Run.Sees(Clip));
        // The server knows the reward, but the game has not asked for it yet.
        Run.Wait(0.1);
        Run.Crash();
        Run.StartInTown();
        // The start alone does not pay the missed reward; it waits for the next clip.
        Assert.Equal(coins, Coins);

        WatchOffer();
        Run.AwaitScene("RewardsModal");
        // Two clips at 100 coins each: the one from before the crash and the one just watched.
        Assert.Equal("200", Run.Text("Reward"));
        Run.AwaitScene("Map");
        Assert.Equal(coins + 200, Coins);
    }

    [Fact]
    public void The_poster_pays_once_a_day_also_after_a_first_glance()
    {
        Run.StartInTown();
        var coins = Coins;
        OpenNoticeboard();
        Run.Tap("Watch");
        Run.Await(Clip);
        // Leaving early must not use up the day's turn, so "Watch" has to work again right after.
        Run.Press(Key.Escape);
        Run.Until(() => !Run.Sees(Clip));

        Run.Tap("Watch");
        // The longer limit lets the clip run to its end.
        Run.AwaitScene("RewardsModal", 30);
        Run.AwaitScene("Noticeboard");
        Assert.Equal(coins + 100, Coins);
        Assert.True(Run.Sees("Tomorrow") && !Run.Sees("Watch"));

        // A restart on the same day must not bring the poster back; only the later one, a day on,
        // does.
        Run.Restart();
        Run.StartInTown();
        DeepLinkManager.HandleUrl("marrowick://offerwall");
        Run.AwaitScene("Noticeboard");
        Assert.True(Run.Sees("Tomorrow"));
        Run.Restart(ADay);
        Run.StartInTown();
        OpenNoticeboard();
        Assert.True(Run.Sees("Watch"));
    }

    [Fact]
    public void The_shop_offers_the_poster_again_on_the_next_day()
    {
        const string look = "Notices/Film", tomorrow = "Notices/Tomorrow";
        Options = Options with { Player = "all" };
        Run.StartInTown();
        Run.Tap("Shop/icon-shop");
        Run.AwaitScene("GlobalStore");
        // The label gets its number some time after the shop opens. While there is no label the
        // comparison yields false, and the wait goes on.
        Run.Until(
            () => Run.Await("Notices").FindBelow<Label>()?.Text.EndsWith("100", StringComparison.Ordinal) == true,
            what: "the number of coins");
        Run.Tap(look);
        Run.AwaitScene("Noticeboard");
        Run.Tap("Watch");
        Run.AwaitScene("RewardsModal", 30);
        Run.AwaitScene("Noticeboard");
        Run.Press(Key.Escape);
        Run.AwaitScene("GlobalStore");
        Picture("shop-poster-paid");
        Assert.Equal((true, false), (Run.Sees(tomorrow), Run.Sees($"{look}/Face")));

        Run.Restart(ADay);
        Run.StartInTown();
        Run.Tap("Shop/icon-shop");
        Run.AwaitScene("GlobalStore");
        Assert.False(Run.Sees(tomorrow));
    }

    [Fact]
    public void Without_the_server_there_is_no_clip_and_no_loss()
    {
        Run.StartInTown();
        OpenOffer();
        // The server goes away before the clip starts, so the message says that it could not be
        // played. In the second half it goes away three seconds into the clip, and the message is
        // the one about the missing reward.
        Run.StopServer();
        Run.Tap("Watch");
        Run.AwaitScene("GenericMessage", 60);
        Assert.Contains(StringManager.Instance.GetString("ErrorPlayingAd:Body"), Run.Texts());
        Run.StartServer();
        Run.Tap("OK");
        Run.AwaitScene("Map");

        var coins = WatchOffer();
        Run.Wait(3);
        Run.StopServer();
        Run.AwaitScene("GenericMessage", 60);
        Assert.Contains(StringManager.Instance.GetString("ErrorPlayingAd:NoRewardBody"), Run.Texts());
        Run.StartServer();
        Run.Tap("OK");
        Run.AwaitScene("Map");
        Assert.Equal(coins, Coins);
    }

    [Theory]
    [InlineData("interstitials", 2)]
    [InlineData(null, 0)]
    public void Clips_before_levels_come_only_in_their_trial_and_twice_a_day(string? trial, int count)
    {
        Options = Options with { Trial = trial, Player = "1-1-5" };
        Run.StartInTown();
        // One round more than the limit of two: with the trial, rounds 0 and 1 show a clip and
        // round 2 does not; without it none does.
        for (var i = 0; i < 3; i++)
        {
            Run.Tap("PlayButton/Play");
            Run.AwaitScene("LevelIntro");
            Run.Wait(2);
            Assert.Equal(i < count, Run.Sees("ClipScreen/Time"));
            if (i < count)
            {
                Run.Tap(Clip);
                // The clip must be gone before Escape is pressed, so that the key closes the
                // introduction of the level.
                Run.Until(() => !Run.Sees("ClipScreen/Time"));
                Run.Wait(0.5);
            }
            Run.Press(Key.Escape);
            Run.AwaitScene("Map");
            Run.Wait(0.5);
        }
    }

    private void OpenNoticeboard()
    {
        Run.Tap("icon-gear");
        Run.AwaitScene("SettingsMenu");
        Run.Tap("communityTab");
        Run.Tap("Noticeboard");
        Run.AwaitScene("Noticeboard");
    }

    private void OpenOffer()
    {
        DeepLinkManager.HandleUrl("marrowick://getfree/coins");
        Run.AwaitScene("RewardedAdOffer");
    }

    [Fact]
    public void The_quest_list_counts_the_clips_that_are_left()
    {
        Run.StartInTown();
        Run.Tap("Quests");
        Run.AwaitScene("ProgressModal");
        Run.Settle();
        var before = Count();
        Run.Tap("ProgressModal/More");
        Run.Wait(1);
        Run.Tap("quest_99999_Large Action Button");
        Run.AwaitScene("RewardsModal", 30);
        Run.AwaitScene("ProgressModal");
        Assert.Equal(before - 1, Count());

        // Takes the number between the bracket and the next space, so "(3 left today)" gives 3.
        // Single makes the test fail if no text or more than one matches.
        int Count() => int.Parse(
            Run.Texts().Single(static text => text.Contains("left today", StringComparison.Ordinal)).Split('(')[1].Split(' ')[0]);
    }

    /// <summary>Starts a clip. Returns the number of coins before it.</summary>
    private int WatchOffer()
    {
        // Starts the game only when no scene is up, so that a test can call this again later in
        // the same run.
        if (Run.TopScene is null)
            Run.StartInTown();
        OpenOffer();
        var coins = Coins;
        Run.Tap("Watch");
        Run.Await(Clip);
        return coins;
    }
}
