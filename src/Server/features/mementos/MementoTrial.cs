/*
 * Adds date overrides for two mementos to the answer, one that starts in a day and one that ends
 * in two minutes, but only while the trial "mementos" is on.
 */
namespace Marrowick.Server;

/// <summary>The trial "mementos": sets dates relative to now.</summary>
internal static class MementoTrial
{
    private const int Coming = 3901, RunningOut = 3902;
    private const long Minute = 60_000, Day = 24 * 60 * Minute;

    [AddsTo(AnswerPart.Overrides)]
    public static object? Describe(Turn turn) => turn.Trial?.Name != "mementos"
        ? null
        : new
        {
            Mementos = new object[]
            {
                new { Id = Coming, StartDate = turn.Now + Day, EndDate = turn.Now + 3 * Day },
                new { Id = RunningOut, StartDate = turn.Now - Day, EndDate = turn.Now + 2 * Minute },
            },
        };
}
