/*
 * Checks how window events turn into reports to components, and that the engine rests while the
 * player is away. Events are queued with Send and taken in the next Step, which also runs a frame
 * if the player is present by then. Recorders write what they hear into the shared row, each entry
 * led by the object's name.
 */
using static Marrowick.Engine.PlatformEventKind;

namespace Marrowick.Engine.Tests;

public class PresenceTests : EngineTest
{
    /// <summary>
    /// The cases show the rules: minimising a focused window reports the loss of focus first,
    /// repeated events are reported once, and the return is reported as Resumed before
    /// FocusRegained whichever event came first. Frame appears where the player is back at the end;
    /// closing runs none.
    /// </summary>
    [Theory]
    [InlineData("", "Frame", new[] { FocusGained })]
    [InlineData("a window that never had the focus counts as focused", "Frame", new[] { FocusLost })]
    [InlineData("", "FocusLost", new[] { FocusGained, FocusLost })]
    [InlineData("", "FocusLost FocusRegained Frame", new[] { FocusGained, FocusLost, FocusGained })]
    [InlineData("", "FocusLost Paused", new[] { FocusGained, Minimised })]
    [InlineData("", "FocusLost Paused", new[] { FocusGained, FocusLost, Minimised, FocusLost, Minimised })]
    [InlineData("", "FocusLost Paused Resumed FocusRegained Frame",
        new[] { FocusGained, Minimised, Restored, FocusGained })]
    [InlineData("focus first", "FocusLost Paused Resumed FocusRegained Frame",
        new[] { FocusGained, Minimised, FocusGained, Restored })]
    [InlineData("", "Paused Resumed Frame", new[] { Minimised, Restored, Restored })]
    [InlineData("", "Quitting Disabled Destroyed", new[] { CloseAsked })]
    [InlineData("", "FocusLost Quitting Disabled Destroyed", new[] { FocusGained, FocusLost, CloseAsked })]
    public void Window_events_become_reports(string why, string reports, PlatformEventKind[] events)
    {
        var o = Recorder.Draft<OnlyFrames>("o");
        o.SceneObject.Enter();
        // Never active, so it must hear nothing. A report from it would fail the comparison, since
        // cutting two characters leaves "ver." and not a bare report name.
        var never = Recorder.Draft("never");
        never.SceneObject.IsActive = false;
        never.SceneObject.Enter();
        Step();
        Recorder.Row.Clear();
        foreach (var kind in events)
            Host.Send(new PlatformEvent(kind));
        Step();
        // Cuts "o." off each entry. The full row and the reason for the case go into the failure
        // message.
        Assert.True(
            reports == string.Join(' ', Recorder.Row.Select(r => r[2..])), $"{string.Join(' ', Recorder.Row)} {why}");
    }

    [Fact]
    public void Nothing_runs_while_the_player_is_away()
    {
        var o = Recorder.Draft<OnlyFrames>("o");
        o.SceneObject.Enter();
        Step();
        // The window must first have had the focus; without that, losing it would not count as
        // being away.
        Host.Send(new PlatformEvent(FocusGained));
        Host.Send(new PlatformEvent(FocusLost));
        Host.Workers.PostToMain(() => Recorder.Row.Add("delivery"));
        var time = Host.Clock.GameTime;
        Recorder.Row.Clear();
        Step(10);
        Assert.Equal(time, Host.Clock.GameTime);
        AssertRow("o.FocusLost");
        Host.Send(new PlatformEvent(FocusGained));
        o.SceneObject.IsActive = false;
        Step();
        // The delivery was held back during the ten steps. An object that has been active still
        // hears of the regained focus while it is switched off.
        AssertRow("o.Disabled delivery o.FocusRegained");
    }

    /// <summary>
    /// Notes Frame but not LateFrame, so a frame that runs adds a single word to the row.
    /// </summary>
    private sealed class OnlyFrames : Recorder
    {
        protected internal override void Frame() => Note(nameof(Frame));
    }
}
