using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Accounts for signing in, and passes that replace them.</summary>
internal sealed class SignInScenes(ContentBuild build)
{
    private const float Width = 560, Side = 50, Room = Width - 2 * Side;

    public void Add()
    {
        AddAccounts();
        AddPasses();
    }

    private void AddAccounts()
    {
        var (view, panel) = AddWindow<SignInPopup>(SignInPopup.Scene, "SignIn:Title", 420);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(Side, 56, Room, 100)), "SignIn:Text");
        view.m_FacebookConnectButton = AddButton(0, "Connect1", v => v.OnFacebookConnect);
        view.m_FacebookConnectedButton = AddButton(0, "Disconnect1", v => v.OnFacebookLogout, air: 80);
        view.m_AppleSignInButton = AddButton(1, "Connect2", v => v.OnAppleSignInButtonPressed);
        view.m_AppleSignOutButton = AddButton(1, "Disconnect2", v => v.OnAppleSignOutButtonPressed);
        view.m_SignInWithApple = view.SceneObject.AddComponent<SignInWithApple>();
        view.m_FacebookPicture = panel.LatePicture(new Rect(Side, 178, 70, 70));

        SceneObject AddButton(int row, string name, Func<SignInPopup, Action> pressed, float air = 0)
        {
            var button = panel.CreamButton(name, new Rect(Side + air, 176 + row * 100, Room - air, 76));
            Pane.Localize(button, $"SignIn:{name}");
            button.onTapped.Calls(view, pressed);
            return button.SceneObject;
        }
    }

    private void AddPasses()
    {
        var (view, panel) = AddWindow<HarbourPassWindow>(HarbourPassWindow.Scene, "HarbourPass:Title", 464);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(Side, 56, Room, 100)), "HarbourPass:Text");
        foreach (var (i, name) in new[] { "Odette", "Milo", "Victor" }.Index())
            panel.CreamButton(name, new Rect(Side + 60, 170 + i * 84, Room - 120, 70))
                .onTapped.Calls(view, v => v.OnPassPressed, name.ToLowerInvariant());
    }

    private (T View, Pane Panel) AddWindow<T>(AssetPath path, string title, float height) where T : PlainWindow, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var view = screen.Object.AddComponent<T>();
        var panel = screen.OpenWindow(Width, height);
        view.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("…", width: 380), title);
        panel.CloseButton().onTapped.Calls(view, v => v.OnClosePressed);
        screen.BackKey().Calls(view, v => v.OnClosePressed);
        build.BuiltIn.AddScene(screen.Object.Name, screen.Object);
        return (view, panel);
    }
}
