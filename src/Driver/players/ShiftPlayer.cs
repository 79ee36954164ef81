using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Driver;

/// <summary>Plays the shift of a venue.</summary>
public abstract class ShiftPlayer(GameRun run)
{
    /// <summary>Seconds after which every shift must have ended.</summary>
    private const double LongestShift = 400;

    private bool m_HasEnded;

    protected GameRun Run => run;

    /// <summary>Returns a player that suits the chosen level.</summary>
    public static ShiftPlayer For(GameRun run, Pace pace) =>
        CookingUtils.IsInCookingLevel() ? new KitchenHand(run, pace) : new Waiter(run, pace);

    /// <summary>Plays one shift, from the start banner until the server has answered the report.</summary>
    public LevelFinishResponse PlayShift()
    {
        var (diner, calls) = (run.Host.Scenes.Active!, LevelConfigController.Instance);
        var (earlier, start) = (calls.CurrentFinishResponse, Runtime.Clock.GameTime);
        GameEventManager.AddObserver<VenueLevelEnded>(OnEnded);
        GameEventManager.AddObserver<CookingLevelEnded>(OnEnded);
        run.BeginShift();
        while (!m_HasEnded)
        {
            if (Runtime.Clock.GameTime - start > LongestShift)
                throw new StuckException("The shift does not end.");
            Act(diner);
        }
        GameEventManager.RemoveObserver<VenueLevelEnded>(OnEnded);
        GameEventManager.RemoveObserver<CookingLevelEnded>(OnEnded);
        run.Until(() => IsReported() || run.IsAskedToGoOn, what: "the report");
        // Ends the shift as soon as possible.
        if (!IsReported())
            run.Press(Key.Escape);
        run.Until(IsReported, what: "the answer to the report");
        return calls.CurrentFinishResponse!;

        bool IsReported() => calls.CurrentFinishResponse is { } answer && answer != earlier;
    }

    /// <summary>Plays a running shift for this long. If it ends sooner, lets the remaining time pass.</summary>
    public void Work(double seconds)
    {
        var (venue, end) = (run.Host.Scenes.Active!, Runtime.Clock.GameTime + seconds);
        while (Runtime.Clock.GameTime < end && run.Host.Scenes.Active == venue)
            Act(venue);
        run.Wait(end - Runtime.Clock.GameTime);
    }

    /// <summary>Makes one tap and pauses, or waits a moment.</summary>
    public abstract void Act(Scene venue);

    private void OnEnded(GameEvent news) => m_HasEnded = true;
}
