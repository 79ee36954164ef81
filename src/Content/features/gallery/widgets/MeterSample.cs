/*
 * Shows a meter and a badge, both held by one GalleryMeters component that the two buttons call,
 * and below them a counter for coins and one for energy.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class MeterSample() : WidgetSample("Meters and counters")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var rules = card.Object.AddComponent<GalleryMeters>();
        rules.m_Meter = card.Meter(Tone.Honey, new Rect(24, 56, 324, 36));
        card.GreenButton("Add one", new Rect(24, 110, 200, 62)).Clicked.Calls(rules, r => r.AddOne);
        var mail = card.Part("Mail", new Rect(260, 110, 62, 62));
        mail.RoundButton(Tone.Honey, "icon-book", 31, 31).Clicked.Calls(rules, r => r.ReadAll);
        rules.m_Badge = mail.CountBadge();
        // The id has a meaning only together with the item type, since one number comes from the
        // currencies and the other from the kinds of energy.
        AddCounter(card, "icon-coin", AwardableItemType.Currency, (int)StaticConfig.CurrencyType.kCoins, 30);
        AddCounter(card, "icon-energy", AwardableItemType.Energy, (int)EnergyType.Standard, 204);
    }

    private static void AddCounter(Pane card, string icon, AwardableItemType type, int id, float x)
    {
        var place = card.Part("Counter", new Rect(x, 200, 150, 60));
        var counter = place.Object.AddComponent<ItemQuantityHudDisplay>();
        (counter.m_ItemType, counter.m_ItemRefId) = (type, id);
        (counter.m_QuantityLabel, var plus) = place.CurrencyChip(icon, "0", 0, 0, 146);
        // The chip may come without a plus button, but this counter cannot do without one: a null
        // would fail here, before the click is wired.
        counter.m_AddCurrencyButton = plus!.SceneObject;
        plus.Clicked.Calls(counter, c => c.OnAddCurrencyButtonPressed);
    }
}
