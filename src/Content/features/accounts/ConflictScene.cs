/*
 * Builds the screen on which the player picks one of two towns, and hands its parts to a
 * SaveFileConflict component. Add lays out two trays side by side with a button under each, then
 * registers the finished screen among the built-in scenes. The progress and detail labels hold a
 * placeholder and go into the component's fields, while the other texts get fixed text ids.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Compares two towns, of which the player keeps one on this device.</summary>
internal sealed class ConflictScene(ContentBuild build)
{
    private const float Width = 820;
    private const float Side = 44;

    public void Add()
    {
        // Two cards and the gap fill the width between the margins: (820 - 88 - 24) / 2 = 354. The
        // buttons start at 152 + 340 + 26 = 518 and the window is 120 higher, 638, so both follow
        // a change of the card height.
        const float gap = 24, card = (Width - 2 * Side - gap) / 2, height = 340, top = 152, way = top + height + 26;
        var screen = Pane.Screen(ScenePaths.kSavefileConflictModal.name!, build.Kit);
        var conflict = screen.Object.AddComponent<SaveFileConflict>();
        var panel = screen.OpenWindow(Width, way + 120);
        conflict.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Two towns", width: 400), "SaveFileConflict:Title");
        Pane.Localize(
            panel.Label("…", TextStyle.Body, new Rect(Side, 52, Width - 2 * Side, 90)), "SaveFileConflict:Text");

        var current = panel.Tray(new Rect(Side, top, card, height));
        current.Picture("town-here", card / 2, 128, 1.15f);
        conflict.currentSavefileProgress = current.Label("…", TextStyle.Body, new Rect(20, 146, card - 40, 170));
        var other = panel.Tray(new Rect(Side + card + gap, top, card, height));
        other.Picture("town-away", card / 2, 128, 1.15f);
        conflict.otherSavefileDetails = other.Label("…", TextStyle.Body, new Rect(20, 136, card - 40, 100));
        conflict.otherSavefileProgress = other.Label("…", TextStyle.Body, new Rect(20, 240, card - 40, 84));

        conflict.selectCurrentSaveButton = panel.CreamButton("Keep", new Rect(Side, way, card, 84));
        Pane.Localize(conflict.selectCurrentSaveButton, "SaveFileConflict:Keep");
        conflict.selectOtherSaveButton = panel.GreenButton("Switch", new Rect(Side + card + gap, way, card, 84));
        Pane.Localize(conflict.selectOtherSaveButton, "SaveFileConflict:Switch");
        screen.BackKey().Calls(conflict, c => c.OnBackPressed);
        build.BuiltIn.AddScene(screen.Object.Name, screen.Object);
    }
}
