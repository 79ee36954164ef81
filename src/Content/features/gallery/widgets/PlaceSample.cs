using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class PlaceSample() : WidgetSample("Places")
{
    public override void Add(Pane card, ContentBuild build)
    {
        var sum = card.Point("Sum", Width / 2, 70);
        var centred = sum.Object.AddComponent<NodeCenterer>();
        centred.m_SubRects =
        [
            sum.Picture("icon-coin", 0, 0).SceneObject,
            sum.Label("1 250", TextStyle.Number.Left, new Rect(24, -20, 120, 40)).SceneObject,
        ];
        centred.m_AutoCenter = true;

        const float step = 72;
        var shelf = card.Point("Shelf", 54, 152);
        foreach (var (i, dish) in new[] { "soup", "cake", "tea" }.Index())
            shelf.Picture($"dish-{dish}", i * step + 9 - i * 7, i * 11 - 8, 0.5f, angle: 20 - i * 15);
        var grid = card.Object.AddComponent<TransformSnapper>();
        grid.m_RootsToSnap = [.. shelf.Object.Children.Select(static dish => dish.Transform)];
        var threshold = card.Point("Step", 0, 0).Transform;
        (threshold.LocalPosition, threshold.LocalAngles) = (new Vector3(step, step, 0) * Pane.Unit, new Vector3(0, 0, 45));
        threshold.LocalScale = Vector3.Zero;
        grid.m_SnappingThreshold = threshold;
        card.TealButton("Tidy up", new Rect(246, 124, 106, 56)).Clicked.Calls(grid, g => g.SnapChildren);

        // A second after the start the star hangs on the other tray, and the clock has gone.
        var (left, right) = (card.Tray(new Rect(24, 206, 90, 64)), card.Tray(new Rect(130, 206, 90, 64)));
        var star = left.Picture("star-24", 45, 32).SceneObject;
        card.Object.AddComponent<DeparentAndReposition>().m_ObjectsToReparent =
            [new() { m_GameObject = star, m_Reparent = true, m_NewParent = right.Transform, m_NewScale = Vector3.One }];
        card.Object.AddComponent<DisableObjectsAfterWait>().m_ObjectsToDisable =
            [card.Picture("icon-clock", 290, 238, 1.3f).SceneObject];
    }
}
