/*
 * Keeps the look of request bubbles in step with what can be served right now. Changes to
 * containers, supplies, guests, stations or bubbles wake the system, and Filter drops those that
 * cannot matter. Execute then goes through all customer stations instead of the changed entities,
 * because one pickup can affect several bubbles. CanSatisfy gives the verdict for a waiting guest,
 * and Highlight applies it to the layouts whose state still differs.
 */
using Marrowick.Entities;
using ListState = Marrowick.Game.CustomerRequestListState;

namespace Marrowick.Game;

/// <summary>
/// Highlights a bubble while the heroine carries something that it requests, or while there is room at the activity that
/// the guests wish for. The player chooses who goes first.
/// </summary>
public sealed class HighlightCustomerRequestListSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Avatars = contexts.game.GetGroup(GameMatcher.PlayerAvatar);
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Container.Added(), GameMatcher.CustomerState.Added(),
            GameMatcher.CustomerRequestListState.Added(), GameMatcher.StationState.Added(), GameMatcher.Supply.Added());

    /// <summary>
    /// The search through the parents applies only to containers and supplies, so those that are
    /// not below the player's avatar do not wake the system.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        StationUtils.IsInState(entity, StationState.WaitingForRequest)
        || CustomerRequestLayoutUtils.StateOf(entity)
            is ListState.Intro or ListState.Static or ListState.TransitToHighLight
        // Whoever leaves may free the place that others wish for.
        || entity.hasCustomerState
        || (entity.hasContainer || entity.hasSupply)
        && GameNodeUtils.FindInParents(entity, m_Context, static above => above.hasPlayerAvatar) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in m_Stations.GetEntities())
        {
            // A station that waits by itself is lit regardless of what is carried. One with
            // neither its own request nor a waiting guest is left as it is.
            if (StationUtils.IsInState(station, StationState.WaitingForRequest))
                Highlight(station, isSatisfied: true);
            else if (GameNodeUtils.FindFirst(station, m_Context, CustomerUtils.IsWaitingForRequest) is { } customer)
            {
                var isSatisfied = CanSatisfy(customer, station);
                Highlight(station, isSatisfied);
                if (isSatisfied)
                    CustomerStationUtils.EndExplanation(station, m_Context);
            }
        }
    }

    /// <summary>
    /// A requested activity decides alone, and carried supplies then play no part. Otherwise an
    /// exact match is asked for, so a near match does not light the bubble.
    /// </summary>
    private bool CanSatisfy(GameEntity customer, GameEntity station) =>
        CustomerActivityUtils.FindRequestedActivityStationFromChild(station, m_Context) is { } activity
            ? CustomerActivityUtils.HasSpace(customer, activity, m_Context)
            : CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(m_Avatars.First, station, m_Context);

    private void Highlight(GameEntity station, bool isSatisfied)
    {
        var list = CustomerRequestLayoutUtils.FindList(station, m_Context);
        var look = isSatisfied ? CustomerState.RequestingSomethingHeld : CustomerState.WaitingForRequest;
        foreach (var layout in CustomerRequestLayoutUtils.LayoutsOf(list, m_Context))
        {
            // Only layouts on the other side of the switch are updated: Intro or Static when
            // satisfied, TransitToHighLight when not. Repeated runs therefore leave a highlighted
            // bubble alone instead of starting it again.
            var state = CustomerRequestLayoutUtils.StateOf(layout);
            if (isSatisfied ? state is ListState.Intro or ListState.Static : state == ListState.TransitToHighLight)
                CustomerRequestLayoutUtils.UpdateRequestBubble(layout, look, m_Context);
        }
    }
}
