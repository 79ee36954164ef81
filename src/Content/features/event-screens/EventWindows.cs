/*
 * Lays out the windows that explain a town event and ties their labels, pictures and buttons to
 * the fields and handlers of their modal components. Add builds one after the other; the greeting
 * comes from EventNewsWindow, the rest start with Open and end with Finish, which puts the screen
 * into the bundle. The modal component sits on the screen object, while the visible parts hang on
 * the panel inside it. Positions are rectangles within the panel, so a change of width or height
 * means going through the sums again.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows about events in town: start and end, rules, and missing requirements.</summary>
internal sealed class EventWindows(ContentBuild build, BundleDraft bundle)
{
    /// <summary>
    /// Shared by the windows opened here except the rules, which need room for three cards side by
    /// side and set their own width.
    /// </summary>
    private const float Width = 760;

    public void Add()
    {
        // EventNewsWindow adds this scene to the bundle itself, so no Finish follows. It ties the
        // tap of the close button but does not store the button, which is why it is handed back
        // and set on the modal here.
        var (greeting, close) = new EventNewsWindow(build, bundle).Add<NIPIntroOutroModal>(
            ScenePaths.kNIPIntroOutroModal, "Harbour Regatta", "Serve well and win pennants!", Tone.Teal, "nip:ends",
            build.Get<FinnContent>());
        greeting.m_CloseButton = close;
        AddRules();
        AddPoints();
        AddStreak();
        AddComingSoon();
        AddTooFew();
    }

    private void AddRules()
    {
        // Three columns and two gaps take 3 * 346 + 2 * 20 = 1078, which leaves 51 on either side
        // of 1180. The cards start at 51, 417 and 783, and the last ends at 1129.
        const float width = 1180, height = 620, column = 346, gap = 20;
        var (screen, panel) = Open(ScenePaths.kEventInfoModal, width, height);
        var modal = screen.Object.AddComponent<EventInfoModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_Header = panel.Title("Harbour Regatta", Tone.Teal, 560);
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        var cards = Enumerable.Range(0, 3)
            .Select(i => panel.Part($"Rule {i + 1}", new Rect(51 + i * (column + gap), 76, column, height - 116)))
            .ToArray();
        modal.m_InfoImages = [.. cards.Select(card => card.Card(new Rect(0, 0, column, height - 116)).LatePicture(new Rect(20, 20, column - 40, 260)))];
        modal.m_InfoTexts = [.. cards.Select(static card => card.Label(
            "Play the five levels. Each good deed brings pennants.", TextStyle.Body, new Rect(24, 296, column - 48, 180)))];

        // The sound is called at 120 ms, the moment the first card starts to grow; shift both
        // together.
        var clip = new ClipDraft(screen.Object).Call(120, modal, m => m.PlaySfxForAnimSequence);
        // Cards pop up in turn, 260 ms apart: they start at 120, 380 and 640 ms and rest 240 ms
        // later. The key at 0 holds a waiting card at 0.94 until its turn.
        foreach (var (i, card) in cards.Index())
            clip.Scale(card.Object, (0, 0.94f), (120 + i * 260, 0.94f), (280 + i * 260, 1.05f), (360 + i * 260, 1));
        // Finish closes the clip, so it has to come after the keys of the sound and of the cards.
        screen.Object.AddComponent<Animator>().Data = bundle.Add("event_info", new AnimatorData().AddState("Show", clip.Finish()));
        Finish(screen);
    }

    /// <summary>Adds a line for each kind of good service.</summary>
    private void AddPoints()
    {
        // Line i starts at 128 + i * 76 and is 66 high, so the sixth runs from 508 to 574 within
        // the height of 640. A seventh would end at 650 and need a taller window.
        const float height = 640, first = 128, pitch = 76;
        var (screen, panel) = Open(ScenePaths.kPPInfoModal, Width, height);
        var modal = screen.Object.AddComponent<PPInfoModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_Header = panel.Title("Pennants", Tone.Teal, 500);
        modal.m_Subheader = panel.Label("So many pennants for:", TextStyle.Caption.Centred, new Rect(40, 62, Width - 80, 50));
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        modal.m_CoinHearts = AddLine(0, "icon-coin", "A coin or a heart", "PPInfoModal:CoinHearts");
        modal.m_ChainBonus = AddLine(1, "icon-next", "Each link of a chain", "PPInfoModal:Chain");
        modal.m_HappyCustomers = AddLine(2, "icon-smile", "A happy guest", "PPInfoModal:Happy");
        modal.m_ColorMatch = AddLine(3, "icon-heart", "A seat in his colour", "PPInfoModal:Colour");
        modal.m_FastService = AddLine(4, "icon-clock", "Fast service", "PPInfoModal:Fast");
        modal.m_BriskoMode = AddLine(5, "icon-burn", "Brisko mode", "PPInfoModal:Frenzy");
        Finish(screen);

        // Localizes the words itself and returns only the number on the right, which the caller
        // stores in the modal. The words end at 532 and the number starts at 540, so the two do
        // not overlap.
        Label AddLine(int i, string icon, string text, string id)
        {
            var line = panel.Tray(new Rect(50, first + i * pitch, Width - 100, pitch - 10));
            line.Picture(icon, 46, (pitch - 10) / 2, 0.9f);
            Pane.Localize(line.Label(text, TextStyle.Body.Left, new Rect(92, 0, Width - 320, pitch - 10)), id);
            return line.Label("10", TextStyle.Headline.Right, new Rect(Width - 220, 0, 96, pitch - 10));
        }
    }

    private void AddStreak()
    {
        const float height = 600;
        const int tiers = 3;
        var (screen, panel) = Open(ScenePaths.kStreakInfoModal, Width, height);
        var modal = screen.Object.AddComponent<StreakInfoModal>();
        modal.m_Window = panel.Behaviour;
        Pane.Localize(panel.Title("Streak", Tone.Honey, 360), "LeaderboardModal:Streak");
        panel.CloseButton().onTapped.Calls(modal, m => m.DismissModal);
        modal.m_PPImage = panel.LatePicture(new Rect(Width / 2 - 150, 60, 300, 190));
        modal.m_Tick = panel.Picture("tick", Width / 2 + 110, 200, 1.6f).SceneObject;
        // Runs from 250 to 330, between the picture that ends at 250 and the tiles that start at
        // 342.
        modal.m_PPInfoText = panel.Label(
            "Score in one event after the other, and you win more pennants.", TextStyle.Body, new Rect(60, 250, Width - 120, 80));
        (modal.m_StreakPercent, modal.m_StreakPercentSelected, modal.m_StreakSelectedImages) =
            (new Label[tiers], new Label[tiers], new Image[tiers]);
        // The three arrays share one index: entry i of each belongs to tile i. A change of tiers
        // also needs new tile positions, as three tiles already fill 65 to 695 of the 760.
        for (var i = 0; i < tiers; i++)
        {
            var tile = panel.Part($"Tier {i + 1}", new Rect(65 + i * 215, 342, 200, 214));
            tile.Fill("tile");
            // The selected look is a layer of its own, so that the modal can reach it apart from
            // the plain tile beneath.
            modal.m_StreakSelectedImages[i] = tile.Layer("Own").Fill("tile-selected");
            tile.With(build.Art("boards")).Picture("icon-streak", 100, 82, 1.1f + i * 0.18f);
            var place = new Rect(0, 150, 200, 50);
            // Both percentages stand in the same place, one in the usual colour and one in brick
            // for the selected tier, so only one should show at a time.
            modal.m_StreakPercent[i] = tile.Label("5%", TextStyle.Headline, place);
            modal.m_StreakPercentSelected[i] = tile.Label("5%", TextStyle.Headline.In(Palette.Brick), place);
        }
        Finish(screen);
    }

    private void AddComingSoon()
    {
        var (screen, panel) = Open(ScenePaths.kNIPEventComingSoonModal, Width, height: 560);
        var modal = screen.Object.AddComponent<NIPEventComingSoonModal>();
        modal.m_Window = panel.Behaviour;
        modal.title = panel.Title("Coming soon", Tone.Teal, 460);
        panel.Column();
        modal.m_Picture = panel.Showpiece(Width - 96, 290);
        modal.message = panel.Paragraph("The regatta begins in 2d 6h.", TextStyle.Headline);
        var ok = panel.ColumnButton("OK", 280);
        ok.onTapped.Calls(modal, m => m.OnButtonPressed);
        // The label sits inside the button, and WordOn fetches it through the ButtonLook of the
        // button, so that the modal can hold it.
        modal.buttonText = EventNewsWindow.WordOn(ok);
        Finish(screen);
    }

    private void AddTooFew()
    {
        // The button starts at 430 - 112 = 318 and ends at 398, just below the message, which ends
        // at 314.
        const float height = 430;
        var (screen, panel) = Open(ScenePaths.kNotEnoughNIPCurrencyModal, Width, height);
        var modal = screen.Object.AddComponent<NotEnoughNIPCurrencyModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title("More rosettes", Tone.Teal, 460);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButton);
        panel.Tray(new Rect(Width / 2 - 230, 62, 460, 176)).Light(new Rect(-10, -20, 260, 216));
        modal.m_CurrencyIcon = panel.LatePicture(new Rect(Width / 2 - 190, 70, 160, 160));
        modal.m_RequiredCurrencyText = panel.Label(
            "5 more", TextStyle.Headline.Left with { Size = 54 }, new Rect(Width / 2 - 16, 110, 236, 80));
        modal.m_MessageText = panel.Label(
            "You win rosettes in the levels of the regatta.", TextStyle.Body, new Rect(60, 242, Width - 120, 72));
        var go = panel.GreenButton("Go", new Rect(Width / 2 - 140, height - 112, 280, 80));
        Pane.Localize(go, "NIPEventSlot:Go");
        go.onTapped.Calls(modal, m => m.OnButtonPressed);
        Finish(screen);
    }

    /// <summary>
    /// Only creates the screen and its window. The caller still has to add the modal and call
    /// Finish, or the bundle gets no such scene.
    /// </summary>
    private (Pane Screen, Pane<WindowMotion> Panel) Open(AssetPath path, float width, float height)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        return (screen, screen.OpenWindow(width, height));
    }

    private void Finish(Pane screen) => bundle.AddScene(screen.Object.Name, screen.Object);
}
