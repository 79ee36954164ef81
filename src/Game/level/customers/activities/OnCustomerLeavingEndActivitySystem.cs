/*
 * When a customer's state is set, Filter checks that it is a leaving state and that the party has
 * a station, and Execute then ends the activity through CustomerActivityUtils.EndActivity.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Returns guests who leave during an activity to their table for the farewell.</summary>
public sealed class OnCustomerLeavingEndActivitySystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    /// <summary>
    /// A party whose members are all in their slots is passed over, as nobody has to be brought
    /// back.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        CustomerUtils.IsInLeavingState(entity) && CustomerStationUtils.GetStation(entity, m_Context) is { } station
        && CustomerStationUtils.IsAnyPartyMemberOutsideOfASlot(entity, station, m_Context);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
            CustomerActivityUtils.EndActivity(customer, m_Context);
    }
}
