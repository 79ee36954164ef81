/*
 * Reacts when a happiness component is set and brings a visible meter up to date with the areas
 * around its station. CanChange finds out whether any area differs from the stored boosts, and
 * Change applies the difference. Both are shared with BoostHappinessOnNeighborArrivedSystem.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies effects to a happiness meter that changed while it was hidden.</summary>
public sealed class BoostHappinessOnMeterVisibleSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Happiness.Added());

    protected override bool Filter(GameEntity entity) => CanChange(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var meter in entities)
            Change(meter, contexts.game);
    }

    internal static bool CanChange(GameEntity? meter) =>
        meter is { hasHappiness: true, happiness.isVisible: true }
        && EntityAreaOfEffectBooster.Instance.TryChangeSourcesAtStation(meter);

    /// <summary>Updates the meter for all guests nearby who affect the mood.</summary>
    internal static void Change(GameEntity meter, GameContext context)
    {
        // The boosts are stored before the meter changes, so a later check finds nothing left to
        // do. If the value goes from 0 to 20, delta is 20.
        var delta = EntityAreaOfEffectBooster.Instance.ToggleChangedSources(
            meter, BoostEffect.Type.SetHappinessPercent, 0);
        EntityHappinessUtils.Add(meter, delta, context, playAnim: true);
    }
}
