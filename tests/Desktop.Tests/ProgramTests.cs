/*
 * Starts the desktop game and its driver as separate processes and judges them from outside, by
 * exit code, error text, output lines, log and pictures. GameProcess wraps one such process; a
 * test reads its output, may terminate it, and waits for its end. The processes of one test share
 * m_Folder, where saves, logs and pictures land, and Dispose removes it afterwards. TakePicture
 * and WatchShift run the driver to its end, so that two runs can be compared, while Pixels cuts
 * rows out of a picture.
 */
using System.Runtime.InteropServices;
using System.Runtime.Versioning;
using StbImageSharp;

namespace Marrowick.Desktop.Tests;

public sealed class ProgramTests : IDisposable
{
    private const string Game = "Desktop";
    private const string Driver = "Driver";
    private const int Width = 1600;

    private readonly string m_Folder = Directory.CreateTempSubdirectory("marrowick-").FullName;

    public void Dispose() => Directory.Delete(m_Folder, recursive: true);

    [Fact]
    public async Task A_picture_shows_the_scene_and_what_a_tap_does_in_it()
    {
        // The lower rows can match just when both pictures show the same moment, so the wait after
        // the tap is shorter by about 0.067 seconds.
        var pictures = await Task.WhenAll(
            TakePicture("quiet.png", "wait 0.4"), TakePicture("tapped.png", "tap 200 750", "wait 0.3334"));

        Assert.All(pictures, picture => Assert.Equal((Width, 1000), (picture.Width, picture.Height)));
        // A blank or plainly filled picture would have far fewer than 100 colours.
        Assert.InRange(Pixels(pictures[0], 0, 1000).Distinct().Count(), 100, int.MaxValue);
        // Rows from the top: the large figure answers; the small ones below move alike in both pictures.
        Assert.NotEqual(Pixels(pictures[0], 100, 350), Pixels(pictures[1], 100, 350));
        Assert.Equal(Pixels(pictures[0], 500, 900), Pixels(pictures[1], 500, 900));
    }

    /// <summary>Hash codes and thread timing differ between processes, and must not influence the game.</summary>
    [Fact]
    public async Task Two_fresh_processes_play_a_busy_shift_alike_frame_by_frame()
    {
        var shifts = await Task.WhenAll(WatchShift("one.png"), WatchShift("other.png"));

        Assert.InRange(shifts[0].Count(line => line.StartsWith("frame ", StringComparison.Ordinal)), 3600, 6000);
        // Two shifts in which nothing happened would be equal too, so these words prove that the
        // busy parts were played.
        Assert.All(
            ["TravelingFastSide", "SupplyWithPlate", "Consuming", "Loot"],
            seen => Assert.Contains(shifts[0], line => line.Contains(seen)));
        Assert.Equal(shifts[0], shifts[1]);
        Assert.Equal(
            await File.ReadAllBytesAsync(Path.Combine(m_Folder, "one.png")),
            await File.ReadAllBytesAsync(Path.Combine(m_Folder, "other.png")));
    }

    [Theory]
    [InlineData("There is no desktop to open a window on", Game)]
    [InlineData("Usage:", Game, "--help")]
    [InlineData("\"tap 4\" is no step", Driver, "Main", "tap 4", "out.png")]
    [InlineData("There is no scene named Harbor.", Driver, "Harbor", "out.png")]
    [InlineData("There is no prepared player nobody.", Driver, "--player", "nobody", "Main", "out.png")]
    [InlineData("denied", Driver, "Main", ".")]
    [InlineData("Usage:", Driver, "--help")]
    public async Task What_cannot_be_done_is_told_in_one_line(string reason, string project, params string[] arguments)
    {
        using var game = new GameProcess(project, m_Folder, "x11", arguments);

        var (exitCode, errors) = await game.WaitForEnd();

        Assert.Equal(1, exitCode);
        Assert.Contains(reason, errors);
        // The first line break has to be the last character: an error of 7 characters has its
        // break at index 6.
        Assert.Equal(errors.Length - 1, errors.IndexOf('\n'));
    }

