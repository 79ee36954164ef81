/*
 * Collects entities whose customer state is added, keeps those thinking about a request, and lets
 * CustomerStationUtils build each one's bubble from its current order.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates the order of a party that has started to think about it.</summary>
public sealed class CustomerRequestListSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    /// <summary>
    /// The collector reacts to whichever state was added, so the right one is picked here.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        CustomerUtils.HasCustomerState(entity, CustomerState.ThinkingAboutRequest);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
            CustomerStationUtils.CreateRequestList(customer, m_Context);
    }
}
