/*
 * Fills the levels page of the cheats menu: buttons that open other scenes by name, a counter of
 * played levels whose buttons and text belong to the shared CheatsView, and the choices of
 * difficulty, which one controller on the screen holds together.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsLevelsPart() : CheatsPart(On.Levels, "Kinds of levels")
{
    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = CheatsMenu.ViewOf(page);
        var scenes = page.ToolScreen.SceneObject.AddComponent<SceneButton>();
        page.Button("VIP levels").Clicked.Calls(scenes, static s => s.Open, "CheatsVIP");
        page.Button("Episode levels").Clicked.Calls(scenes, static s => s.Open, "CheatsEpisode");
        page.Button("Cooking event").Clicked.Calls(view, static v => v.OnUnlockCookingEventButtonClicked);

        page.Caption("Levels played since the installation");
        page.Button("−", 80).Clicked.Calls(view, static v => v.OnCPEPlayLevelsDecrement);
        view.cpePlayLevelsAmountText = page.Text("0", 80);
        page.Button("+", 80).Clicked.Calls(view, static v => v.OnCPEPlayLevelsIncrement);

        page.Caption("Difficulty");
        var all = page.ToolScreen.SceneObject.AddComponent<CheatsDynamicDifficultyButtonsController>();
        // The local Add below makes both the button and its behaviour. This one and the very easy
        // one also get the default star of 1, so their flags must be set to tell them from the
        // real 1 star button.
        all.m_GlobalEnableButton = Add("Easier levels (idle)");
        all.m_GlobalEnableButton.m_IsGlobalEnableButton = true;
        all.m_Star1Button = Add("1 star (idle)");
        all.m_Star2Button = Add("2 stars (idle)", star: 2);
        all.m_Star3Button = Add("3 stars (idle)", star: 3);
        all.m_SuperCasualButton = Add("Very easy (idle)");
        all.m_SuperCasualButton.m_IsSuperCasual = true;

        // Returns the behaviour and not the button, because the controller's fields and the flags
        // need the behaviour.
        CheatsDynamicDifficultyButton Add(string text, int star = 1)
        {
            var button = page.Button(text);
            var difficulty = button.SceneObject.AddComponent<CheatsDynamicDifficultyButton>();
            (difficulty.m_Button, difficulty.m_Star) = (button, star);
            button.Clicked.Calls(difficulty, static d => d.OnButtonPressed);
            return difficulty;
        }
    }
}
