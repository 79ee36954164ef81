/*
 * Redraws a meter, together with its owner, when its happiness or degrade component is set or when
 * its view delay ends. While isDelayViewUpdate is set the filter drops the meter, so the removal
 * trigger is what makes changes from that time visible.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates meters and faces when happiness changes.</summary>
public sealed class HappinessViewUpdateSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Happiness.Added(), GameMatcher.HappinessDegrade.Added(),
            GameMatcher.DelayViewUpdate.Removed());

    /// <summary>
    /// Both components are required because either can trigger this before the other exists.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasHappiness: true, hasHappinessDegrade: true, isDelayViewUpdate: false };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var meter in entities)
            EntityHappinessUtils.UpdateView(meter, EntityHappinessUtils.GetOwner(meter, m_Context), m_Context);
    }
}
