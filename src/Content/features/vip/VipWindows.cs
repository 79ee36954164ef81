/*
 * Builds the windows about the VIP table and adds each to the bundle as a scene of its own. Most
 * take the same path: AddFrame makes the screen, shade and panel and returns the modal, AddBody
 * adds Mabel and the text, the buttons follow, and Finish stores the scene. The panel is a column,
 * so the order of these calls is the order from top to bottom. AddInfo makes a simpler frame and
 * shows the pillars instead of Mabel.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows about Mabel's table.</summary>
internal sealed class VipWindows(ContentBuild build, BundleDraft bundle, Artwork art)
{
    private const float Width = 700, Height = 420;

    public void Add()
    {
        AddIntro();
        AddLocked();
        AddCompleted();
        AddExpired();
        AddInfo();
    }

    /// <summary>
    /// The modal comes back with its exact type, so that callers can set fields that only their
    /// window has.
    /// </summary>
    private (Pane Screen, Pane Panel) AddFrame<TModal>(AssetPath path, string title, string id, out TModal modal)
        where TModal : AVIPModal, new()
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        modal = screen.Object.AddComponent<TModal>();
        screen.Object.AddComponent<CanvasGroup>();
        screen.Object.AddComponent<TouchArea>();
        // Starts fully transparent and is handed to the modal as its fade, so the darkness can
        // come gradually.
        var shade = screen.Layer("Shade").Object.AddComponent<Image>();
        (shade.Colour, modal.m_Fade) = (Palette.Ink.WithAlpha(0), shade);
        // The shade stays outside this group, so the panel can slide in from its offset of 750
        // while the darkness covers the screen without moving.
        var all = screen.Layer("Group");
        modal.m_ModalGroup = all.Object.AddComponent<CanvasGroup>();
        (modal.m_IntroTime, modal.m_IntroModalGroupOffset) = (0.4f, new Vector3(0, 750, 0) * Pane.Unit);
        var panel = all.Middle("Panel", Width, Height);
        panel.Fill("panel");
        Pane.Localize(panel.Title(title, Tone.Honey, 440), id);
        return (screen, panel);
    }

    /// <summary>
    /// Takes the scene name from the object, which AddFrame created with the name in the path.
    /// </summary>
    private void Finish(AVIPModal modal) => bundle.AddScene(modal.SceneObject.Name, modal.SceneObject);

    /// <summary>Stacks the text and what follows it.</summary>
    private Label AddBody(Pane panel, string text, bool isNight = false)
    {
        const float width = 600, height = 260;
        // Must run before the timer and buttons are added, as they take their places below. The 62
        // at the top leaves room for the title.
        panel.Column(top: 62, gap: 16);
        var stage = panel.Slot("Mabel's place", width, height).Stage(new Rect(0, 0, width, height), isNight);
        var who = build.Get<MabelContent>();
        var mabel = stage.Point("Mabel", 210, 238, 0.76f).Object.AddComponent<SkeletonGraphic>();
        (mabel.Data, mabel.StartingAnimation, mabel.StartingLoop, mabel.TakesRays) =
            (who.Skeleton, TalkMovements.Listen, true, false);
        who.Dress(mabel.SceneObject);
        stage.With(art).Picture("icon-vip-star", 390, 118, 1.6f);
        // Returned without a text id, because some windows have one fixed text and others let the
        // modal choose between two.
        return panel.Paragraph(text, TextStyle.Body);
    }

    /// <summary>Keeps a button on the edge of the window.</summary>
    private static ButtonAdv OnEdge(ButtonAdv button)
    {
        // Takes the button out of the column, which would otherwise give it a row and override the
        // position it was created with.
        button.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        return button;
    }

    /// <summary>
    /// Gives the guide a group of her own beside the panel's, so both can move separately: she
    /// comes from the left and leaves there, by 1000, while the panel leaves by 750 along the other
    /// axis.
    /// </summary>
    private void AddNell(Pane screen, AVIPGuideModal modal)
    {
        var place = screen.Layer("Nell's place");
        modal.m_PimsyGroup = place.Object.AddComponent<CanvasGroup>();
        modal.m_OutroTime = 0.4f;
        modal.m_OutroEase = Ease.InSine;
        (modal.m_IntroPimsyGroupOffset, modal.m_OutroPimsyGroupTarget) =
            (new Vector3(-1000, 0, 0) * Pane.Unit, new Vector3(-1000, 0, 0) * Pane.Unit);
        modal.m_OutroModalGroupTarget = new Vector3(0, 750, 0) * Pane.Unit;
        // A part without size in the middle of the screen, so positions count from the centre. At
        // -470 she stands 120 outside the panel, whose left edge is at -350.
        var spot = place.Middle("Feet", 0, 0);
        spot.Picture("host-rug", -470, 260);
        var feet = spot.Point("Nell", -470, 260, 1.5f);
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) =
            (build.Get<NellContent>().Skeleton, NellContent.Idle, true, false);
        NellContent.Dress(feet.Object);
    }

    private void AddIntro()
    {
        var (screen, panel) = AddFrame<VIPIntroModal>(ScenePaths.kVIPIntroModal, "Mabel's table", "vip:title", out var modal);
        // Given to the modal instead of Pane.Localize, because there are two texts, one for the
        // event and one for a level, whose ids are set next.
        modal.m_BodyText = AddBody(panel, "The mayor has laid a table for her best cooks.");
        (modal.m_VIPBodyTextEventStringLocId, modal.m_VIPBodyTextLevelStringLocId) =
            ("VIPIntroModal:EventBody", "VIPIntroModal:Body");
        modal.m_Timer = panel.ColumnTimer(300, "VIPLevelIntro:EndsIn");
        // The width is used up exactly: 230 for the first button, a gap of 20, and 330 for the
        // second.
        var ways = panel.Slot("Ways on", 580, 84);
        var later = ways.CreamButton("Later", new Rect(0, 0, 230, 78));
        Pane.Localize(later, "VIPIntroModal:Later");
        later.onTapped.Calls(modal, m => m.OnDismissButtonPressed);
        var play = ways.GreenButton("To the table", new Rect(250, 0, 330, 78));
        Pane.Localize(play, "VIPIntroModal:Play");
        play.onTapped.Calls(modal, m => m.OnPlayButtonPressed);
        // Sits at the right corner here. AddLocked also has a close button from AddOk and puts
        // this one at the left.
        OnEdge(panel.RoundButton(Tone.Teal, "icon-info", Width - 4, 8, 28)).onTapped.Calls(modal, m => m.InfoButtonPressed);
        AddNell(screen, modal);
        Finish(modal);
    }

    private void AddLocked()
    {
        var (screen, panel) = AddFrame<VIPLockedModal>(ScenePaths.kVIPLockedModal, "Closed", "VIPLockedModal:Title", out var modal);
        // This window has just one text, so the label can be tied to its id directly.
        Pane.Localize(AddBody(panel, "Mabel's table is laid from Thursday to Sunday."), "VIPLockedModal:Body");
        AddOk(panel, modal);
        OnEdge(panel.RoundButton(Tone.Teal, "icon-info", 4, 8, 28)).onTapped.Calls(modal, m => m.InfoButtonPressed);
        AddNell(screen, modal);
        Finish(modal);
    }

    private void AddCompleted()
    {
        var (_, panel) = AddFrame<VIPCompletedModal>(
            ScenePaths.kVIPCompletedModal, "All five!", "VIPCompletedModal:Title", out var modal);
        modal.m_BodyText = AddBody(panel, "You have won.");
        var confetti = panel.ConfettiRain(bundle);
        // Without this the confetti would take a row in the column and push the button down.
        confetti.AddComponent<LayoutInputs>().IsIgnored = true;
        confetti.IsActive = true;
        (modal.m_VIPBodyTextEventStringLocId, modal.m_VIPBodyTextLevelStringLocId) =
            ("VIPCompletedModal:EventBody", "VIPCompletedModal:Body");
        AddOk(panel, modal);
        Finish(modal);
    }

    private void AddExpired()
    {
        var (_, panel) = AddFrame<VIPExpiredModal>(
            ScenePaths.kVIPExpiredModal, "The table is cleared", "VIPExpiredModal:Title", out var modal);
        Pane.Localize(AddBody(panel, "Mabel's guests have gone home.", isNight: true), "VIPExpiredModal:Body");
        AddOk(panel, modal);
        Finish(modal);
    }

    /// <summary>
    /// Both ways out, the button in the column and the one on the edge, call the same method. Call
    /// this after AddBody, so that OK comes below the text.
    /// </summary>
    private static void AddOk(Pane panel, AVIPModal modal)
    {
        var ok = panel.ColumnButton("OK", 280);
        Pane.Localize(ok, "GenericMessage:Button:Ok");
        ok.onTapped.Calls(modal, m => m.DismissModal);
        OnEdge(panel.CloseButton()).onTapped.Calls(modal, m => m.DismissModal);
    }

    /// <summary>Small picture of the way to the top.</summary>
    private void AddPillars(Pane stage)
    {
        const float size = 0.44f, floor = 226;
        // The pillars stand at 96, 188, 280, 372 and 464 on a common floor, all in the look of the
        // current level, and the star at 550 ends the row.
        for (var i = 0; i < 5; i++)
            stage.With(art).Picture($"vip-pillar-{i + 1}-current", 96 + i * 92, floor, size);
        stage.With(art).Picture("icon-vip-star", 550, 60, 1.1f);
    }

    /// <summary>
    /// Does without AddFrame, so there is no group to slide and no shade to fade: the screen is
    /// dimmed to a fixed 0.55.
    /// </summary>
    private void AddInfo()
    {
        var path = ScenePaths.kVIPInfoModal;
        var screen = Pane.Screen(path.name!, build.Kit);
        var modal = screen.Object.AddComponent<VIPInfoModal>();
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", Width, Height);
        panel.Fill("panel");
        Pane.Localize(panel.Title("How it works", Tone.Teal, 440), "VIPInfoModal:Title");
        panel.Column(top: 62, gap: 16);
        AddPillars(panel.Slot("Way up", 600, 250).Stage(new Rect(0, 0, 600, 250)));
        // The modal receives the label without a text id, whereas title and button are translated
        // here.
        modal.m_BodyText = panel.Paragraph("Five shifts, one goal each.", TextStyle.Body);
        var ok = panel.ColumnButton("OK", 280);
        Pane.Localize(ok, "GenericMessage:Button:Ok");
        ok.onTapped.Calls(modal, m => m.DismissModal);
        bundle.AddScene(path.name!, screen.Object);
    }
}
