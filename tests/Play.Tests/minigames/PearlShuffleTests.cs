/*
 * Plays a shell game by looking at the objects on the screen. Watch notes the clam closest to the
 * pearl while the pearl can be seen, and Guess taps that clam or another one. Both share
 * m_WithPearl, so Watch has to run during the frames that show the pearl, before a guess can mean
 * anything.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class PearlShuffleTests : MiniGameTest
{
    private const int Shuffling = 8;

    /// <summary>
    /// Null until the pearl has been seen. It refers to the clam itself and not to its place, so it
    /// stays right while the clams change places.
    /// </summary>
    private MG8Box? m_WithPearl;

    [Fact]
    public void Whoever_follows_the_pearl_wins_also_after_a_pause()
    {
        Begin(Shuffling);
        // Steps single frames for 2.8 seconds instead of waiting in one go, so that Watch sees the
        // pearl before it is hidden.
        for (var frame = 0; frame < 2.8 * Clock.FrameRate; frame++)
        {
            Watch();
            Run.Step();
        }
        var clams = Clams;
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        var before = PlacesOf(clams);
        Run.Wait(5);
        // The places must be exactly equal: no clam may move while the question is open.
        Assert.Equal(before, PlacesOf(clams));
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();
        Assert.True(Play(() => Guess(isRight: true)));
        Picture("pearl-won");
    }

    [Fact]
    public void Three_boots_lose_and_a_play_that_goes_on_begins_with_an_orderly_turn()
    {
        Begin(Shuffling);
        Assert.False(Play(() => Guess(isRight: false)));
        Run.Tap("Watch");
        AwaitPlay();
        Run.Wait(0.95);
        // Six different places mean that no two clams lie on each other early in the new turn.
        Assert.Equal(6, PlacesOf(Clams).Distinct().Count());
        Assert.False(Play(() => Guess(isRight: false)));
        Assert.Equal("MiniGameOutro", Run.TopScene);
    }

    private MG8Box[] Clams => [.. Things.Select(static thing => thing.GetComponent<MG8Box>()).OfType<MG8Box>()];

    private static Vector3[] PlacesOf(MG8Box[] clams) => Array.ConvertAll(clams, static clam => clam.Transform.Position);

    /// <summary>Remembers the clam in which the pearl was last visible.</summary>
    private void Watch()
    {
        var pearl = Things.FirstOrDefault(static thing => thing.Name.StartsWith("clam-pearl", StringComparison.Ordinal));
        // Without a visible pearl the last clam is kept. A distance in X weighs ten times as much
        // as one in Y, and the pearl is expected 1.2 above the clam's position: 0.1 aside costs as
        // much as 1 too high.
        if (pearl is not null)
            m_WithPearl = Clams.MinBy(box => MathF.Abs(box.Transform.Position.X - pearl.Transform.Position.X) * 10
                    + MathF.Abs(box.Transform.Position.Y + 1.2f - pearl.Transform.Position.Y));
    }

    private void Guess(bool isRight)
    {
        Watch();
        var isBlocked = Things.First(static thing => thing.GetComponent<MG8BoxController>() != null)
            .GetComponent<MG8BoxController>()!.TouchBlocker.IsActive;
        // Does nothing while touches are blocked or no pearl has been seen, so a guess may have to
        // be called again until it taps.
        if (isBlocked || m_WithPearl is null)
            return;
        Run.Tap(isRight
            ? m_WithPearl.SceneObject
            : Things.First(thing => thing.GetComponent<MG8Box>() is { } box && box != m_WithPearl));
        Run.Wait(0.3);
    }
}
