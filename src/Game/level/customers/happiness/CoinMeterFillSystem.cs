/*
 * Carries a change in a party's earnings over to its coin meter. The party and the meter's entity
 * share one link object: Filter compares its stored fillRatio with a fresh calculation, and
 * Execute stores the new ratio there. Replacing the fill component then triggers
 * CoinMeterFillSpriteSystem, which draws it.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Updates a party's coin meter when its bill changes.</summary>
public sealed class CoinMeterFillSystem : ObservableReactiveSystem<GameEntity>
{
    private const int Clones = 2;

    private readonly GameContext m_Context;

    public CoinMeterFillSystem(Contexts contexts)
        : base(contexts.game)
    {
        m_Context = contexts.game;
    }

    internal static void TryPoolCoinMeterForSelectedVenue(CharacterAbility ability)
    {
        if (ability is CoinMeterTargetAbility)
            EntityAssetPoolerUtils.TryPoolAsync(CustomerStationUtils.GetCustomerCoinMeterPath(), Clones);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CoinMeterTarget.Added(), GameMatcher.CustomerPendingEarnings.Added());

    /// <summary>
    /// Ensures what Execute takes for granted: a link, and a living fill entity with its component.
    /// Parties whose meter has not been created yet are dropped here, and AddCoinMeterToCustomer
    /// calculates their ratio later.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasCoinMeterTarget: true, coinMeterTarget.link: { } link }
        && m_Context.GetEntityWithId(link.customerEntityId) is not null
        && m_Context.GetEntityWithId(link.fillEntityId) is { hasCoinMeterFill: true }
        && !MathUtils.Approximately(CoinMeterUtils.CalculateCoinFillRatioFromEarnings(entity), link.fillRatio);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
        {
            var link = customer.coinMeterTarget.link!;
            link.fillRatio = CoinMeterUtils.CalculateCoinFillRatioFromEarnings(customer);
            var fill = m_Context.GetEntityWithId(link.fillEntityId)!;
            // The values are the same objects as before. The replacement is needed as a signal,
            // because a changed field inside the link triggers no system.
            fill.ReplaceCoinMeterFill(fill.coinMeterFill.renderer, link);
        }
    }
}
