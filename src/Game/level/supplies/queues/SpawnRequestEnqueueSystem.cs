/*
 * Watches for entities that gain a Request and keeps pending ones whose supply is bound to a
 * customer station. Each goes to the first entity with both SpawnRequest and SupplyQueue; without
 * one, nothing is queued. SupplyDequeueSystem later takes them from there and fills the
 * containers.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Creates supplies bound to a table as soon as they are ordered there.</summary>
public sealed class SpawnRequestEnqueueSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Queues =
        contexts.game.GetGroup(GameMatcher.AllOf(GameMatcher.SpawnRequest, GameMatcher.SupplyQueue));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Request.Added());

    protected override bool Filter(GameEntity entity) =>
        DeliveryUtils.IsPendingSupplyRequest(entity)
        && SupplyUtils.GetConfig(entity) is { isBindToCustomerStation: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Queues.First is not { } queue)
            return;
        // The request itself is queued, not a new supply, so that SupplyDequeueSystem can check
        // before spawning whether it is still pending.
        foreach (var request in entities)
            SupplyDequeueSystem.Enqueue(queue, request, m_Context);
    }
}
