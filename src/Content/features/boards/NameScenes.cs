/*
 * Builds the windows in which players enter or change their name and pick a picture. Add makes the
 * two name windows through AddNameWindow, which shares one layout and adds either a plain confirm
 * button or one with a price, and then the picture window through AddPictures. Each window is
 * wired to its modal component before it goes into the bundle passed to the constructor. The
 * picture grid itself is left empty: the modal gets a switched-off template, a marker and the
 * container to fill.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows for choosing the player's name and picture.</summary>
internal sealed class NameScenes(ContentBuild build, BundleDraft bundle)
{
    /// <summary>
    /// Shared by AddNameWindow and its helpers, which derive their centred positions from it. The
    /// picture window has a width of its own.
    /// </summary>
    private const float Width = 680;

    /// <summary>Character limit of the server.</summary>
    private const int LongestName = 16;

    public void Add()
    {
        // The first window has to ask for leaving explicitly, while the second may omit it because
        // a change can always be left.
        AddNameWindow(ScenePaths.kNameEntryModal, NameEntryModal.NameEntryType.Enter, canBeLeft: true);
        AddNameWindow(ScenePaths.kNameChangeModal, NameEntryModal.NameEntryType.Change);
        AddPictures();
    }

    /// <param name="isInvited">Whether the window shows who invited the player.</param>
    /// <param name="canBeLeft">Whether the window can be closed. A change of name always can.</param>
    public void AddNameWindow(
        AssetPath path, NameEntryModal.NameEntryType type, bool isInvited = false, bool canBeLeft = false)
    {
        const float height = 400;
        // Decides the title, the button and whether the window can be closed. The type is also
        // stored in the modal, so layout and behaviour have to agree on it.
        var isChange = type == NameEntryModal.NameEntryType.Change;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<NameEntryModal>();
        screen.Object.AddComponent<TouchScreenKeyboardTracker>();
        var panel = screen.OpenWindow(Width, height);
        modal.m_Window = panel.Behaviour;
        (modal.m_NameEntryType, modal.m_NameModal, modal.m_CanBeLeft) = (type, panel.Object, canBeLeft || isChange);
        panel.HostNell(build, "pass-harbour", 0.74f);
        Pane.Localize(
            panel.Title("Your name", Tone.Teal, 420), isChange ? "NameEntryModal:ChangeTitle" : "NameEntryModal:Title");
        Pane.Localize(
            panel.Label("What name goes on the scoreboard?", TextStyle.Body, new Rect(50, 66, Width - 100, 70)),
            "NameEntryModal:Text");
        // The limit applies while typing, so a name that is longer than the server takes cannot be
        // entered in the first place.
        modal.m_NameField = panel.Input<OrbanitInputField>(
            "Your name", new Rect(110, 150, Width - 220, 64), limit: LongestName);
        modal.m_NameField.SceneObject.AddComponent<TypingFocus>();
        Pane.Localize(modal.m_NameField, "NameEntryModal:Hint");
        // Exactly one of the two runs, and both set m_SubmitNameButton. Only AddPrice sets
        // m_ChangeCurrencyValue, so code that handles the entry window must not count on it.
        if (isChange)
            AddPrice(panel, modal);
        else
            AddOk(panel, modal);
        // Reads the value stored above, which already includes the rule for changes, and not the
        // bare canBeLeft argument. For a change the argument may be false and the window still
        // gets its button.
        if (modal.m_CanBeLeft)
            panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        if (isInvited)
            AddInviter(panel, modal);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddInviter(Pane panel, NameEntryModal modal)
    {
        // Negative y places the card above the window: it spans -156 to -60 and so leaves 60 free
        // over the upper edge. It is 680 - 180 = 500 wide, and the stamp at 444 stays inside.
        var card = panel.Part("Inviter", new Rect(90, -156, Width - 180, 96));
        card.Fill("card");
        card.With(build.Art("friends/names")).Picture("name-stamp", Width - 236, 48);
        modal.m_InviterMementoIcon = card.LatePicture(new Rect(22, 12, 72, 72));
        modal.m_InviterName = card.Label("Skipper", TextStyle.Headline.Left, new Rect(108, 6, 300, 44));
        // This is a name another player typed, so it has to appear letter for letter. With tags
        // on, parts of it could be taken for formatting.
        modal.m_InviterName.Block.HasTags = false;
        Pane.Localize(
            card.Label("has invited you", TextStyle.Body.Left, new Rect(108, 48, 300, 40)), "InviteeScreen:Text");
    }

    private static void AddOk(Pane panel, NameEntryModal modal)
    {
        // Centred: 160 on the left, 360 wide, 160 on the right. AddPrice uses the same height and
        // y with a wider button, since the price has to fit in.
        var ok = panel.GreenButton("That's me!", new Rect(160, 270, Width - 320, 84));
        Pane.Localize(ok, "NameEntryModal:Ok");
        ok.onTapped.Calls(modal, m => m.OnSubmitNameButtonPressed);
        modal.m_SubmitNameButton = ok.SceneObject;
    }

    private static void AddPrice(Pane panel, NameEntryModal modal)
    {
        // One call returns the button and its price label separately. The "1" is only a draft
        // text, which the modal can replace through m_ChangeCurrencyValue.
        var (change, price) = panel.BuyButton(Tone.Honey, "Change it", "1", new Rect(140, 270, Width - 280, 84));
        Pane.Localize(change, "NameEntryModal:Change");
        change.onTapped.Calls(modal, m => m.OnChangeNameButtonPressed);
        modal.m_ChangeCurrencyValue = price;
        modal.m_SubmitNameButton = change.SceneObject;
    }

    private void AddPictures()
    {
        // Tile and gap also determine the view's height, the scroll step, the grid cells and the
        // empty places, so all of them stay aligned when these change.
        const float width = 900, height = 622, tile = 156, gap = 8;
        var screen = Pane.Screen(ScenePaths.kIconSelectModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<IconSelectModal>();
        var panel = screen.OpenWindow(width, height);
        modal.m_Window = panel.Behaviour;
        panel.FadeWhenCovered();
        Pane.Localize(panel.Title("Your picture", Tone.Teal, 420), "IconSelectModal:Title");
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        var line = panel.Tray(new Rect(40, 64, width - 80, 92));
        modal.m_NameDisplay = line.Label("Skipper", TextStyle.Headline.Left, new Rect(30, 0, 360, 92));
        var name = line.TealButton("Change name", new Rect(line.Size.X - 410, 13, 390, 64));
        // The modal needs the text inside the button, not the button. The search includes inactive
        // objects and relies on TealButton having made a label.
        modal.m_ChangeNameText = name.SceneObject.FindBelow<Label>(withInactive: true)!;
        name.onTapped.Calls(modal, m => m.OnChangeNameButtonPressed);

        // Two rows give a height of 2 * 164 = 328, from 176 to 504, which stays above the text at
        // 540. Five columns need 5 * 156 + 4 * 8 = 812 of the 820 available; a sixth would not
        // fit.
        var place = new Rect(44, 176, width - 80, 2 * (tile + gap));
        var (content, view) = panel.MakeView<ScrollView>("Pictures", place, isRow: false);
        // Whole rows fit, so that only the gap between them has to fade out.
        (view.Fade, view.WheelStep) = (2 * gap * Pane.Unit, (tile + gap) * Pane.Unit);
        panel.MoreBelow(view, place, hasArrowUp: true);
        // One for each keepsake, in whole rows.
        AddFreePlaces(content, 30, 5, tile, gap);
        var grid = content.Object.AddComponent<GridLayout>();
        (grid.CellSize, grid.Spacing) = (new Vector2(tile * Pane.Unit), new Vector2(gap * Pane.Unit));
        // Lets the content grow with its pictures, which is what makes the view scroll.
        content.Object.AddComponent<ContentFitter>().FitsHeight = true;
        (modal.m_IconScrollRect, modal.m_IconContainer) = (view, content.Object);

        var item = panel.Part("Picture", new Rect(0, 0, tile, tile));
        item.LatePicture(new Rect(10, 10, tile - 20, tile - 20));
        item.AsButton();
        // Serves as a template for the pictures, so it must not be visible itself. The marker
        // below, by contrast, is left active.
        item.Object.IsActive = false;
        modal.m_IconSelectItemPrefab = item.Object;
        // As large as a tile, with the tick in its upper right corner, so it can be laid over a
        // picture without any offset.
        var marker = panel.Part("Chosen", new Rect(0, 0, tile, tile));
        marker.Picture("tick", tile - 30, 34, 1.3f);
        modal.m_IconSelectItemMarker = marker.Object;
        Pane.Localize(
            panel.Label("Every keepsake you earn is a picture, too.", TextStyle.Body, new Rect(40, height - 82, width - 80, 50)),
            "IconSelectModal:Text");
        bundle.AddScene(screen.Object.Name, screen.Object);
    }

    /// <summary>Empty places behind the pictures show how many can still be added.</summary>
    private static void AddFreePlaces(Pane content, int count, int columns, float tile, float gap)
    {
        const float air = 8;
        var places = content.Part("Free places", new Rect(0, 0, 0, 0));
        // Keeps the grid from treating this container as a cell. Otherwise it would take the first
        // place and push all pictures on by one.
        places.Object.AddComponent<LayoutInputs>().IsIgnored = true;
        for (var i = 0; i < count; i++)
        {
            // Column from the remainder, row from whole-number division, then an inset of 8. For i
            // = 7 with five columns that is column 2, row 1, so x = 2 * 164 + 8 = 336 and y = 172.
            var (x, y) = (i % columns * (tile + gap) + air, i / columns * (tile + gap) + air);
            places.Tray(new Rect(x, y, tile - 2 * air, tile - 2 * air));
        }
    }
}
