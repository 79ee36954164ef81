/*
 * Handles requests for a colour check, which arrive as a component on the customer that names the
 * other entity, and leaves the decision to ColorMatchUtils.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Welcomes a party at its table and checks for a colour match.</summary>
public sealed class CheckColorMatchSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CheckColorMatch.Added());

    protected override bool Filter(GameEntity entity) => entity.hasCheckColorMatch;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            ColorMatchUtils.CheckColorMatch(customer, customer.checkColorMatch.otherEntity, contexts.game);
            // Removed only after the check has read the other entity from it, so that a later
            // request counts as an addition again.
            customer.RemoveCheckColorMatch();
        }
    }
}
