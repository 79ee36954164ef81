/*
 * Tests the mini-game with number 5, a race in which the player taps to haul buckets against an
 * opponent. The speed of tapping, set by the waits in the action given to Play, decides how it
 * ends. Where a certain score is needed, the tests add buckets through Keeper, for the player or
 * for the opponent. The result is then read from the top scene and from the visible texts.
 */
using System.Globalization;
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class HaulAwayTests : MiniGameTest
{
    private const int Hauling = 5;

    [Fact]
    public void Whoever_clicks_without_a_rest_wins()
    {
        Begin(Hauling);
        Assert.True(Play(() =>
        {
            Tap(Vector3.Zero);
            Run.Wait(0.3);
        }));
        Picture("haul-won");
    }

    [Fact]
    public void Nobody_hauls_without_clicks()
    {
        Begin(Hauling);
        var keeper = Keeper;
        Tap(Vector3.Zero);
        Assert.False(Play());
        // The single tap above may bring one bucket but no more, so hauling does not go on by
        // itself.
        Assert.InRange(keeper.GetPlayerScore(ScoreUpdate.PlayerId).score, 0, 1);
    }

    [Fact]
    public void Nobody_who_leads_is_told_that_the_opponent_is_ahead()
    {
        const string behind = "Faster! He is ahead!";
        Begin(Hauling);
        Run.Until(() => Run.Texts().Contains(behind), 15);
        Run.Wait(0.5);
        // Ten buckets put the player in the lead. The message then has 0.7 seconds to disappear.
        Keeper.CalculateScore(ScoreUpdate.OfPlayer(10));
        Run.Wait(0.7);
        Picture("haul-ahead");
        Assert.DoesNotContain(behind, Run.Texts());
    }

    [Fact]
    public void Whoever_leaves_hears_the_music_of_the_town_as_before()
    {
        Begin(Hauling);
        Run.Press(Key.Escape);
        Run.Tap("GenericConfirmation/Yes");
        Run.AwaitScene("ProgressModal", 30);
        Assert.Equal(1, MusicManager.Instance.CurrentMusicEvent!.Volume);
    }

    [Fact]
    public void Whoever_is_far_behind_is_offered_no_time()
    {
        Begin(Hauling);
        Assert.False(Play(() =>
        {
            Tap(Vector3.Zero);
            // At one tap in 1.2 seconds the player falls so far behind that the result follows
            // without an offer.
            Run.Wait(1.2);
        }));
        Assert.Equal("MiniGameOutro", Run.TopScene);
    }

    [Fact]
    public void Whoever_lacks_a_few_buckets_gets_more_time_once()
    {
        Begin(Hauling);
        var keeper = Keeper;
        // The 20 buckets leave the player a little short of the opponent, which brings the offer
        // of more time.
        keeper.CalculateScore(ScoreUpdate.OfPlayer(20));
        Assert.False(Play());
        Assert.Equal("PayToContinueForMinigame", Run.TopScene);
        Run.Wait(0.5);
        var otis = keeper.GetPlayerScore(MG5DataCalculator.EnemyId).score;
        // The target shown is one more than the opponent's final score: if he has 30, the text
        // ends with /31.
        Assert.Contains(Run.Texts(), text => text.EndsWith($"/{otis + 1}", StringComparison.Ordinal));
        Assert.Contains(Run.Texts(), text => text.StartsWith($"Otis has finished: {otis} buckets.", StringComparison.Ordinal));
        Run.Tap("Watch");
        AwaitPlay();
        Run.Wait(2);
        Picture("haul-continued");
        // Starts with the two seconds already spent in Wait above. Play adds its frames, and the
        // sum must be about five seconds.
        var frames = 2 * Clock.FrameRate;
        Assert.False(Play(() => frames++));
        Assert.InRange(frames / (double)Clock.FrameRate, 4.9, 5.1);
        Assert.Equal("MiniGameOutro", Run.TopScene);
        Assert.Contains(Run.Texts(), text => text.EndsWith($"/{otis + 1}", StringComparison.Ordinal));
        Assert.Contains("Time’s up!", Run.Texts());
        Assert.Contains($"Otis has finished: {otis} buckets.", Run.Texts());
    }

    /// <summary>
    /// With 17 buckets the offer to continue appears, with none the final result. Both windows must
    /// ignore the hasty clicks.
    /// </summary>
    [Theory]
    [InlineData(17, "PayToContinueForMinigame", "Watch")]
    [InlineData(0, "MiniGameOutro", "Retry")]
    public void Clicks_that_were_meant_for_the_ropes_press_no_button_afterwards(int buckets, string window, string button)
    {
        Begin(Hauling);
        Keeper.CalculateScore(ScoreUpdate.OfPlayer(buckets));
        Run.Wait(17);
        var place = new Vector2(840, 290);
        var pressed = false;
        // Clicks on through the end of the play, and stops after 20 clicks with the window open or
        // 60 in all.
        for (var (clicks, late) = (0, 0); clicks < 60 && late < 20; clicks++)
        {
            Run.Tap(place);
            Run.Wait(0.4);
            // Runs once, when the window is first on top, because late is raised right after it.
            if (late == 0 && Run.TopScene == window)
                Run.Await(button).GetComponent<ButtonAdv>()!.onTapped.Add(() => pressed = true);
            late += Run.TopScene == window ? 1 : 0;
        }
        Assert.Equal(window, Run.TopScene);
        Assert.False(pressed);
        // After a pause without clicks, the same place must press the button. This proves that the
        // earlier clicks did hit it and were ignored.
        Run.Wait(0.8);
        Run.Tap(place);
        Run.Until(() => pressed, 5, "the button");
    }

    [Fact]
    public void Whoever_has_enough_buckets_but_fewer_than_the_opponent_is_told_so()
    {
        Begin(Hauling);
        var target = int.Parse(MiniGamesUtil.GetTarget(Game.instanceId), CultureInfo.InvariantCulture);
        // The opponent gets one bucket more than the target and the player exactly the target, so
        // reaching it is not enough to win.
        Keeper.CalculateScore(new ScoreUpdate(MG5DataCalculator.EnemyId, ScoreOwner.Enemy, target + 1));
        Keeper.CalculateScore(ScoreUpdate.OfPlayer(target));
        Assert.False(Play());
        Assert.Equal("MiniGameOutro", Run.TopScene);
        Assert.Contains("Otis was faster!", Run.Texts());
    }
}
