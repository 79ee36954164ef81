/*
 * Scrolls a list of ten places from one end to the other and records which of them PooledRect
 * fills, and with which object. The canvas is a draft until Enter, so the listener is added before
 * that and hears the first fills too.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game.Tests;

public sealed class PooledRectTests : GameTest
{
    [Fact]
    public void Only_places_in_view_hold_an_object_and_those_that_leave_hand_theirs_on()
    {
        var canvas = CanvasDraft.Make("Screen");
        var view = CanvasDraft.Box(canvas, "View", size: 200).AddComponent<ScrollView>();
        // Places are 90 high and 100 apart, so a view of 200 holds two. At y -400 the first two
        // lie at 50 and -50, and the third at -150 is outside.
        var content = CanvasDraft.Box(view.SceneObject, "Content", y: -400, size: 1000);
        view.Content = (CanvasTransform)content.Transform;
        content.AddComponent<PooledRect>().m_RectPrefabs =
        [
            new()
            {
                m_Prefab = SceneObject.Draft("Cell", null, new CanvasTransform()),
                m_Transforms = [.. Enumerable.Range(0, 10).Select(row =>
                    (CanvasTransform)CanvasDraft.Box(content, "Place", y: 450 - 100 * row, size: 90).Transform)],
            },
        ];
        var filled = new List<(int Index, SceneObject? Cell)>();
        PooledRect.OnGetCell += cell => filled.Add((cell.CellIndex, cell.ActiveObject));
        canvas.Enter();
        Step(2);

        // Position zero is the far end of the content, where rows 8 and 9 are in view.
        view.Position = Vector2.Zero;
        Step(2);

        Assert.Equal([0, 1, 8, 9], filled.Select(cell => cell.Index));
        // Four fills with two distinct objects mean that rows 8 and 9 got the cells of rows 0 and
        // 1.
        Assert.Equal(2, filled.Select(cell => cell.Cell).Distinct().Count());
    }
}
