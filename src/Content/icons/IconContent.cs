/*
 * Collects the drawings of this folder and adds copies of shared interface drawings under the
 * names that the game asks for. Draw looks up each pair of s_Icons in the "ui" source, passes the
 * drawing through Enlarge and renames the result. TaskIconContent calls Enlarge for its own icon
 * as well, so a change there affects both.
 */
using System.Xml.Linq;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Large icons of everything that a player can receive, under the names that the game uses.</summary>
internal sealed class IconContent() : FeatureContent("icons")
{
    /// <summary>
    /// Must stay above s_Icons: static fields are initialised in the order of the text, and the
    /// table would otherwise take a null name from here.
    /// </summary>
    public static readonly string Energy = AssetInBundle.GetLargeEnergyIcon(EnergyType.Standard)!.name;

    private static readonly (string Name, string Drawing)[] s_Icons =
    [
        ("coins", "icon-coin"),
        ("gems", "icon-pearl"),
        ("stars_neighborhood1", "star-24"),
        (Energy, "icon-energy"),
        ("icon_energy_large", "icon-energy"),
        ("icon_event_energy", "icon-event-energy"),
        ("icon_event_energy_large", "icon-event-energy"),
        ("icon_cooking_energy_large", "icon-van"),
        ("ships_biscuits", "icon-biscuit"),
        ("IC_icon_sale", "icon-shop"),
        ("icon_construction_speedup", "icon-clock"),
        ("default_inbox_item", "icon-gift"),
        ("IC_icon_delivery_collect", "icon-gift"),
        ("IC_icon_rush_delivery", "icon-clock"),
        ("icon_name_change", "icon-smile"),
        ("icon_quest_finish_all_levels_icon", "star-24"),
    ];

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        [.. source.Read(), .. s_Icons.Select(icon => Enlarge(source.Find("ui", icon.Drawing)) with { Name = icon.Name })];

    /// <summary>Sharp at three times the size, with thinner lines.</summary>
    public static Drawing Enlarge(Drawing drawing)
    {
        // A deep copy, so that thinner lines never reach the drawing passed in. Two names share
        // "icon-clock", for example.
        var document = new XElement(drawing.Document);
        // Each width must be a plain number, as the cast throws on text such as "2px". A width of
        // 8 becomes 4.
        foreach (var width in document.Descendants().Attributes("stroke-width"))
            width.SetValue((float)width * 0.5f);
        // Replaces the whole set of facts, so others that the drawing had are dropped.
        return drawing with { Document = document, Facts = new Dictionary<string, string> { ["density"] = "6" } };
    }
}
