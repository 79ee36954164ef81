using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Steps for moving a town to another device, shown one at a time.</summary>
internal sealed class LinkDeviceScene(ContentBuild build)
{
    private const float Width = 640;
    private const float Height = 560;
    private const float Side = 60;
    private const float Room = Width - 2 * Side;

    private readonly Pane m_Screen = Pane.Screen(ScenePaths.kLinkDevice.name!, build.Kit);

    public void Add()
    {
        var view = m_Screen.Object.AddComponent<LinkDeviceView>();
        var panel = m_Screen.OpenWindow(Width, Height);
        view.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Other device", width: 440), "LinkDevice:Title");
        view.m_CloseButton = panel.CloseButton();
        view.m_CloseButton.onTapped.Calls(view, v => v.OnClosePressed);
        m_Screen.BackKey().Calls(view, v => v.OnClosePressed);

        AddOptions(view, panel);
        AddCodes(view, panel);
        AddLetters(view, panel);
        var done = AddGroup(panel, "Done", "LinkDevice:Done");
        view.LinkSuccessGroup = done.Object;
        AddPicture(done, 340);
        AddButton(done, "LinkDevice:Go", 400, isMain: true).onTapped.Calls(view, v => v.OnClosePressed);
        build.BuiltIn.AddScene(m_Screen.Object.Name, m_Screen.Object);
    }

    private static void AddOptions(LinkDeviceView view, Pane panel)
    {
        var main = AddGroup(panel, "Start", "LinkDevice:Start");
        view.MainOptionsGroup = main.Object;
        // When sign-in is not available, the other options move together.
        var ways = main.Part("Ways", new Rect(Side + 40, 186, Room - 80, 256));
        ways.Column(top: 0, side: 0, bottom: 0, gap: 22);
        AddWay("LinkDevice:UseCode", isMain: true).onTapped.Calls(view, v => v.OnLinkDeviceButton);
        AddWay("LinkDevice:UseEmail").onTapped.Calls(view, v => v.OnUseMyEmailButton);
        var signIn = AddWay("LinkDevice:SignIn");
        signIn.onTapped.Calls(view, v => v.OnSocialButton);
        view.m_SocialLoginButton = signIn.SceneObject.Parent!;
        const float third = (Room - 20) / 3, half = (Room - 20) / 2;
        AddSmall("LinkDevice:Help", 0).onTapped.Calls(view, v => v.OnHelpshiftButton);
        AddSmall("LinkDevice:Terms", 1).onTapped.Calls(view, v => v.OnLegalButton);
        AddSmall("LinkDevice:Privacy", 2).onTapped.Calls(view, v => v.OnPrivacyButton);

        var link = AddGroup(panel, "Which", "LinkDevice:Which");
        view.LinkOptionsGroup = link.Object;
        AddPicture(link, scale: 1.2f);
        AddWhich("LinkDevice:Old", Side).onTapped.Calls(view, v => v.OnOldDeviceButton);
        AddWhich("LinkDevice:New", Width - Side - half).onTapped.Calls(view, v => v.OnNewDeviceButton);

        ButtonAdv AddWay(string id, bool isMain = false)
        {
            var place = new Rect(0, 0, Room - 80, isMain ? 80 : 66);
            return AddButton(ways.Slot("Way", place.Width, place.Height), id, place, isMain);
        }

        ButtonAdv AddWhich(string id, float x)
        {
            var button = link.TealButton(Name(id), new Rect(x, 180, half, 92));
            Pane.Localize(button, id);
            return button;
        }

        ButtonAdv AddSmall(string id, int place)
        {
            var button = main.CreamButton(Name(id), new Rect(Side + place * (third + 10), 470, third, 56));
            Pane.Localize(button, id);
            return button;
        }
    }

    private static void AddCodes(LinkDeviceView view, Pane panel)
    {
        var get = AddGroup(panel, "Code", "LinkDevice:Code");
        view.GetCodeGroup = get.Object;
        AddPicture(get, Height - 24);
        var tray = get.Tray(new Rect(Side, 200, Room, 120));
        view.SyncIdText = tray.Label("ABCD2345", TextStyle.Headline with { Size = 56 }, new Rect(20, 10, Room - 40, 100));
        Pane.Localize(get.Label("Good for", TextStyle.Body, new Rect(Side, 334, Room, 36)), "LinkDevice:GoodFor");
        view.SyncIdExpirationText = get.Label("15 min", TextStyle.Number, new Rect(Side, 370, Room, 40));

        var enter = AddGroup(panel, "Enter", "LinkDevice:Enter");
        view.EnterCodeGroup = enter.Object;
        AddPicture(enter);
        view.SyncIdField = AddField(enter, "LinkDevice:CodeHint", 12);
        view.LinkButton = AddButton(enter, "LinkDevice:Link", 272, isMain: true);
        view.LinkButton.onTapped.Calls(view, v => v.FinishedEnteringSyncCode);
    }

    private static void AddLetters(LinkDeviceView view, Pane panel)
    {
        var email = AddGroup(panel, "Email", null);
        view.UseMyEmailGroup = email.Object;
        AddPicture(email);
        view.m_UseMyEmailInstructions = AddText(email);
        view.m_EmailInputField = AddField(email, "LinkDevice:EmailHint", 254);
        view.m_UseMyEmailSubmitButton = AddButton(email, "LinkDevice:SendLetter", 272, isMain: true);
        view.m_UseMyEmailSubmitButton.onTapped.Calls(view, v => v.OnUseMyEmailSubmitButton);

        var code = AddGroup(panel, "EmailCode", null);
        view.UseMyEmailEnterCodeGroup = code.Object;
        AddPicture(code);
        view.m_UseMyEmailEnterCodeInstructions = AddText(code);
        view.m_EnterEmailCodeInputField = AddField(code, "LinkDevice:CodeHint", 12);
        view.m_UseMyEmailEnterCodeSubmitButton = AddButton(code, "LinkDevice:Link", 272, isMain: true);
        view.m_UseMyEmailEnterCodeSubmitButton.onTapped.Calls(view, v => v.OnEnterEmailCodeSubmitButton);
    }

    /// <param name="text">Text id; null when code sets the text.</param>
    private static Pane AddGroup(Pane panel, string name, string? text)
    {
        var group = panel.Layer(name);
        if (text is not null)
            Pane.Localize(AddText(group), text);
        return group;
    }

    /// <summary>Adds the picture of a town that moves between devices.</summary>
    private static void AddPicture(Pane group, float bottom = Height - 40, float scale = 0.84f) =>
        group.Picture("device-move", Width / 2, bottom, scale);

    private static Label AddText(Pane group) => group.Label("…", TextStyle.Body, new Rect(Side, 60, Room, 120));

    private static InputField AddField(Pane group, string hint, int limit)
    {
        var field = group.Input<OrbanitInputField>("…", new Rect(Side, 184, Room, 64), limit: limit);
        field.SceneObject.AddComponent<TypingFocus>();
        Pane.Localize(field, hint);
        return field;
    }

    private static ButtonAdv AddButton(Pane group, string id, float top, bool isMain = false) =>
        AddButton(group, id, new Rect(Side + 40, top, Room - 80, isMain ? 80 : 66), isMain);

    private static ButtonAdv AddButton(Pane group, string id, Rect place, bool isMain)
    {
        var button = isMain ? group.GreenButton(Name(id), place) : group.CreamButton(Name(id), place);
        Pane.Localize(button, id);
        return button;
    }

    private static string Name(string id) => id[(id.IndexOf(':') + 1)..];
}
