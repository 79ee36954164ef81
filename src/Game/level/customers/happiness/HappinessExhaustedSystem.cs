/*
 * Reacts to the exhausted flag that HappinessChangeSystem and HappinessDegradeSystem set on a
 * meter, and sends away the party it belongs to. It calls CustomerUtils.Leave directly and not
 * Checkout, so no earnings are dropped.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Makes a party whose meter is empty leave angrily without paying.</summary>
public sealed class HappinessExhaustedSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.HappinessExhausted.Added());

    protected override bool Filter(GameEntity entity) => entity.isHappinessExhausted;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var meter in entities)
        {
            // A party already leaving is skipped, or its angry effects would play again and the
            // chain bonus would be set once more.
            if (EntityHappinessUtils.GetParentCustomerParty(meter, m_Context) is not { } customer
                || CustomerUtils.IsInLeavingState(customer))
                continue;
            // Effects come before Leave, which can remove the meter.
            EntityHappinessUtils.PlayHappinessDepletedAnim(customer, m_Context);
            CustomerUtils.PlayCustomerLeaveAngryEffectAnim(customer, m_Context);
            ChainBonusUtils.Add(m_Context, ChainBonusState.None, null);
            CustomerUtils.Leave(customer, m_Context);
        }
    }
}
