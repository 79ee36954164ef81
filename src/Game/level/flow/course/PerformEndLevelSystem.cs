/*
 * Carries out the last step of a level: when the countdown on the entity with the end delay is
 * removed, it stops looped sounds, records the result and informs the OnLevelEnd listeners. The
 * static methods Quit and Finish work at the other end of the flow, by creating the signals that
 * lead to the end of play.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Ends the level after the end delay.</summary>
public sealed partial class PerformEndLevelSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    [PerGame]
    public static partial event Action OnLevelEnd;

    public static void Quit() => Contexts.sharedInstance.game.CreateEntity().isLevelQuit = true;

    /// <summary>
    /// Ends the shift as if its time had run out, so that the player keeps everything, but without an offer to continue.
    /// </summary>
    public static void Finish()
    {
        const float soon = 0.01f;
        var game = Contexts.sharedInstance.game;
        if (game.levelEntity is not { } level)
            return;
        LevelOutroController.Instance.PTCController.PayToContinueTracker.OnFinishedEarly();
        if (level.hasCountdown)
        {
            // The running countdown is left to expire, so that EndLevelTimerSystem marks the end
            // as usual. A value under one second also keeps LevelEndWarningSystem from showing its
            // speech bubble.
            level.ReplaceTimeRemaining(soon);
            game.levelTimeCountDownEntity?.ReplaceTimeRemaining(soon);
        }
        else
        {
            // Without a countdown there is no removal to react to, so the flag is set directly.
            level.isLevelTimerEnded = true;
        }
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) => entity is { hasLevelEndDelay: true, hasCountdown: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            AudioUtils.StopAllLoopedSoundEntities();
            // Set before the listeners run, so that they can read the outcome.
            PlayerDataController.Instance.StatsController.Stats.Finished = !entity.levelEndDelay.levelWasQuit;
            InvokeUtils.ProtectedInvoke(OnLevelEndListeners);
        }
    }
}
