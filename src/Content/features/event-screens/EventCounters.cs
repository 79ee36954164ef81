using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Counters of an event's currencies.</summary>
internal static class EventCounters
{
    /// <param name="icon">Icon until the counter knows its item.</param>
    /// <param name="canAdd">Whether a plus button leads to more.</param>
    public static ItemQuantityHudDisplay Add(Pane holder, string name, float x, float width, string icon, bool canAdd)
    {
        var place = holder.Point(name, x, 22, 1.16f);
        var counter = place.Object.AddComponent<ItemQuantityHudDisplay>();
        var (amount, plus) = place.CurrencyChip(icon, "0", 0, 0, width, canAdd);
        counter.m_QuantityLabel = amount;
        if (plus == null)
            return counter;
        // Same place as in the counter of the usual energy.
        counter.m_EnergyRefillLabel = place.Pill("+1 in 2:00", 0, 44);
        counter.m_EnergyRefillRoot = counter.m_EnergyRefillLabel.SceneObject.Parent!;
        var refill = (CanvasTransform)counter.m_EnergyRefillRoot.Transform;
        (refill.Pivot, refill.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(width / 2 + 4, -45) * Pane.Unit);
        counter.m_EnergyRefillRoot.IsActive = false;
        plus.Clicked.Calls(counter, c => c.OnAddCurrencyButtonPressed);
        counter.m_AddCurrencyButton = plus.SceneObject;
        return counter;
    }
}
