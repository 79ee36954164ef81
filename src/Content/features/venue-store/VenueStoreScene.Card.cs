/*
 * Builds the upgrade card of the venue store and the spark effect that the shelf cards use too.
 * AddCard lays out three layers in one panel, Before, After and Last, and hands their parts to the
 * modal component, which receives the taps. AddLast and AddDishes fill in further fields of that
 * same component, so they need it to exist first. AddBurst can be called from anywhere in the
 * scene, as it makes its shared animation data on first use.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Card that compares a thing with its next level.</summary>
internal sealed partial class VenueStoreScene
{
    private const float CardWidth = 760, CardHeight = 560;

    /// <summary>
    /// Drawn by the first AddBurst call and then shared by the bursts of this card and of the shelf
    /// cards.
    /// </summary>
    private CanvasFlashAnimRTData? m_Sparks;

    private VenueStoreSupplyStationUpgradeModal AddCard(Pane screen)
    {
        var panel = screen.Modal("Upgrade", CardWidth, CardHeight);
        var card = panel.Behaviour.SceneObject.AddComponent<VenueStoreSupplyStationUpgradeModal>();
        card.m_AnimatedModal = panel.Behaviour;
        card.m_Title = panel.Title("Coffee", width: 360);

        var before = panel.Layer("Before");
        card.m_PreUpgradeFrame = before.Object;
        before.Tray(new Rect(60, 84, 220, 220));
        card.m_PreUpgradeItemImage = AddImage(before, new Rect(80, 104, 180, 180));
        before.Picture("icon-next", 332, 194, 1.5f);

        var after = panel.Layer("After");
        card.m_PostUpgradeFrame = after.Object;
        after.Light(new Rect(330, 30, 420, 330));
        after.Tray(new Rect(388, 70, 310, 248));
        card.m_PostUpgradeItemImage = AddImage(after, new Rect(438, 84, 212, 212));
        card.m_PostUpgradeNumericDescription = AddNumbers(after, new Rect(60, 326, 300, 74));
        card.m_PostUpgradeTextDescription =
            after.Label("Guests pay more for it.", TextStyle.Body.Left, new Rect(380, 326, 320, 74));
        // Belongs to After, yet lies on the tray of Before: 96 + 148 / 2 = 170 is also the middle
        // of that tray, 60 + 220 / 2. Move the two together.
        card.m_PostUpgradeProgressBar = AddLevels(after, new Rect(96, 268, 148, 22));
        (card.m_CoinIcon, card.m_EfficiencyIcon, card.m_HeartIcon) =
            (AddIcon("icon_coin_category"), AddIcon("icon_efficiency_category"), AddIcon("icon_happiness_category"));
        var buy = after.HoneyButton("70", new Rect(230, 428, 300, 84));
        buy.onTapped.Calls(card, c => c.OnBuyButtonPressed);
        buy.SceneObject.Name = "Buy";
        card.m_ButtonPriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        // Needs the button to carry a ButtonLook with a text; the exclamation marks check nothing
        // at run time.
        card.m_ButtonPriceDisplay.m_PriceLabel = buy.SceneObject.GetComponent<ButtonLook>()!.m_Text!;

        AddLast(panel, card);
        AddDishes(panel, card);
        (card.m_LeftBurst, card.m_RightBurst, card.m_CentreBurst) =
            (AddBurst(panel, 440, 130), AddBurst(panel, 660, 230), AddBurst(panel, CardWidth / 2, 200));
        panel.CloseButton().onTapped.Calls(card, c => c.OnCloseButtonPressed);
        return card;

        // The three icons share one spot, so they would cover each other if more than one were
        // active.
        SceneObject AddIcon(string icon) => after.With(store).Picture(icon, 396, 82, 0.7f).SceneObject;
    }

    /// <summary>Shown when there is nothing left to buy.</summary>
    private void AddLast(Pane panel, VenueStoreSupplyStationUpgradeModal card)
    {
        var last = panel.Layer("Last");
        card.m_FullyUpgradedFrame = last.Object;
        last.Light(new Rect(170, 50, 420, 330));
        card.m_FullyUpgradedItemImage = AddImage(last, new Rect(260, 84, 240, 240));
        card.m_FullyUpgradedProgressBar = AddLevels(last, new Rect(306, 346, 148, 22));
        card.m_FullyUpgradedNumericDescription = AddNumbers(last, new Rect(160, 396, 440, 84));
        card.m_FullyUpgradedTextDescription = last.Label("", TextStyle.Body, new Rect(120, 486, 520, 40));
    }

    /// <summary>Products of a machine, beside the card.</summary>
    private void AddDishes(Pane panel, VenueStoreSupplyStationUpgradeModal card)
    {
        // Stands outside the panel on its left: the right edge is at -236 + 212 = -24, which
        // leaves a gap of 24.
        var frame = panel.Card(new Rect(-236, 70, 212, 400));
        card.m_SupplyListFrame = frame.Object;
        card.m_SupplyTitle = frame.Label("It makes this", TextStyle.Caption.Centred, new Rect(12, 14, 188, 60));
        var list = frame.ScrollList(new Rect(32, 84, 148, 292), gap: 12);
        card.m_SupplyScrollContent = list.Object;
        var item = Pane.Template("VenueStoreDish", m_Kit, 148, 128);
        // Tells the scroll list the size of a dish, since the layout would otherwise have no
        // preferred size from this template. Its width, 148, equals that of the list.
        item.Object.AddComponent<LayoutInputs>().Preferred = item.Transform.SizeDelta;
        item.Tray(new Rect(0, 0, 148, 128));
        var icon = AddImage(item, new Rect(14, 8, 120, 112));
        icon.SceneObject.Name = "Icon";
        var locked = SceneObject.Draft("LockedFrame", icon.SceneObject);
        locked.AddComponent<Image>().Sprite = m_Kit.SpriteOf("icon-lock");
        card.m_SupplyScrollItem = bundle.Add(item.Object.Name, item.Object);
    }

    /// <summary>Sparks that fly off and fade.</summary>
    private CelebrationBurst AddBurst(Pane pane, float x, float y)
    {
        var area = new Rect(-170, -170, 340, 340);
        // Shifts the area so that its middle falls on the given point: for (440, 130) the part
        // starts at (270, -40) and is 340 wide and high.
        var place = pane.Part("Burst", area with { X = x + area.X, Y = y + area.Y });
        place.Object.AddComponent<CanvasMesh>().TakesRays = false;
        // Reuse works because the area is the same for each burst; a size that differed by caller
        // would need data of its own.
        if (m_Sparks == null)
            m_Sparks = DrawSparks().AddTo(bundle, "upgrade_sparks", area);
        place.Object.AddComponent<CanvasFlashAnimRenderer>().Data = m_Sparks;
        var burst = place.Object.AddComponent<CelebrationBurst>();
        burst.m_Animation = place.Object.AddComponent<CanvasFlashAnimController>();
        // Starts hidden, so that no sparks show before the burst is played.
        place.Object.IsActive = false;
        return burst;
    }

    private FrameClips DrawSparks() => new FrameClips(store, 30).Add(CelebrationBurst.Clip, 20, frame =>
    {
        const int sparks = 12;
        // The root makes sparks leave fast and slow down, while the square keeps them bright until
        // late. At a share of 0.25 the reach is already 0.5 and alpha still 0.94.
        var (reach, alpha) = (MathF.Sqrt(frame.Share), 1 - frame.Share * frame.Share);
        for (var i = 0; i < sparks; i++)
        {
            // SinCos returns the sine first, hence y before x. The sparks stand 30 degrees apart,
            // turned a little by 0.3 radians.
            var (y, x) = MathF.SinCos(MathF.Tau * i / sparks + 0.3f);
            var way = (i % 2 == 0 ? 140 : 90) * reach;
            // Even sparks end 20 + 140 = 160 from the middle, within the 170 that AddBurst leaves
            // on each side.
            frame.Show("spark", new Vector2(x, y) * (20 + way), alpha, new Vector2(1.5f - frame.Share));
        }
    });
}
