/*
 * While the player is choosing a guest, a tapped entity with a connector links the used boost
 * (source) to a guest (target). Filter admits the tap only if both exist, the guest is active with
 * no fling under it, and the boost has effects in this venue. Execute then consumes the boost and
 * flings its effects at the guest.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Applies a boost to the guest selected by the player.</summary>
public sealed class CustomerSelectedBoostSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    private static int VenueId => LevelSelectionController.Instance.GetSelectedVenueId(0);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Tapped.Added());

    protected override bool Filter(GameEntity entity) =>
        m_Context.hasCustomerSelectionMode && entity is { isTapped: true, hasConnector: true }
        && FindSource(entity) is { isItemUsed: true } source && FindTarget(entity) is { } target
        && !GameNodeUtils.FoundAny(target, m_Context, FlingUtils.HasFling)
        && CustomerUtils.IsInActiveState(target)
        && EntityBoostUtils.GetBoost(source) is { } boost && boost.HasEffects(VenueId);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var consumer = PlayerDataController.Instance.BoostConsumer;
        foreach (var touched in entities)
        {
            // Both ends are looked up again, as Filter keeps no results. ConsumeBoost stands last
            // so that nothing is consumed when either end is missing.
            if (FindSource(touched) is not { } source || FindTarget(touched) is not { } target
                || EntityBoostUtils.ConsumeBoost(source, VenueId, consumer) is not { } effects)
                continue;
            FlingUtils.FlingBoost(source, target, effects, VenueId);
            // Ends after the first success, so two guests tapped in the same frame do not cost two
            // boosts.
            return;
        }
    }

    private GameEntity? FindSource(GameEntity touched) => m_Context.GetEntityWithId(touched.connector.sourceId);

    private GameEntity? FindTarget(GameEntity touched) => m_Context.GetEntityWithId(touched.connector.targetId);
}
