/*
 * Plays the clam game by tracking the pearl, either to win by picking its clam or to lose by
 * picking another. Guess is the step handed to Play: it calls Watch to update the remembered clam
 * and taps only when touches are allowed. The remembered clam is kept between steps, because the
 * pearl is not in sight all the time.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

public sealed class PearlShuffleTests : MiniGameTest
{
    private const int Clams = 8;

    private MG8Box? m_WithPearl;

    [Fact]
    public void Whoever_follows_the_pearl_wins_also_after_a_pause()
    {
        Begin(Clams);
        Run.Wait(4);
        Watch();
        Run.Press(Key.Escape);
        Run.AwaitScene("GenericConfirmation");
        var before = PlacesOfClams();
        Run.Wait(5);
        // While the question is open no clam may move, even over five seconds.
        Assert.Equal(before, PlacesOfClams());
        Run.Tap("GenericConfirmation/No");
        AwaitPlay();
        Assert.True(Play(() => Guess(isRight: true)));
        Picture("pearl-won");
    }

    [Fact]
    public void Three_boots_lose_and_a_play_that_goes_on_begins_with_an_orderly_turn()
    {
        Begin(Clams);
        Assert.False(Play(() => Guess(isRight: false)));
        Run.Tap("Watch");
        AwaitPlay();
        Run.Wait(0.95);
        // Six different places mean that no two clams share a spot at this moment of the new turn.
        Assert.Equal(6, PlacesOfClams().Distinct().Count());
        Assert.False(Play(() => Guess(isRight: false)));
        Assert.Equal("MiniGameOutro", Run.TopScene);
    }

    /// <summary>
    /// Positions are cut to hundredths, so 1.234 becomes 123 and tiny differences don't count.
    /// </summary>
    private (int, int)[] PlacesOfClams() =>
    [
        .. Things.Where(static thing => thing.GetComponent<MG8Box>() != null)
            .Select(static thing => ((int)(thing.Transform.Position.X * 100), (int)(thing.Transform.Position.Y * 100))),
    ];

    /// <summary>Remembers in which clam the pearl was seen last.</summary>
    private void Watch()
    {
        var pearl = Things.FirstOrDefault(static thing => thing.Name.StartsWith("clam-pearl", StringComparison.Ordinal));
        // Picks the clam nearest to the pearl, measured from a point 1.2 above the clam. Sideways
        // distance weighs ten times as much: a clam 0.1 aside and 0.5 off in height scores 1.5 and
        // beats one at the right height but 1 aside, which scores 10.
        if (pearl is not null)
            m_WithPearl = Things.Select(static thing => thing.GetComponent<MG8Box>()).OfType<MG8Box>()
                .MinBy(box => MathF.Abs(box.Transform.Position.X - pearl.Transform.Position.X) * 10
                    + MathF.Abs(box.Transform.Position.Y + 1.2f - pearl.Transform.Position.Y));
    }

    private void Guess(bool isRight)
    {
        // Watching comes before the check for blocked touches, since the pearl may show just while
        // tapping is not allowed.
        Watch();
        var isBlocked = Things.First(static thing => thing.GetComponent<MG8BoxController>() != null)
            .GetComponent<MG8BoxController>()!.TouchBlocker.IsActive;
        if (isBlocked || m_WithPearl is null)
            return;
        Run.Tap(isRight
            ? m_WithPearl.SceneObject
            : Things.First(thing => thing.GetComponent<MG8Box>() is { } box && box != m_WithPearl));
        Run.Wait(0.3);
    }
}
