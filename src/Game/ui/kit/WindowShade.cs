using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Dims everything behind a window, and closes it when clicked. Reduced while later windows add their own shades, so
/// that together they are no darker than one.
/// </summary>
public sealed class WindowShade : Component
{
    /// <summary>Icon of close buttons.</summary>
    internal const string CloseButton = "icon-close";

    /// <summary>
    /// Seconds after the window has appeared, or what covered it has closed, in which a further click was still meant for
    /// what the player saw before.
    /// </summary>
    private const double Rest = 0.8;

    [Authored] internal Image m_Sheet = null!;

    [Authored] internal CanvasGroup m_Group = null!;

    /// <summary>Opacity of a single shade, below 1.</summary>
    [Authored] internal float m_Opacity;

    private double m_OpenedAt;

    private static List<WindowShade> Stack => GameState.Of<Shared>().Stack;

    /// <summary>Some shades have a layer of their own beside the window.</summary>
    private SceneObject Window
    {
        get
        {
            var own = m_Group.SceneObject;
            return own.FindAllBelow<Image>().TrueForAll(image => image == m_Sheet) && own.Parent != null ? own.Parent : own;
        }
    }

    private float Darkness => m_Opacity * m_Group.Alpha;

    protected override void Enabled()
    {
        Stack.Add(this);
        m_OpenedAt = Runtime.Clock.RealTime;
    }

    protected override void Disabled() => Stack.Remove(this);

    protected override void PointerClicked(PointerEvent pointer)
    {
        var window = Window;
        // What the player has typed would be lost.
        if (Runtime.Clock.RealTime - m_OpenedAt < Rest || window.FindBelow<InputField>() != null
            || pointer.PressHit is not { } hit || Contains(window, hit.WorldPoint))
            return;
        var close = window.FindAllBelow<ButtonAdv>()
            .FirstOrDefault(static button => IsCloseButton(button) && button.CanBeUsed);
        if (close == null)
            return;
        close.onTapped.Raise();
        close.Clicked.Raise();
    }

    protected override void LateFrame()
    {
        if (m_Group.Alpha < 0.99f || SceneObject.Scene != Runtime.Scenes.Active)
            m_OpenedAt = Runtime.Clock.RealTime;
        var (stack, above) = (Stack, 0f);
        for (var i = stack.IndexOf(this) + 1; i < stack.Count; i++)
            above = Math.Max(above, stack[i].Darkness);
        var missing = (Darkness - above) / (1 - above);
        m_Sheet.Colour = m_Sheet.Colour.WithAlpha(missing > 0 ? missing / m_Group.Alpha : 0);
    }

    /// <summary>Most pictures let clicks through, even the paper of the window.</summary>
    private bool Contains(SceneObject window, Vector3 point) => window.FindAllBelow<Image>().Exists(
        image => image != m_Sheet && image.IsEnabled
            && image.Transform.Rect.Contains(image.Transform.FromWorld(point).AsVector2()));

    private static bool IsCloseButton(ButtonAdv button) => button.m_IsWayOut || button.SceneObject.Name is "OK";

    private sealed class Shared
    {
        public List<WindowShade> Stack { get; } = [];
    }
}
