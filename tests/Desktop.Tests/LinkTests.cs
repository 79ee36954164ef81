/*
 * Starts the built game as separate processes and checks how links reach it. The processes of a
 * test share one temporary folder for data, settings and replaced tools, through which a second
 * start can meet the first. Progress is followed by reading the game's standard output line by
 * line.
 */
using System.Runtime.Versioning;

namespace Marrowick.Desktop.Tests;

[UnsupportedOSPlatform("windows")]
public sealed class LinkTests : IDisposable
{
    private readonly string m_Folder = Directory.CreateTempSubdirectory("marrowick-").FullName;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public async Task A_second_start_hands_its_link_to_the_running_game_and_ends_without_a_word()
    {
        // Leaving this block kills the game with no chance to tidy up, so the next start has to
        // cope with what is left in the folder.
        using (var killed = new GameProcess("Desktop", m_Folder, "offscreen"))
            await WaitForPicture(killed);
        using var game = new GameProcess("Desktop", m_Folder, "offscreen", "marrowick://map");
        await WaitForPicture(game);

        foreach (var link in new[] { "marrowick://settings", "marrowick://" + new string('a', 100_000) })
        {
            // With "x11" no display is found, so the second start has to hand over its link and
            // end without needing a window.
            using var second = new GameProcess("Desktop", m_Folder, "x11", link);
            Assert.Equal("", await second.ReadAll());
            Assert.Equal((0, ""), await second.WaitForEnd());
            // ReadLine gives null at the end of the output, so a game that has ended fails the
            // test instead of looping forever.
            while (await game.ReadLine() is var line && line != "The game was started again, and comes to the front")
                Assert.NotNull(line);
        }

        Assert.Equal(
            UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute,
            File.GetUnixFileMode(Path.Combine(m_Folder, "data")));
        game.Terminate();
        var (exitCode, errors) = await game.WaitForEnd();
        // The overlong link is reported by the running game, once, and not by the start that
        // passed it on. Being told to terminate still counts as a regular end, with code 0.
        Assert.Equal((0, "Warning: A link is too long or malformed, and is passed over.\n"), (exitCode, errors));
    }

    [Fact]
    public async Task The_desktop_learns_which_links_open_the_game()
    {
        // Stands in for the desktop's tool, as GameProcess puts this folder first in PATH. It
        // prints its arguments, which then appear in the game's output.
        var tool = Path.Combine(m_Folder, "xdg-mime");
        await File.WriteAllTextAsync(tool, "#!/bin/sh\necho \"$@\"\n");
        File.SetUnixFileMode(tool, UnixFileMode.UserRead | UnixFileMode.UserExecute);

        using var game = new GameProcess("Desktop", m_Folder, "x11", "--register-links");

        Assert.StartsWith(
            "default marrowick.desktop x-scheme-handler/marrowick x-scheme-handler/com.veska.marrowick\n",
            await game.ReadAll());
        Assert.Equal((0, ""), await game.WaitForEnd());
        var entry = await File.ReadAllLinesAsync(Path.Combine(m_Folder, "applications", "marrowick.desktop"));
        Assert.Contains("MimeType=x-scheme-handler/marrowick;x-scheme-handler/com.veska.marrowick;", entry);
        Assert.Contains(entry, line =>
            line.StartsWith("Exec=\"env\" ") && line.Contains($"\"MARROWICK_FOLDER={m_Folder}\"")
            && line.EndsWith("Marrowick.Desktop.dll\" %u"));
    }

    private static async Task WaitForPicture(GameProcess game)
    {
        // A null line is not true either, so the loop body runs at the end of the output and fails
        // there.
        while (await game.ReadLine() is var line && line?.StartsWith("First picture", StringComparison.Ordinal) != true)
            Assert.NotNull(line);
    }
}
