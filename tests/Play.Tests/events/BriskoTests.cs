/*
 * Plays shifts in levels 1 and 10 and checks which praise appears, how the brisko dial runs down
 * and when the length of a chain may be read. Three of the tests let ServeUntil drive a Waiter and
 * examine the game on each step of the run; the fourth skips serving and has the pooler put praise
 * on the tables. Each test starts in town, enters its level and begins the shift, in that order,
 * before it looks at tables or customers.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests praise for good service, and brisko mode.</summary>
public sealed class BriskoTests : PlayTest
{
    /// <summary>
    /// Reads as 1 when there is no attendant or she carries no multiplier, so a removed component
    /// counts as normal speed.
    /// </summary>
    private static float Speed =>
        Contexts.sharedInstance.game.GetGroup(GameMatcher.Attendant).First is { hasPathSpeedMultiplier: true } nell
            ? nell.pathSpeedMultiplier.mult
            : 1;

    private float Dial => Run.Find("brisko-dial-fill")!.GetComponent<Image>()!.FillAmount;

    [Fact]
    public void A_newcomer_is_praised_in_words_and_sees_neither_dial_nor_chains()
    {
        Run.StartInTown();
        Run.EnterLevel(1);
        Run.BeginShift();
        var awaited = new HashSet<string> { "ColorMatchTextAnim", "FastServiceTextAnim" };
        var hasSeenChain = false;

        ServeUntil(Pace.Quick, () =>
        {
            // The two texts need not be on screen together, so each is struck off when first seen.
            // The chain flag is kept once set, so a single glimpse fails the test. Waiting for a
            // counted chain bonus makes sure there was a chain that could have been shown.
            awaited.RemoveWhere(Run.Sees);
            hasSeenChain |= Run.Sees("ChainBonusAnim");
            return awaited.Count == 0 && LevelStatsUtils.LevelStatsEntity!.levelStats.chainBonuses.Count > 0;
        });

        Assert.Contains("Match!", Run.Host.Scenes.FindAll<WorldLabel>().Select(static label => label.Text));
        Assert.False(Run.Sees("brisko-dial") || hasSeenChain);
    }

    [Fact]
    public void Sparks_fill_the_dial_and_Nell_races_until_it_is_empty_whatever_pauses_there_are()
    {
        Run.StartInTown();
        Run.EnterLevel(10);
        Run.BeginShift();
        ServeUntil(Pace.Quick, () => Run.Sees("flying_brisko_points"));
        ServeUntil(Pace.Quick, () => BriskoModeUtils.IsFrenzyEnabled);
        Run.Wait(0.5);
        Picture("brisko-begins");
        Assert.Contains("Flame meter full!", Run.Texts());
        Assert.Equal(1.5f, Speed);

        Run.Press(Key.Escape);
        Run.AwaitScene("LevelPauseMenu");
        // Read while the pause menu is open. The 20 seconds that follow exceed the 8 that a full
        // dial lasts, so a dial that ran on during the pause would be empty afterwards.
        var left = Dial;
        Run.Wait(20);
        Run.Tap("Continue");
        Run.AwaitScene("Venue_1");
        Assert.Equal(left, Dial, 0.05);

        var start = Runtime.Clock.GameTime;
        ServeUntil(Pace.Quick, () => !BriskoModeUtils.IsFrenzyEnabled);
        // A full dial lasts 8 seconds of game time, so one that is three quarters full should take
        // 8 × 0.75 = 6 seconds, give or take 0.6.
        Assert.Equal(8 * left, Runtime.Clock.GameTime - start, 0.6);
        Run.Wait(0.3);
        Assert.Equal((0f, 1f), (Dial, Speed));
    }

    [Fact]
    public void Other_praise_waits_until_the_length_of_a_chain_has_been_read()
    {
        const string praise = "FastServiceTextAnim";
        Run.StartInTown();
        Run.EnterLevel(10);
        Run.BeginShift();
        ChainPraise? chain = null;
        ServeUntil(Pace.Quick, () =>
            (chain = Run.Host.Scenes.FindAll<ChainPraise>().FirstOrDefault(static shown => shown.HasStarted)) != null);
        // Climbs from the praise to the table it belongs to, so that the second praise is
        // requested at the very place where the chain is still being read.
        var table = GameNodeUtils.FindLinkedSceneParent(chain!.SceneObject, static found => found.hasCustomerStation)!;
        var game = Contexts.sharedInstance.game;

        CustomerUtils.TryPlayNotice(CustomerUtils.FindFirstCustomer(table, game)!, game, praise, "fastservice");

        var place = GameEntityLink.GetLinkedGameObject(table)!;
        Run.Wait(0.3);
        // The praise must be missing after 0.3 seconds and come within 3. At the step where it
        // comes, no chain praise may be left at the table.
        Assert.False(IsPraised());
        Run.Until(IsPraised, 3);
        Assert.Empty(place.FindAllBelow<ChainPraise>());

        bool IsPraised() => place.FindAllBelow<FlashAnimController>()
            .Exists(static shown => shown.SceneObject.Name.StartsWith(praise, StringComparison.Ordinal));
    }

    [Fact]
    public void The_length_of_a_chain_never_seems_to_count_backwards()
    {
        Run.StartInTown();
        Run.EnterLevel(10);
        Run.BeginShift();
        var (near, far, place) = (Run.Await("table_1"), Run.Await("table_2"), Run.Await("table_3"));
        // Holds up the count of 5: it is told to wait for this praise at the third table, while
        // the 6 has nothing to wait for and starts first.
        var otherPraise = FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame("FastServiceTextAnim"), place)!;
        Count(near, 5, place);
        Run.Wait(0.1);
        Count(far, 6, otherPraise: null);
        Run.Until(() => far.FindAllBelow<ChainPraise>().Exists(static chain => chain.HasStarted), 2);
        var words = far.FindAllBelow<ChainPraise>().Single().SceneObject;
        var background = words.FindBelow<SpriteRenderer>()!.Bounds;
        Assert.All(words.FindAllBelow<WorldLabel>().Where(static label => label.Text != ""), label =>
            Assert.True(background.Min.X < label.Bounds.Min.X && label.Bounds.Max.X < background.Max.X, label.Text));

        // Ending the other praise would now let the 5 appear, after the 6. Twenty looks, 0.1
        // seconds apart, check for 2 seconds that it stays away.
        otherPraise.SceneObject.IsActive = false;
        for (var i = 0; i < 20; i++)
        {
            Run.Wait(0.1);
            Assert.Empty(near.FindAllBelow<ChainPraise>());
        }

        static void Count(SceneObject table, int length, SceneObject? otherPraise) =>
            FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame("ChainBonusAnim"), table)!
                .SceneObject.GetComponent<ChainPraise>()!.ShowAfter(otherPraise, ChainBonusState.Deliver, length, points: 0);
    }

    /// <summary>
    /// Lets the waiter act until isDone has held on some step, or fails after 60 seconds of game
    /// time. One act can span many steps, so the look hangs on the Stepped event, and its result is
    /// kept even if the condition ceases to hold before the act returns. The condition may be
    /// called again after it has first held.
    /// </summary>
    private void ServeUntil(Pace pace, Func<bool> isDone)
    {
        var (waiter, venue) = (new Waiter(Run, pace), Run.Host.Scenes.Active!);
        var hasHappened = false;
        Run.Stepped += Look;
        for (var end = Runtime.Clock.GameTime + 60; !hasHappened && Runtime.Clock.GameTime < end;)
            waiter.Act(venue);
        Run.Stepped -= Look;
        Assert.True(hasHappened);

        void Look() => hasHappened |= isDone();
    }
}
