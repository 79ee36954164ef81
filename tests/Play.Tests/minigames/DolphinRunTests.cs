/*
 * Plays the mini-game with number 7 through simulated clicks, drags and keys, and checks who wins
 * and who loses. The inherited Begin opens the game, and Play then calls Steer before each frame.
 * Steer compares the objects ahead of the boat by lane, and sends at most one input, in the way
 * that m_Way names. It relies on m_Lane matching the boat's real lane, so a missed input would
 * mislead later choices.
 */
using System.Numerics;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class DolphinRunTests : MiniGameTest
{
    private const int Running = 7;
    /// <summary>
    /// Distance between lane centres: lanes -1, 0 and 1 lie at X -3.2, 0 and 3.2.
    /// </summary>
    private const float Lane = 3.2f;

    /// <summary>
    /// Lane chosen last, not read back from the game. It starts at 0, the middle, because xUnit
    /// creates a new instance for each test case.
    /// </summary>
    private int m_Lane;
    private string m_Way = "";

    [Theory]
    [InlineData("click")]
    [InlineData("drag")]
    [InlineData("keys")]
    public void Whoever_steers_to_starfish_and_past_the_rest_wins(string way)
    {
        m_Way = way;
        Begin(Running);
        Assert.True(Play(Steer));
        Picture("run-won");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Whoever_stays_in_his_lane_loses(int seed)
    {
        Begin(Running);
        Run.Host.Random.Seed(seed);
        Assert.False(Play());
    }

    [Fact]
    public void Whoever_follows_the_hand_collects_the_first_starfish_unharmed()
    {
        const int learnt = 3;
        Begin(Running);
        var (keeper, lives) = (Keeper, new List<int>());
        keeper.UpdateLife += lives.Add;
        var clicks = 0;
        // The condition also acts: it taps the hand whenever that is not scaled to zero, until the
        // score reaches three.
        Run.Until(
            () =>
            {
                var hand = Things.FirstOrDefault(static thing => thing.Name == "Hint");
                if (hand is not null && hand.Transform.LocalScale != Vector3.Zero)
                {
                    Run.Tap(hand);
                    clicks++;
                }
                return keeper.GetPlayerScore(ScoreUpdate.PlayerId).score >= learnt;
            },
            30, "three starfish");
        Assert.True(clicks > 0);
        Assert.Empty(lives);
    }

    /// <summary>Moves to the lane with the nearest starfish that has no obstacle nearby.</summary>
    private void Steer()
    {
        var boat = Things.First(static thing => thing.Name == "Boat").Transform.Position;
        // Things up to 1.8 behind the boat still count, so that it does not move sideways into one
        // it is just passing.
        var near = Things.Where(static thing => thing.Tag is MG7Player.kFood or MG7Player.kBomb or MG7Player.kStone)
            .Select(thing => (thing.Tag, thing.Transform.Position.X, Ahead: thing.Transform.Position.Y - boat.Y))
            .Where(static thing => thing.Ahead > -1.8f).ToArray();
        var best = Enumerable.Range(-1, 3).Where(lane => Math.Abs(lane - m_Lane) < 2).MaxBy(Rate);
        // A tie keeps the lane, so an input is sent for a real gain alone.
        if (Rate(best) <= Rate(m_Lane))
            return;
        // A click names the target lane itself, for example X 1084 for lane 1. A drag and a key
        // are relative to the present lane.
        var middle = new Vector2(800, 300);
        if (m_Way == "keys")
            Run.Press(best > m_Lane ? Engine.Key.Right : Engine.Key.Left);
        else if (m_Way == "click")
            Run.Tap(middle + new Vector2(284 * best, 0));
        else
            Run.Drag(middle, middle + new Vector2(200 * (best - m_Lane), 0), 0.1);
        m_Lane = best;

        float Rate(int lane)
        {
            var inLane = near.Where(thing => MathF.Abs(thing.X - lane * Lane) < 1).ToArray();
            var danger = inLane.Where(static thing => thing.Tag != MG7Player.kFood)
                .Select(static thing => thing.Ahead).DefaultIfEmpty(9).Min();
            var reward = inLane.Where(static thing => thing.Tag == MG7Player.kFood && thing.Ahead > 0)
                .Select(static thing => 9 - thing.Ahead).DefaultIfEmpty().Max();
            // Danger nearer than 4.5 outweighs food: a stone at 3 gives -7, while a starfish at 2
            // gives 7. Between two threatened lanes, the one with the farther obstacle rates
            // higher.
            return danger < 4.5f ? danger - 10 : reward;
        }
    }
}
