/*
 * Builds the windows of the supper event and puts them into the bundle as scenes. Add runs
 * everything: the leaderboard and its prizes go through LeaderboardScenes, the two news windows
 * through EventNewsWindow, and four windows are built here. The hint and the offer to unlock stand
 * on a panel from Open; the reward and the final window have a shade instead and go on with a tap,
 * through AddTap. Each of these four adds its modal to the screen, fills the modal's fields and
 * ends in Finish.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class SupperWindows(ContentBuild build, BundleDraft bundle)
{
    private const float Width = 760;

    /// <summary>Opacity of the shade behind a prize, which has no paper of its own.</summary>
    private const float Dark = 0.92f;

    public void Add()
    {
        var boards = new LeaderboardScenes(build, bundle, build.Art("boards"));
        boards.AddBoard<VVELeaderboardModal, VVELeaderboardUISlot>(
            ScenePaths.kVVELeaderboardModal, "board-cup-star", "supper:others",
            // Beside the button that leads on.
            static (modal, panel, _) =>
                modal.m_News = panel.Label("", TextStyle.Body.Left, new Rect(480, panel.Size.Y - 98, 540, 84)));
        boards.AddPrizes<VVELeaderboardTierInfoModal>(ScenePaths.kVVELeaderboardTierInfoModal);
        var (greeting, close) = AddNews<VVEIntroOutroModal>(ScenePaths.kVVEIntroOutroModal, "vve:ends");
        greeting.m_CloseButton = close;
        AddNews<VVEComingSoonModal>(ScenePaths.kVVEComingSoonModal, "vve:begins");
        AddHint();
        AddUnlock();
        AddReward();
        AddEnd();
    }

    /// <summary>
    /// Both news windows share title, text, tone and person, and differ only in modal, path and the
    /// text of the timer. The close button is returned because just one of the modals stores it.
    /// </summary>
    private (TModal Modal, ButtonAdv Close) AddNews<TModal>(AssetPath path, string timeId) where TModal : AEventModal, new() =>
        new EventNewsWindow(build, bundle).Add<TModal>(
            path, "Vera’s Supper Club", "Tonight the glasshouse is open!", Tone.Grape, timeId, build.Get<VeraContent>());

    private void AddHint()
    {
        const float height = 450;
        var (screen, panel) = Open(ScenePaths.kVVENotEnoughProgressModal, Width, height);
        var modal = screen.Object.AddComponent<VVENotEnoughProgressModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_TitleText = panel.Title("Not yet", Tone.Teal, 420);
        modal.m_BodyText = panel.Label("Finish chapter 4 first.", TextStyle.Body, new Rect(60, 240, Width - 120, 90));
        panel.With(build.Art("supper")).Picture("club-door", Width / 2, 146);
        panel.Picture("icon-lock", Width / 2, 156, 1.5f);
        var go = panel.GreenButton("Let’s go", new Rect(Width / 2 - 180, height - 116, 360, 84));
        go.onTapped.Calls(modal, m => m.OnActionButtonPressed);
        modal.m_ActionButtonText = EventNewsWindow.WordOn(go);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        Finish(screen);
    }

    private void AddUnlock()
    {
        const float buttonWidth = 380, buttonHeight = 86;
        var (screen, panel) = Open(ScenePaths.kVVEUnlockLevelnModal, Width, height: 560);
        var modal = screen.Object.AddComponent<VVEUnlockLevelModal>();
        modal.m_Window = panel.Behaviour;
        modal.m_Title = panel.Title("Nell’s Diner", Tone.Grape, 460);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonClicked);
        // From here on the panel stacks its parts in the order of the calls: picture, text, timer,
        // offer.
        panel.Column();
        modal.m_ThemedImage = panel.Showpiece(Width - 96, 200);
        Pane.Localize(panel.Paragraph("Vera is preparing this supper.", TextStyle.Body), "VVEUnlockModal:Body");
        modal.m_timer = panel.ColumnTimer(250, "vve:begins");
        // The buy button fills a slot of its own, so that m_Offer can be switched on and off
        // without touching the rest of the window.
        var offer = panel.Slot("Offer", buttonWidth, buttonHeight);
        modal.m_Offer = offer.Object;
        var (buy, price) = offer.BuyButton(Tone.Honey, "Open now", "2", new Rect(0, 0, buttonWidth, buttonHeight));
        Pane.Localize(buy, "VVEUnlockModal:Open");
        buy.onTapped.Calls(modal, m => m.OnPurchaseButtonClicked);
        modal.m_PackagePriceDisplay = price.SceneObject.AddComponent<PriceDisplay>();
        modal.m_PackagePriceDisplay.m_PriceLabel = price;
        Finish(screen);
    }

    private void AddReward()
    {
        var screen = Pane.Screen(ScenePaths.kVVERewardModal.name!, build.Kit);
        var modal = screen.Object.AddComponent<VVERewardModal>();
        // This shade has its own opacity, so a change to Dark leaves it as it is.
        screen.Layer("Shade").Dim(0.98f);
        var middle = screen.Middle("Reward", 600, 600);
        middle.Point("Light", 300, 260, 1.3f).Glow(0, 0, isWhole: true);
        modal.rewardImage = middle.LatePicture(new Rect(90, 20, 420, 420));
        modal.itemName = middle.Ribbon("Potted palm", 440);
        Pane.Localize(
            middle.Label(
                "Vera’s Supper Club", TextStyle.On(Tone.Grape, 38) with { Colour = Palette.Butter },
                new Rect(-100, -110, 800, 60)),
            "supper:title");
        // Title and note are wider than the frame of 600 but share its middle: -100 + 800 / 2 and
        // -200 + 1000 / 2 both give 300.
        modal.m_Note = middle.Label("", TextStyle.On(Tone.Grape, 32), new Rect(-200, 560, 1000, 60));
        // Added after the other parts, so that the touch layer lies above them and takes a tap
        // anywhere.
        AddTap(screen).onTapped.Calls(modal, m => m.OnTapToContinueClicked);
        Finish(screen);
    }

    private void AddEnd()
    {
        var screen = Pane.Screen(ScenePaths.kVVEAllLevelPlayedModal.name!, build.Kit);
        // The path speaks of levels played, the component of levels unlocked; both belong to this
        // one window.
        var modal = screen.Object.AddComponent<VVEAllLevelUnlockedModal>();
        screen.Layer("Shade").Dim(Dark);
        var middle = screen.Middle("All", 800, 600);
        middle.Glow(400, 260);
        middle.ConfettiRain(bundle).IsActive = true;
        middle.With(build.Art("supper")).Picture("club-cup", 400, 444, 1.7f);
        var vera = build.Get<VeraContent>();
        // The guests stand 495 to either side of the middle at 400, with their feet 40 below the
        // frame of 600.
        vera.Dress(AddGuest(middle.Point("Vera", -95, 640), vera.Skeleton, "Rejoicing"));
        NellContent.Dress(AddGuest(middle.Point("Nell", 895, 640), build.Get<NellContent>().Skeleton, NellMovements.Cheering));
        modal.itemName = middle.Ribbon("All six suppers!", 440);
        AddTap(screen).onTapped.Calls(modal, m => m.OnTapToContinueClicked);
        Finish(screen);
    }

    /// <summary>
    /// Puts the rug down first, so that it lies under the feet. Only the figure is scaled by size,
    /// not the rug. Returns the figure's object, which the callers dress.
    /// </summary>
    private static SceneObject AddGuest(Pane feet, SkeletonData person, string movement)
    {
        const float size = 1.5f;
        feet.Picture("host-rug", 0, 0);
        var figure = feet.Point("Figure", 0, 0, size).Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (person, movement, true, false);
        return figure.SceneObject;
    }

    private static ButtonAdv AddTap(Pane screen)
    {
        var layer = screen.Layer("Touch");
        Pane.Localize(
            layer.Middle("Hint", 600, 60).Label("Tap to continue", TextStyle.Body.In(Palette.White), new Rect(0, 420, 600, 60)),
            "Outro:TapToContinue");
        return layer.AsButton();
    }

    /// <summary>
    /// Returns the screen, which carries the modal, and the panel for its content. The panel's
    /// Behaviour is the WindowMotion that the modals keep in m_Window.
    /// </summary>
    private (Pane Screen, Pane<WindowMotion> Panel) Open(AssetPath path, float width, float height)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        return (screen, screen.OpenWindow(width, height));
    }

    /// <summary>
    /// The scene is filed under the name of the screen's object, so renaming that object renames
    /// the scene. Called last, once the modal's fields are set.
    /// </summary>
    private void Finish(Pane screen) => bundle.AddScene(screen.Object.Name, screen.Object);
}
