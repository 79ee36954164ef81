/*
 * Decides what happens when a boost item is marked as used. A boost that needs a chosen guest
 * opens the selection mode, which CustomerSelectedBoostSystem acts on; a helper boost raises a tap
 * flag; for any other the used flag is taken back. Nothing is consumed here.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Starts the effect of a boost that the player has used. It is not used up if there is no target.</summary>
public sealed class UseBoostSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Parties = contexts.game.GetGroup(GameMatcher.CustomerState);

    /// <param name="entity">Must have an <see cref="ItemQuantityComponent"/>.</param>
    public static Boost? GetBoostFromItem(GameEntity entity) =>
        entity.itemQuantity.type == AwardableItemType.Boost
            ? ItemQuantity.GetObject(entity.itemQuantity.type, entity.itemQuantity.refId) as Boost
            : null;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.ItemQuantity.Added(), GameMatcher.ItemUsed.Added());

    /// <summary>
    /// Either component may arrive last, so both trigger the system and both are required here.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { isItemUsed: true, hasItemQuantity: true, itemQuantity.type: AwardableItemType.Boost };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId(0);
        foreach (var entity in entities)
        {
            if (GetBoostFromItem(entity) is { } boost)
                Use(entity, boost, boost.GetEffects(venueId));
            else
                entity.isItemUsed = false;
        }
    }

    private void Use(GameEntity entity, Boost boost, List<BoostEffect> effects)
    {
        var choosesCustomer = effects.Exists(CustomerSelectionUtils.WillSetMode);
        // With no active party there is nobody to choose. The use is taken back, a speech bubble
        // is shown, and the helper effect below is skipped too.
        if (choosesCustomer && !Array.Exists(m_Parties.GetEntities(), CustomerUtils.IsInActiveState))
        {
            entity.isItemUsed = false;
            HelperUtils.AddSpeechBubble(m_Context, "HelperNobodyToSeat");
            return;
        }
        // Records which entity started the selection, with its own copy of the effects. The used
        // flag stays set, because CustomerSelectedBoostSystem demands it of the source.
        if (choosesCustomer)
            m_Context.ReplaceCustomerSelectionMode(entity.id.value, [.. effects]);
        if (boost.HasEffect(BoostEffect.Type.FixedHelperOrderInMilliseconds))
        {
            // Set again, so that the helper's systems are triggered by each tap.
            entity.isHelperBoostTap = false;
            entity.isHelperBoostTap = true;
        }
        else if (!choosesCustomer)
        {
            entity.isItemUsed = false;
        }
    }
}
