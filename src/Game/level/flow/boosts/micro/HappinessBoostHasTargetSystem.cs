/*
 * Switches happiness buttons between ReadyToUse and NoTarget, depending on whether any
 * interactable guest is unhappy. The triggers are mere signals: whichever entity changed, all
 * guests and buttons are looked at again.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Enables the buttons of happiness boosts only while there is an unhappy guest. One who is just being cheered up may
/// still be unhappy afterwards.
/// </summary>
public sealed class HappinessBoostHasTargetSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Customers = contexts.game.GetGroup(GameMatcher.CustomerState);
    private readonly Group<GameEntity> m_Flying = contexts.game.GetGroup(GameMatcher.SetHappinessPercent);
    private readonly Group<GameEntity> m_Buttons = contexts.game.GetGroup(GameMatcher.Purchasable);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.Added(), GameMatcher.Level.Added(), GameMatcher.Fling.Added(),
        GameMatcher.Happiness.Added(), GameMatcher.HappinessChange.Added(), GameMatcher.Purchasable.Added(),
        GameMatcher.SetHappinessPercent.Removed());

    protected override bool Filter(GameEntity entity) => m_Buttons.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var hasTarget = FlingUtils.AnyUnhappyAndInteractable(m_Customers.GetEntities());
        // Hearts in flight leave the outcome open, so the buttons keep their state for now. The
        // removal of SetHappinessPercent triggers another run that decides.
        if (!hasTarget && m_Flying.Count > 0)
            return;
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId(0);
        foreach (var button in m_Buttons.GetEntities())
        {
            var state = button.purchasable.state;
            // Only buttons in the opposite state are changed; others, such as those in a purchase
            // state, stay as they are. This also stops a loop, since replacing Purchasable
            // triggers this system again: a button just set to NoTarget is no longer ReadyToUse
            // and is left alone.
            if ((hasTarget ? state.HasNoTarget() : state == PurchasableState.ReadyToUse)
                && EntityBoostUtils.AppliesEffect(button, venueId, BoostEffect.Type.SetHappinessPercent, 0))
            {
                button.ReplacePurchasable(
                    button.purchasable.item, hasTarget ? PurchasableState.ReadyToUse : PurchasableState.NoTarget);
            }
        }
    }
}
