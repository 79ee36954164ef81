using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Counters and settings over the town.</summary>
internal static class MapHudScreen
{
    public static SceneObject Make(Artwork kit)
    {
        var screen = Pane.Screen("MapHUD", kit);
        screen.Object.AddComponent<MapHUD>().m_UIRaycaster = screen.Object.GetComponent<UIRaycaster>();
        new CurrencyBar(screen, CurrencyBar.All, offersRefill: true).AddSettingsButton();
        return screen.Object;
    }
}
