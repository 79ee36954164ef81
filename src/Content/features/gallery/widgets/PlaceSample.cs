/*
 * Shows ways to place objects: a shelf of crooked dishes that a button tidies, a star that changes
 * its parent, a clock that goes away, and a button that pushes a curtain scene. Add builds the
 * card, AddShelf the dishes with their snapper, and AddCurtain the scene, which goes into the same
 * bundle that the button's path names.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class PlaceSample() : WidgetSample("Places, and a curtain")
{
    /// <summary>
    /// Names the scene in the bundle and also ends the path that the button pushes, so both must
    /// use this constant.
    /// </summary>
    private const string Curtain = "GalleryCurtain";

    public override void Add(Pane card, ContentBuild build)
    {
        AddShelf(card);
        // After a second the star moves to the other tray, and the clock is removed.
        var (left, right) = (card.Tray(new Rect(24, 140, 90, 58)), card.Tray(new Rect(130, 140, 90, 58)));
        var star = left.Picture("star-24", 45, 29).SceneObject;
        card.Object.AddComponent<DeparentAndReposition>().m_ObjectsToReparent =
            [new() { m_GameObject = star, m_Reparent = true, m_NewParent = right.Transform, m_NewScale = Vector3.One }];
        card.Object.AddComponent<DisableObjectsAfterWait>().m_ObjectsToDisable =
            [card.Picture("icon-clock", 290, 168, 1.3f).SceneObject];

        AddCurtain(build);
        var way = card.Object.AddComponent<DLCScenePusher>();
        way.m_LoadButton = card.TealButton("A curtain", new Rect(24, 214, 196, 56));
        way.m_SceneToPush = $"bundle_gallery:{Curtain}";
        // Red while this scene is the active one.
        var tint = card.Object.AddComponent<GalleryTint>();
        (tint.m_Image, tint.m_Colour) = (card.Picture("icon-smile", 290, 242), Palette.Coral);
        card.Object.AddComponent<SceneActivatedApplier>().m_Applier = tint;
    }

    /// <summary>
    /// Sets the dishes askew on purpose, so that the snapper has something to correct.
    /// </summary>
    private static void AddShelf(Pane card)
    {
        const float step = 72;
        var shelf = card.Point("Shelf", 54, 94);
        // The offsets give (9, -8) at 20 degrees, (74, 3) at 5 and (139, 14) at -10. Each stays
        // close to a multiple of the step, 0, 72 or 144 across, and to an angle of 0.
        foreach (var (i, dish) in new[] { "soup", "cake", "tea" }.Index())
            shelf.Picture($"dish-{dish}", i * step + 9 - i * 7, i * 11 - 8, 0.5f, angle: 20 - i * 15);
        var grid = card.Object.AddComponent<TransformSnapper>();
        grid.m_RootsToSnap = [.. shelf.Object.Children.Select(static dish => dish.Transform)];
        // The snapper takes its thresholds from a transform, so an empty point carries them: the
        // step as position, 45 degrees as angle and zero as scale.
        grid.m_SnappingThreshold = card.Point("Step", 0, 0).Transform;
        // Multiplied by the unit, since a local position is not in the units of the layout.
        grid.m_SnappingThreshold.LocalPosition = new Vector3(step, step, 0) * Pane.Unit;
        (grid.m_SnappingThreshold.LocalAngles, grid.m_SnappingThreshold.LocalScale) = (new Vector3(0, 0, 45), Vector3.Zero);
        card.TealButton("Tidy up", new Rect(246, 66, 106, 56)).Clicked.Calls(grid, g => g.SnapChildren);
    }

    /// <summary>Objects behind the curtain are not drawn at all.</summary>
    private static void AddCurtain(ContentBuild build)
    {
        var screen = Pane.Screen(Curtain, build.Kit);
        screen.Fill("backdrop");
        screen.Object.AddComponent<DeactivateScenesRootGameObjects>().m_ScenesToDisable = ["GalleryWidgets"];
        var back = screen.Middle("Page", 400, 100).TealButton("Open the curtain", new Rect(0, 0, 400, 100));
        var close = back.SceneObject.AddComponent<CancelButton>();
        // The back key calls the same component that sits on the button.
        screen.BackKey().Calls(close, c => c.OnExit);
        build.Bundle("bundle_gallery").AddScene(Curtain, screen.Object);
    }
}
