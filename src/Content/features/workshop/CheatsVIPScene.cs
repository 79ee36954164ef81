/*
 * Builds the page of cheats for VIP levels, which a button of CheatsLevelsPart opens by the text
 * "CheatsVIP". Three toggles show the state, and the buttons below them call the CheatsViewVIP on
 * the screen object.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class CheatsVIPScene() : ToolScene("CheatsVIP", "VIP levels")
{
    public override bool IsTest => false;

    public override void Add(ToolPage page, ContentBuild build)
    {
        var view = page.ToolScreen.SceneObject.AddComponent<CheatsViewVIP>();
        page.ToolScreen.Closing.Calls(view, static v => v.OnCloseButton);
        view.m_VIPLevelsUnlocked = Shown("All stars are won");
        view.m_VIPFeatureUnlocked = Shown("The feature is open");
        view.m_VIPLevelsEnabledConstantIsOne = Shown("The levels are enabled");
        page.NewLine();
        page.Button("Completed").Clicked.Calls(view, static v => v.OnVIPCompletedButton);
        page.Button("Expired").Clicked.Calls(view, static v => v.OnVIPExpiredButton);
        page.Button("Locked").Clicked.Calls(view, static v => v.OnVIPLockedButton);
        page.Button("Info").Clicked.Calls(view, static v => v.OnVIPInfoButton);
        page.Button("Intro").Clicked.Calls(view, static v => v.OnVIPIntro);
        page.Button("Next level").Clicked.Calls(view, static v => v.OnVIPLevelIntroButton);
        page.Button("Reset session").Clicked.Calls(view, static v => v.OnVIPCheatResetSessionButton);

        // Makes a toggle that can't be switched by hand. It serves as a lamp for the view, which
        // holds it in a field, and so it has no handler for changes.
        Toggle Shown(string text)
        {
            var toggle = page.Toggle(text, 400);
            toggle.IsInteractable = false;
            return toggle;
        }
    }
}
