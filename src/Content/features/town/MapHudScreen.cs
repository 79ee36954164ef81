using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Counters and settings over the town.</summary>
internal static class MapHudScreen
{
    public static SceneObject Make(ContentBuild build)
    {
        var screen = Pane.Screen("MapHUD", build.Kit);
        var hud = screen.Object.AddComponent<MapHUD>();
        hud.m_UIRaycaster = screen.Object.GetComponent<UIRaycaster>();
        ShopButton.AddTo(screen, hud);
        TotemPanel.AddTo(screen, build);
        new CurrencyBar(screen, CurrencyBar.All, offersRefill: true, leadsToShop: true).AddSettingsButton();
        return screen.Object;
    }
}
