/*
 * Checks how Preferences carries typed values from one run to the next in preferences.json. A test
 * typically sets values, calls Flush and builds another Preferences on the same folder, because a
 * fresh object has to get its values from the disk. If the file is damaged, the copy from the
 * flush before serves and one log line tells of it. xUnit builds the class anew for each test, so
 * the folder and the collected lines start out empty. The last test leaves the flushing to an
 * EngineHost.
 */
namespace Marrowick.Engine.Tests;

public sealed class PreferencesTests : IDisposable
{
    private readonly TemporaryFolder m_Folder = new();
    private readonly List<string> m_Lines = [];

    /// <summary>
    /// Gathers what is logged, so that tests can count the complaints; it has to run before the
    /// first Preferences is built, as loading may already log.
    /// </summary>
    public PreferencesTests() => Log.OpenBook().Written += (_, text) => m_Lines.Add(text);

    private string FilePath => Path.Combine(m_Folder.Path, "preferences.json");

    public void Dispose() => m_Folder.Dispose();

    [Fact]
    public void Values_outlive_the_run_under_the_very_key()
    {
        var first = new Preferences(m_Folder.Path);
        first.SetInteger("playerId-http://127.0.0.1:80/api \"é\\\n", int.MinValue);
        first.SetInteger("Tig", 0);
        first.SetFloat("MapCameraX", 0.1f);
        // JSON has no number for NaN, so this value needs a form of its own in the file.
        first.SetFloat("MapCameraY", float.NaN);
        // The text ends in half a surrogate pair, which UTF-8 cannot express. That is why the
        // check below compares just the part before it.
        first.SetText("name", "Zoë \ud83c\udf72 \ud83c");
        first.SetText("empty", "");
        first.SetInteger("gone", 1);
        first.Delete("gone");
        first.Flush();

        var second = new Preferences(m_Folder.Path);
        Assert.Equal(int.MinValue, second.GetInteger("playerId-http://127.0.0.1:80/api \"é\\\n"));
        Assert.True(second.Has("Tig"));
        Assert.False(second.Has("tig"));
        // The default of 7 tells a stored zero from a missing key; the empty text is checked in
        // the same way below.
        Assert.Equal(0, second.GetInteger("Tig", 7));
        Assert.Equal(0.1f, second.GetFloat("MapCameraX"));
        Assert.Equal(float.NaN, second.GetFloat("MapCameraY"));
        Assert.StartsWith("Zoë \ud83c\udf72 ", second.GetText("name"));
        Assert.Equal("", second.GetText("empty", "missing"));
        Assert.False(second.Has("gone"));
        Assert.Empty(m_Lines);
    }

