/*
 * Builds a small form for one dish, station or guest, chosen by type, venue id and its own id. The
 * buttons call the view, which reads the fields and has a label for the result.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SingleUpgradePart() : CheatsPart(On.Map, "A single dish, station or guest")
{
    public override int Order => 1;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var group = page.Group("Single upgrade");
        var view = group.Object.AddComponent<CheatsSingleUpgrade>();
        // The options are fixed here, unlike those of dropdowns that code fills.
        view.m_TypeDropdown = group.Dropdown("What", 240, "Dish", "Station", "Loyalty of a guest");
        view.m_VenueIdInput = group.Input("Venue id", 180, InputContent.Integer);
        view.m_RefIdInput = group.Input("Its id", 180, InputContent.Integer);
        group.Button("One level more").Clicked.Calls(view, static v => v.OnIncrementPressed);
        // Puts the loyalty field and its button on a line apart from the single step.
        group.NewLine();
        view.m_LoyaltyInput = group.Input("Level of loyalty", 240, InputContent.Integer);
        group.Button("Set loyalty").Clicked.Calls(view, static v => v.OnSetLoyaltyPressed);
        view.m_ResultLabel = group.Text("", 400);
    }
}
