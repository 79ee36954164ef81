using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Moves waiting supplies to the free places of their queue in order.</summary>
public sealed class SupplyDequeueSystem : ObservableReactiveSystem<GameEntity>, IInitializeSystem, ITearDownSystem
{
    private const float MinDelay = 0.001f;
    private const float SecondsOfFall = 0.2f;

    private readonly GameContext m_Context;
    private readonly Group<GameEntity> m_Queues;

    public SupplyDequeueSystem(Contexts contexts) : base(contexts.game)
    {
        m_Context = contexts.game;
        m_Queues = m_Context.GetGroup(GameMatcher.SupplyQueue);
    }

    /// <summary>Adds an item, unless it is already queued. A unit of a waiting stack is added to that stack.</summary>
    public static void Enqueue(GameEntity queue, GameEntity item, GameContext context)
    {
        var pending = queue.supplyQueue.pendingIds;
        if (pending.Contains(item.id.value))
            return;
        var supplyId = EntitySupplyUtils.GetSupplyId(item);
        var stack = item.hasQuantity
            ? pending.Select(context.GetEntityWithId).FirstOrDefault(waiting =>
                waiting is { hasSupplyStackable: true } && EntitySupplyUtils.GetSupplyId(waiting) == supplyId)
            : null;
        if (stack is not null)
        {
            stack.ReplaceQuantity(SupplyUtils.GetUnits(stack) + 1);
            SupplyStackerUtils.SetAmount(stack, stack.quantity.amount, isStatic: true);
            return;
        }
        pending.Enqueue(item.id.value);
        Touch(queue);
    }

    /// <summary>Returns whether the queue fills the station. Without a queue, returns true for all stations.</summary>
    public static bool QueueContains(
        GameEntity? supplyQueueEntity, GameEntity supplyStationEntity, GameContext context) =>
        supplyStationEntity is { hasSupplyStation: true, hasContainer: true }
        && (supplyQueueEntity is not { hasSupplyQueue: true }
            || GameNodeUtils.Contains(
                supplyQueueEntity.supplyQueue.containerIds, context, supplyStationEntity.id.value));

    public static bool IsOnCooksCounter(GameEntity place, GameContext context) =>
        context.venueHelperSupplyStationsEntity is { hasSupplyQueue: true } counter
        && QueueContains(counter, place, context);

    /// <summary>
    /// Returns another place of the cook's counter that has a dish on it, preferably one that the player has not clicked.
    /// </summary>
    public static GameEntity? FindFilledPlace(GameEntity place, GameContext context) =>
        context.venueHelperSupplyStationsEntity is { hasSupplyQueue: true } counter
            ? counter.supplyQueue.containerIds.Select(context.GetEntityWithId).OfType<GameEntity>()
                .Where(other => other != place && !ContainerUtils.AllEmpty(other, context))
                .OrderBy(DestinationUtils.HasCheckedCount).FirstOrDefault()
            : null;

    /// <summary>Returns whether a dish is on the cook's counter, or will be.</summary>
    public static bool HasCooksDishes(GameContext context) =>
        context.venueHelperSupplyStationsEntity is { hasSupplyQueue: true, supplyQueue: var queue }
        && (queue.pendingIds.Count > 0
            || queue.containerIds.Select(context.GetEntityWithId).OfType<GameEntity>()
                .Any(place => !ContainerUtils.AllEmpty(place, context))
            || Array.Exists(
                context.GetGroup(GameMatcher.TicketRequest).GetEntities(),
                static ticket => SupplyUtils.GetConfig(ticket) is { isAutoServe: false }));

    public static void SpawnInEmptySupplyStation(GameEntity[] supplyQueues, GameContext context)
    {
        foreach (var queue in supplyQueues)
        {
            while (!queue.hasCountdown && queue.supplyQueue.pendingIds.TryPeek(out var id)
                && TrySpawn(queue, context.GetEntityWithId(id), context))
                Touch(queue);
        }
    }

    public void Initialize() => Empty();

    public void TearDown() => Empty();