    [Fact]
    public async Task The_game_closes_in_good_order_when_it_is_ended_from_outside()
    {
        using var game = new GameProcess(Game, m_Folder, "offscreen");
        // The first line of output shows that the game is up; ended sooner, it might have no log
        // to compare.
        var greeting = await game.ReadLine();

        game.Terminate();

        Assert.Equal((0, ""), await game.WaitForEnd());
        var log = Assert.Single(Directory.GetFiles(m_Folder, "*.log", SearchOption.AllDirectories));
        Assert.Contains(greeting!, await File.ReadAllTextAsync(log));
    }

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public async Task A_message_that_nobody_closes_keeps_no_game_from_ending()
    {
        // Stands in for the desktop's message box, which stays open as long as the game runs.
        var (box, sign) = (Path.Combine(m_Folder, "zenity"), Path.Combine(m_Folder, "open"));
        // The script answers the question for its version and ends; on any other call it creates
        // the sign file and stays until its parent process is gone, as kill -0 sends no signal and
        // merely asks whether the process exists.
        await File.WriteAllTextAsync(
            box,
            $"""
            #!/bin/sh
            [ "$1" = --version ] && echo 4.0.1 && exit
            : > "{sign}"
            while kill -0 $PPID; do sleep 0.1; done
            """);
        File.SetUnixFileMode(box, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        using var game = new GameProcess(Game, m_Folder, "x11");
        // Without this wait the game could be ended before the box is open, and the test would
        // prove nothing.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(sign), TimeSpan.FromMinutes(1)));

        game.Terminate();

        Assert.Equal(1, (await game.WaitForEnd()).ExitCode);
    }

    [Fact]
    public async Task A_second_start_brings_the_running_game_to_the_front()
    {
        using var game = new GameProcess(Game, m_Folder, "offscreen");
        await game.ReadLine();

        // The first one has only just begun.
        using var second = new GameProcess(Game, m_Folder, "offscreen");

        Assert.Equal((0, ""), await second.WaitForEnd());
        // Other lines may come first. A null line fails the assertion, so the loop cannot go on
        // for ever without output.
        while (await game.ReadLine() is var line && line != "The game was started again, and comes to the front")
            Assert.NotNull(line);
    }

    [Fact]
    public async Task Another_scene_is_not_opened_on_the_save_of_a_running_game()
    {
        using var game = new GameProcess(Game, m_Folder, "offscreen");
        await game.ReadLine();
        var folder = Path.Combine(m_Folder, "data", "server");
        // The file shows that the first game has reached its save, which the second one must run
        // into.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "players.db")), TimeSpan.FromMinutes(1)));

        using var second = new GameProcess(Game, m_Folder, "offscreen", "GalleryFigures");

        var (exitCode, errors) = await second.WaitForEnd();
        Assert.Equal(
            (1, $"Error: The game is running already: another one uses the files in {folder}.\n"), (exitCode, errors));
    }

    [Fact]
    public async Task A_prepared_player_begins_anew_in_a_folder_of_his_own()
    {
        // Plays the part of what an earlier trial left behind; its disappearance shows that the
        // game clears such folders.
        var former = Directory.CreateDirectory(Path.Combine(m_Folder, "data-trials", "former"));
        using var game = new GameProcess(Game, m_Folder, "offscreen", "--player", "new");
        await game.ReadLine();

        Assert.True(SpinWait.SpinUntil(() => !Directory.Exists(former.FullName), TimeSpan.FromMinutes(1)));

        game.Terminate();
        Assert.Equal((0, ""), await game.WaitForEnd());
        Assert.False(Directory.Exists(Path.Combine(m_Folder, "data")));
    }

    private async Task<string[]> WatchShift(string picture)
    {
        using var game = new GameProcess(
            Driver, m_Folder, "offscreen", "Main", "await Play", "level 10", "watch", "serve", picture);
        var lines = (await game.ReadAll()).Split('\n');
        Assert.Equal((0, ""), await game.WaitForEnd());
        return lines;
    }

    /// <summary>
    /// The picture's name goes last, after the steps. Four bytes per pixel are asked for because
    /// Pixels reads each pixel as one int.
    /// </summary>
    private async Task<ImageResult> TakePicture(string name, params string[] steps)
    {
        using var game = new GameProcess(Driver, m_Folder, "offscreen", ["GalleryFigures", .. steps, name]);
        Assert.Equal((0, ""), await game.WaitForEnd());
        using var file = File.OpenRead(Path.Combine(m_Folder, name));
        return ImageResult.FromStream(file, ColorComponents.RedGreenBlueAlpha);
    }

    /// <summary>
    /// Rows 100 to 350 become the ints from 160000 up to, but not including, 560000, as each row
    /// has Width pixels.
    /// </summary>
    private static int[] Pixels(ImageResult picture, int fromRow, int toRow) =>
        MemoryMarshal.Cast<byte, int>(picture.Data)[(fromRow * Width)..(toRow * Width)]
            .ToArray();
}
