/*
 * Puts units of supplies on the rail, whose state lives in the entities: conveyors are children of
 * the spawn station, and tickets are children of conveyors. Several instances therefore work on
 * the same rail. AddTickets takes one unit at a time, asks FindMerge for a conveyor with room, and
 * then calls either AddUnit or AddConveyor. Child order is queue order, and FindPlace decides
 * where a new conveyor enters it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Adds tickets to the helper's rail. Tickets for the same supply are merged.</summary>
internal sealed class TicketRail(GameContext context)
{
    private const int MaxUnits = 3;

    /// <summary>Minimum distance to the previous ticket.</summary>
    private const float Distance = 0.7f;

    private const string Sound = "event:/sfx/general_gameplay/ticket_add_to_conveyor";

    private readonly Group<GameEntity> m_SpawnStations = context.GetGroup(GameMatcher.TicketQueueSpawnStation);

    public bool IsMissing => m_SpawnStations.Count == 0;

    /// <summary>Whether there are tickets that one of a guest who cuts in line passes.</summary>
    public bool HasUsualTickets => GameNodeUtils.GetChildren(m_SpawnStations.First!, context)
        .Exists(conveyor => !conveyor.isCutsInLine && !IsInProcess(conveyor));

    /// <param name="supplyIds">One id per unit. Emptied by the call.</param>
    public void AddTickets(List<int> supplyIds, bool cutsInLine)
    {
        if (m_SpawnStations.First is not { } station)
            return;
        var start = GameTransformUtils.GetWorldPosition(station);
        var conveyors = GameNodeUtils.GetChildren(station, context);
        conveyors.RemoveAll(IsInProcess);
        // Merging is tried from the end of the rail for usual tickets, and from the front for
        // guests who cut in line.
        if (!cutsInLine)
            conveyors.Reverse();
        // Limits merging to as many conveyors as there are different supplies: for ids 5, 5, 7 the
        // first two are considered, and tickets further off stay unchanged.
        conveyors = [.. conveyors.Take(supplyIds.Distinct().Count())];

        while (supplyIds.Count > 0)
        {
            var (conveyor, index) = FindMerge(conveyors, supplyIds);
            var supplyId = supplyIds[index];
            supplyIds.RemoveAt(index);
            // Starts above the last child if that is still near the station: with the station at 5
            // and the last at 4.6, the new one starts at 5.3; with the last at 4, it starts at 5.
            if (GameNodeUtils.GetChildren(station, context) is [.., { hasTransform: true } last])
                start.y = Math.Max(start.y, last.transform.position.y + Distance);
            // A new conveyor joins the merge candidates, so later units can fill it. Four units of
            // one supply on an empty rail become a ticket of 3 and one of 1.
            if (conveyor is null)
                conveyors.Add(AddConveyor(station, start, supplyId, cutsInLine));
            else
                AddUnit(conveyor);
            AudioManager.Instance.PlaySound(Sound, obj: GameEntityLink.GetLinkedGameObject(station));
        }
        // Reported once per call, even if supplyIds was empty.
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.TicketsForRequestCreated);
    }

    /// <summary>Returns whether the helper has started on the ticket.</summary>
    private bool IsInProcess(GameEntity conveyor) =>
        GameNodeUtils.GetChildren(conveyor, context) is [{ isVenueHelperProcess: true }];

    /// <summary>
    /// A ticket in progress or with another supply rules the conveyor out. Units are summed over
    /// its tickets, so a total of 2 still has room and 3 does not.
    /// </summary>
    private bool CanMerge(GameEntity conveyor, int supplyId)
    {
        var tickets = GameNodeUtils.GetChildren(conveyor, context);
        return tickets.All(ticket => !ticket.isVenueHelperProcess
                && (!ticket.hasSupply || EntitySupplyUtils.GetSupplyId(ticket) == supplyId))
            && tickets.Where(ticket => ticket.hasQuantity).Sum(ticket => ticket.quantity.amount) < MaxUnits;
    }

    /// <returns>Conveyor that can take one of the supplies, with its index; null and the first index if there is
    /// none.</returns>
    private (GameEntity? Conveyor, int Index) FindMerge(List<GameEntity> conveyors, List<int> supplyIds)
    {
        // The order of conveyors counts before that of supplies: an earlier conveyor that fits any
        // id wins. The fallback index 0 requires a list that is not empty, which the loop in
        // AddTickets ensures.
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
        // The unit goes to the primary ticket recorded by AddConveyor. The quantity rises even if
        // the ticket has no view, in which case the effect is left out.
        if (context.GetEntityWithId(conveyor.ticketQueueConveyor.primaryTicketId) is not { } ticket)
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
        var conveyor = context.CreateEntity();
        // Holds -1 until the ticket exists and its id is stored below.
        conveyor.AddTicketQueueConveyor(-1);
        conveyor.AddTransform(start, Scale.Identity, Rotation.Identity, Projection.Default);
        // FindPlace runs before the insertion, so its index refers to the children without the new
        // conveyor.
        GameNodeUtils.Insert(station, conveyor, FindPlace(station, cutsInLine), context);
        conveyor.isCutsInLine = cutsInLine;

        var ticket = context.CreateEntity();
        ticket.isTicketRequest = true;
        EntitySupplyUtils.AddSupply(ticket, supplyId);
        ticket.AddQuantity(1);
        ticket.AddTransform(start, Scale.Identity, Rotation.Identity, Projection.Default);
        EntityAssetPoolerUtils.View(ticket, AssetInBundle.kTicketRequest);
        conveyor.ticketQueueConveyor.primaryTicketId = ticket.id.value;
        GameNodeUtils.Add(conveyor, ticket, context);
        TutorialManager.Instance.RegisterObject(ticket);
        if (BriskoModeUtils.IsFrenzyEnabled)
            PlayComet(ticket);
        return conveyor;
    }

    /// <summary>
    /// Returns the index for a ticket. Guests who cut in line come first, but behind earlier ones and the ticket in
    /// progress.
    /// </summary>
    private int FindPlace(GameEntity station, bool cutsInLine)
    {
        var first = cutsInLine
            ? GameNodeUtils.GetChildren(station, context)
                .Find(conveyor => !conveyor.isCutsInLine && !IsInProcess(conveyor))
            : null;
        // int.MaxValue lies past any real index and means the end. With children in progress,
        // cutting in, usual, usual, a guest who cuts in gets index 2. The index comes from
        // childrenIds, as Insert counts those.
        return first is null ? int.MaxValue : Array.IndexOf(station.node.childrenIds, first.id.value);
    }

    private void PlayComet(GameEntity ticket)
    {
        // The ticket itself is excluded, so the comet plays on an animated entity below it;
        // without a view or controller, nothing plays.
        var animated =
            GameNodeUtils.FindFirst(ticket, context, entity => entity != ticket && entity.hasAnimator);
        var view = GameEntityLink.GetLinkedGameObject(animated);
        var comet = view == null ? null : view.FindBelow<FlashAnimController>();
        if (comet != null)
            comet.Play("comet", playLooped: false);
    }
}
