/*
 * Shortens running helper timers when an entity wearing an outfit gains a countdown while the
 * outfit effect is active. The arithmetic is done by SuperHelperChefUtil.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Shortens the helper's current task whenever the figure starts a new animation.</summary>
public sealed class HelperSuperChefSkinEffectSystem(GameContext context) : ReactiveSystem<GameEntity>(context)
{
    /// <summary>
    /// A timer must have TimeRemaining, which AdjustTimeRemaining reads unconditionally, and at
    /// least one of the three helper components.
    /// </summary>
    private readonly Group<GameEntity> m_Timers = context.GetGroup(GameMatcher
        .AllOf(GameMatcher.TimeRemaining)
        .AnyOf(GameMatcher.VenueHelperProcess, GameMatcher.HelperTimer, GameMatcher.VenueHelper));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasHelperSuperChefSkin && SuperHelperChefUtil.IsSuperHelperChefActive;

    protected override void Execute(List<GameEntity> entities)
    {
        foreach (var helper in entities)
            SuperHelperChefUtil.ApplyMultiplierToActiveTimers(
                m_Timers.GetEntities(), helper.helperSuperChefSkin.superHelperChefSkinId);
    }
}
