using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A bubble lights up while the heroine carries something that it asks for.</summary>
public sealed class HighlightCustomerRequestListSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Container.Added(), GameMatcher.CustomerState.Added(),
            GameMatcher.CustomerRequestListState.Added(), GameMatcher.StationState.Added(), GameMatcher.Supply.Added());

    protected override bool Filter(GameEntity entity) =>
        StationUtils.IsInState(entity, StationState.WaitingForRequest)
        || StateOf(entity) is CustomerRequestListState.Intro or CustomerRequestListState.Static or CustomerRequestListState.TransitToHighLight
        || CustomerUtils.IsInActiveState(entity)
        || (entity.hasContainer || entity.hasSupply)
        && GameNodeUtils.FindInParents(entity, m_Context, static above => above.hasPlayerAvatar) is not null;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var avatar = m_Context.GetGroup(GameMatcher.PlayerAvatar).GetSingleEntity();
        foreach (var station in m_Context.GetGroup(GameMatcher.CustomerStation).GetEntities())
        {
            if (StationUtils.IsInState(station, StationState.WaitingForRequest))
                Highlight(station, isSatisfied: true);
            else if (GameNodeUtils.FoundAny(station, m_Context, CustomerUtils.IsWaitingForRequest))
                Highlight(station, CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(avatar, station, m_Context));
        }
    }

    private static CustomerRequestListState StateOf(GameEntity layout) =>
        layout.hasCustomerRequestListState ? layout.customerRequestListState.state : CustomerRequestListState.None;

    private void Highlight(GameEntity station, bool isSatisfied)
    {
        var list = CustomerRequestLayoutUtils.FindList(station, m_Context);
        foreach (var layout in CustomerRequestLayoutUtils.LayoutsOf(list, m_Context))
        {
            if (isSatisfied && StateOf(layout) is CustomerRequestListState.Intro or CustomerRequestListState.Static)
                CustomerRequestLayoutUtils.UpdateRequestBubble(layout, CustomerState.RequestingSomethingHeld, m_Context);
            else if (!isSatisfied && StateOf(layout) == CustomerRequestListState.TransitToHighLight)
                CustomerRequestLayoutUtils.UpdateRequestBubble(layout, CustomerState.WaitingForRequest, m_Context);
        }
    }
}
