/*
 * Picks a skin by using the quantity of the view's entity as an index. Setup registers for changes
 * and applies the present quantity, since the listener hears only later ones; TearDown unregisters
 * and forgets what was shown.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets a figure's skin according to a quantity.</summary>
public sealed class QuantitySkinView : AComponentView<QuantityComponent>, IQuantityListener
{
    private const int NotShown = -1;

    /// <summary>Indexed by quantity, starting at 0.</summary>
    [Authored] internal string[] m_QuantitySkinNames = [];

    private int m_Shown = NotShown;

    public override void Setup()
    {
        if (!IsEnabled || HasSetup)
            return;
        HasChildren = false;
        base.Setup();
        Entity.AddQuantityListener(this);
        if (Entity.hasQuantity)
            SetSkin(Entity.quantity.amount);
    }

    public override void TearDown()
    {
        if (LinkedEntity is { isEnabled: true, hasQuantityListener: true } entity)
            entity.RemoveQuantityListener(this);
        m_Shown = NotShown;
        base.TearDown();
    }

    public void OnQuantity(GameEntity entity, int amount) => SetSkin(amount);

    public void SetSkin(int amount)
    {
        if (amount == m_Shown)
            return;
        // Stored even when no skin fits: with three names, an amount of 5 is remembered but the
        // figure keeps its present skin.
        m_Shown = amount;
        if (amount >= 0 && amount < m_QuantitySkinNames.Length)
            EntityAnimatorUtils.SetSkin(LinkedEntity, m_QuantitySkinNames[amount]);
    }
}
