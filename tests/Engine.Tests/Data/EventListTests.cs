/*
 * Checks the two kinds of callers an EventList holds: bindings made with Calls, which are data and
 * survive writing and copying, and listeners added with Add, which live only in the running
 * object. Raise runs the bindings in order, then the listeners. The Bell component notes each call
 * in Heard, so a test reads from that list who was called, in which order and with what. Errors
 * are announced with ExpectError before the step that reports them.
 */
using System.Text;

namespace Marrowick.Engine.Tests;

public sealed class EventListTests : EngineTest
{
    [Fact]
    public void Bindings_survive_writing_and_copying_and_come_before_listeners()
    {
        var panel = SceneObject.Draft("Panel");
        var hall = SceneObject.Draft("Hall").AddComponent<Bell>();
        var bell = panel.AddComponent<Bell>();
        bell.Rung.Calls(bell, b => b.Note);
        bell.Rung.Calls(bell, b => b.Say, "tea");
        // The type of the argument picks the overload of Say: "tea" goes to the string one, 4 to
        // the int one, and the choice has to survive the round trip.
        bell.Rung.Calls(bell, b => b.Say, 4);
        bell.Rung.Calls(bell, b => b.Look, panel);
        bell.Pulled.Calls(bell, b => b.Note);
        bell.Pulled.Calls(bell, b => b.Pull);
        bell.Pulled.Calls(bell, b => b.Say, "pulled");
        // The hall is no part of the panel, so the copied panel goes on calling the hall that was
        // read, and nothing of it shows in the copy's Heard.
        bell.Pulled.Calls(hall, h => h.Pull);
        bell.Rung.Add(() => bell.Heard.Add("never copied"));

        var read = Read(new DocumentWriter("Test", _ => null).WriteTrees([panel, hall.SceneObject]))[0];
        var copy = read.Copy();
        copy.IsActive = false;
        var copied = copy.GetComponent<Bell>()!;
        copied.Rung.Add(() => copied.Heard.Add("listener"));
        // RemoveAll drops the listener added just before but leaves the bindings, so "listener" is
        // missing from the result.
        copied.Rung.RemoveAll();
        copied.Rung.Add(() => copied.Heard.Add("later"));
        copied.Rung.Raise();
        // Pull receives the raised 0.5, while Note takes nothing and Say gets its fixed text.
        copied.Pulled.Raise(0.5f);

        Assert.Equal(
            "note, text tea, number 4, saw Panel, later, note, pull 0.5, text pulled", string.Join(", ", copied.Heard));
        // Both stay empty because the bindings of the copy point to the copy's own bell, not to
        // the one they came from.
        Assert.Empty(bell.Heard);
        Assert.Empty(read.GetComponent<Bell>()!.Heard);
    }

    [Fact]
    public void An_event_names_what_it_calls()
    {
        var bell = SceneObject.Draft("Panel").AddComponent<Bell>();
        bell.Rung.Calls(bell, b => b.Say, "tea");
        bell.Rung.Add(bell.Note);
        bell.Rung.Add(() => bell.Heard.Add("closure"));
        bell.Rung.Add(static () => { });

        // A lambda has no name of its own to show, so it is listed under the class and method that
        // contain it.
        var test = $"{nameof(EventListTests)}.{nameof(An_event_names_what_it_calls)}";
        Assert.Equal(["Bell.Say(tea)", "Bell.Note", test, test], bell.Rung.ListenerNames);
    }

    [Fact]
    public void Faults_and_destroyed_targets_stop_nobody()
    {
        var bell = SceneObject.Create("Bell").AddComponent<Bell>();
        var other = SceneObject.Create("Other").AddComponent<Bell>();
        bell.Rung.Calls(other, o => o.Note);
        bell.Rung.Calls(bell, b => b.Break);
        bell.Rung.Calls(bell, b => b.Note);
        bell.Rung.Add(bell.Break);
        bell.Rung.Add(bell.Note);
        bell.Rung.Add(bell.Note);
        // Note was added twice and Remove takes away one, so one listener and one binding remain:
        // two notes in all.
        bell.Rung.Remove(bell.Note);
        // The binding to the destroyed bell is passed over without an error of its own.
        other.SceneObject.DestroyNow();
        ExpectError("Break of Bell on Bell failed");
        ExpectError("Bell.Break");

        bell.Rung.Raise();

        Assert.Equal(["note", "note"], bell.Heard);
        Assert.Empty(other.Heard);
    }

    [Fact]
    public void An_event_that_calls_itself_is_a_fault_like_any_other()
    {
        var bell = SceneObject.Create("Bell").AddComponent<Bell>();
        // Echo raises Rung again, so the calls nest without end. This must finish as one reported
        // error, not as a stack overflow, which would end the process.
        bell.Rung.Calls(bell, b => b.Echo);
        ExpectError("Echo of Bell on Bell failed");
        bell.Rung.Raise();
    }

    [Fact]
    public void An_unknown_method_is_reported_when_the_data_is_read()
    {
        var bell = SceneObject.Draft("Bell").AddComponent<Bell>();
        bell.Rung.Calls(bell, b => b.Say, "tea");
        bell.Pulled.Calls(bell, b => b.Pull);
        var text = Encoding.UTF8.GetString(new DocumentWriter("Test", _ => null).WriteTrees([bell.SceneObject]));
        // Reading already reports the missing method; the type comes from the bound argument here,
        // and from the event's own value for Pulled.
        ExpectError("Bell on Bell.Rung: Bell has no method Sing that takes String");
        ExpectError("Bell on Bell.Pulled: Bell has no method Push that takes Single");

        // Pull is replaced with its quotes, so that the field name Pulled stays intact.
        Read(Encoding.UTF8.GetBytes(text.Replace("Say", "Sing").Replace("\"Pull\"", "\"Push\"")))[0]
            .GetComponent<Bell>()!.Rung.Raise();
    }

    /// <summary>
    /// Takes bytes as the writer returns them, and fills the trees before returning the roots,
    /// since bindings need their targets.
    /// </summary>
    private static IReadOnlyList<SceneObject> Read(byte[] text)
    {
        var reader = new DocumentReader("Test", new ClassTable([typeof(Bell).Assembly]), _ => null);
        var roots = reader.CreateTrees(DocumentText.Parse(text, "Test"));
        reader.Fill();
        return roots;
    }
}
