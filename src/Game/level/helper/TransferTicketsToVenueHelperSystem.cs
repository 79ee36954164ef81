/*
 * Hands tickets from ready conveyors to the helper. It wakes when a conveyor becomes ready or when
 * a process ends, and does nothing while any process exists. A ticket that is handed over gets a
 * countdown and the VenueHelperProcess flag, which in turn triggers StartHelperPrepareOrderSystem.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Gives the helper the ticket at the end of the rail as soon as the helper is free.</summary>
public sealed class TransferTicketsToVenueHelperSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const float DefaultSeconds = 1;

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Processes = contexts.game.GetGroup(GameMatcher.VenueHelperProcess);
    private readonly Group<GameEntity> m_Ready = contexts.game.GetGroup(GameMatcher.TicketsReadyToProcess);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.TicketsReadyToProcess.Added(), GameMatcher.VenueHelperProcess.Removed());

    /// <summary>
    /// The two triggers need different tests: a ready conveyor passes once it has no countdown,
    /// while an entity that lost VenueHelperProcess passes if the flag is still absent.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity.isTicketsReadyToProcess ? !entity.hasCountdown : !entity.isVenueHelperProcess;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (m_Processes.Count > 0 || m_Ready.Count == 0)
            return;
        foreach (var conveyor in m_Ready.GetEntities())
        {
            // The conveyor's first child must be a ticket. If it is something else, or there are
            // no children, the conveyor is skipped.
            if (GameNodeUtils.GetChildren(conveyor, m_Context) is not [{ isTicketRequest: true } ticket, ..])
                continue;
            // The duration comes from the ticket's supply, with DefaultSeconds passed as the
            // fallback.
            ticket.ReplaceCountdown(
                HelperUtils.GetProcessingTime(EntitySupplyUtils.GetSupplyId(ticket), DefaultSeconds));
            ticket.isVenueHelperProcess = true;
            StartHelperBoostSystem.TryBoostRequest(conveyor, ticket, m_Context.helperTimerEntity);
        }
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.TicketHasReachedEndOfConveyor);
    }
}
