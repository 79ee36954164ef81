using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Writes the tickets of what the helper is to make, and hangs them on his rail.</summary>
public sealed class TicketQueueSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem
{
    private const int MaxUnits = 3;

    /// <summary>A new ticket is at least so far behind the last one.</summary>
    private const float Distance = 0.7f;

    private const string Sound = "event:/sfx/general_gameplay/ticket_add_to_conveyor";

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_SpawnStations = contexts.game.GetGroup(GameMatcher.TicketQueueSpawnStation);
    private int m_NextTicketNumber;

    public void Initialize() => m_NextTicketNumber = 0;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.RequestList.Added(), GameMatcher.StationHelperRequest.Added());

    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay && (entity.hasRequestList || entity.hasStationHelperRequest);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_SpawnStations.First is not { } station)
            return;
        var start = GameTransformUtils.GetWorldPosition(station);
        foreach (var entity in entities)
        {
            if (entity.hasStationHelperRequest)
            {
                AddTickets(station, start, GetSupplyIds([entity]), cutsInLine: false);
                EntityGameObjectUtils.Release(entity);
                continue;
            }
            if (entity.requestList.ticketsEnabled)
            {
                var requests = CustomerRequestLayoutUtils.GetAllPendingSupplyRequestsFromLayoutList(entity, m_Context);
                AddTickets(station, start, GetSupplyIds(requests), entity.isCutsInLine);
            }
            entity.ReplaceAutoServeIndex(m_NextTicketNumber++);
        }
    }

    /// <summary>One id for each unit, the last request first.</summary>
    private static List<int> GetSupplyIds(List<GameEntity> requests)
    {
        var ids = new List<int>();
        for (var i = requests.Count - 1; i >= 0; i--)
        {
            var request = requests[i];
            var id = request.hasStationHelperRequest
                ? request.stationHelperRequest.supplyId
                : EntitySupplyUtils.GetSupplyId(request);
            if (StaticConfigController.Instance.GetSupplyById(id) is not { } supply
                || !supply.isHelperOrder && !request.hasStationHelperRequest)
                continue;
            if (supply.composition.Length > 0)
            {
                id = SupplyUtils.GetBaseHelperOrderSupplyId(id);
                if (id == SupplyUtils.kNone)
                    continue;
            }
            ids.AddRange(Enumerable.Repeat(id, Math.Max(SupplyUtils.GetUnits(request), 0)));
        }
        return ids;
    }

    /// <summary>The helper has begun with it.</summary>
    private bool IsInProcess(GameEntity conveyor) =>
        GameNodeUtils.GetChildren(conveyor, m_Context) is [{ isVenueHelperProcess: true }];

    private bool CanMerge(GameEntity conveyor, int supplyId)
    {
        var tickets = GameNodeUtils.GetChildren(conveyor, m_Context);
        return tickets.All(ticket => !ticket.isVenueHelperProcess
                && (!ticket.hasSupply || EntitySupplyUtils.GetSupplyId(ticket) == supplyId))
            && tickets.Where(ticket => ticket.hasQuantity).Sum(ticket => ticket.quantity.amount) < MaxUnits;
    }

    private void AddTickets(GameEntity station, Position start, List<int> supplyIds, bool cutsInLine)
    {
        var conveyors = GameNodeUtils.GetChildren(station, m_Context);
        conveyors.RemoveAll(IsInProcess);
        if (!cutsInLine)
            conveyors.Reverse();
        conveyors = [.. conveyors.Take(supplyIds.Distinct().Count())];

        while (supplyIds.Count > 0)
        {
            var (conveyor, index) = FindMerge(conveyors, supplyIds);
            var supplyId = supplyIds[index];
            supplyIds.RemoveAt(index);
            if (GameNodeUtils.GetChildren(station, m_Context) is [.., { hasTransform: true } last])
                start.y = Math.Max(start.y, last.transform.position.y + Distance);
            if (conveyor is null)
                conveyors.Add(AddConveyor(station, start, supplyId, cutsInLine));
            else
                AddUnit(conveyor);
            AudioManager.Instance.PlaySound(Sound, obj: GameEntityLink.GetLinkedGameObject(station));
        }
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.TicketsForRequestCreated);
    }

    /// <returns>Without a conveyor that takes one of them, the first.</returns>
    private (GameEntity? Conveyor, int Index) FindMerge(List<GameEntity> conveyors, List<int> supplyIds)
    {
        foreach (var conveyor in conveyors)
        {
            for (var i = supplyIds.Count - 1; i >= 0; i--)
            {
                if (CanMerge(conveyor, supplyIds[i]))
                    return (conveyor, i);
            }
        }
        return (null, 0);
    }

    private void AddUnit(GameEntity conveyor)
    {
        if (m_Context.GetEntityWithId(conveyor.ticketQueueConveyor.primaryTicketId) is not { } ticket)
            return;
        ticket.ReplaceQuantity(ticket.quantity.amount + 1);
        var place = GameEntityLink.GetLinkedGameObject(ticket);
        var effect = place == null
            ? null
            : FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame("OrderCombineAnim"), place);
        if (effect != null)
            effect.Play(BriskoModeUtils.IsFrenzyEnabled ? "order_combine_frenzy" : "order_combine", playLooped: false);
    }

    private GameEntity AddConveyor(GameEntity station, Position start, int supplyId, bool cutsInLine)
    {
        var conveyor = m_Context.CreateEntity();
        conveyor.AddTicketQueueConveyor(-1);
        conveyor.AddTransform(start, Scale.Identity, Rotation.Identity, Projection.Default);
        GameNodeUtils.Insert(station, conveyor, FindPlace(station, cutsInLine), m_Context);
        conveyor.isCutsInLine = cutsInLine;

        var ticket = m_Context.CreateEntity();
        ticket.isTicketRequest = true;
        EntitySupplyUtils.AddSupply(ticket, supplyId);
        ticket.AddQuantity(1);
        ticket.AddTransform(start, Scale.Identity, Rotation.Identity, Projection.Default);
        EntityAssetPoolerUtils.View(ticket, AssetInBundle.kTicketRequest);
        conveyor.ticketQueueConveyor.primaryTicketId = ticket.id.value;
        GameNodeUtils.Add(conveyor, ticket, m_Context);
        TutorialManager.Instance.RegisterObject(ticket);
        if (BriskoModeUtils.IsFrenzyEnabled)
            PlayComet(ticket);
        return conveyor;
    }

    /// <summary>Who cuts in line comes before all but those who did so earlier, and what is being made.</summary>
    private int FindPlace(GameEntity station, bool cutsInLine)
    {
        var first = cutsInLine
            ? GameNodeUtils.GetChildren(station, m_Context)
                .Find(conveyor => !conveyor.isCutsInLine && !IsInProcess(conveyor))
            : null;
        return first is null ? int.MaxValue : Array.IndexOf(station.node.childrenIds, first.id.value);
    }

    private void PlayComet(GameEntity ticket)
    {
        var animated =
            GameNodeUtils.FindFirst(ticket, m_Context, entity => entity != ticket && entity.hasAnimator);
        var view = GameEntityLink.GetLinkedGameObject(animated);
        var comet = view == null ? null : view.FindBelow<FlashAnimController>();
        if (comet != null)
            comet.Play("comet", playLooped: false);
    }
}
