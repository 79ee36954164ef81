using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button in town that can be present but invisible.</summary>
public abstract class AMapHudButton<T> : Component where T : AMapHudButton<T>
{
    /// <summary>Defaults to the nearest one above.</summary>
    [Authored] internal CanvasGroup m_CanvasGroup;

    public static void EnableHUDButton()
    {
        var current = GameState.Of<Place>().Instance;
        if (current != null)
            current.EnableButton(true);
    }

    public void EnableButton(bool enable) =>
        (m_CanvasGroup.Alpha, m_CanvasGroup.IsInteractable) = (enable ? 1 : 0, enable);

    protected override void Created() => GameState.Of<Place>().Instance = (T)this;

    private sealed class Place
    {
        public T? Instance;
    }
}
