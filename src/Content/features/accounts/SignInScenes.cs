/*
 * Builds two windows: one for connecting accounts, the other for choosing one of three passes. Add
 * makes both through AddWindow, which creates the screen, its view component and the ways to close
 * it, and registers it among the built-in scenes. AddAccounts and AddPasses then fill the returned
 * panel and connect the buttons to the returned view.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Accounts for signing in, and passes that replace them.</summary>
internal sealed class SignInScenes(ContentBuild build)
{
    private const float Width = 700, Side = 40, Room = Width - 2 * Side;

    public void Add()
    {
        AddAccounts();
        AddPasses();
    }

    private void AddAccounts()
    {
        const float height = 132, gap = 14, card = 190;
        var (view, panel) = AddWindow<SignInPopup>(SignInPopup.Scene, "SignIn:Title", 474);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(Side, 52, Room, 84)), "SignIn:Text");
        // The rows have to exist before the buttons, since AddButton looks up its tray in this
        // array. They start at 146 and 292, and the second ends at 424 in a window of 474.
        var rows = new[] { AddRow(0, "pass-harbour"), AddRow(1, "pass-lighthouse") };
        // The two buttons of a row lie at exactly the same place. The view gets each as a separate
        // object so that it can show the one that fits the state of the account.
        view.m_FacebookConnectButton = AddButton(0, "Connect1", v => v.OnFacebookConnect);
        view.m_FacebookConnectedButton = AddButton(0, "Disconnect1", v => v.OnFacebookLogout);
        view.m_AppleSignInButton = AddButton(1, "Connect2", v => v.OnAppleSignInButtonPressed);
        view.m_AppleSignOutButton = AddButton(1, "Disconnect2", v => v.OnAppleSignOutButtonPressed);
        view.m_SignInWithApple = view.SceneObject.AddComponent<SignInWithApple>();
        view.m_FacebookPicture = rows[0].LatePicture(new Rect(41, 38, 42, 50));

        Pane AddRow(int row, string pass)
        {
            var tray = panel.Tray(new Rect(Side, 146 + row * (height + gap), Room, height));
            tray.Picture(pass, 100, height / 2 + 4);
            return tray;
        }

        SceneObject AddButton(int row, string name, Func<SignInPopup, Action> pressed)
        {
            var button = rows[row].CreamButton(name, new Rect(card, 28, Room - card - 24, 76));
            Pane.Localize(button, $"SignIn:{name}");
            button.onTapped.Calls(view, pressed);
            return button.SceneObject;
        }
    }

    private void AddPasses()
    {
        // Three cards and two gaps fill the room exactly: 3 * 196 + 2 * 16 = 620. The cards start
        // at 40, 252 and 464. Another pass needs other measures.
        const float width = 196, gap = 16, height = 286;
        var (view, panel) = AddWindow<HarbourPassWindow>(HarbourPassWindow.Scene, "HarbourPass:Title", 470);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(Side, 52, Room, 84)), "HarbourPass:Text");
        foreach (var (i, name) in new[] { "Odette", "Milo", "Victor" }.Index())
        {
            var card = panel.Card(new Rect(Side + i * (width + gap), 146, width, height));
            card.Light(new Rect(4, 4, width - 8, 200));
            // The name in lower case selects the drawing and is also what OnPassPressed receives:
            // "Milo" gives "pass-milo" and "milo". A new name needs a drawing to match.
            card.Picture($"pass-{name.ToLowerInvariant()}", width / 2, 122, 1.5f);
            card.Picture("pass-stamp", width - 34, 176);
            card.CreamButton(name, new Rect(14, 204, width - 28, 64))
                .onTapped.Calls(view, v => v.OnPassPressed, name.ToLowerInvariant());
        }
    }

    /// <summary>
    /// Creates an empty window of the common width with its view. PlainWindow supplies m_Window and
    /// OnClosePressed, which the close button and the back key share.
    /// </summary>
    private (T View, Pane Panel) AddWindow<T>(AssetPath path, string title, float height) where T : PlainWindow, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var view = screen.Object.AddComponent<T>();
        var panel = screen.OpenWindow(Width, height);
        view.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("…", width: 380), title);
        panel.CloseButton().onTapped.Calls(view, v => v.OnClosePressed);
        screen.BackKey().Calls(view, v => v.OnClosePressed);
        // The screen is registered before the callers have filled it; they go on adding to the
        // same object afterwards.
        build.BuiltIn.AddScene(screen.Object.Name, screen.Object);
        return (view, panel);
    }
}
