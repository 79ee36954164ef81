using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>What Nell shows a player who taps where she points.</summary>
public sealed class TutorialTests : PlayTest
{
    public TutorialTests() => Options = Options with { HasTutorials = true };

    [Fact]
    public void The_first_guest_is_served_while_the_clock_stands_still()
    {
        Run.StartInTown();
        Run.Tap("PlayButton/Play");
        Run.Tap("LevelIntro/Play");
        new Pupil(Run).Follow("kFirstOrder", () => Run.TryTap("Begin"));

        Assert.True(Contexts.sharedInstance.game.isLevelStarted);
    }
}
