/*
 * Adds to the level's customersLost when a party about to leave has no happiness left. The
 * percentage can still be read then because CustomerUtils.MakeCustomerStartToLeave stores it on
 * the party before removing the meter.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Counts guests who leave because they have run out of patience.</summary>
public sealed class CustomerLostTrackerSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_LevelStatsGroup = contexts.game.GetGroup(GameMatcher.LevelStats);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    protected override bool Filter(GameEntity entity) =>
        CustomerUtils.IsAboutToLeave(entity) && m_LevelStatsGroup.Count > 0
        && EntityHappinessUtils.GetHappinessPercentForCustomer(entity, m_Context, 0) <= 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Members are counted, not parties: a couple and a group of three leaving together add 5.
        // First is not null here because the filter lets nothing through without level stats.
        m_LevelStatsGroup.First!.levelStats.customersLost +=
            entities.Sum(customer => CustomerPartyUtils.CountMembers(customer, m_Context));
    }
}
