using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Enables the buttons of the kitchen bell and the balloons only while they can be used: while the helper cooks, and
/// while there are guests. Otherwise it also withdraws the question whether to buy one.
/// <see cref="HappinessBoostHasTargetSystem"/> enables the sugar heart.
/// </summary>
public sealed class BoostHasTargetSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Buttons = contexts.game.GetGroup(GameMatcher.Purchasable);
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerState);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.Purchasable.Added(), GameMatcher.CustomerState.AddedOrRemoved(),
        GameMatcher.TicketQueueConveyor.AddedOrRemoved(), GameMatcher.VenueHelperProcess.AddedOrRemoved(),
        GameMatcher.Countdown.Removed(), GameMatcher.Frozen.AddedOrRemoved());

    protected override bool Filter(GameEntity entity) => m_Buttons.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var button in m_Buttons.GetEntities())
        {
            if (EntityBoostUtils.GetBoost(button) is not { } boost || FindTarget(boost) is not { } hasTarget)
                continue;
            var state = button.purchasable.state;
            if (!hasTarget && state == PurchasableState.ReadyToPurchase)
                button.ReplacePurchasable(button.purchasable.item, PurchasableState.ReadyToRefill);
            else if (hasTarget ? state.HasNoTarget() : state == PurchasableState.ReadyToUse)
                button.ReplacePurchasable(
                    button.purchasable.item, hasTarget ? PurchasableState.ReadyToUse : PurchasableState.NoTarget);
        }
    }

    /// <returns>Null for boosts that need no target.</returns>
    private bool? FindTarget(Boost boost)
    {
        if (boost.HasEffect(BoostEffect.Type.FixedHelperOrderInMilliseconds))
            return m_Context.venueHelperEntity is not { isFrozen: true } && StartHelperBoostSystem.CanStart(m_Context);
        return CustomerSelectionUtils.WillSetMode(boost, LevelSelectionController.Instance.GetSelectedVenueId(0))
            ? Array.Exists(m_Parties.GetEntities(), CustomerUtils.IsInActiveState)
            : null;
    }
}
