/*
 * Rebuilds the label every frame from the canvases found in the scenes, with a count first and
 * then one indented line per canvas.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the canvases in drawing order on a label.</summary>
public sealed class CanvasesLogger : Component
{
    [Authored] internal Label m_Text = null!;

    protected override void Frame()
    {
        // Inactive canvases are included and counted too, and the lines follow the order in which
        // FindAll returns them.
        var canvases = Runtime.Scenes.FindAll<Canvas>(withInactive: true);
        m_Text.Text = $"Canvases: {canvases.Count}:\n" + string.Join(",\n", canvases.Select(Describe));
    }

    private static string Describe(Canvas canvas) =>
        $"    {SceneNodeView.Describe(canvas.SceneObject)}; Layer ID: {canvas.SortingLayer.Place}; "
        + $"Layer Name: {canvas.SortingLayer.Name}; Sorting Order: {canvas.SortingOrder}; Enabled: {canvas.IsEnabled}";
}
