/*
 * Gives the helper timer entity a new countdown when an entity gains PrepareWithStation, using the
 * processing time of that station's current level.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the timer for the helper's current order.</summary>
public sealed class StartHelperCoolDownTimerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.PrepareWithStation.Added());

    protected override bool Filter(GameEntity entity) => entity.hasPrepareWithStation;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // With no helper timer entity there is nothing to count down, so the trigger is dropped.
        if (m_Context.helperTimerEntity is not { } timer)
            return;
        var level = StationUtils.GetCurrentStationLevel(entities[0].prepareWithStation.station);
        // Milliseconds become seconds here, so 2500 gives 2.5 before the multiplier. A missing
        // level counts as 0.
        var seconds = BriskoModeUtils.ApplyMultiplier(
            (level?.processingTimeInMilliseconds ?? 0) / 1000f, isSpeedMultiply: false);
        // A tutorial override replaces the computed time outright, and the multiplier is not
        // applied to it.
        timer.ReplaceCountdown(
            TutorialVariables.TryGetOverride(TutorialState.QuilloCookTime, out float given) ? given : seconds);
    }
}
