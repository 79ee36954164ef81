/*
 * Sends minimise, restore and quit through the host and checks that ApplicationQuitManager raises
 * one event for each.
 */
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class ApplicationQuitManagerTests : GameTest
{
    [Fact]
    public void Each_way_to_leave_and_to_come_back_is_told_even_after_a_failing_listener()
    {
        ExpectError("listener");
        var told = new List<string>();
        var manager = SceneObject.Create("Application").AddComponent<ApplicationQuitManager>();
        // This listener comes first on purpose: a plain call of the event would stop at its
        // exception and the next listener would hear nothing.
        manager.OnPaused += () => throw new InvalidOperationException("listener");
        manager.OnPaused += () => told.Add("paused");
        manager.OnResumed += () => told.Add("resumed");
        manager.OnQuit += () => told.Add("quit");

        Host.Send(new PlatformEvent(PlatformEventKind.Minimised));
        Step(2);
        Host.Send(new PlatformEvent(PlatformEventKind.Restored));
        Step(2);
        Host.Quit();
        Step();
        Assert.Equal(["paused", "resumed", "quit"], told);
    }
}
