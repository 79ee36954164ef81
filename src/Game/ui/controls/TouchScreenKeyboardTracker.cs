using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Tells when a keyboard covers a part of the screen. A desktop has keys of its own, so here none ever does.
/// </summary>
public sealed class TouchScreenKeyboardTracker : Component
{
    private bool m_KeyboardShown;
    private int m_KeyboardHeight;

    /// <summary>Whether it is there, and how many pixels it is high.</summary>
    public event Action<bool, int>? OnKeyboardShown;

    private static bool IsKeyboardVisible => false;

    public static int GetKeyboardHeight() => 0;

    protected override void Started() => m_KeyboardHeight = GetKeyboardHeight();

    protected override void LateFrame()
    {
        var height = GetKeyboardHeight();
        if (IsKeyboardVisible == m_KeyboardShown || height == m_KeyboardHeight)
            return;
        (m_KeyboardShown, m_KeyboardHeight) = (IsKeyboardVisible, height);
        OnKeyboardShown?.Invoke(m_KeyboardShown, m_KeyboardHeight);
    }
}
