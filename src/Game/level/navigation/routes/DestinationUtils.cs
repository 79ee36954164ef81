namespace Marrowick.Game;

/// <summary>
/// Route of a character: a queue of destinations. Each destination counts its pending stops and shows the number on its
/// check mark.
/// </summary>
public static partial class DestinationUtils
{
    public const string CheckMarkAsset = "destination_queue";

    /// <summary>Broom instead of the check mark, at rooms that will be cleaned.</summary>
    public const string CleaningMarkAsset = "destination_queue_cleaning";

    private const int MaxCheckedCount = 5;

    public static bool HasNavGridConnector(GameEntity entity) => entity.hasNavGridConnector;

    public static bool IsChecksUILocation(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CheckMarksUILocation);

    public static bool HasDestinationCheck(GameEntity entity) => entity.hasCheckedCountInQueueUI;

    public static bool HasCheckedCount(GameEntity destination) => GetCheckedCount(destination) > 0;

    public static GameEntity? PeekQueue(GameEntity entity, GameContext context) =>
        GetHead(entity) is { } head ? context.GetEntityWithId(head.entityId) : null;

    public static GameEntity? PeekSecond(GameEntity mover, GameContext context) =>
        mover.hasRoute && mover.route.destinationInfos.First?.Next is { } second
            ? context.GetEntityWithId(second.Value.entityId)
            : null;

    /// <summary>Cancels the current walk, and swaps the first two stops.</summary>
    public static void PostponeFirst(GameEntity mover)
    {
        mover.RemoveDestination2D();
        RemovePath(mover);
        var stops = GetStops(mover);
        var first = stops.First!;
        stops.RemoveFirst();
        stops.AddAfter(stops.First!, first);
        ReplaceRoute(mover, stops);
    }

    /// <summary>Adds a stop, unless the destination has reached its maximum number of stops.</summary>
    public static void AddDestinationEntityToQueue(GameEntity mover, GameEntity destination)
    {
        if (!TryIncrementCheckedCount(destination))
            return;
        var stops = GetStops(mover);
        stops.AddLast(new DestinationInfo { entityId = destination.id.value });
        ReplaceRoute(mover, stops);
    }

    /// <summary>Adds a connector to another floor as the first stop.</summary>
    public static void InsertConnectorEntityAtFront(GameEntity mover, GameEntity connector)
    {
        if (!TryIncrementCheckedCount(connector))
            return;
        var stops = GetStops(mover);
        stops.AddFirst(new DestinationInfo { entityId = connector.id.value, debugElevatorFloor = true });
        ReplaceRoute(mover, stops);
        TryRerouteConnector(mover, connector);
    }

    /// <summary>Changes the connector through which a character between two floors comes out.</summary>
    public static void TryRerouteConnector(GameEntity mover, GameEntity destination)
    {
        if (destination.hasNavGridConnector && mover.hasWillExitNavGridConnector
            && mover.willExitNavGridConnector.exitEntity != destination)
            mover.ReplaceWillExitNavGridConnector(mover.willExitNavGridConnector.originEntity, destination);
    }

    /// <summary>Replaces all stops with one destination and removes their check marks.</summary>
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

    /// <returns>Whether a check mark was decreased.</returns>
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
        return TryHidePin(head, context);
    }

    /// <summary>Cancels the current walk and keeps the rest of the route.</summary>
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

    /// <summary>
    /// Removes all stops of the heroine at a place where nothing is left to do, with their check marks. Rides in a lift go on.
    /// </summary>
    /// <returns>Whether any check mark was decreased.</returns>
    public static bool Forget(GameEntity destination, GameContext context)
    {
        var id = destination.id.value;
        var anyMarked = false;
        foreach (var mover in context.GetGroup(GameMatcher.Attendant).GetEntities())
        {
            var stops = GetStops(mover);
            foreach (var stop in stops.Where(stop => stop.entityId == id))
            {
                anyMarked |= TryHidePin(stop, context);
                stop.isUnmarked = true;
            }
            var others = new LinkedList<DestinationInfo>(stops.Where(stop => stop.entityId != id));
            if (others.Count == stops.Count || mover.hasWillExitNavGridConnector
                || GameNodeUtils.FoundAny(PeekQueue(mover, context), context, HasNavGridConnector))
                continue;
            if (mover.hasDestination2D && mover.destination2D.entityId == id)
            {
                mover.RemoveDestination2D();
                RemovePath(mover);
            }
            if (others.Count > 0)
                ReplaceRoute(mover, others);
            else
                mover.RemoveRoute();
        }
        return anyMarked;
    }

    public static void ReplaceRoute(GameEntity mover, LinkedList<DestinationInfo> stops) => mover.ReplaceRoute(stops);

    /// <summary>Counts another stop. At the maximum, the check marks only shake.</summary>
    public static bool TryIncrementCheckedCount(GameEntity destination)
    {
        var count = GetCheckedCount(destination);
        destination.ReplaceCheckedCountInQueue(Math.Min(count + 1, MaxCheckedCount));
        return count < MaxCheckedCount;
    }

    /// <summary>Lets the check marks shake after a click that changes nothing, since all that it asks for is planned.</summary>
    public static void ConfirmCheckMarks(GameEntity destination)
    {
        if (HasCheckedCount(destination))
            destination.ReplaceCheckedCountInQueue(GetCheckedCount(destination));
    }

    public static bool TryHidePin(DestinationInfo stop, GameContext context) =>
        !stop.isUnmarked && TryHidePin(stop.entityId, context);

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

    /// <summary>
    /// Sends the player to tapped entities. Called last, for taps that no other system has consumed. Some entities do
    /// not require walking.
    /// </summary>
    public static void ConsumeTappedIfWillVisit(List<GameEntity> entities, GameEntity[] playerEntities)
    {
        foreach (var entity in entities)
        {
            if (!entity.isTapped || !entity.hasNavigable)
                continue;
            CustomerStationUtils.RememberClick(entity);
            foreach (var player in playerEntities)
            {
                if (GameEntityTagUtils.HasTag(entity, GameEntityTag.VisitOnTap))
                    entity.ReplaceVisited(player.id.value);
                else if (entity.hasCustomerStation && EndsWithTwoVisitsOf(player, entity))
                    ConfirmCheckMarks(entity);
                else
                    AddDestinationEntityToQueue(player, entity);
                entity.isTapped = false;
            }
        }
    }

    public static void Preload(int minClones)
    {
        EntityAssetPoolerUtils.Preload(CheckMarkAsset, minClones);
        EntityAssetPoolerUtils.Preload(CleaningMarkAsset, minClones);
    }

    /// <summary>Returns null also when the route is empty because all stops were cancelled.</summary>
    internal static DestinationInfo? GetHead(GameEntity mover) =>
        mover.hasRoute ? mover.route.destinationInfos.First?.Value : null;

    internal static DestinationInfo? GetLast(GameEntity mover) =>
        mover.hasRoute ? mover.route.destinationInfos.Last?.Value : null;

    /// <summary>
    /// Returns whether guests are visited twice at the end of the route: once to serve them, and once for what they leave.
    /// </summary>
    private static bool EndsWithTwoVisitsOf(GameEntity mover, GameEntity place) =>
        mover.hasRoute && mover.route.destinationInfos.Last is { Previous: { } previous } last
        && last.Value.entityId == place.id.value && previous.Value.entityId == place.id.value;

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
