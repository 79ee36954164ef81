/*
 * Fills the town page of the cheats menu with buttons that call the shared CheatsView, and with
 * one toggle that has a component of its own.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsMapPart() : CheatsPart(On.Map, "Town")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = CheatsMenu.ViewOf(page);
        page.Button("Clear fog").Clicked.Calls(view, static v => v.OnClearFogOfWarButton);
        page.Button("Clear map bounds").Clicked.Calls(view, static v => v.OnClearMapBoundsButton);
        page.Button("Characters").Clicked.Calls(view, static v => v.OnCharacterCheatsButton);
        page.Button("Tutorials").Clicked.Calls(view, static v => v.OnTutorialCheatsButton);
        page.NewLine();
        var waits = page.Toggle("Venues wait for their pools", 480);
        // The component is placed on the same toggle that it holds in its field, so the view has
        // no part in this setting.
        waits.SceneObject.AddComponent<SceneManagerConfigurator>().m_VenueWillWaitForAssetPoolingToggle = waits;
    }
}
