/*
 * Builds a level picker: three dropdowns, a button, and texts for the preview and the event
 * status. Add opens a group and leaves the rest to Furnish, which fills the fields of the panel.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class LevelPickerPart() : CheatsPart(On.Levels, "Any level, also a locked one")
{
    public override int Order => -1;

    public override void Add(ToolPage page, ContentBuild build) =>
        Furnish(page.Group("Any level"), "Open level intro", static group => group.Object.AddComponent<AnyLevelSelectorPanel>());

    /// <summary>
    /// The caller chooses the panel type through makePanel, so the same controls can serve any
    /// ALevelSelectorPanel.
    /// </summary>
    internal static void Furnish(ToolPage group, string button, Func<ToolPage, ALevelSelectorPanel> makePanel)
    {
        var panel = makePanel(group);
        panel.m_VenuesDropdown = group.Dropdown("Venue", 180, "Any");
        panel.m_ChaptersDropdown = group.Dropdown("Chapter", 180, "Any");
        panel.m_LevelsDropdown = group.Dropdown("Level", 180, "Any");
        panel.m_OpenLevelIntroButton = group.Button(button, 340);
        group.NewLine();
        panel.m_LevelPreviewText = group.Text("", group.Width);
        group.NewLine();
        panel.m_LTEventStatusText = group.Text("", group.Width);
    }
}
