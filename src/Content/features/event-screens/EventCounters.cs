using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Counters of an event's currencies and energy.</summary>
internal static class EventCounters
{
    /// <param name="icon">Icon until the counter knows its item.</param>
    /// <param name="useId">Text id of what it is for, in a few words that are always visible.</param>
    public static ItemQuantityHudDisplay Add(
        Pane holder, string name, float x, float width, string icon, AwardableItemType type, int refId, string? useId = null)
    {
        const float scale = 1.16f, height = 88;
        holder.CounterHint(type, refId, new Rect(x, 22, width * scale, height));
        var place = holder.Point(name, x, 22, scale);
        var counter = place.Object.AddComponent<ItemQuantityHudDisplay>();
        (counter.m_ItemType, counter.m_ItemRefId) = (type, refId);
        var (amount, plus) = place.CurrencyChip(icon, "0", 0, 0, width, canAdd: type == AwardableItemType.Energy);
        counter.m_QuantityLabel = amount;
        if (useId is not null)
            AddUse(place, new Rect(width / 2 - 96, 45, 200, 26), useId);
        if (plus == null)
            return counter;
        counter.m_EnergyRefillLabel = AddNote(place, width, "+1 in 2:00");
        counter.m_EnergyRefillRoot = counter.m_EnergyRefillLabel.SceneObject.Parent!;
        counter.m_EnergyRefillRoot.IsActive = false;
        plus.Clicked.Calls(counter, c => c.OnAddCurrencyButtonPressed);
        counter.m_AddCurrencyButton = plus.SceneObject;
        return counter;
    }

    /// <summary>Adds what a currency is for.</summary>
    public static void AddUse(Pane holder, Rect place, string id)
    {
        // Without a plate: together with the counter, that would look like a button.
        // The contour keeps it readable while the town moves behind it.
        var style = TextStyle.Count.In(Palette.Ink) with { Contour = Palette.Paper, ContourWidth = 5 };
        Pane.Localize(holder.Label("For regatta looks", style, place), id);
    }

    /// <summary>Adds a line under a counter, in the same place as in that of the usual energy.</summary>
    private static Label AddNote(Pane counter, float width, string text)
    {
        var note = counter.Pill(text, 0, 44);
        var plate = (CanvasTransform)note.SceneObject.Parent!.Transform;
        (plate.Pivot, plate.AnchoredPosition) = (new Vector2(0.5f, 1), new Vector2(width / 2 + 4, -45) * Pane.Unit);
        return note;
    }
}
