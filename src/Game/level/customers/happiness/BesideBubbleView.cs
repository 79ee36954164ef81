using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Keeps a meter at the edge of its table's order bubble, whose width changes.</summary>
public sealed class BesideBubbleView : Component
{
    /// <summary>Units per second.</summary>
    private const float Speed = 4;

    /// <summary>Tip of the bubble, which has the same parent as the meter.</summary>
    [Authored] internal SceneObject m_Tip = null!;

    /// <summary>Minimum distance from the tip in the parent's units; negative for the left side.</summary>
    [Authored] internal float m_Nearest;

    [Authored] internal float m_Gap;

    /// <summary>
    /// Tap area of bubble and meter, as part of their table. On only while they are there, since it may lie over
    /// another table.
    /// </summary>
    [Authored] internal BoxCollider? m_TapArea;

    /// <summary>Tap area of the recipes that stand out above the bubble, also as part of their table.</summary>
    [Authored] internal BoxCollider? m_RecipeArea;

    protected override void LateFrame()
    {
        var bubble = m_Tip.FindBelow<MeshRenderer>();
        var edge = bubble != null
            ? (bubble.Transform.Position.X - bubble.Bounds.Min.X) / SceneObject.Parent!.Transform.Scale.X
            : 0;
        var place = Transform.LocalPosition;
        var centre = m_Tip.Transform.LocalPosition.X;
        var goal = centre + MathF.CopySign(Math.Max(edge + m_Gap, Math.Abs(m_Nearest)), m_Nearest);
        var step = Speed * Runtime.Clock.FrameTime;
        Transform.LocalPosition = place with { X = Math.Clamp(goal, place.X - step, place.X + step) };
        if (m_TapArea == null)
            return;
        m_TapArea.IsEnabled = SceneObject.Children.Count > 0;
        m_TapArea.Size = m_TapArea.Size with { X = 2 * (Math.Max(Math.Abs(place.X - centre), Math.Abs(goal - centre)) + m_Gap) };
        if (m_RecipeArea != null)
            FitToRecipes(m_RecipeArea);
    }

    private void FitToRecipes(BoxCollider area)
    {
        var recipes = m_Tip.FindBelow<DishSteps>();
        Box? shown = recipes == null ? null : recipes.FindShownArea();
        area.IsEnabled = shown is not null;
        if (shown is not { } box)
            return;
        var table = area.Transform;
        var (min, max) = (table.FromWorld(box.Min).AsVector2(), table.FromWorld(box.Max).AsVector2());
        (area.Offset, area.Size) = ((min + max) / 2, max - min);
    }
}
