/*
 * Builds the legal menu, the privacy menu, the consent form and the age gate as scenes. The four
 * builders share AddWindow, which creates the screen with its behaviour, title and ways to close,
 * and already hands the scene to its bundle. The builder then stacks paragraphs, rows and buttons
 * in the panel's column, connects the buttons to the behaviour and stores in its fields whatever
 * must change at run time. Order in the code is order on the screen, since the column places the
 * slots.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Legal texts, consent settings, and consent forms.</summary>
internal sealed class PrivacyScenes(ContentBuild build)
{
    /// <summary>
    /// Used by the age gate only; the other windows declare a width of their own. Side is the
    /// margin they share.
    /// </summary>
    private const float Width = 620;
    private const float Side = 40;

    public void Add()
    {
        AddLegal();
        AddPrivacy();
        AddConsentForm();
        AddAgeGate();
    }

    /// <summary>
    /// One screen holds two windows: the list of buttons and the smaller About window. Both belong
    /// to the same LegalMenu.
    /// </summary>
    private void AddLegal()
    {
        const float width = 520, button = 360;
        var (menu, screen, panel) = AddWindow<LegalMenu>(ScenePaths.kLegalMenu, "SettingsMenu:Legal", width);
        panel.HostNellAnywhere(build, "icon-scroll", 1.9f);
        panel.Column(top: 66, Side, bottom: 34, gap: 14);
        AddButton("LegalMenu:About").onTapped.Calls(menu, m => m.OnAboutButtonPressed);
        // The handler receives a text key and not an address, so the link itself is looked up in
        // the texts. One handler can thus serve several links.
        AddButton("LegalMenu:Privacy").onTapped.Calls(menu, m => m.OnLinkPressed, "SettingsMenu:Legal:QuendalPrivacyTermsUrl");
        AddButton("LegalMenu:Terms").onTapped.Calls(menu, m => m.OnLinkPressed, "LegalMenu:TermsUrl");
        AddButton("LegalMenu:Licences").onTapped.Calls(menu, m => m.OnLicensesButtonPressed);
        AddButton("SettingsMenu:Credits").onTapped.Calls(menu, m => m.OnCreditsButtonPressed);
        menu.m_CCPAIdentityPINText = panel.Paragraph("PIN: 12345678", TextStyle.Caption.Centred);

        var about = screen.Window("About", width, 300);
        // The menu needs this reference to open the second window. Its close button calls the same
        // OnClosePressed as the main window's, so that handler has to deal with both.
        menu.m_AboutMenu = about.Behaviour;
        Pane.Localize(about.Title("About", width: 300), "LegalMenu:About");
        about.CloseButton().onTapped.Calls(menu, m => m.OnClosePressed);
        about.Column(top: 60, Side, bottom: 40, gap: 10);
        about.Slot("Logo", 400, 130).With(build.Art("loading")).Picture("logo", 200, 65, 0.36f);
        Pane.Localize(about.Paragraph("…", TextStyle.Body), "LegalMenu:AboutText");

        ButtonAdv AddButton(string id)
        {
            // The sample text is what follows the first colon: "LegalMenu:About" gives "About".
            // Without a colon IndexOf returns -1, and the whole id is used.
            var made = panel.Slot("Slot", button, 70).CreamButton(id[(id.IndexOf(':') + 1)..], new Rect(0, 0, button, 66));
            Pane.Localize(made, id);
            return made;
        }
    }

    /// <summary>
    /// Three rows have the same build, and AddRow derives their text keys from the name: "Usage"
    /// leads to "PrivacyMenu:Usage" and "PrivacyMenu:UsageText".
    /// </summary>
    private void AddPrivacy()
    {
        const float width = 700, widthOfRow = width - 2 * Side, height = 116, button = 150;
        var (menu, _, panel) = AddWindow<GDPRAgeGateMenu>(ScenePaths.kGDPRAgeGateMenu, "SettingsMenu:Privacy", width);
        panel.HostNellAnywhere(build, "icon-shield", 1.9f);
        panel.Column(top: 66, Side, bottom: 34, gap: 14);
        Pane.LocalizeLinks(
            panel.Paragraph("…", TextStyle.Body),
            "PrivacyMenu:Intro",
            ("LegalMenu:Privacy", OpenTMPTextHyperLinks.LinkType.Url));
        var marketing = AddRow("Marketing");
        var inGame = AddRow("InGame");
        var usage = AddRow("Usage");
        marketing.Button.onTapped.Calls(menu, m => m.OnTargetedMarketingChangeButtonPressed);
        inGame.Button.onTapped.Calls(menu, m => m.OnQuendalInGameChangeButtonPressed);
        usage.Button.onTapped.Calls(menu, m => m.OnUsageSharingChangeButtonPressed);
        (menu.m_TargettedMarketing, menu.m_InGameTarget) = (marketing.Row, inGame.Row);
        // This button is handed over besides its row, so the menu can treat it separately. The
        // usage row is known to the menu only by its status label.
        menu.m_InGameTargetAdBtn = inGame.Button;
        (menu.m_Status1, menu.m_Status2, menu.m_Status3) = (marketing.Status, inGame.Status, usage.Status);

        (SceneObject Row, ButtonAdv Button, Label Status) AddRow(string name)
        {
            // Three strips of air surround text and button. With a row of 620 the text gets 620 -
            // 150 - 54 = 416 and ends at 434; the button starts at 452 and ends at 602.
            const float air = 18, widthOfText = widthOfRow - button - 3 * air, right = widthOfRow - button - air;
            var row = panel.Slot(name, widthOfRow, height).Tray(new Rect(0, 0, widthOfRow, height));
            Pane.Localize(
                row.Label(name, TextStyle.Number.Left, new Rect(air, 8, widthOfText, 36)), $"PrivacyMenu:{name}");
            Pane.Localize(
                row.Label("…", TextStyle.Small, new Rect(air, 44, widthOfText, 66)), $"PrivacyMenu:{name}Text");
            var status = row.Label("Off", TextStyle.Caption.Centred, new Rect(right, 8, button, 32));
            status.SceneObject.Name = "Status";
            var change = row.CreamButton("Change", new Rect(right, 42, button, 62));
            Pane.Localize(change, "PrivacyMenu:Change");
            // The row returned is the tray's parent, the slot that the column arranges, so
            // switching it off affects the whole place and not just the tray.
            return (row.Object.Parent!, change, status);
        }
    }

    private void AddConsentForm()
    {
        const float width = 540;
        var (form, _, panel) = AddWindow<ConsentForm>(ScenePaths.kConsentForm, "PrivacyMenu:Marketing", width, 400);
        panel.HostNellAnywhere(build, "icon-scroll", 1.9f);
        panel.Column(top: 66, Side, bottom: 30, gap: 16);
        Pane.Localize(panel.Paragraph("…", TextStyle.Body), "ConsentForm:Text");
        // The slot already lies within the column's margins, which is why the switch line is given
        // a side of 0.
        var line = panel.Slot("Line", width - 2 * Side, 74);
        form.m_Switch = line.SwitchLine("icon-gift", "ConsentForm:Allow", 0, side: 0);
        AddButton(panel, "ConsentForm:Save").onTapped.Calls(form, f => f.OnSavePressed);
    }

    private void AddAgeGate()
    {
        var (form, _, panel) = AddWindow<AgeGateForm>(ScenePaths.kAgeGateForm, "AgeGate:Title", Width, 400);
        panel.HostNellAnywhere(build, "dish-cake", 0.74f);
        panel.Column(top: 66, Side, bottom: 30, gap: 14);
        Pane.Localize(panel.Paragraph("…", TextStyle.Body), "AgeGate:Year");
        var year = panel.Slot("Year", 200, 60);
        // Four digits are enough for a year. The limit bounds only the length, so whether the year
        // makes sense is left to the form.
        form.m_Year = year.Input("2000", new Rect(0, 0, 200, 56), InputContent.Integer, limit: 4);
        Pane.Localize(panel.Paragraph("…", TextStyle.Body), "AgeGate:Notice");
        var read = panel.Slot("Read", 300, 70).CreamButton("Read", new Rect(0, 0, 300, 62));
        read.onTapped.Calls(form, f => f.OnLinkPressed, "SettingsMenu:Legal:QuendalPrivacyTermsUrl");
        Pane.Localize(read, "LegalMenu:Privacy");
        // Kept in a field as well as connected, so the form can change the button's state.
        form.m_AcceptButton = AddButton(panel, "AgeGate:Accept");
        form.m_AcceptButton.onTapped.Calls(form, f => f.OnAcceptPressed);
    }

    /// <summary>Adds the button that completes a form.</summary>
    private static ButtonAdv AddButton(Pane panel, string id)
    {
        // The slot is 96 high and the button 80, which leaves 8 above and below it, in addition to
        // the column's gap.
        var button = panel.Slot("Button", 320, 96).GreenButton(id[(id.IndexOf(':') + 1)..], new Rect(0, 8, 320, 80));
        Pane.Localize(button, id);
        return button;
    }

    /// <summary>
    /// The constraint to PlainWindow provides m_Window and OnClosePressed, which this method relies
    /// on. The title is both the key and the sample text.
    /// </summary>
    private (T Menu, Pane Screen, Pane<WindowMotion> Panel) AddWindow<T>(
        AssetPath path, string title, float width, float widthOfTitle = 320)
        where T : PlainWindow, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var menu = screen.Object.AddComponent<T>();
        var panel = screen.OpenWindow(width, 400);
        panel.FadeWhenCovered();
        menu.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title(title, width: widthOfTitle), title);
        panel.CloseButton().onTapped.Calls(menu, m => m.OnClosePressed);
        // The back key and the close button share one handler, so both ways out behave alike.
        screen.BackKey().Calls(menu, m => m.OnClosePressed);
        // The screen is handed over while it has only its frame; callers add the content to the
        // same object afterwards.
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (menu, screen, panel);
    }
}
