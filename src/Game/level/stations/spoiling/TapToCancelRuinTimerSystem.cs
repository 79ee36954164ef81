using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Stops the burning with a tap from a distance, at certain stations. As at any other time, the same tap also sends the
/// heroine there to take the dish.
/// </summary>
public sealed class TapToCancelRuinTimerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isTapped && StationUtils.IsBurning(entity)
        && GameEntityTagUtils.HasTag(entity, GameEntityTag.TapToCancelRuinTimer);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        entities.ForEach(StationUtils.CancelRuinTimer);
    }
}
