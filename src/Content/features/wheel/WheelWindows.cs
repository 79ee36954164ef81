/*
 * Builds six windows as scenes of a bundle: the chances of three wheels, the details of a slot, a
 * prize and an introduction. Add runs the builders in turn, and each starts with Make, which gives
 * a dimmed screen and a panel in its middle. The behaviour of a window sits on the root of the
 * screen, its fields receive controls from the panel, and the buttons and the back key call its
 * methods. The finished tree goes to the bundle as the last step, under the name of its path.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Small windows about the wheels and their prizes.</summary>
internal sealed class WheelWindows(ContentBuild build, BundleDraft bundle)
{
    public void Add()
    {
        // A further wheel needs its own call here and its own arm in the colour switch of
        // AddChances, whose default draws the epic wheel.
        AddChances(ScenePaths.kGGWUncommonWheelInfoModal, GGWType.UncommonWheel);
        AddChances(ScenePaths.kGGWRareWheelInfoModal, GGWType.RareWheel);
        AddChances(ScenePaths.kGGWEpicWheelInfoModal, GGWType.EpicWheel);
        AddSlotInfo();
        AddPrize();
        AddIntroduction();
    }

    /// <summary>
    /// Returns both parts because the screen takes the behaviour and the back key and goes to the
    /// bundle, while the panel takes what is laid out inside the window.
    /// </summary>
    private (Pane Screen, Pane Panel) Make(AssetPath path, float width, float height)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        screen.Dim(0.55f);
        var panel = screen.Middle("Panel", width, height);
        panel.Fill("panel");
        return (screen, panel);
    }

    private void AddChances(AssetPath path, GGWType type)
    {
        // The wheel and the spins stand in a column as wide as left. The list of chances begins
        // there and gets 940 - 380 - 40 = 520 across and 624 - 104 = 520 down.
        const float width = 940, height = 624, left = 380;
        var (screen, panel) = Make(path, width, height);
        var modal = screen.Object.AddComponent<GGWInfoModal>();
        // The given text is the same for all three wheels; only the key differs, as in
        // "ggw:RareWheel:title".
        Pane.Localize(panel.Title("Uncommon", Tone.Honey, 420), $"ggw:{type}:title");
        panel.Light(new Rect(0, 50, left, 380));
        var colour = type switch
        {
            GGWType.UncommonWheel => "uncommon",
            GGWType.RareWheel => "rare",
            _ => "epic",
        };
        panel.With(build.Art("wheel")).Picture($"wheel-small-{colour}", left / 2 + 10, 250, 1.3f);
        modal.m_Chances = panel.ChanceList(new Rect(left, 62, width - left - 40, height - 104));
        // Both rectangles are centred under the wheel at 380 / 2 + 10 = 200: 40 + 320 / 2 and 60 +
        // 280 / 2.
        modal.m_PurchaseSpinOrPlay = WheelTabs.AddSpins(
            panel, new Rect(40, 414, left - 60, 44), new Rect(60, 468, left - 100, 84), "here", TextStyle.Headline);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnClosePressed);
        screen.BackKey().Calls(modal, m => m.OnClosePressed);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddSlotInfo()
    {
        const float width = 560, height = 530, size = 230;
        var path = ScenePaths.kGGWSlotInfoModal;
        var (screen, panel) = Make(path, width, height);
        var modal = screen.Object.AddComponent<GGWSlotInfoModal>();
        Pane.Localize(panel.Title("On this wheel", Tone.Teal, 420), "ggw:ggwslotinfomodal:title");
        var picture = panel.Part("Prize", new Rect((width - size) / 2, 94, size, size)).Layer("Picture");
        modal.m_RewardImage = picture.Object.AddComponent<Image>();
        (modal.m_RewardImage.KeepsAspect, modal.m_RewardImage.TakesRays) = (true, false);
        modal.m_Quantity = panel.Label("x300", TextStyle.Headline with { Size = 40 }, new Rect(40, 346, width - 80, 56));
        modal.m_Title = panel.Label("Coins", TextStyle.Body, new Rect(40, 406, width - 80, 44));
        modal.m_Total = panel.Label("You have 5", TextStyle.Caption.Centred, new Rect(40, 450, width - 80, 40));
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonClicked);
        screen.BackKey().Calls(modal, m => m.OnCloseButtonClicked);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddPrize()
    {
        const float width = 780, height = 600, size = 240, heading = 500;
        var path = ScenePaths.kGGWRewardModal;
        var (screen, panel) = Make(path, width, height);
        var modal = screen.Object.AddComponent<GGWRewardsModal>();
        var light = panel.Part("Rays", new Rect(8, 8, width - 16, height - 24));
        light.Object.AddComponent<ClipRectangle>();
        // The centre is counted inside the rays, which begin 8 to the right of the panel's edge:
        // 390 - 8 = 382, half of their width of 764.
        light.Glow(width / 2 - 8, 200, isWhole: true);
        panel.Picture("host-rug", width / 2, 316, 1.45f);
        var title = panel.Part("Heading", new Rect((width - heading) / 2, -32, heading, 80)).Ribbon("You have won!", top: 0);
        Pane.Localize(title, "ggw:ggwrewardsmodal:title");
        var place = new Rect((width - size) / 2, 82, size, size);
        // Both containers fill the same square, so they would cover each other if they were shown
        // together. The pill with the quantity is placed from its lower right corner, (510, 322).
        var (tokens, other) = (panel.Part("Tokens", place), panel.Part("Other", place));
        (modal.m_TokenContainer, modal.m_OtherContainer) = (tokens.Object, other.Object);
        modal.m_TokenIcon = tokens.LatePicture(new Rect(0, 0, size, size));
        modal.m_OtherIcon = other.LatePicture(new Rect(0, 0, size, size));
        modal.m_Quantity = panel.Pill("x300", place.Max.X + 6, place.Max.Y - 62, size: 28);
        modal.m_Label = panel.Label("Coins for you!", TextStyle.Headline with { Size = 36 }, new Rect(60, 372, width - 120, 88));
        // One to three buttons, centred. The one that spends pearls is far enough from the others.
        var ways = panel.Part("Ways on", new Rect(16, 492, width - 32, 78));
        ways.Line(gap: 40);
        // The buttons keep their own width of 220. Three of them with two gaps need 3 * 220 + 2 *
        // 40 = 740, which just fits into the row of 748. Line has to come first, as it supplies
        // the layout that is fetched here.
        ways.Object.GetComponent<RowLayout>()!.ControlsWidth = false;
        var spins = modal.m_PurchaseSpinOrPlay = WheelTabs.AddSpins(
            ways, new Rect(0, -42, width - 32, 36), new Rect(0, 0, 220, 78), "again", TextStyle.Number,
            free: Tone.Teal);
        // The count of spins is a child of the row but stands above it, at -42. Unless the layout
        // ignores it, it would take a place among the buttons.
        spins.m_SpinCount.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        var go = ways.TealButton("Have a look", new Rect(0, 0, 220, 78));
        Pane.Localize(go, "ggw:rewardmodal:gobuttontext");
        go.onTapped.Calls(modal, m => m.GoButtonClicked);
        modal.m_GoButton = go.SceneObject;
        var take = ways.GreenButton("Great!", new Rect(0, 0, 220, 78));
        Pane.Localize(take, "ggw:ggwrewardsmodal:take");
        take.onTapped.Calls(modal, m => m.OnCloseButtonClicked);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonClicked);
        screen.BackKey().Calls(modal, m => m.OnCloseButtonClicked);
        bundle.AddScene(path.name!, screen.Object);
    }

    private void AddIntroduction()
    {
        const float width = 760, height = 640, time = 300;
        var path = ScenePaths.kGGWIntroModal;
        var (screen, panel) = Make(path, width, height);
        var modal = screen.Object.AddComponent<GGWIntroOutroModal>();
        modal.m_Title = panel.Title("Prize wheels", Tone.Honey, 460);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        panel.Column();
        var wheels = panel.Slot("Wheels", width - 96, 290);
        wheels.Stage(new Rect(0, -8, width - 96, 302));
        var drawn = wheels.With(build.Art("wheel"));
        drawn.Picture("wheel-small-rare", 130, 160, 0.86f, -12);
        // Mirrors the rare wheel: the slot is 760 - 96 = 664 wide, and 664 - 130 = 534 is the same
        // as width - 226. The larger uncommon wheel stands between them at 332.
        drawn.Picture("wheel-small-epic", width - 226, 160, 0.86f, 12);
        drawn.Picture("wheel-small-uncommon", (width - 96) / 2, 146, 1.08f);
        modal.m_Body = panel.Paragraph("…", TextStyle.Body);
        var play = panel.ColumnButton("Play");
        play.SceneObject.Name = "To the wheels";
        Pane.Localize(play, "ggw:intromodal:go");
        play.onTapped.Calls(modal, m => m.OnActionButtonPressed);
        screen.BackKey().Calls(modal, m => m.OnAndroidBackButtonPressed);
        modal.m_Animator = screen.Object.AddComponent<Animator>();
        // Only the panel is scaled, so the dimmed screen keeps its size. On the way in it grows
        // from 0.8 to 1.03 at 210 and settles at 1 at 300; on the way out it shrinks to 0.8. Each
        // clip tells the behaviour at its last moment that it is over.
        modal.m_Animator.Data = bundle.Add("wheel_introduction", new AnimatorData()
            .AddState("intro", new ClipDraft(screen.Object)
                .Scale(panel.Object, (0, 0.8f), (time * 0.7f, 1.03f), (time, 1))
                .Call(time, modal, m => m.OnIntroTransitionComplete).Finish())
            .AddState("outro", new ClipDraft(screen.Object)
                .Scale(panel.Object, (0, 1), (time, 0.8f))
                .Call(time, modal, m => m.OnOutroTransitionComplete).Finish())
            .OnTrigger("outro", "outro"));
        bundle.AddScene(path.name!, screen.Object);
    }
}
