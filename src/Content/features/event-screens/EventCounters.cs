using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Counters of what an event gives and takes.</summary>
internal static class EventCounters
{
    /// <param name="icon">Until the counter knows what it counts.</param>
    /// <param name="canAdd">A plus leads to more.</param>
    public static ItemQuantityHudDisplay Add(Pane holder, string name, float x, float width, string icon, bool canAdd)
    {
        var place = holder.Point(name, x, 22, 1.16f);
        var counter = place.Object.AddComponent<ItemQuantityHudDisplay>();
        var (amount, plus) = place.CurrencyChip(icon, "0", 0, 0, width, canAdd);
        counter.m_QuantityLabel = amount;
        if (plus == null)
            return counter;
        plus.Clicked.Calls(counter, c => c.OnAddCurrencyButtonPressed);
        counter.m_AddCurrencyButton = plus.SceneObject;
        return counter;
    }
}
