/*
 * Sends guests away at the end of their outburst: an ended countdown triggers the system, and the
 * filter keeps only customers that are still breaking something, so that countdowns with other
 * purposes make nobody leave.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes a guest leave after breaking the table or door.</summary>
public sealed class BreakingCustomerLeavesSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CountdownEnded.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.isCountdownEnded && CustomerStationBreakerUtils.IsCustomerBreaking(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
            CustomerUtils.MakeCustomerStartToLeave(customer, contexts.game);
    }
}
