using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes areas with a one-time effect at the end of the frame. Affected entities keep the boost.</summary>
public sealed class RemoveInstantAreaOfEffectSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.AreaOfEffectBoost.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasAreaOfEffectBoost: true, areaOfEffectBoost.instant: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            entity.RemoveAreaOfEffectBoost();
    }
}
