using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Dims everything behind a window. Reduced while later windows add their own shades, so that together they are no
/// darker than one.
/// </summary>
public sealed class WindowShade : Component
{
    [Authored] internal Image m_Sheet = null!;

    [Authored] internal CanvasGroup m_Group = null!;

    /// <summary>Opacity of a single shade, below 1.</summary>
    [Authored] internal float m_Opacity;

    private static List<WindowShade> Stack => GameState.Of<Shared>().Stack;

    private float Darkness => m_Opacity * m_Group.Alpha;

    protected override void Enabled() => Stack.Add(this);

    protected override void Disabled() => Stack.Remove(this);

    protected override void LateFrame()
    {
        var (stack, above) = (Stack, 0f);
        for (var i = stack.IndexOf(this) + 1; i < stack.Count; i++)
            above = Math.Max(above, stack[i].Darkness);
        var missing = (Darkness - above) / (1 - above);
        m_Sheet.Colour = m_Sheet.Colour.WithAlpha(missing > 0 ? missing / m_Group.Alpha : 0);
    }

    private sealed class Shared
    {
        public List<WindowShade> Stack { get; } = [];
    }
}
