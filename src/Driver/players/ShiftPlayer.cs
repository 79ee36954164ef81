using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Works in a venue, as long as a shift lasts.</summary>
public abstract class ShiftPlayer(GameRun run)
{
    /// <summary>Seconds; by then any shift is over.</summary>
    private const double LongestShift = 400;

    private bool m_HasEnded;

    protected GameRun Run => run;

    /// <summary>Who can do the work of the level that was chosen.</summary>
    public static ShiftPlayer For(GameRun run, Pace pace) =>
        CookingUtils.IsInCookingLevel() ? new KitchenHand(run, pace) : new Waiter(run, pace);

    /// <summary>From the start banner until the server has answered the report. He plays one shift.</summary>
    public LevelFinishResponse PlayShift()
    {
        var (diner, calls) = (run.Host.Scenes.Active!, LevelConfigController.Instance);
        var (earlier, start) = (calls.CurrentFinishResponse, Runtime.Clock.GameTime);
        GameEventManager.AddObserver<VenueLevelEnded>(OnEnded);
        GameEventManager.AddObserver<CookingLevelEnded>(OnEnded);
        run.Tap("Begin");
        while (!m_HasEnded)
        {
            if (Runtime.Clock.GameTime - start > LongestShift)
                throw new StuckException("The shift does not end.");
            Act(diner);
        }
        GameEventManager.RemoveObserver<VenueLevelEnded>(OnEnded);
        GameEventManager.RemoveObserver<CookingLevelEnded>(OnEnded);
        run.Until(() => IsReported() || run.IsAskedToGoOn, what: "the report");
        // He does not stay longer than he has to.
        if (!IsReported())
            run.Press(Key.Escape);
        run.Until(IsReported, what: "the answer to the report");
        return calls.CurrentFinishResponse!;

        bool IsReported() => calls.CurrentFinishResponse is { } answer && answer != earlier;
    }

    /// <summary>In a shift that has begun. If that ends sooner, he lets the rest of the time pass.</summary>
    public void Work(double seconds)
    {
        var (venue, end) = (run.Host.Scenes.Active!, Runtime.Clock.GameTime + seconds);
        while (Runtime.Clock.GameTime < end && run.Host.Scenes.Active == venue)
            Act(venue);
        run.Wait(end - Runtime.Clock.GameTime);
    }

    /// <summary>Taps once and rests, or looks again in a moment.</summary>
    public abstract void Act(Scene venue);

    private void OnEnded(GameEvent news) => m_HasEnded = true;
}
