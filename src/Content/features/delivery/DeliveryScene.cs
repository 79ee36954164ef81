/*
 * Builds the weekly delivery screen as a tree of panes and fills the fields of its
 * WeeklyDeliveryUI, through which the running game reaches the objects. Add makes the screen and
 * the stage, then passes stage and ui to one helper after another, and each stores what it made in
 * ui. What is added later lies over what came before, so the order of the calls is also the order
 * of the layers. The finished tree goes into the bundle under the path's name.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Market square with the van. On most days the player picks one of the boxes before it; on delivery day it drives up,
/// and a list shows its contents.
/// </summary>
internal sealed partial class DeliveryScene(ContentBuild build, BundleDraft bundle, Artwork art)
{
    private const float Middle = 800;

    private static readonly Vector2 s_Van = new(740, 590);

    private readonly Artwork m_Kit = build.Kit;

    public void Add()
    {
        var path = ScenePaths.kDailyLoginRewardsModal;
        var screen = Pane.Screen(path.name!, m_Kit);
        var ui = screen.Object.AddComponent<WeeklyDeliveryUI>();
        screen.With(art).Layer("Square").Fill("delivery-backdrop");
        screen.Object.AddComponent<TouchArea>();
        screen.BackKey().Calls(ui, u => u.OnCloseButtonPressed);
        var stage = screen.Middle("Stage", screen.Size.X, screen.Size.Y);
        AddVan(stage, ui);
        AddNell(stage, ui);
        AddMorning(stage, ui);
        AddSlips(stage, ui);
        AddRoad(stage, ui);
        ui.m_GemHUDMeter = screen.Layer("Counters").Object;
        var counters = screen.With(m_Kit).Layer("Pearls");
        // Below the meter object the pearls are shown and hidden together with it. The layer keeps
        // its local values, so it is laid out within its new parent.
        counters.Object.SetParent(ui.m_GemHUDMeter, keepWorld: false);
        _ = new CurrencyBar(counters, [StaticCurrencyHud.Gems]);
        // Built at 0, 0 and then tied to the upper right corner: with both anchors at one, the
        // position counts from there, 54 to the left and 50 down, whatever the shape of the
        // window.
        var close = screen.RoundButton(Tone.Coral, "icon-close", 0, 0, 33);
        ((CanvasTransform)close.Transform).AnchorMin = ((CanvasTransform)close.Transform).AnchorMax = Vector2.One;
        ((CanvasTransform)close.Transform).AnchoredPosition = new Vector2(-54, -50) * Pane.Unit;
        close.onTapped.Calls(ui, u => u.OnCloseButtonPressed);
        ui.m_CloseButton = close.SceneObject;
        var fade = screen.Shade(new Rect(0, 0, 0, 0), Palette.Ink.WithAlpha(0.5f));
        fade.Stretch();
        (fade.Object.IsActive, ui.m_RewardModalFade) = (false, fade.Object);
        bundle.AddScene(path.name!, screen.Object);
    }

    private static Transform Mark(Pane pane, string name, float x, float y) => pane.Point(name, x, y).Transform;

    /// <summary>
    /// The figure loops its movement from the start and takes no rays, so a tap goes through it to
    /// what lies behind.
    /// </summary>
    private static SkeletonGraphic AddFigure(Pane feet, SkeletonData data, string movement)
    {
        var figure = feet.Object.AddComponent<SkeletonGraphic>();
        (figure.Data, figure.StartingAnimation, figure.StartingLoop, figure.TakesRays) = (data, movement, true, false);
        return figure;
    }

    /// <summary>Adds both halves of the van, with the driver between them.</summary>
    private void AddVan(Pane stage, WeeklyDeliveryUI ui)
    {
        const float beyond = -900;
        var van = stage.Point("Van", s_Van.X, s_Van.Y);
        var (back, front) = new VanFigure(art).Make();
        // Back, driver and front are added in this order, so the driver sits between the halves.
        // They hang from the van's point and move with it.
        ui.m_DeliveryTruck.m_Back = AddFigure(van.Point("Back", 0, 0), bundle.Add("van_back", back), "");
        var driver = build.Get<MiloContent>();
        ui.m_DeliveryManAnim = AddFigure(van.Point("Driver", 132, -112, 0.68f), driver.Skeleton, "WaitingInLine");
        driver.Dress(ui.m_DeliveryManAnim.SceneObject);
        ui.m_DeliveryTruck.m_Front = AddFigure(van.Point("Front", 0, 0), bundle.Add("van_front", front), "");
        // Both marks hang from the stage, not from the van, so they stay in place during the ride.
        // They share one height, so the way is level: 740 + 900 = 1640 to the right.
        ui.m_DeliveryTruck.m_ScreenRideStartAnchor = Mark(stage, "Far away", beyond, s_Van.Y);
        ui.m_DeliveryTruck.m_ScreenRideEndAnchor = Mark(stage, "Parked", s_Van.X, s_Van.Y);
    }

    /// <summary>Nell appears together with the gifts.</summary>
    private void AddNell(Pane stage, WeeklyDeliveryUI ui)
    {
        var nell = build.Get<NellContent>().Skeleton;
        // Two figures of one skeleton at the same place and scale, so they cover each other.
        // Change both points together.
        ui.m_PimsyAnim = AddFigure(stage.Point("Nell", 180, 846, 1.6f), nell, NellContent.Idle);
        ui.m_PimsySigAnim = AddFigure(stage.Point("Nell signs", 180, 846, 1.6f), nell, NellContent.Idle);
        NellContent.Dress(ui.m_PimsyAnim.SceneObject);
        NellContent.Dress(ui.m_PimsySigAnim.SceneObject);
    }

    /// <summary>Adds everything needed for picking a gift.</summary>
    private void AddMorning(Pane stage, WeeklyDeliveryUI ui)
    {
        var banner = stage.Part("Banner", new Rect(Middle - 240, 44, 480, 0));
        Pane.Localize(banner.Title("Weekly delivery", Tone.Honey, 480), "DailyLogin:Title");
        ui.m_BannerNode = banner.Object;

        var info = stage.Layer("Info");
        var countdown = info.Part("Countdown", new Rect(1196, 108, 380, 64));
        countdown.Fill("chip");
        countdown.Picture("icon-clock", 40, 32, 0.92f);
        Pane.Localize(
            countdown.Label("Delivery in", TextStyle.Body.Left, new Rect(68, 0, 192, 64)), "DailyLogin:ArrivesIn");
        ui.m_TimeUntilDeliveryLabel = countdown.Label("3d 4h", TextStyle.Number, new Rect(258, 0, 114, 64));
        (ui.m_DeliveryInfoNode, ui.m_DeliveryCountdownNode) = (info.Object, countdown.Object);

        var bubble = stage.Point("Bubble", 894, 262);
        bubble.With(art).Picture("delivery-bubble", 0, 0);
        ui.m_DeliveryManBubbleLabel = bubble.Label("", TextStyle.Body, new Rect(-44, -122, 264, 88));
        ui.m_DeliveryManSpeechBubble = bubble.Object;

        var boxes = new DeliveryBoxes(bundle, art, stage.Part("Boxes", new Rect(0, 60, stage.Size.X, stage.Size.Y)));
        (ui.m_SlotLayouts, ui.m_SlotLayoutShuffleAnims, ui.m_BoxMat) = boxes.Add();

        // GreenButton returns the button alone, so its label is searched for below it, also among
        // inactive objects. The ! checks nothing at run time.
        var button = stage.GreenButton("Confirm", new Rect(1240, 750, 300, 80));
        button.onTapped.Calls(ui, u => u.OnSummaryButtonPressed);
        (ui.m_SummaryConfirmButton, ui.m_SummaryConfirmButtonLabel) =
            (button, button.SceneObject.FindBelow<Label>(withInactive: true)!);
    }
}
