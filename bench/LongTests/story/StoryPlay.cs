/*
 * Lets a StoryPlayer play until the last quest is completed and the beacon is lit, while a Diary
 * and an Interludes watch the same run. Both are attached before the game starts, so that they
 * miss no screen. Afterwards their tables are written, and four checks go into the verdict, whose
 * Close gives the result. If pictures are wanted, screens and taps are recorded too.
 */
using Marrowick.Driver;
using Marrowick.Game;

namespace Marrowick.LongTests;

/// <summary>Plays the whole story, from a new save until the lighthouse is lit, only by taps.</summary>
internal static class StoryPlay
{
    private const int LastTask = 804;

    /// <summary>Folder for a picture of each new screen, and a list of all actions. Null to draw nothing.</summary>
    private static readonly string? s_Pictures = Environment.GetEnvironmentVariable("MARROWICK_PICTURES");

    /// <param name="level">Level at which a prepared player continues; null for a new player.</param>
    public static bool Run(string? level)
    {
        var (errors, verdict) = (new ErrorList(), new Verdict());
        using var run = new GameRun(new RunOptions
        {
            Player = level, HasTutorials = true, HasNews = true, HasStory = true, HasWindow = s_Pictures is not null,
        });
        var player = new StoryPlayer(run);
        var (diary, interludes) = (new Diary(player), new Interludes(run));
        diary.BeginDay();
        var seen = new HashSet<string>();
        player.ScreenChanged += (_, screen) => Note(run, $"-- {screen}");
        player.Tapped += what => Note(run, what);
        // The player raises this each time he is about to act on a screen, so the set limits it to
        // one picture for each screen name.
        player.Looking += screen =>
        {
            if (seen.Add(screen))
                SavePicture(run, screen);
        };
        run.Start();
        string? end = null;
        try
        {
            // The order matters: quests and map are asked only once the configuration is loaded,
            // as this already runs while the game starts.
            player.PlayUntil(static () =>
                SessionManager.Instance.IsConfigLoaded && QuestManager.Instance.CompletedQuestIds.Contains(LastTask)
                && MapSceneManager.Instance.GetGroupState("beacon") == "lit");
            SavePicture(run, "end");
        }
        catch (StuckException fault)
        {
            // Being stuck becomes the reason for the first check instead of ending the run, so the
            // tables and the other checks still follow.
            end = fault.Message;
            SavePicture(run, "stuck");
        }

        // Counts the windows of the last return and writes the last chapter, so it must come
        // before TooManyWindows is read.
        diary.Close();
        interludes.Write();
        verdict.Add("the story comes to its end", end);
        verdict.Add("no error logged", errors.Take());
        // Lack of energy does not stop the player, who skips half an hour and plays on. The story
        // can therefore reach its end while this check fails.
        verdict.Add(
            "there is always energy",
            player.TimesOutOfEnergy > 0 ? $"he was stopped {player.TimesOutOfEnergy} times" : null);
        verdict.Add("no more windows than he may meet", diary.TooManyWindows);
        return verdict.Close();
    }

    private static void Note(GameRun run, string what)
    {
        if (s_Pictures is not null)
            File.AppendAllText(Path.Combine(s_Pictures, "taps.txt"), $"{run.Host.Clock.GameTime:0} {what}\n");
    }

    private static void SavePicture(GameRun run, string name)
    {
        if (s_Pictures is not null)
            run.SavePicture(Path.Combine(s_Pictures, $"{name}.png"));
    }
}
