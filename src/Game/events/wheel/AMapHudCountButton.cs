using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Button in town with a counter. It can be present but invisible.</summary>
public abstract class AMapHudCountButton<T> : Component where T : AMapHudCountButton<T>
{
    [Authored] internal NotificationBadgeController m_NotificationBadge = null!;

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
