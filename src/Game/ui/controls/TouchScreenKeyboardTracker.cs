using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reports when an on-screen keyboard covers part of the screen, which never happens on a desktop.</summary>
public sealed class TouchScreenKeyboardTracker : Component
{
    private bool m_KeyboardShown;
    private int m_KeyboardHeight;

    /// <summary>Receives whether the keyboard is visible, and its height in pixels.</summary>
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
