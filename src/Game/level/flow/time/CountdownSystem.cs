/*
 * Advances the countdowns that are not frozen each time the input context gets a new frame
 * duration. Execute first runs every such countdown, which stores the new remaining time and
 * updates the entity's own view, and only then refreshes the station timer views, so that these
 * read this frame's values. UpdateTimeRemaining is the one place here where a countdown ends, and
 * it clears the helper components along with it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates all countdowns of the level. The removal of the component signals the end of a countdown.</summary>
public sealed class CountdownSystem(Contexts contexts) : ObservableReactiveSystem<InputEntity>(contexts.input)
{
    private readonly GameContext m_Game = contexts.game;

    private readonly Group<GameEntity> m_Countdowns =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.Countdown).NoneOf(GameMatcher.Frozen));

    private readonly Group<GameEntity> m_Located =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.LocationEntity, GameMatcher.GameEntityTags));

    /// <summary>Returns the remaining time, which is the full time before the first update.</summary>
    public static float GetTimeRemaining(GameEntity entity) =>
        entity.hasTimeRemaining ? entity.timeRemaining.time : entity.countdown.totalTime;

    /// <returns>Remaining time after the step.</returns>
    public static float UpdateTimeRemaining(GameEntity entity, float step)
    {
        // The own step can be zero when held or negative when decaying, so the remaining time may
        // also stay or grow.
        var remaining = GetTimeRemaining(entity) - GetOwnStep(entity, step);
        var hasRunOut = remaining <= 0;
        // A decaying countdown runs backwards and ends on reaching its full time. The ended flag
        // is not set in that case, so only the removal of the component tells of it.
        var isFullAgain = entity.hasDecayTime && remaining >= entity.countdown.totalTime;
        if (!hasRunOut && !isFullAgain)
        {
            entity.ReplaceTimeRemaining(remaining);
            return remaining;
        }

        entity.RemoveCountdown();
        if (hasRunOut)
        {
            // Set again, since the flag may still be set from an earlier countdown.
            entity.isCountdownEnded = false;
            entity.isCountdownEnded = true;
        }
        if (entity.hasTimeRemaining)
            entity.RemoveTimeRemaining();
        if (entity.hasTimeOverride)
            entity.RemoveTimeOverride();
        // An overshoot is cut off: 0.1 seconds left and a step of 0.3 return 0, not -0.2.
        return Math.Max(remaining, 0);
    }

    protected override Collector<InputEntity> GetTrigger(Context<InputEntity> context) =>
        new(context, InputMatcher.DeltaTime.Added(), InputMatcher.Paused.Added());

    protected override bool Filter(InputEntity entity) => entity.hasDeltaTime;

    protected override void Execute(List<InputEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            if (m_Game.isPaused || entity.isPaused)
                continue;
            // Fetched before any countdown runs, so a view whose own countdown ends in this pass
            // still counts as running below.
            var running = m_Countdowns.GetEntities();
            foreach (var countdown in running)
                Run(countdown, entity.deltaTime.value);
            foreach (var view in m_Located.GetEntities())
            {
                if (GameEntityTagUtils.HasTag(view, GameEntityTag.StationTimerViewEntity) && !running.Contains(view))
                    UpdateStationTimer(view);
            }
        }
    }

    private static void Run(GameEntity countdown, float step)
    {
        // The countdown may have been removed since the list was fetched, and the full time could
        // then not be read.
        if (!countdown.hasCountdown)
            return;
        var previous = GetTimeRemaining(countdown);
        var remaining = UpdateTimeRemaining(countdown, step);
        CountDownTimerUtils.UpdateTimeCountDownView(countdown, countdown, remaining, previous);
    }

    private static float GetOwnStep(GameEntity entity, float step)
    {
        // Stretches or shortens the countdown to the override: a total of 10 and an override of 5
        // turn a step of 0.1 into 0.2, so it ends after 5 seconds.
        if (entity.hasTimeOverride)
            step *= entity.countdown.totalTime / entity.timeOverride.time;
        // Replaces the step altogether, including the scaling above, but decay and holds still
        // apply to it.
        if (entity.hasDeltaTimeOverride)
            step = entity.deltaTimeOverride.deltaTime;
        if (entity.hasDecayTime)
            step *= -entity.decayTime.decaySpeed;
        if (IsHeldByTutorial(entity))
            step = 0;
        if (!entity.hasRuinTimer)
            return step;
        // Refreshed on every step, because the view reads the flag right afterwards to show the
        // pause.
        var isHeld = CountDownTimerUtils.IsBurnSafeBoostActive() || BriskoModeUtils.IsFrenzyEnabledInCookingLevel();
        entity.ruinTimer.pausedByBoost = isHeld;
        return isHeld ? 0 : step;
    }

    private static bool IsHeldByTutorial(GameEntity entity) =>
        TutorialManager.Instance is { InTutorialMode: true } tutorials
        && GameEntityLink.GetLinkedGameObject(entity) is var shown && shown != null
        && tutorials.IsGameEntityPaused(shown.Name, GetTimeRemaining(entity));

    private void UpdateStationTimer(GameEntity view)
    {
        var station = m_Game.GetEntityWithId(view.locationEntity.locationEntityId);
        // Passing the same time twice refreshes the fill and the pause state without a tick. A
        // missing station, or one with no remaining time, dismisses the view.
        if (station is { hasTimeRemaining: true } && !m_Game.hasLevelEndDelay)
            CountDownTimerUtils.UpdateTimeCountDownView(
                station, view, station.timeRemaining.time, station.timeRemaining.time);
        else
            CountDownTimerUtils.DismissCountDownView(view);
    }
}
