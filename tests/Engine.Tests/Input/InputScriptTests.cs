/*
 * Plays written input scripts against the host and checks the touches, keys, wheel turns and typed
 * text that components see. Play runs the frames itself, so the tests never call Step, and a wrong
 * line throws as early as the constructor.
 */
namespace Marrowick.Engine.Tests;

public class InputScriptTests : EngineTest
{
    [Fact]
    public void A_script_plays_as_a_player_would()
    {
        var watcher = SceneObject.Create("Watcher").AddComponent<Watcher>();

        new InputScript(
            """
            wait 0.1
            tap 10 20
            key Escape
            drag 0 0 30 60 0.1
            wheel 5 6 -2

            press 7 8
            release
            """).Play(Host);

        // Three frames make 0.1 s, so the wait fills frames 1 to 3 and the tap begins in 4. The
        // drag gets a frame to begin, three that move it a third of the way, by 10 and 20, and one
        // to end. The release ends the touch where the press was, at 7 8.
        Assert.Equal(
            [
                "4 Began 10 20", "5 Ended 10 20",
                "6 Escape",
                "8 Began 0 0", "9 Moved 10 20", "10 Moved 20 40", "11 Moved 30 60", "12 Ended 30 60",
                "13 wheel -2",
                "14 Began 7 8", "15 Ended 7 8",
            ],
            watcher.Seen);
    }

    [Fact]
    public void A_script_types_texts()
    {
        var field = SceneObject.Create("Field", transform: new CanvasTransform()).AddComponent<InputField>();
        field.StartEdit();

        new InputScript("type Nell of the 2 piers\nkey Enter").Play(Host);

        Assert.Equal(("Nell of the 2 piers", false), (field.Text, field.IsEditing));
    }

    [Theory]
    [InlineData("tap 400")]
    [InlineData("tap 400 left")]
    [InlineData("wait -1")]
    [InlineData("key 5")]
    [InlineData("jump")]
    public void A_wrong_step_is_named(string step)
    {
        // The first line is valid, so the message has to name the second.
        var fault = Assert.Throws<FormatException>(() => new InputScript(["wait 1", step]));
        Assert.Contains(step, fault.Message, StringComparison.Ordinal);
    }

    private sealed class Watcher : Component
    {
        public List<string> Seen { get; } = [];

        protected internal override void Frame()
        {
            var frame = Runtime.Clock.FrameNumber;
            var input = Runtime.Input;
            foreach (var touch in input.Touches)
                Seen.Add($"{frame} {touch.Phase} {touch.Position.X:0} {touch.Position.Y:0}");
            if (input.WentDown(Key.Escape))
                Seen.Add($"{frame} Escape");
            if (input.Wheel.Y != 0)
                Seen.Add($"{frame} wheel {input.Wheel.Y}");
        }
    }
}
