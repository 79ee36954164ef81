/*
 * Checks that a level goes on when one of its systems throws, and that a long enough absence
 * pauses it. Broken throws in Execute and TearDown, while Recording notes the calls that still
 * reach it.
 */
using Marrowick.Entities;

namespace Marrowick.Game.Tests;

public class LevelTickTests : LevelTest
{
    [Fact]
    public void A_system_that_throws_is_logged_once_and_costs_no_other_its_turn()
    {
        var calls = new List<string>();
        // Broken stands first, so its exception comes before Recording has had its turn.
        Run(new Broken(), new Recording(calls));
        var table = Place("table");
        ExpectError("The oven is cold");
        ExpectError("The door is stuck");

        // Broken throws in both steps, yet only one error is expected for its Execute.
        Step(2);
        EndLevel();
        // After the level has ended, this step must add no further call to the list.
        Step();

        Assert.Equal(["execute", "clean up", "execute", "clean up", "tear down"], calls);
        Assert.False(table.isEnabled);
    }

    /// <summary>
    /// Half a second away is too short to pause and 1.5 seconds are enough; without a leave
    /// beforehand, the return does nothing.
    /// </summary>
    [Theory]
    [InlineData(true, 0.5f, false)]
    [InlineData(true, 1.5f, true)]
    [InlineData(false, 1.5f, false)]
    public void Only_a_real_absence_pauses_the_level(bool leaves, float seconds, bool isPaused)
    {
        var rule = new VenuePauseModal(Game, TutorialManager.Instance);
        if (leaves)
            rule.ShowPauseModal(appIsPaused: true);
        Wait(seconds);

        rule.ShowPauseModal(appIsPaused: false);

        Assert.Equal(isPaused, Game.isPaused);
    }

    private sealed class Broken : IExecuteSystem, ITearDownSystem
    {
        public void Execute() => throw new InvalidOperationException("The oven is cold");

        public void TearDown() => throw new InvalidOperationException("The door is stuck");
    }

    private sealed class Recording(List<string> calls) : IExecuteSystem, ICleanupSystem, ITearDownSystem
    {
        public void Execute() => calls.Add("execute");

        public void Cleanup() => calls.Add("clean up");

        public void TearDown() => calls.Add("tear down");
    }
}
