/*
 * Reacts to taps on a party's collider, which is an entity of its own, so the filter first finds
 * the party above it and then checks that it is ready to travel. Execute answers all taps
 * collected together with a single speech bubble.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Tells a player who taps a waiting party to tap a table instead, or that none is free.</summary>
public sealed class SayTapStationOnCustomerTappedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Stations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        GameEntityTagUtils.HasTag(entity, GameEntityTag.CustomerPartyCollider)
        && CustomerUtils.GetParentCustomer(entity, m_Context) is { } customer
        && CustomerUtils.HasCustomerState(customer, CustomerState.ReadyToTravel);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Where guests seat themselves, the tables are not examined and the answer is the one for
        // no free table.
        var isAnyFree = !CustomerStationUtils.DoGuestsSeatThemselves(m_Context)
            && CustomerStationUtils.IsAnyOccupiable(m_Stations.GetEntities(), m_Context);
        HelperUtils.AddSpeechBubble(m_Context, isAnyFree ? "HelperTapCustomerStation" : "HelperNoFreeTable");
    }
}