    internal static void PoolSupplies(int minClones)
    {
        EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kSupplyWithPlatePrepared, minClones);
        EntityAssetPoolerUtils.TryPoolAsync(AssetInBundle.kSupplyPrepared, minClones);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.Container.Added(), GameMatcher.Countdown.Removed(), GameMatcher.SupplyQueue.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasSupplyQueue: true, hasCountdown: false, supplyQueue.pendingIds.Count: > 0 }
        || (entity.hasSupplyStation && ContainerUtils.IsEmpty(entity));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var queue in m_Queues.GetEntities())
        {
            if (queue.isSpawnRequest)
                LowerSupplies(queue);
        }
        SpawnInEmptySupplyStation(m_Queues.GetEntities(), m_Context);
    }

    /// <summary>
    /// Moves what lies on top of a rack to the shelf below once that is empty, unless the heroine is already on her way to it.
    /// </summary>
    private void LowerSupplies(GameEntity rack)
    {
        var places = rack.supplyQueue.containerIds.Select(m_Context.GetEntityWithId).OfType<GameEntity>()
            .ToLookup(place => HeightOf(place) > HeightOf(m_Context.GetEntityWithId(rack.supplyQueue.containerIds[0])));
        if (!places[false].All(ContainerUtils.IsEmpty) || places[true].Any(DestinationUtils.HasCheckedCount))
            return;
        foreach (var (from, to) in places[true].Where(ContainerUtils.IsOccupied).Zip(places[false]).ToArray())
        {
            var shown = GameEntityLink.GetLinkedTransform(ContainerUtils.GetOccupant(from, m_Context));
            var start = shown == null ? default : shown.Position;
            ContainerUtils.GiveChild(from, to, m_Context);
            if (shown != null)
                shown.TweenLocalPosition(shown.LocalPosition, SecondsOfFall)
                    .From(shown.SceneObject.Parent!.Transform.FromWorld(start)).WithEase(Ease.InQuadratic);
        }
    }

    private static float HeightOf(GameEntity? place) =>
        GameEntityLink.GetLinkedTransform(place) is var shown && shown != null ? shown.Position.Y : 0;

    /// <summary>Replaces the component with its own values, so that systems see a change.</summary>
    private static void Touch(GameEntity queue) => queue.ReplaceSupplyQueue(
        queue.supplyQueue.containerIds, queue.supplyQueue.pendingIds, queue.supplyQueue.delayBetweenSpawns);

    /// <param name="item">Null if it has been removed in the meantime, because its guest has left.</param>
    /// <returns>Whether it has left the queue.</returns>
    private static bool TrySpawn(GameEntity queue, GameEntity? item, GameContext context)
    {
        var way = queue.supplyQueue;
        if (SupplyUtils.GetConfig(item) is not { } supply
            || (queue.isSpawnRequest && !IsStillMissing(item!, supply, context)))
        {
            way.pendingIds.Dequeue();
            return true;
        }
        var stack = ContainerUtils.FirstContainsSupplyStackable(way.containerIds, supply.id, context);
        if ((stack ?? ContainerUtils.FirstEmptyChild(way.containerIds, context)) is not { } container)
            return false;
        way.pendingIds.Dequeue();
        var spawned = stack is not null
            ? EntitySupplyUtils.SpawnInContainerExisting(stack, context)
            : EntitySupplyUtils.SpawnInContainer(
                container, supply, context, SupplyUtils.GetPreparedPrefabPath(supply.id));
        if (spawned is not null)
        {
            spawned.isHelperInstant = item!.isHelperInstant;
            SupplyStackerUtils.SwitchToAnimation(spawned);
            HelperUtils.HideSpeechBubble(context, "HelperNotReady");
        }
        if (way.delayBetweenSpawns > MinDelay)
            queue.ReplaceCountdown(way.delayBetweenSpawns);
        return true;
    }

    /// <summary>
    /// Returns whether the request is open and no supply exists for it yet. Tables reuse their requests, and an open one
    /// moves when another is served.
    /// </summary>
    private static bool IsStillMissing(GameEntity request, Supply supply, GameContext context)
    {
        if (!supply.isBindToCustomerStation || !DeliveryUtils.IsPendingSupplyRequest(request))
            return false;
        var made = context.GetGroup(GameMatcher.Container).GetEntities()
            .Select(container => ContainerUtils.GetOccupant(container, context))
            .OfType<GameEntity>().Where(IsThis).Sum(SupplyUtils.GetUnits);
        return made < SupplyUtils.GetRequestGroup(context).GetEntities()
            .Where(DeliveryUtils.IsPendingSupplyRequest).Count(IsThis);

        bool IsThis(GameEntity entity) => EntitySupplyUtils.GetSupplyId(entity) == supply.id;
    }

    private void Empty()
    {
        foreach (var queue in m_Queues.GetEntities())
            queue.supplyQueue.pendingIds.Clear();
    }
}
