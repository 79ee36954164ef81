using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Confirmation before a goal is swapped for another one.</summary>
internal sealed class GoalSwapScene(ContentBuild build)
{
    public void Add()
    {
        const float width = 600;
        var path = ScenePaths.kDailyGoalSwapModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<DailyGoalSwapModal>();
        var panel = screen.OpenWindow(width, 440);
        modal.m_Window = panel.Behaviour;
        panel.HostNell(build, "icon-book", 1.9f);
        Pane.Localize(panel.Title("Another goal?", Tone.Grape, 420), "DailyGoalSwapModal:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        panel.Light(new Rect(width / 2 - 110, 56, 220, 160));
        panel.Picture("icon-swap", width / 2, 136, 2.4f);
        Pane.Localize(
            panel.Label("You’ll lose your progress on this one.", TextStyle.Body, new Rect(50, 206, width - 100, 84)),
            "DailyGoalSwapModal:Message");
        var (swap, price) = panel.BuyButton(Tone.Honey, "Swap", "1", new Rect(140, 310, width - 280, 90));
        Pane.Localize(swap, "DailyGoalSwapModal:Swap");
        swap.onTapped.Calls(modal, m => m.OnSwapButtonPressed);
        modal.m_SwapCostText = price;
        modal.m_BalanceChangeEffectsCanvas = screen.Layer("Effects").Object;
        modal.m_BalanceChangeEffectPrefab = QuestWindows.MakeBalanceChange(build, screen);
        modal.m_CurrencyHud = new CurrencyBar(screen, CurrencyBar.All).Hud;
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
