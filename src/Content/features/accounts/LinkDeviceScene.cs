/*
 * Builds the window for moving a town to another device: a picture on top and below it one group
 * of content for each step. Add creates the window, then AddOptions, AddCodes and AddLetters add
 * the groups and store them, with their fields and buttons, in the LinkDeviceView that handles the
 * taps. AddGroup, AddField and AddButton give the steps a common form. The groups are stacked in
 * one column and are not hidden here, so which one shows is up to the view.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Steps for moving a town to another device, shown one at a time.</summary>
internal sealed class LinkDeviceScene(ContentBuild build)
{
    private const float Width = 660;
    private const float Side = 60;
    private const float Room = Width - 2 * Side;

    /// <summary>
    /// Created with the instance, so one instance stands for one screen; a second call of Add would
    /// put another window on the same one.
    /// </summary>
    private readonly Pane m_Screen = Pane.Screen(ScenePaths.kLinkDevice.name!, build.Kit);

    public void Add()
    {
        const float width = Width - 64, height = 212;
        var view = m_Screen.Object.AddComponent<LinkDeviceView>();
        var panel = m_Screen.OpenWindow(Width, 600);
        view.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Other device", width: 440), "LinkDevice:Title");
        view.m_CloseButton = panel.CloseButton();
        view.m_CloseButton.onTapped.Calls(view, v => v.OnClosePressed);
        m_Screen.BackKey().Calls(view, v => v.OnClosePressed);

        // From here on the panel stacks its content, so slots get sizes rather than positions. The
        // picture comes first and therefore stays above whichever group is shown.
        panel.Column(top: 52, side: 0, bottom: 32, gap: 18);
        panel.Slot("Picture", width, height).Stage(new Rect(0, 0, width, height))
            .Picture("device-move", width / 2, height - 22, 0.9f);
        AddOptions(view, panel);
        AddCodes(view, panel);
        AddLetters(view, panel);
        var done = AddGroup(panel, "Done", "LinkDevice:Done");
        view.LinkSuccessGroup = done.Object;
        // The last step has nothing left to do, so its button closes the window through the same
        // method as the close button and the back key.
        AddButton(done, "LinkDevice:Go", isMain: true).onTapped.Calls(view, v => v.OnClosePressed);
        build.BuiltIn.AddScene(m_Screen.Object.Name, m_Screen.Object);
    }

    private static void AddOptions(LinkDeviceView view, Pane panel)
    {
        var main = AddGroup(panel, "Start", "LinkDevice:Start");
        view.MainOptionsGroup = main.Object;
        AddButton(main, "LinkDevice:UseCode", isMain: true).onTapped.Calls(view, v => v.OnLinkDeviceButton);
        AddButton(main, "LinkDevice:UseEmail").onTapped.Calls(view, v => v.OnUseMyEmailButton);
        var signIn = AddButton(main, "LinkDevice:SignIn");
        signIn.onTapped.Calls(view, v => v.OnSocialButton);
        // The view gets the slot around the button, not the button itself, so that hiding it also
        // takes away the slot's place in the column.
        view.m_SocialLoginButton = signIn.SceneObject.Parent!;
        // Three small buttons with gaps of 10, or two large ones with a gap of 20, fill the width
        // of 540. A third is 173.3, so the small ones start at 0, 183.3 and 366.7; a half is 260,
        // so the second large one starts at 280.
        const float third = (Room - 20) / 3, half = (Room - 20) / 2;
        var row = main.Slot("Questions", Room, 64);
        AddSmall("LinkDevice:Help", 0).onTapped.Calls(view, v => v.OnHelpshiftButton);
        AddSmall("LinkDevice:Terms", 1).onTapped.Calls(view, v => v.OnLegalButton);
        AddSmall("LinkDevice:Privacy", 2).onTapped.Calls(view, v => v.OnPrivacyButton);

        var link = AddGroup(panel, "Which", "LinkDevice:Which");
        view.LinkOptionsGroup = link.Object;
        var devices = link.Slot("Devices", Room, 100);
        AddWhich("LinkDevice:Old", 0).onTapped.Calls(view, v => v.OnOldDeviceButton);
        AddWhich("LinkDevice:New", Room - half).onTapped.Calls(view, v => v.OnNewDeviceButton);

        ButtonAdv AddWhich(string id, float x)
        {
            var button = devices.TealButton(Name(id), new Rect(x, 0, half, 92));
            Pane.Localize(button, id);
            return button;
        }

        // Takes the position in the row, from 0 to 2, whereas AddWhich takes the x coordinate
        // itself.
        ButtonAdv AddSmall(string id, int place)
        {
            var button = row.CreamButton(Name(id), new Rect(place * (third + 10), 0, third, 56));
            Pane.Localize(button, id);
            return button;
        }
    }

    private static void AddCodes(LinkDeviceView view, Pane panel)
    {
        var get = AddGroup(panel, "Code", "LinkDevice:Code");
        view.GetCodeGroup = get.Object;
        var tray = get.Slot("Code", Room, 116).Tray(new Rect(0, 0, Room, 116));
        // The tray is placed freely within a slot, which reserves its height of 116 in the column.
        // The larger size applies to a copy of the headline style, so other headlines keep theirs.
        view.SyncIdText = tray.Label("ABCD2345", TextStyle.Headline with { Size = 56 }, new Rect(20, 8, Room - 40, 100));
        Pane.Localize(get.Paragraph("Good for", TextStyle.Body), "LinkDevice:GoodFor");
        view.SyncIdExpirationText = get.Paragraph("15 min", TextStyle.Number);

        var enter = AddGroup(panel, "Enter", "LinkDevice:Enter");
        view.EnterCodeGroup = enter.Object;
        view.SyncIdField = AddField(enter, "LinkDevice:CodeHint", 12);
        view.LinkButton = AddButton(enter, "LinkDevice:Link", isMain: true);
        view.LinkButton.onTapped.Calls(view, v => v.FinishedEnteringSyncCode);
    }

    /// <summary>
    /// Adds the two steps that go by e-mail: asking for a letter, then entering the code from it.
    /// Both instructions are labels that the view holds, which is why their groups are created
    /// without a text id.
    /// </summary>
    private static void AddLetters(LinkDeviceView view, Pane panel)
    {
        var email = AddGroup(panel, "Email", null);
        view.UseMyEmailGroup = email.Object;
        view.m_UseMyEmailInstructions = email.Paragraph("…", TextStyle.Body);
        view.m_EmailInputField = AddField(email, "LinkDevice:EmailHint", 254);
        view.m_UseMyEmailSubmitButton = AddButton(email, "LinkDevice:SendLetter", isMain: true);
        view.m_UseMyEmailSubmitButton.onTapped.Calls(view, v => v.OnUseMyEmailSubmitButton);

        var code = AddGroup(panel, "EmailCode", null);
        view.UseMyEmailEnterCodeGroup = code.Object;
        view.m_UseMyEmailEnterCodeInstructions = code.Paragraph("…", TextStyle.Body);
        view.m_EnterEmailCodeInputField = AddField(code, "LinkDevice:CodeHint", 12);
        view.m_UseMyEmailEnterCodeSubmitButton = AddButton(code, "LinkDevice:Link", isMain: true);
        view.m_UseMyEmailEnterCodeSubmitButton.onTapped.Calls(view, v => v.OnEnterEmailCodeSubmitButton);
    }

    /// <summary>Adds the content of a step below the picture.</summary>
    /// <param name="text">Text id; null when code sets the text.</param>
    private static Pane AddGroup(Pane panel, string name, string? text)
    {
        // The group spans the whole window, and its own column keeps the side margins. The height
        // of 200 is a starting value; the column places the content.
        var group = panel.Part(name, new Rect(0, 0, Width, 200));
        group.Column(top: 0, Side, bottom: 0, gap: 14);
        if (text is not null)
            Pane.Localize(group.Paragraph("…", TextStyle.Body), text);
        return group;
    }

    private static InputField AddField(Pane group, string hint, int limit)
    {
        // The slot is 8 higher than the field, which leaves some air below it.
        var field = group.Slot("Field", Room, 72).Input<OrbanitInputField>("…", new Rect(0, 0, Room, 64), limit: limit);
        field.SceneObject.AddComponent<TypingFocus>();
        Pane.Localize(field, hint);
        return field;
    }

    /// <summary>
    /// Adds a button in a slot of its own: green and 80 high for the main way, cream and 66 high
    /// for others. The slot is 6 higher than the button, so a main button takes 86 of the column.
    /// </summary>
    private static ButtonAdv AddButton(Pane group, string id, bool isMain = false)
    {
        var place = new Rect(0, 0, Room - 80, isMain ? 80 : 66);
        var slot = group.Slot("Way", place.Width, place.Height + 6);
        var button = isMain ? slot.GreenButton(Name(id), place) : slot.CreamButton(Name(id), place);
        Pane.Localize(button, id);
        return button;
    }

    /// <summary>
    /// Takes the part behind the first colon as the object's name: "LinkDevice:UseCode" gives
    /// "UseCode". An id without a colon is returned whole, because IndexOf gives -1.
    /// </summary>
    private static string Name(string id) => id[(id.IndexOf(':') + 1)..];
}
