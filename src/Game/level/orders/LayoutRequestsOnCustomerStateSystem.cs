/*
 * Chooses one state for each party that changed and plays the matching animation on its layout
 * list. Filter needs the layout trigger component, which holds the list's id. Leaving is the final
 * state: done requests are forgotten and the trigger is removed, so the party is ignored until it
 * gets another.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates the order bubble when the state of its party changes, until it leaves.</summary>
public sealed class LayoutRequestsOnCustomerStateSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added(), GameMatcher.CustomerRequestLayoutTrigger.AddedOrRemoved(),
            GameMatcher.CustomerRequestLayoutOverride.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasCustomerState: true, hasCustomerRequestLayoutTrigger: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            // An override wins even over an inactive state, so the cleanup below waits until it is
            // removed, which triggers this system again.
            var trigger = customer.hasCustomerRequestLayoutOverride ? customer.customerRequestLayoutOverride.state
                : CustomerUtils.IsInActiveState(customer) ? customer.customerState.state
                : CustomerState.Leaving;
            var list = m_Context.GetEntityWithId(customer.customerRequestLayoutTrigger.layoutListId);
            CustomerRequestLayoutUtils.TriggerAnimation(customer, list, trigger, m_Context);
            if (trigger != CustomerState.Leaving)
                continue;
            CustomerRequestLayoutUtils.ForgetDoneRequests(list, m_Context);
            // Comes last because the list id is read from it. The removal is itself a trigger, but
            // Filter then drops the party.
            customer.RemoveCustomerRequestLayoutTrigger();
        }
    }
}
