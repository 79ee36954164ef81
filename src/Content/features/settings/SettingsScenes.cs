/*
 * Builds the settings window, with tabs for options, the harbour and offers, and the window for
 * choosing a language. AddWindow makes the screen, behaviour, title and both ways to close, and
 * registers the scene; the methods after it fill the panel. AddSettings gives each page of the
 * tabbed card to a helper, which connects buttons to SettingsMenu or to a small behaviour on the
 * part itself. Parts that depend on the player's state are stored in fields, often as whole cells,
 * so that a grid can close up when one is hidden.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Settings window, and the choice of a language.</summary>
internal sealed class SettingsScenes(ContentBuild build)
{
    /// <summary>
    /// Default width in AddWindow and the base for the layout of the language window. The settings
    /// window passes 640 instead.
    /// </summary>
    private const float Width = 520;
    private const float Side = 34;

    public void Add()
    {
        AddSettings();
        AddLanguages();
    }

    private void AddSettings()
    {
        // The height is that of the tabbed card. The window gets 110 + 530 + 92 = 732, and the
        // last 92 hold the two lines for player and version, which start 14 and 42 below the card.
        const float width = 640, top = 110, height = 530;
        var (menu, panel) = AddWindow<SettingsMenu>(
            ScenePaths.kSettingsMenu, "SettingsMenu:Title", top + height + 92, m => m.OnCloseButtonPressed, width);
        menu.m_Window = panel.Behaviour;
        panel.FadeWhenCovered();
        menu.m_PlayerIdLabel1 = Line("Player", 14);
        menu.m_BuildVersionLabel = Line("Version", 42);
        var (_, pages) = panel.TabbedCard(
            new Rect(24, top, width - 48, height),
            ("settingsTab", "SettingsMenu:Options"),
            ("communityTab", "SettingsMenu:Harbour"),
            ("redeemOffersTab", "SettingsMenu:Offers"));

        // The pages come in the order of the tabs above, so moving a tab means changing these
        // indices too.
        var options = pages[0];
        // The three switches start 84 apart, at 28, 112 and 196; the note belongs to the last and
        // follows at 272.
        menu.m_SfxCheckbox = options.SwitchLine("icon-sound", "SettingsMenu:Sound", 28);
        menu.m_MusicCheckBox = options.SwitchLine("icon-music", "SettingsMenu:Music", 112);
        menu.m_NotificationsCheckbox = options.SwitchLine("icon-bell", "SettingsMenu:Reminders", 196);
        var note = options.Label("Note", TextStyle.Small.Centred, new Rect(44, 272, options.Size.X - 88, 48));
        Pane.Localize(note, "SettingsMenu:RemindersNote");
        // The two rows take 2 * 70 + 20 = 160, so they end at 496 within the card's 530.
        AddPlayer(menu, options, 336);
        AddHarbour(menu, pages[1]);
        AddOffers(pages[2]);

        // Only the support asks for these.
        Label Line(string text, float below) => panel.Label(
            text, TextStyle.Small.Centred.In(Palette.Plum),
            new Rect(34, top + height + below, width - 68, 28));
    }

    /// <summary>Adds language, name, address and other devices in two rows.</summary>
    private static void AddPlayer(SettingsMenu menu, Pane page, float top)
    {
        const float side = 34, gap = 14, air = 20, height = 70;
        var width = (page.Size.X - 2 * side - gap) / 2;
        // Cells that are not needed leave no gap.
        var cells = page.Part("Cells", new Rect(side, top, page.Size.X - 2 * side, 2 * height + air));
        var grid = cells.Object.AddComponent<GridLayout>();
        (grid.CellSize, grid.Spacing, grid.Columns) = (new Vector2(width, height) * Pane.Unit, new Vector2(gap, air) * Pane.Unit, 2);
        // The grid fills its cells in the order in which Cell is called: language and name in the
        // first row, other device and address in the second.
        AddPatientButton(Cell(), "Language", "icon-globe").onTapped.Calls(menu, m => m.OnLanguagePressed);
        var username = Cell();
        menu.m_UsernameCell = username.Object;
        menu.m_UsernameButton = AddButton(username, "Username", "icon-smile");
        menu.m_UsernameButton.onTapped.Calls(menu, m => m.OnUsernamePressed);
        // Covers the same area as the button in this cell. The menu holds button and tray
        // separately, so it can show one of them: the invitation to choose a name, or the name
        // itself.
        var name = username.Tray(new Rect(0, 0, width, height));
        menu.m_UsernameLabel = name.Label("Harbourcook", TextStyle.Number, new Rect(12, 0, width - 24, height));
        menu.m_Username = name.Object;
        var device = Cell();
        menu.m_OtherDevice = device.Object;
        AddPatientButton(device, "OtherDevice", "icon-next").onTapped.Calls(menu, m => m.OnLinkedDevicePressed);
        menu.m_LinkedDeviceTick = device.Picture("tick", width - 8, 6).SceneObject;
        var email = Cell();
        var connect = AddButton(email, "Email", "icon-letters");
        connect.onTapped.Calls(menu, m => m.OnEmailPressed);
        // The second button of this cell has the same handler as the first, but shows the address
        // instead of an invitation.
        var edit = email.IconButton("Address", "icon-letters", TextStyle.Body);
        edit.onTapped.Calls(menu, m => m.OnEmailPressed);
        (menu.m_EmailConnectButton, menu.m_EmailEditButton) = (connect.SceneObject, edit.SceneObject);
        // The address is typed by a person, so tags are turned off below to show its characters as
        // they are. Without wrapping, a long one is cut with an ellipsis and stays inside the
        // button.
        var address = menu.m_CurrentValidatedEmailLabel = edit.SceneObject.FindBelow<Label>(withInactive: true)!;
        (address.Block.HasTags, address.Block.Wraps, address.Block.Overflow) = (false, false, TextOverflow.Ellipsis);
        // The cell starts in the state without an address, so the two buttons do not lie over each
        // other.
        edit.SceneObject.IsActive = false;
        // Reward for the address.
        var pearls = menu.m_EmailConnectGemNumLabel = email.Pill("+5", width + 6, -12, icon: "icon-pearl");
        // The label's parent is the whole pill with its icon. Hiding only the label would leave
        // the rest standing.
        menu.m_ConnectEmailUpsaleBadge = pearls.SceneObject.Parent!;

        // The position is 0, 0 because the grid moves the cells; the size matches the grid's
        // CellSize, and the contents are laid out by it.
        Pane Cell() => cells.Part("Cell", new Rect(0, 0, width, height));
    }

    private static void AddOffers(Pane page)
    {
        // The second block starts under the code tray: 30 + 270 + 20 = 320. The banner uses that
        // position and the gift cards lie 120 lower, at 440, just under its 114.
        const float side = 34, height = 270, place = 30 + height + 20;
        var (offers, width) = (page.Object.AddComponent<RedeemOffersTab>(), page.Size.X - 2 * side);
        var code = page.Tray(new Rect(side, 30, width, height));
        var cell = code.Object.AddComponent<RedeemCodeCell>();
        offers.m_RedeemCodeContent = code.Object;
        // The request and the success message share one rectangle and would overlap if shown
        // together, so the cell gets them as two objects to switch between.
        cell.m_RedeemText = AddText("SettingsMenu:RedeemOffers:Text");
        cell.m_RedeemSuccessText = AddText("SettingsMenu:RedeemOffers:Success");
        cell.m_CodeInputField = code.Input<OrbanitInputField>("…", new Rect(24, 100, width - 48, 60), limit: 32);
        Pane.Localize(cell.m_CodeInputField, "SettingsMenu:RedeemOffers:Hint");
        // Draws one gift on each side of the button: way mirrors both the offset of 184 and the
        // tilt of 8.
        foreach (var way in new[] { -1, 1 })
            code.Picture("icon-gift", width / 2 + way * 184, 216, 1.4f, way * 8);
        cell.m_RedeemButton = code.GreenButton("Redeem", new Rect((width - 260) / 2, 182, 260, 66));
        cell.m_RedeemButton.onTapped.Calls(cell, c => c.OnRedeemPressed);
        Pane.Localize(cell.m_RedeemButton, "SettingsMenu:RedeemOffers:Redeem");

        var cards = page.Part("GiftCards", new Rect(side + 90, place + 120, width - 180, 62));
        var cardsButton = AddButton(cards, "GiftCards", "icon-gift");
        // The behaviour sits on the part that offers switches, so button and handler appear and
        // disappear together.
        cardsButton.onTapped.Calls(cards.Object.AddComponent<AmazonIncentivesButtonCell>(), c => c.OnButtonPressed);
        offers.m_AmazonIncentivesButton = cards.Object;

        var banner = page.Tray(new Rect(side, place, width, 114));
        var link = banner.Object.AddComponent<YoutubeContentCell>();
        offers.m_RedeemCodeYoutubeContent = banner.Object;
        link.m_MerchandiseContentDescription = banner.Label("…", TextStyle.Body, new Rect(20, 10, width - 240, 94));
        var look = banner.TealButton("Look", new Rect(width - 206, 22, 186, 66));
        look.onTapped.Calls(link, l => l.OnButtonPressed);
        Pane.Localize(look, "SettingsMenu:RedeemOffers:Look");
        // Lies at 180 to 280, within the area of the code tray at 30 to 300. It is meant for when
        // the other offers are absent, and would cover them otherwise.
        var later = page.Label("Later", TextStyle.Body, new Rect(side, 180, width, 100));
        Pane.Localize(later, "SettingsMenu:RedeemOffers:Later");
        offers.m_CheckBackLaterText = later.SceneObject;

        SceneObject AddText(string id)
        {
            var label = code.Label("…", TextStyle.Body, new Rect(24, 18, width - 48, 68));
            Pane.Localize(label, id);
            return label.SceneObject;
        }
    }

    /// <summary>Adds the buttons in the order of these lines. They close up over hidden ones.</summary>
    private void AddHarbour(SettingsMenu menu, Pane page)
    {
        const float side = 26, gap = 18;
        // Two columns share the width left after both margins and one gap. The delete button below
        // uses the same size.
        var size = new Vector2((page.Size.X - 2 * side - gap) / 2, 80);
        var grid = page.Part("Buttons", new Rect(side, 30, page.Size.X - 2 * side, page.Size.Y - 60));
        var layout = grid.Object.AddComponent<GridLayout>();
        (layout.CellSize, layout.Spacing, layout.Columns) = (size * Pane.Unit, new Vector2(gap) * Pane.Unit, 2);

        AddButton(Cell(), "HowToPlay", "icon-cloche").onTapped.Calls(menu, m => m.OnHowToPlayPressed);
        AddHelp(menu, Cell());
        var signIn = Cell();
        AddPatientButton(signIn, "SignIn", "icon-smile").onTapped.Calls(menu, m => m.OnSignInPressed);
        menu.m_SignInButton = signIn.Object;
        // The tile is 42 wide and starts 34 before the right edge, so it juts out 8 to the side
        // and 14 above, like a badge.
        menu.m_FacebookRewardItemDisplay = signIn.RewardTile(new Rect(size.X - 34, -14, 42, 42)).Behaviour;
        AddCredits(menu, Cell());
        var board = Cell();
        // This button calls a behaviour on its own cell and not the settings menu, so hiding the
        // cell takes the handler along.
        AddButton(board, "Noticeboard", "icon-board")
            .onTapped.Calls(board.Object.AddComponent<NoticeboardButton>(), b => b.OnPressed);
        AddButton(Cell(), "Legal", "icon-scroll").onTapped.Calls(menu, m => m.OnLegalPressed);
        AddButton(Cell(), "Privacy", "icon-shield").onTapped.Calls(menu, m => m.OnPrivacyPressed);
        var remindMe = Cell();
        AddButton(remindMe, "RemindMe", "icon-bell").onTapped.Calls(menu, m => m.OnRemindMePressed);
        // The menu gets the cell and not the button inside it, since only a hidden cell lets the
        // grid close up.
        menu.m_RemindMeButton = remindMe.Object;
        // Apart from the others, since it cannot be undone.
        var delete = page.Part("Delete", new Rect((page.Size.X - size.X) / 2, page.Size.Y - size.Y - 30, size.X, size.Y));
        // It is placed on the page and not in the grid, so it keeps its position near the lower
        // edge when cells above are hidden.
        AddPatientButton(delete, "DeleteAccount", "icon-close", Tone.Coral).onTapped.Calls(menu, m => m.OnDeleteAccountPressed);

        Pane Cell() => grid.Part("Cell", new Rect(0, 0, size.X, size.Y));
    }

    /// <summary>
    /// The badge's behaviour is added to the cell and gets the number's label along with the
    /// label's parent, so the coloured spot can vanish together with the number.
    /// </summary>
    private static void AddHelp(SettingsMenu menu, Pane cell)
    {
        AddButton(cell, "Help", "icon-life-ring").onTapped.Calls(menu, m => m.OnHelpPressed);
        var badge = cell.Object.AddComponent<UpdateHelpshiftBadge>();
        badge.m_BadgeText = cell.Point("Corner", cell.Size.X - 8, 6).Badge("1");
        badge.m_Badge = badge.m_BadgeText.SceneObject.Parent!;
    }

    /// <summary>The credits must be downloaded: a bar on the button's edge shows the progress.</summary>
    private void AddCredits(SettingsMenu menu, Pane cell)
    {
        const float width = 220, height = 16;
        AddButton(cell, "Credits", "icon-about").onTapped.Calls(menu, m => m.OnCreditsPressed);

        // The bar is built as a separate template and stored in the bundle, not in the scene. The
        // button's cell only holds an instantiator that refers to it and to the place where a copy
        // belongs.
        var template = Pane.Template("DownloadBar", build.Kit, width, height);
        var bar = template.Part("Bar", new Rect(0, 0, width, height));
        var progress = bar.Object.AddComponent<AssetLoadingProgressBar>();
        progress.m_FillBar = bar.ProgressBar(Tone.Green, new Rect(0, 0, width, height), 0);
        var view = template.Object.AddComponent<BundleProgressView>();
        view.loadingDialogPrefab = progress;
        // Uses the bundle of the settings scene, so the template is stored beside the scene that
        // refers to it.
        build.Bundle(ScenePaths.kSettingsMenu.bundle!).Add(template.Object.Name, template.Object);

        var instantiator = menu.m_CreditsProgress = cell.Object.AddComponent<BundleProgressInstantiator>();
        instantiator.m_ViewToInstantiate = view;
        // A point in the middle of the button's lower edge, 2 beneath it, becomes the parent of
        // the bar.
        instantiator.m_ProgressParent = cell.Point("Progress", cell.Size.X / 2, cell.Size.Y + 2).Object;
        // The list of what to download comes from the credits feature itself, so it need not be
        // kept in step here.
        menu.m_CreditsAssets = build.Get<CreditsContent>().Requirements;
    }

    /// <summary>
    /// Button that waits for pending requests: its target may restart the game, which would lose them.
    /// </summary>
    private static ButtonAdv AddPatientButton(Pane pane, string name, string icon, Tone? tone = null)
    {
        // The behaviour goes on the button's own object, and the two keys set below name the texts
        // for the case that a request is still running.
        var button = AddButton(pane, name, icon, tone);
        var patience = button.SceneObject.AddComponent<DisableButtonWhileRequestInFlight>();
        (patience.m_RequestInFlightTitleKey, patience.m_RequestInFlightMessageKey) =
            ("SettingsMenu:Busy:Title", "SettingsMenu:Busy:Message");
        return button;
    }

    private static ButtonAdv AddButton(Pane pane, string name, string icon, Tone? tone = null)
    {
        // Without a tone the button keeps the plain number style; with one, the text takes the
        // style that belongs to that tone. The size is 23 in both cases.
        var button = pane.IconButton(name, icon, tone is null ? TextStyle.Number with { Size = 23 } : TextStyle.On(tone, 23), tone);
        // The name is also the end of the text key: "Help" becomes "SettingsMenu:Help". Renaming a
        // button therefore needs a matching text.
        Pane.Localize(button, $"SettingsMenu:{name}");
        return button;
    }

    private void AddLanguages()
    {
        const float gap = 18, top = 88, step = 88;
        // Two columns fill the window: (520 - 68 - 18) / 2 = 217, and the right one starts at 34 +
        // 217 + 18 = 269 and ends at 486, which leaves the margin of 34.
        const float width = (Width - 2 * Side - gap) / 2, right = Side + width + gap;
        var (menu, panel) =
            AddWindow<LanguageMenu>(ScenePaths.kLanguagesMenu, "SettingsMenu:Language", 520, m => m.OnClosePressed);
        menu.m_Window = panel.Behaviour;
        panel.HostNell(build);
        menu.m_EnglishCheckbox = Choice("LanguageMenu:English", Side, 0);
        menu.m_FrenchCheckbox = Choice("LanguageMenu:French", right, 0);
        menu.m_ItalianCheckbox = Choice("LanguageMenu:Italian", Side, 1);
        menu.m_GermanCheckbox = Choice("LanguageMenu:German", right, 1);
        // The fifth choice is alone in its row and is centred, at (520 - 217) / 2 = 151.5. It ends
        // at 88 + 2 * 88 + 64 = 328, above the note at 362.
        menu.m_SpanishCheckbox = Choice("LanguageMenu:Spanish", (Width - width) / 2, 2);

        // Placed over the settings button, so that a double tap there selects no language.
        var note = panel.Tray(new Rect(Side, 362, Width - 2 * Side, 120));
        note.Picture("icon-globe", 62, 60, 1.6f);
        Pane.Localize(note.Label("Note", TextStyle.Body.Left, new Rect(118, 12, 316, 96)), "LanguageMenu:Restart");

        UICheckbox Choice(string id, float x, int row) => panel.ChoiceBox(id, new Rect(x, top + row * step, width, 64));
    }

    /// <summary>
    /// T is only known to be a Component, which has no common way to close. The caller therefore
    /// passes a function that picks the handler, and the close button and the back key both use it.
    /// </summary>
    private (T Menu, Pane<WindowMotion> Panel) AddWindow<T>(
        AssetPath path, string title, float height, Func<T, Action> close, float width = Width)
        where T : Component, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        var menu = screen.Object.AddComponent<T>();
        var panel = screen.OpenWindow(width, height);
        Pane.Localize(panel.Title(title, width: 320), title);
        panel.CloseButton().onTapped.Calls(menu, close);
        screen.BackKey().Calls(menu, close);
        // Registered before the callers fill the panel; they go on adding to the same screen
        // object.
        build.Bundle(path.bundle!).AddScene(path.name!, screen.Object);
        return (menu, panel);
    }
}
