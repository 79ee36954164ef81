/*
 * Passes the factor that CustomerSpeedObstacleSystem stores in SlowMotion on to the skeletal
 * animations below each guest, with a factor of 1 restoring normal speed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Slows down the animations of guests affected by a slowing ability.</summary>
public sealed class SlowMotionCustomerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.SlowMotion.Added());

    protected override bool Filter(GameEntity entity) => entity is { hasSlowMotion: true, hasCustomerState: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var figures = ListPool<GameEntity>.SharedInstance.Take();
        foreach (var customer in entities)
        {
            GameNodeUtils.Find(customer, contexts.game, CustomerUtils.HasSkeletalAnim, figures);
            foreach (var figure in figures)
                EntityAnimatorUtils.SetAnimationTimeScale(figure, customer.slowMotion.multiplier);
            // Keeps one guest's figures from getting the next guest's factor, and returns the list
            // to the pool empty.
            figures.Clear();
        }
        ListPool<GameEntity>.SharedInstance.Return(figures);
    }
}
