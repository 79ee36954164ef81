/*
 * Builds the window in which the player enters a user name. Add creates the screen and its
 * SelectUsernameView, places a message, a field and a button below each other, and puts the scene
 * into the bundle that its path names. The view receives the three parts and handles confirming
 * and closing.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window for choosing a user name.</summary>
internal sealed class UsernameScene(ContentBuild build)
{
    private const float Width = 640;
    private const float Side = 60;

    public void Add()
    {
        var path = ScenePaths.kSelectUsername;
        var screen = Pane.Screen(path.name!, build.Kit);
        var view = screen.Object.AddComponent<SelectUsernameView>();
        var panel = screen.OpenWindow(Width, 420);
        view.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("User name", width: 420), "SelectUsername:Title");
        panel.CloseButton().onTapped.Calls(view, v => v.OnClosePressed);
        panel.HostNell(build, "pass-harbour", 0.74f);
        screen.BackKey().Calls(view, v => v.OnClosePressed);
        // The message gets no text id, because the view holds the label for its errors. It ends at
        // 170, 16 above the field.
        view.ErrorMessageText = panel.Label("…", TextStyle.Body, new Rect(Side, 60, Width - 2 * Side, 110));
        view.UsernameField = panel.Input<OrbanitInputField>(
            "…", new Rect(Side, 186, Width - 2 * Side, 64), limit: 20);
        view.UsernameField.SceneObject.AddComponent<TypingFocus>();
        Pane.Localize(view.UsernameField, "SelectUsername:Hint");
        // A margin of 160 on both sides centres the button: 640 - 320 leaves a width of 320.
        view.ConfirmUsernameButton = panel.GreenButton("Choose", new Rect(160, 296, Width - 320, 84));
        view.ConfirmUsernameButton.onTapped.Calls(view, v => v.OnConfirmUsernameButton);
        Pane.Localize(view.ConfirmUsernameButton, "SelectUsername:Choose");
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
    }
}
