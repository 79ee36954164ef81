/*
 * Leaves the layout to LevelPickerPart.Furnish, and supplies the group, the button text and the
 * panel component to create.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class VenueEventPickerPart() : CheatsPart(On.Levels, "Levels of venue events")
{
    public override void Add(ToolPage page, ContentBuild build) => LevelPickerPart.Furnish(
        page.Group("Venue events"), "Open event level (idle)",
        static group => group.Object.AddComponent<VVELevelSelectorPanel>());
}
