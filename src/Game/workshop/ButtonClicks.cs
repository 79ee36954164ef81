using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Helpers for scenes in which a button may be missing.</summary>
internal static class ButtonClicks
{
    public static void Bind(this Button? button, Action action)
    {
        if (button != null)
            button.Clicked.Add(action);
    }

    public static void Unbind(this Button? button, Action action)
    {
        if (button != null)
            button.Clicked.Remove(action);
    }
}
