/*
 * Takes areas away when a guest's state changes to an inactive one, or to an activity if the area
 * pauses there. Filter looks for an area on the guest or below, and Execute passes the owners
 * found to RemoveArea. ResumeContinuousAreaOfEffectBoostOnCustomerReturningSystem can create them
 * anew later.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Removes the effects of guests who leave or go to an activity.</summary>
public sealed class RemoveAreaOfEffectBoostOnCustomerLeavingSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Boosted = contexts.game.GetGroup(GameMatcher.ActiveBoosts);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    protected override bool Filter(GameEntity entity) =>
        GameNodeUtils.FindFirst(entity, m_Context, HasArea) is { } owner
        && (!CustomerUtils.IsInActiveState(entity)
            || owner.areaOfEffectBoost.willPauseInActivitySpace && CustomerActivityUtils.InActivityState(entity));

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var customer in entities)
            GameNodeUtils.FindAlloc(customer, m_Context, HasArea).ForEach(RemoveArea);
    }

    private static bool HasArea(GameEntity entity) => entity.hasAreaOfEffectBoost;

    private void RemoveArea(GameEntity owner)
    {
        var area = owner.areaOfEffectBoost;
        // Later updates compare only areas that still exist, so a boost left behind here would
        // stay on its entity for good.
        foreach (var entity in m_Boosted.GetEntities())
            EntityBoostUtils.TryRemoveActiveBoost(entity, area.boost!);
        // Destroy only hides the area, so the component has to be removed separately.
        AreaOfEffectBooster.Instance.Destroy(area);
        owner.RemoveAreaOfEffectBoost();
    }
}
