/*
 * Makes a save by playing evenings of ten shifts on a simulated clock. One StoryPlayer and one
 * Chores serve all evenings: the player ends each in town, where the chores begin, and the game is
 * restarted for the next. The result is true only if the player never got stuck and no error was
 * logged.
 */
using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>Plays the story for some evenings, the last of them yesterday, and keeps the save.</summary>
internal static class SavePlay
{
    private const int ShiftsInEvening = 10;

    /// <param name="root">Empty folder, which the game then uses as MARROWICK_FOLDER.</param>
    public static bool Run(int evenings, string root, string language)
    {
        // An existing folder is refused even if it is empty, so no older save is continued.
        if (Directory.Exists(root))
        {
            Console.Error.WriteLine($"{root} exists already.");
            return false;
        }
        var errors = new ErrorList();
        // The clock starts at 19:00 UTC, as many days ago as there are evenings: three evenings
        // fall three, two and one days before today.
        using var run = new GameRun(new RunOptions
        {
            Folders = Folders.In(Path.GetFullPath(root)), Language = language,
            Time = new DrivenTime(DateTimeOffset.UtcNow.Date.AddDays(-evenings).AddHours(19)),
            HasTutorials = true, HasNews = true, HasStory = true,
        });
        var player = new StoryPlayer(run);
        var chores = new Chores(run, player);
        try
        {
            for (var evening = 0; evening < evenings; evening++)
            {
                // Moves the clock to 19:00 on the next day and clears what the player remembers of
                // the last one. The first evening has nothing to leave behind.
                if (evening > 0)
                    player.ComeBackTomorrow();
                run.Start();
                LevelPath? last = null;
                LevelConfigController.OnLevelFinishResponse += answer => last = answer.levelPath;
                player.PlayEvening(ShiftsInEvening);
                chores.Do();
                Console.WriteLine($"{Runtime.Clock.UtcDate:d MMMM}: up to level {last}");
            }
        }
        catch (StuckException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return false;
        }
        return errors.Take() is null;
    }
}
