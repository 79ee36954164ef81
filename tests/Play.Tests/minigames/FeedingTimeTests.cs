/*
 * Tests the mini-game with number 1, in which a tap turns a fish that should catch buns and avoid
 * boots. Begin opens the game and sets Game, and Play runs it frame by frame, with Steer as the
 * skilled player or with no input at all. Some tests set score, lives or time through Keeper to
 * reach an ending quickly. Others count lost lives through its UpdateLife event, or drop their own
 * boots to check single collisions.
 */
using System.Globalization;
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class FeedingTimeTests : MiniGameTest
{
    private const int Feeding = 1;

    /// <summary>
    /// X of the fish at the previous call of Steer. The sign of the difference gives its direction
    /// of swimming.
    /// </summary>
    private float m_LastX;

    [Fact]
    public void Whoever_turns_the_fish_at_boots_wins()
    {
        Begin(Feeding);
        Assert.True(Run.Sees("Hint"));
        Tap(Vector3.Zero);
        Run.Step();
        Assert.False(Run.Sees("Hint"));
        Assert.True(Play(Steer));
        Run.Wait(1);
        Picture("feeding-won");
        Assert.Equal(1, Wins);
    }

    [Fact]
    public void A_click_skips_the_countdown()
    {
        Run.StartInTown();
        Find(Feeding);
        // Loads the game without Begin, which would return after the countdown, when there is
        // nothing left to skip.
        MiniGameplayManager.LoadMinigame(Game, null);
        Run.Until(() => Run.Sees("Countdown") && !SceneManager.Instance.IsTransitioning, 30, "the countdown");
        Run.Wait(0.1);
        Assert.False(MiniGameplayManager.IsPlaying);
        Tap(Vector3.Zero);
        Run.Wait(0.1);
        Assert.True(MiniGameplayManager.IsPlaying);
        Assert.False(Run.Sees("Countdown"));
    }

    /// <summary>The target is reached, and then the last life is lost while there is still time.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_has_enough_buns_wins_even_without_lives_and_may_stop(bool stops)
    {
        Begin(Feeding);
        var calculator = Keeper;
        Run.Wait(8);
        // Gives the player exactly the target, which comes as text and is parsed independently of
        // the machine's culture.
        calculator.CalculateScore(ScoreUpdate.OfPlayer(int.Parse(MiniGamesUtil.GetTarget(Game.instanceId), CultureInfo.InvariantCulture)));
        Picture("feeding-enough");
        if (stops)
            Run.Tap("icon-check");
        else
            calculator.CalculateLife(Game.GetParameter<int>(ParameterName.Nooflives));
        Run.Step();
        Assert.False(MiniGameplayManager.IsPlaying);
        // Play has ended already, so this just waits for the result. Its return value compares
        // wins from here on and could miss one counted earlier, so Wins is checked instead.
        Play();
        Assert.Equal("MiniGameOutro", Run.TopScene);
        Assert.Equal(1, Wins);
    }

    [Fact]
    public void Whoever_does_nothing_loses_but_never_two_lives_at_once_and_may_go_on_once()
    {
        Begin(Feeding);
        Run.Host.Random.Seed(7);
        // Each hit is stored as the number of its frame, which lets the checks below measure
        // distances in time.
        var (frames, hits) = (0, new List<int>());
        Keeper.UpdateLife += _ => hits.Add(frames);
        Assert.False(Play(() =>
        {
            frames++;
            // Ten frames after the latest hit, the message must be visible. The count is checked
            // first because hits[^1] fails on an empty list.
            if (hits.Count > 0 && frames == hits[^1] + 10)
                Assert.True(Run.Sees("Lost life"));
        }));
        // Pairs each hit with the next one. Hits at frames 100 and 220 are 120 apart, which must
        // be at least the safe time in frames, less one for rounding.
        Assert.All(
            hits.Zip(hits.Skip(1)), static pair => Assert.True(pair.Second - pair.First >= MG1NibbetController.SecondsSafe * Clock.FrameRate - 1));
        Assert.Equal("PayToContinueForMinigame", Run.TopScene);
        Run.Wait(0.5);
        Picture("minigame-continue");
        Run.Tap("Watch");
        AwaitPlay();
        // New lives are no reason to worry.
        var nell = Runtime.Scenes.FindAll<CharacterWalkInSpeechBubble>()[0];
        Assert.Equal(nell.idleAnimName, nell.m_PimsyWalkInSequence.m_Pimsy!.State!.GetCurrent(0)!.Animation.Name);
        // Loses all lives a second time. Now the result must follow directly, without another
        // offer to continue.
        Keeper.CalculateLife(Game.GetParameter<int>(ParameterName.Nooflives));
        Assert.False(Play());
        Assert.Equal("MiniGameOutro", Run.TopScene);
        Run.Wait(1);
        Picture("feeding-lost");
        Assert.Contains("No lives left!", Run.Texts());
        Run.Tap("MiniGameOutro/Retry");
        AwaitPlay();
    }

    [Fact]
    public void New_lives_in_the_last_second_bring_time_to_use_them()
    {
        Begin(Feeding);
        // Time is changed while the game still runs, since losing all lives in the next line leads
        // to the offer to continue.
        Keeper.CalculateTime(1);
        Keeper.CalculateLife(Game.GetParameter<int>(ParameterName.Nooflives));
        Run.AwaitScene("PayToContinueForMinigame");
        Run.Wait(0.5);
        Run.Tap("Watch");
        AwaitPlay();
        // Three seconds are more than the last second that was left, so play can still be running
        // only if time was added.
        Run.Wait(3);
        Assert.True(MiniGameplayManager.IsPlaying);
    }

    /// <summary>A boot costs a life on the body. It bounces off the tail, and off a fish that has just been hit.</summary>
    [Fact]
    public void Every_boot_that_touches_the_fish_bounces_off_and_only_the_first_on_its_body_hurts()
    {
        Begin(Feeding);
        var (fish, spawner) = (Things.First(static thing => thing.Name == "Fish").Transform, Things.First(
            static thing => thing.GetComponent<FoodSpawner>() != null).GetComponent<FoodSpawner>()!);
        // Stops the supply of food, so that the boots dropped below are the ones that count.
        spawner.SceneObject.IsActive = false;
        var (hits, last) = (0, fish.Position.X);
        Keeper.UpdateLife += _ => hits++;
        // In the middle of its way, it does not turn.
        Run.Until(() => MathF.Abs(fish.Position.X) < 1);
        Run.Step();
        var facing = MathF.Sign(fish.LocalScale.X);
        // Places the boot behind the fish: with facing 1 it is 1.6 to the left, with facing -1 as
        // far to the right. That is the tail, which costs no life.
        Assert.True(DropAt(new Vector3(-1.6f * facing, 0, 0)));
        Assert.Equal(0, hits);
        Assert.True(DropAt(new Vector3(0, 1, 0)));
        Assert.Equal(1, hits);
        // The same spot as before, but now the fish has just been hit: the boot bounces and the
        // count stays at 1.
        Assert.True(DropAt(new Vector3(0, 1, 0)));
        Assert.Equal(1, hits);
        // Counter-check: at 2.2 above the fish, a boot does not touch it within the four frames,
        // so HasBounced is not simply true for each boot.
        Assert.False(DropAt(new Vector3(0, 2.2f, 0)));
        // It is a ball of spikes exactly as long as it is safe.
        var figure = fish.SceneObject.GetComponent<MG1NibbetController>()!.anim;
        // Keeps dropping boots onto the fish while the animation lasts, four frames each, and none
        // may hurt. The first drop after it must cost the second life.
        while (figure.AnimationName == "Eating_Sad")
        {
            Assert.Equal(1, hits);
            DropAt(default);
        }
        DropAt(default);
        Assert.Equal(2, hits);

        bool DropAt(Vector3 way)
        {
            var boot = spawner.m_BombPrefab.Copy();
            boot.Transform.Position = fish.Position + way;
            for (var frame = 0; frame < 4; frame++)
                Run.Step();
            // Read before the boot is destroyed. Destroying it keeps it from touching the fish
            // during the next drop.
            var hasBounced = boot.GetComponent<FoodObject>()!.HasBounced;
            if (hits == 1)
                Picture("feeding-bounce");
            boot.Destroy();
            return hasBounced;
        }
    }

    /// <summary>There is always much free water, and bread soon.</summary>
    [Fact]
    public void Boots_never_close_the_way()
    {
        Begin(Feeding);
        var (known, row) = (new HashSet<SceneObject>(), 0);
        for (var frame = 0; frame < 35 * Clock.FrameRate && MiniGameplayManager.IsPlaying; frame++)
        {
            Steer();
            Run.Step();
            var items = Things.Where(static thing => thing.IsActiveInTree && thing.GetComponent<FoodObject>() != null).ToArray();
            // Forgets items that have gone. Then known.Add is true just for new ones, so each item
            // counts once in the row.
            known.IntersectWith(items);
            foreach (var item in items.Where(known.Add))
                Assert.InRange(row = item.Tag == MiniGameTags.Bomb ? row + 1 : 0, 0, 2);
            // Adds the edges at -8.7 and 8.7 and sorts, so that neighbours enclose the free gaps.
            // Boots at -3 and 2 leave 5.7, 5 and 6.7, and the widest must exceed 5. Boots that
            // have bounced do not count.
            var boots = items.Where(static item => item.Tag == MiniGameTags.Bomb && !item.GetComponent<FoodObject>()!.HasBounced)
                .Select(static item => item.Transform.Position.X).Append(-8.7f).Append(8.7f).Order().ToArray();
            Assert.True(boots.Zip(boots.Skip(1)).Max(static gap => gap.Second - gap.First) > 5, string.Join(' ', boots));
        }
        Assert.NotEmpty(known);
    }

    /// <summary>With these seeds few boots come near the fish. In about one of 15 plays there are still fewer.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(9)]
    [InlineData(16)]
    [InlineData(34)]
    public void Luck_alone_does_not_win(int seed)
    {
        Begin(Feeding);
        Run.Host.Random.Seed(seed);
        Assert.False(Play());
    }

    /// <summary>Turns when there is a boot ahead, or only a bun behind.</summary>
    private void Steer()
    {
        var fish = Things.First(static thing => thing.Name == "Fish").Transform.Position;
        // If the fish has not moved, this is 0. Then nothing counts as ahead or behind, and no tap
        // follows.
        var direction = MathF.Sign(fish.X - m_LastX);
        m_LastX = fish.X;
        var near = Things.Where(thing => thing.Tag is MiniGameTags.Food or MiniGameTags.Bomb)
            .Select(thing => (thing.Tag, Way: thing.Transform.Position - fish))
            .Where(static thing => thing.Way.Y is > -1.5f and < 3.2f).ToArray();
        // Multiplying by the direction makes ahead positive on both ways: swimming left (-1), a
        // boot at -2 gives 2, which is within reach.
        var isBootAhead = near.Any(thing => thing.Tag == MiniGameTags.Bomb && thing.Way.Y < 2
            && thing.Way.X * direction is > 0 and < 3);
        var isBootBehind = near.Any(thing => thing.Tag == MiniGameTags.Bomb && thing.Way.Y < 2
            && thing.Way.X * direction is < 0 and > -3);
        var isBunAhead = near.Any(thing => thing.Tag == MiniGameTags.Food && thing.Way.X * direction > 0);
        // The margin of 0.5 keeps a bun right above the fish from making it turn to and fro.
        var isBunBehind = near.Any(thing => thing.Tag == MiniGameTags.Food && thing.Way.X * direction < -0.5f);
        // A boot behind forbids turning even if there is one ahead.
        if (!isBootBehind && (isBootAhead || isBunBehind && !isBunAhead))
            Tap(Vector3.Zero);
    }
}
