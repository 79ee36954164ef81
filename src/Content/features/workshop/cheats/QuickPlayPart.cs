/*
 * Builds the quick play tools in one group: a text about the level, a filter by venue and chapter,
 * samples that replace the server's answer, and a nested group for biscuits. Several components
 * share the group object, and each gets its controls through its fields. The order of the calls is
 * the layout, so some components are filled in steps.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class QuickPlayPart() : CheatsPart(On.Features, "Quick play")
{
    public override int Order => -1;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var group = page.Group("Quick play");
        var text = group.Object.AddComponent<InfiniteLevelCheatStringSetter>();
        text.m_LevelCheatText = group.Text("", group.Width);

        var filter = group.Object.AddComponent<InfiniteVenueLevelFilterPanel>();
        filter.m_VenuesDropdown = group.Dropdown("Quick play venue", 180, "Any");
        filter.m_ChaptersDropdown = group.Dropdown("Quick play chapter", 180, "Any");
        filter.m_ApplyFilterButton = group.Button("Play this chapter");
        filter.m_RemoveFilterButton = group.Button("Play any chapter");

        group.NewLine();
        var samples = group.Object.AddComponent<InfiniteQuickPlayMockStatusesDropdown>();
        // The dropdowns of this component follow further down, because the toggle for hard levels
        // has to stand beside this one.
        samples.m_IsMockingServerResponseToggle = group.Toggle("Samples instead of the server", 420);
        var isHard = group.Object.AddComponent<InfiniteVenueLevelIsHardToggle>();
        isHard.m_IsHardToggle = group.Toggle("Hard", 140);
        group.NewLine();
        samples.m_MockSessionsDropdown = group.Dropdown("Sample sessions", 400);
        samples.m_MockLevelOverridesDropdown = group.Dropdown("Sample levels", 400);
        // A group of its own, so that the warning can be hidden as a whole. The activator sits on
        // the outer group and keeps running while the warning is off.
        var warning = group.Group("Sample warning");
        warning.Text("Samples are shown. The server takes their levels for those of the story.", 600);
        group.Object.AddComponent<OnMockingInfinitePlayActivator>().m_ObjectToActivate = warning.Object;

        AddBiscuits(group.Group("Biscuits"));
    }

    /// <summary>Visible only while a shift that pays biscuits is selected or running.</summary>
    private static void AddBiscuits(ToolPage group)
    {
        const float width = 180;
        var cheats = group.Object.AddComponent<VovadazBiscuitCheats>();
        // Uses a place and the generic Input, because ToolPage.Input gives only a plain
        // InputField. The width of 180 is needed twice, for the place and for the field in it.
        cheats.m_OrbanitInputField =
            group.Place("Number of biscuits", width).Input<OrbanitInputField>("Biscuits", new Rect(0, 0, width, 56));
        cheats.m_AddBiscuitsButton = group.Button("Add biscuits (idle)");
        cheats.m_RemoveBiscuitsButton = group.Button("Remove biscuits (idle)", 320);
    }
}
