/*
 * Runs the two jobs of the command line and returns 0 for success and 1 for failure. Take finds
 * the stop or scene, chooses between a copied save and a prepared player, starts a game, carries
 * out the steps and ends with the picture. Check hands the chosen stops to StopTour and prints
 * what it finds.
 */
using Marrowick.Engine;

namespace Marrowick.Driver;

/// <summary>Draws a picture of a screen in memory, after some taps and waits.</summary>
internal static class Shot
{
    /// <param name="scene">Name of a stop, or of any other scene, which is then opened directly.</param>
    /// <param name="size">Such as "1600x1000".</param>
    public static int Take(string scene, string[] steps, string file, RunOptions options, string? size = null)
    {
        var hasFailed = false;
        Folders? save = null;
        // The exit code of Take hangs on this handler, so it is attached before any work starts.
        // Warnings are printed but leave the code at 0; only errors make it 1.
        Log.Book.Written += (level, text) =>
        {
            if (level < LogLevel.Warning)
                return;
            Console.Error.WriteLine(text);
            hasFailed |= level == LogLevel.Error;
        };

        try
        {
            if (!StopTour.Languages.Contains(options.Language))
                throw new FormatException($"\"{options.Language}\" is none of {string.Join(", ", StopTour.Languages)}.");
            var stop = Stop.Find(scene);
            // A player named on the command line rules out the copied save. With a copy, the
            // player and trial of the stop are not filled in; without one, they fill only what the
            // command line left open.
            save = options.Player is null ? CopySave() : null;
            if (save is not null)
                options = options with { Folders = save, Time = new DrivenTime(DateTimeOffset.UtcNow) };
            else
                options = options with { Player = options.Player ?? stop?.Player, Trial = options.Trial ?? stop?.Trial };
            // The game is disposed when the try block is left, before the finally block removes
            // the folder that it runs on.
            using var game = new GameRun(options with
            {
                IsDeveloper = options.IsDeveloper || stop is { IsDeveloper: true },
                Size = size is null ? options.Size : ReadSize(size),
                HasWindow = true,
                Recorder = steps.Any(static step => step.StartsWith("sound ")) ? new SoundRecorder() : null,
            });
            if (stop is not null)
                Open(stop, game, options.Player);
            // A stop has been opened above; any other name is opened as a scene here. The picture
            // is added as the last step, so it shows the result of all the others.
            if (stop is not null || game.Open(scene))
                game.Do([.. steps, $"picture {file}"]);
            else if (Stop.Search(scene) is { Length: > 0 } similar)
                Console.Error.WriteLine($"Perhaps you mean {string.Join(", ", similar.AsEnumerable())}.");
        }
        catch (Exception fault) when (fault is MissingPlatformException or FormatException or IOException
            or UnauthorizedAccessException or StuckException)
        {
            // Logged instead of printed, so that the handler above also sets the exit code.
            Log.Error(fault.Message);
        }
        finally
        {
            save?.RemoveTemporary();
        }
        return hasFailed ? 1 : 0;
    }

    /// <summary>Prints errors of all stops whose names begin with one of these, or of all stops.</summary>
    public static int Check(string[] names)
    {
        // One name without a match ends the check before any stop is visited. Without names
        // nothing is found here, and the filter below lets all stops through.
        if (Array.Find(names, static name => !Stop.All.Any(stop => stop.Name.StartsWith(name))) is { } unknown)
        {
            Console.Error.WriteLine($"There is no stop whose name begins with {unknown}.");
            return 1;
        }
        var stops = Stop.All
            .Where(stop => names.Length == 0 || Array.Exists(names, stop.Name.StartsWith))
            .ToArray();
        var faults = StopTour.FindFaults(stops);
        foreach (var fault in faults)
            Console.Error.WriteLine(fault);
        Console.WriteLine($"{stops.Length} stops in all languages, {faults.Count} faults");
        return faults.Count == 0 ? 0 : 1;
    }

    /// <summary>
    /// Copies the save in MARROWICK_FOLDER, so that the picture does not change it. Returns null if there is none.
    /// </summary>
    private static Folders? CopySave()
    {
        var folder = Environment.GetEnvironmentVariable("MARROWICK_FOLDER");
        if (string.IsNullOrEmpty(folder))
            return null;
        // A folder that does not exist is an error, whereas an existing one without a save gives
        // null and the picture is taken without a copy.
        if (!Directory.Exists(folder))
            throw new DirectoryNotFoundException($"There is no folder {folder}.");
        var original = Folders.OfUser("Marrowick");
        if (!Directory.Exists(original.Persistent))
            return null;
        Console.Error.WriteLine($"This is a copy of the save in {original.Persistent}.");
        return SaveCopy.Of(original);
    }

    private static void Open(Stop stop, GameRun game, string? player)
    {
        try
        {
            // The filter looks at the player from the command line. If that is the stop's own, the
            // exception passes unchanged.
            stop.Open(game);
        }
        catch (StuckException fault) when (player != stop.Player)
        {
            throw new StuckException($"{fault.Message} This stop is made for --player {stop.Player}.");
        }
    }

    /// <summary>
    /// "1600x1000" gives (1600, 1000); "1600", "0x1000" and "1x2x3" all throw, which Take reports
    /// as an error.
    /// </summary>
    private static (int Width, int Height) ReadSize(string text) =>
        text.Split('x') is [var first, var second]
        && int.TryParse(first, out var width) && int.TryParse(second, out var height) && width > 0 && height > 0
            ? (width, height)
            : throw new FormatException($"\"{text}\" is no size such as 1600x1000.");
}
