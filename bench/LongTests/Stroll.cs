using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>
/// Explores the game between two shifts: opens whatever the town has, taps random buttons, buys things, plays events,
/// and returns some hours later.
/// </summary>
internal sealed class Stroll(GameRun run, AutoPlayer player, Random chance)
{
    private const int MostTaps = 40;

    /// <summary>Only shown before something that cannot be undone.</summary>
    private const string Warning = "GenericConfirmation";

    private readonly SortedDictionary<string, int> m_Visits = new(StringComparer.Ordinal);

    /// <summary>Visited screens with the number of taps in each.</summary>
    public override string ToString() =>
        string.Join(", ", m_Visits.Select(static visit => $"{visit.Key} {visit.Value}"));

    /// <param name="hours">Game time until the player returns.</param>
    public void Go(double hours)
    {
        TapAround(static () => false);
        player.PlayUntil(() => player.IsInTown);
        run.Skip(TimeSpan.FromHours(hours).TotalSeconds);
        player.PlayUntil(() => player.IsInTown);
    }

    /// <summary>Explores from the town until the condition is met.</summary>
    public void GoUntil(Func<bool> isOver)
    {
        while (!isOver())
        {
            TapAround(isOver);
            player.PlayUntil(() => player.IsInTown || isOver());
        }
    }

    private void TapAround(Func<bool> isOver)
    {
        for (var taps = chance.Next(MostTaps); taps > 0 && !isOver() && !AutoPlayer.IsVenue(run.TopScene); taps--)
        {
            var scene = run.TopScene;
            if (scene == Warning)
                run.Press(Key.Escape);
            else if (run.TryTapAny(chance) && scene is not null)
                m_Visits[scene] = m_Visits.GetValueOrDefault(scene) + 1;
            run.Step(chance.Next(5, 60));
        }
    }
}