    [Fact]
    public void Nobody_else_on_the_machine_may_read_them()
    {
        // File.GetUnixFileMode is not supported on Windows.
        if (OperatingSystem.IsWindows())
            return;
        var preferences = new Preferences(m_Folder.Path);
        preferences.SetText("key", "secret");

        preferences.Flush();

        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(FilePath));
    }

    [Fact]
    public void A_key_holds_one_value()
    {
        var preferences = new Preferences(m_Folder.Path);
        preferences.SetInteger("key", 3);
        preferences.SetText("key", "three");

        // Setting the text has removed the integer of the same key, so the default comes back.
        Assert.Equal(-1, preferences.GetInteger("key", -1));
        preferences.Delete("key");
        Assert.False(preferences.Has("key"));
    }

    /// <summary>
    /// The cases range from cut off or mistyped JSON to a well-formed file whose checksum does not
    /// fit and one with an unknown table. The last one places a text next to the syntax error, to
    /// see whether the log repeats it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("null")]
    [InlineData("{ \"integers\": { \"level\": 2")]
    [InlineData("{ \"integers\": null }")]
    [InlineData("{ \"integers\": { \"level\": \"x\" } }")]
    [InlineData("{ \"integers\": { \"level\": 3 }, \"checksum\": 1 }")]
    [InlineData("{ \"intagers\": { \"level\": 2 } }")]
    [InlineData("{ \"texts\": { \"level\": n\"secret\"\n } }")]
    public void A_broken_file_is_set_aside_and_the_last_good_copy_serves(string content)
    {
        var first = new Preferences(m_Folder.Path);
        first.SetInteger("level", 1);
        first.Flush();
        // The second flush is needed: it turns the file with level 1 into the copy. With the main
        // file then overwritten, 1 and not 2 is the value that can be recovered.
        first.SetInteger("level", 2);
        first.Flush();
        File.WriteAllText(FilePath, content);

        var second = new Preferences(m_Folder.Path);
        Assert.Equal(1, second.GetInteger("level"));
        Assert.EndsWith(" is damaged.", Assert.Single(m_Lines));
        // The complaint must not quote the file, since preferences can hold private values, and it
        // must stay on one line.
        Assert.DoesNotContain("secret", m_Lines[0]);
        Assert.DoesNotContain('\n', m_Lines[0]);
        // The damaged content is kept unchanged under another name, so it can still be examined.
        Assert.Equal(content, File.ReadAllText(FilePath + ".broken"));

        second.Flush();
        // Flushing writes a sound file again although nothing was set since loading. The third
        // object reads it without a further complaint, so the count stays at one.
        Assert.Equal(1, new Preferences(m_Folder.Path).GetInteger("level"));
        Assert.Single(m_Lines);
    }

    [Fact]
    public void A_file_without_some_of_the_tables_serves_with_the_others()
    {
        Directory.CreateDirectory(m_Folder.Path);
        // Neither the other tables nor a checksum are there, and that is no damage. An unknown
        // table name or a table that is null would be.
        File.WriteAllText(FilePath, "{ \"integers\": { \"level\": 2 } }");

        var preferences = new Preferences(m_Folder.Path);
        preferences.SetText("name", "Zoë");

        Assert.Equal((2, "Zoë"), (preferences.GetInteger("level"), preferences.GetText("name")));
        Assert.Empty(m_Lines);
    }

    [Fact]
    public void A_file_that_was_written_once_stays_readable()
    {
        Directory.CreateDirectory(m_Folder.Path);
        // Pins the layout and the way the checksum is calculated. If either changed, files that
        // players already have would count as damaged and the level would fall back to 0.
        File.WriteAllText(FilePath, """
            {"integers": {"level": 2}, "floats": {"zoom": 0.1}, "texts": {"name": "Zoë"}, "checksum": 1029342387}
            """);

        Assert.Equal(2, new Preferences(m_Folder.Path).GetInteger("level"));
    }

    [Fact]
    public void A_broken_file_without_a_copy_leaves_an_empty_start()
    {
        Directory.CreateDirectory(m_Folder.Path);
        File.WriteAllText(FilePath, "broken");

        Assert.False(new Preferences(m_Folder.Path).Has("level"));
        // The loss is still logged, though there is nothing to fall back on.
        Assert.Single(m_Lines);
    }

    [Fact]
    public void Deleting_all_leaves_no_copy_of_the_old_values()
    {
        var preferences = new Preferences(m_Folder.Path);
        preferences.SetText("player", "17");
        preferences.Flush();
        preferences.SetText("language", "fr");
        // Two flushes are needed so that a copy containing the player exists when everything is
        // deleted. With one flush the test could not show that the copy goes too.
        preferences.Flush();
        preferences.DeleteAll();
        preferences.SetInteger("intro", 1);
        preferences.Flush();

        Assert.Equal(["preferences.json"], m_Folder.Names());
        Assert.DoesNotContain("17", File.ReadAllText(FilePath));
        Assert.False(preferences.Has("player"));
    }

    [Fact]
    public void A_disk_that_refuses_is_told_once_and_tried_again()
    {
        // The parent has to exist before a file can be put in the folder's place. That file then
        // makes each attempt to write fail.
        Directory.CreateDirectory(Path.GetDirectoryName(m_Folder.Path)!);
        File.WriteAllText(m_Folder.Path, "a file where the folder should be");
        var preferences = new Preferences(m_Folder.Path);
        preferences.SetInteger("level", 5);
        preferences.Flush();
        // The second failure adds no line, so a lasting fault does not flood the log, and the
        // value stays readable from memory.
        preferences.Flush();
        Assert.Equal(5, preferences.GetInteger("level"));
        Assert.DoesNotContain('\n', Assert.Single(m_Lines));

        File.Delete(m_Folder.Path);
        // Nothing was set since the failed attempts, yet this flush writes: a failure leaves the
        // changes pending.
        preferences.Flush();
        Assert.Equal(5, new Preferences(m_Folder.Path).GetInteger("level"));
        Assert.Equal(["preferences.json"], m_Folder.Names());
    }

    [Fact]
    public void What_is_set_while_the_player_leaves_or_the_game_ends_is_kept()
    {
        using (var host = new EngineHost(new HostOptions { Folders = m_Folder.Folders }))
        {
            SceneObject.Create("keeper").AddComponent<Keeper>();
            host.Send(new PlatformEvent(PlatformEventKind.FocusGained));
            host.Send(new PlatformEvent(PlatformEventKind.FocusLost));
            host.Step();
            // Read from the disk while the host still runs, so the step that handled the lost
            // focus must have flushed after the components were told.
            Assert.Equal(1, new Preferences(m_Folder.Path).GetInteger("left"));
        }

        // Disposing of the host calls Quitting and Destroyed, and the last flush has to come after
        // both, or these values would be lost.
        var kept = new Preferences(m_Folder.Path);
        Assert.Equal((1, 1), (kept.GetInteger("quit"), kept.GetInteger("destroyed")));
    }

    /// <summary>
    /// Sets one key in each callback, so a missing key tells which of them came after the flush.
    /// </summary>
    private sealed class Keeper : Component
    {
        protected internal override void FocusLost() => Runtime.Preferences.SetInteger("left", 1);

        protected internal override void Quitting() => Runtime.Preferences.SetInteger("quit", 1);

        protected internal override void Destroyed() => Runtime.Preferences.SetInteger("destroyed", 1);
    }
}
