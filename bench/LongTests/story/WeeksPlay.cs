/*
 * Plays evening after evening in one GameRun, so each day builds on the state the previous ones
 * left, and turns the outcome into a Verdict. The first StuckException ends the loop but not the
 * test: diary and interludes are still finished, and its message becomes the result of the first
 * check.
 */
using Marrowick.Driver;

namespace Marrowick.LongTests;

/// <summary>
/// Plays the story in short evenings, from a new save on. The shifts themselves are cut short: what matters is what
/// comes between them.
/// </summary>
internal static class WeeksPlay
{
    private const int ShiftsInEvening = 5;

    public static bool Run(int days)
    {
        var (errors, verdict) = (new ErrorList(), new Verdict());
        using var run = new GameRun(new RunOptions { HasTutorials = true, HasNews = true, HasStory = true });
        var player = new StoryPlayer(run) { IsHasty = true };
        var (diary, interludes) = (new Diary(player), new Interludes(run));
        string? end = null;
        try
        {
            for (var day = 0; day < days; day++)
            {
                // Day 0 begins with the new save, so there is no evening to come back from; with
                // three days this branch runs twice.
                if (day > 0)
                {
                    interludes.Drop();
                    player.ComeBackTomorrow();
                }
                run.Start();
                diary.BeginDay();
                player.PlayEvening(ShiftsInEvening);
            }
        }
        catch (StuckException fault)
        {
            end = fault.Message;
        }

        diary.Close();
        interludes.Write();
        verdict.Add($"{days} evenings come to their end", end);
        verdict.Add("no error logged", errors.Take());
        verdict.Add("no more windows than he may meet", diary.TooManyWindows);
        return verdict.Close();
    }
}
