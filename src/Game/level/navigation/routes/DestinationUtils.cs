namespace Marrowick.Game;

/// <summary>
/// The route of a walker: where it will go, one after the other. Each destination counts the stops that wait for it,
/// and shows that number on its check mark.
/// </summary>
public static partial class DestinationUtils
{
    public const string CheckMarkAsset = "destination_queue";

    private const int MaxCheckedCount = 5;

    public static bool HasNavGridConnector(GameEntity entity) => entity.hasNavGridConnector;

    public static bool IsChecksUILocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CheckMarksUILocation);

    public static bool HasDestinationCheck(GameEntity entity) => entity.hasCheckedCountInQueueUI;

    public static bool HasCheckedCount(GameEntity destination) => GetCheckedCount(destination) > 0;

    public static GameEntity? PeekQueue(GameEntity entity, GameContext context) =>
        GetHead(entity) is { } head ? context.GetEntityWithId(head.entityId) : null;

    /// <summary>Nothing happens when the destination is waited for as often as it can be.</summary>
    public static void AddDestinationEntityToQueue(GameEntity mover, GameEntity destination)
    {
        if (!TryIncrementCheckedCount(destination))
            return;
        var stops = GetStops(mover);
        stops.AddLast(new DestinationInfo { entityId = destination.id.value });
        ReplaceRoute(mover, stops);
    }

    /// <summary>A way to another floor, which has to be taken first.</summary>
    public static void InsertConnectorEntityAtFront(GameEntity mover, GameEntity connector)
    {
        if (!TryIncrementCheckedCount(connector))
            return;
        var stops = GetStops(mover);
        stops.AddFirst(new DestinationInfo { entityId = connector.id.value, debugElevatorFloor = true });
        ReplaceRoute(mover, stops);
        TryRerouteConnector(mover, connector);
    }

    /// <summary>A mover on the way between two floors comes out at this connector instead.</summary>
    public static void TryRerouteConnector(GameEntity mover, GameEntity destination)
    {
        if (destination.hasNavGridConnector && mover.hasWillExitNavGridConnector
            && mover.willExitNavGridConnector.exitEntity != destination)
            mover.ReplaceWillExitNavGridConnector(mover.willExitNavGridConnector.originEntity, destination);
    }

    /// <summary>One destination in place of all, whose check marks go.</summary>
    public static void ReplaceQueue(GameEntity mover, int destinationId, GameContext context)
    {
        if (context.GetEntityWithId(destinationId) is not { } destination)
        {
            DebugUtils.LogError(
                $"DestinationUtils.ReplaceQueue: Expected destinationId={destinationId} was a valid entity "
                + $"in context={context}");
            return;
        }
        while (GetHead(mover) is not null)
            DequeueDestinationEntityFromQueue(mover, context);
        AddDestinationEntityToQueue(mover, destination);
    }

    /// <returns>Whether a check mark was counted down.</returns>
    public static bool DequeueDestinationEntityFromQueue(GameEntity mover, GameContext context)
    {
        if (GetHead(mover) is not { } head)
            return false;
        var stops = GetStops(mover);
        stops.RemoveFirst();
        if (stops.Count > 0)
            ReplaceRoute(mover, stops);
        else
            mover.RemoveRoute();
        return TryHidePin(head.entityId, context);
    }

    /// <summary>Gives up the walk that is going on; the rest of the route stays.</summary>
    public static void Remove(GameEntity entity)
    {
        if (entity.hasDestination2D)
        {
            if (GetHead(entity)?.entityId == entity.destination2D.entityId)
                DequeueDestinationEntityFromQueue(entity, Contexts.sharedInstance.game);
            entity.RemoveDestination2D();
        }
        RemovePath(entity);
    }

    public static void ReplaceRoute(GameEntity mover, LinkedList<DestinationInfo> stops) => mover.ReplaceRoute(stops);

    public static bool TryIncrementCheckedCount(GameEntity destination)
    {
        var count = GetCheckedCount(destination);
        if (count < MaxCheckedCount)
            destination.ReplaceCheckedCountInQueue(count + 1);
        return count < MaxCheckedCount;
    }

    public static bool TryHidePin(int destinationId, GameContext context)
    {
        if (context.GetEntityWithId(destinationId) is not { hasCheckedCountInQueue: true } destination)
            return false;
        if (GetCheckedCount(destination) is > 1 and var count)
            destination.ReplaceCheckedCountInQueue(count - 1);
        else
            destination.RemoveCheckedCountInQueue();
        return true;
    }

    /// <summary>The last word on a tap: the player goes there, or for some things need not.</summary>
    public static void ConsumeTappedIfWillVisit(List<GameEntity> entities, GameEntity[] playerEntities)
    {
        foreach (var entity in entities)
        {
            if (!entity.isTapped || !entity.hasNavigable)
                continue;
            foreach (var player in playerEntities)
            {
                if (GameEntityTagUtils.HasTag(entity, GameEntityTag.VisitOnTap))
                    entity.ReplaceVisited(player.id.value);
                else
                    AddDestinationEntityToQueue(player, entity);
                entity.isTapped = false;
            }
        }
    }

    public static void Preload(int minClones) => EntityAssetPoolerUtils.Preload(CheckMarkAsset, minClones);

    public static void OnCreate()
    {
        OnDestroy();
        EntityAssetPoolerUtils.OnSetupVenuePools += Preload;
    }

    public static void OnDestroy() => EntityAssetPoolerUtils.OnSetupVenuePools -= Preload;

    /// <summary>None also where all stops were cancelled and the empty route is left.</summary>
    internal static DestinationInfo? GetHead(GameEntity mover) =>
        mover.hasRoute ? mover.route.destinationInfos.First?.Value : null;

    internal static void RemovePath(GameEntity mover)
    {
        if (mover.hasPath2D)
            mover.RemovePath2D();
        if (mover.hasPath2DIndex)
            mover.RemovePath2DIndex();
    }

    private static LinkedList<DestinationInfo> GetStops(GameEntity mover) =>
        mover.hasRoute ? mover.route.destinationInfos : [];

    private static int GetCheckedCount(GameEntity destination) =>
        destination.hasCheckedCountInQueue ? destination.checkedCountInQueue.checkedCountInQueue : 0;
}
