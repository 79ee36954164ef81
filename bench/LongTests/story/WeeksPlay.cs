using Marrowick.Driver;
using Marrowick.Engine;
using Marrowick.Game;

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
                if (day > 0)
                {
                    interludes.Drop();
                    run.Restart((Runtime.Clock.UtcDate.Date.AddDays(1).AddHours(19) - Runtime.Clock.UtcDate).TotalSeconds);
                    player.BeginDay();
                }
                run.Start();
                diary.BeginDay();
                var shifts = 0;
                LevelConfigController.OnLevelFinishResponse +=
                    _ => player.HasPlayedEnough = ++shifts >= ShiftsInEvening;
                player.PlayUntil(() => player.HasPlayedEnough && run.TopScene == AutoPlayer.Town && run.IsAtRest);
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
