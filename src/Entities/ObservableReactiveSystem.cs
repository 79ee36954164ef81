namespace Marrowick.Entities;

/// <summary>
/// Base class of the game's reactive systems. They override all three methods, and call the base's Execute first, which
/// notifies <see cref="ObservableSystem"/>.
/// </summary>
public abstract class ObservableReactiveSystem<TEntity>(Context<TEntity> context)
    : ReactiveSystem<TEntity>(context) where TEntity : Entity, new()
{
    protected override Collector<TEntity>? GetTrigger(Context<TEntity> context) => null;

    protected override bool Filter(TEntity entity) => false;

    protected override void Execute(List<TEntity> entities)
    {
        foreach (var entity in entities) ObservableSystem.Execute(entity, this);
    }
}
