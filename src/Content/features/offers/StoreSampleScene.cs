/*
 * Builds one developer screen of store widgets on a 1600 by 1000 page and puts it into a bundle of
 * its own. Add creates the screen and its StoreSample component first, then passes that component
 * to helpers that draw the widgets and link them to its fields and methods. The purchasable tiles
 * put their animation data into the same bundle on the way, and the finished screen follows last.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Developer scene: store parts that the shop does not use at the moment.</summary>
internal sealed class StoreSampleScene(ContentBuild build)
{
    /// <summary>
    /// Takes the animation data of the purchasable tiles as well as the scene, so both lie in one
    /// bundle.
    /// </summary>
    private readonly BundleDraft m_Bundle = build.Bundle("bundle_store_sample_scene");

    public void Add()
    {
        // The order matters at both ends: the component has to exist before the helpers bind to
        // it, and the screen is added to the bundle once its parts are complete.
        var screen = Pane.Screen("StoreSample", build.Kit);
        screen.Fill("backdrop");
        screen.BackKey().Calls(screen.Object.AddComponent<CancelButton>(), b => b.OnExit);
        var sample = screen.Object.AddComponent<StoreSample>();
        // The areas below are placed by hand in page coordinates. Their columns span x 40 to 370,
        // 384 to 814, 830 to 1170 and 1190 to 1560, so a wider card would run into its neighbour.
        var page = screen.Middle("Page", 1600, 1000);
        AddButtons(sample, page.Card(new Rect(40, 40, 330, 700)));
        AddBundle(sample, page);
        AddPurchasables(sample, page.Card(new Rect(830, 40, 340, 300)));
        AddNumbers(sample, page.Card(new Rect(830, 360, 340, 380)));
        AddGiftCard(sample, page.Card(new Rect(1190, 40, 370, 400)));
        AddStars(sample, page.Card(new Rect(1190, 460, 370, 280)));
        m_Bundle.AddScene(screen.Object.Name, screen.Object);
    }

    private static void AddButtons(StoreSample sample, Pane card)
    {
        // Shared with the local function, which moves it on after each button, so the order of the
        // calls is the order on the card. The tops run 24, 118, 212, 306, 400 and 494; the last
        // button ends at 562 of the card's 700.
        var top = 24f;
        Add("A hamper").Calls(sample, t => t.ShowHamper);
        Add("Best offers").Calls(sample, t => t.ShowBestOffers);
        Add("Open a box").Calls(sample, t => t.OpenBox);
        Add("Break a pig").Calls(sample, t => t.BreakPig);
        Add("Break a jar").Calls(sample, t => t.BreakJar);
        Add("Buy nothing").Calls(sample, t => t.BuyMadeUp);

        // Returns the tap event and not the button, so that each call can name its handler at
        // once. The step of 94 less the height of 68 leaves a gap of 26.
        EventList Add(string name)
        {
            var button = card.TealButton(name, new Rect(30, top, 270, 68));
            top += 94;
            return button.onTapped;
        }
    }

    /// <summary>Adds a package with its remaining time.</summary>
    private static void AddBundle(StoreSample sample, Pane page)
    {
        var place = page.Part("Bundle", new Rect(384, 30, 430, 764));
        sample.m_BundlePlace = place.Object;
        var left = page.Part("Bundle's Time", new Rect(500, 810, 200, 50));
        left.Pill("0", 100, 25);
        // The timer sits on the package's place, but the pane with the time is a separate part of
        // the page: the package ends at y 794 and the time starts at 810.
        sample.m_BundleTimer = place.Object.AddComponent<GlobalStoreTimer>();
        sample.m_BundleTimer.m_TimerContainer = left.Object;
    }

    private void AddPurchasables(StoreSample sample, Pane card) =>
        sample.m_Purchasables = [AddPurchasable(card, "Owned", 40), AddPurchasable(card, "Missing", 190)];

    private PurchasableView AddPurchasable(Pane card, string name, float x)
    {
        var tile = card.Part(name, new Rect(x, 70, 110, 110));
        tile.Fill("tile");
        tile.Object.AddComponent<CanvasGroup>();
        var icon = tile.Part("Icon", new Rect(15, 12, 80, 80)).Object.AddComponent<Image>();
        (icon.KeepsAspect, icon.TakesRays) = (true, false);
        var tag = tile.With(build.Kit).Tag("tag-coral", 55, 0);
        tag.Write("Good", TextStyle.On(Tone.Coral, 18));
        var animator = tile.Object.AddComponent<Animator>();
        var states = new AnimatorData();
        // Each member of the enum gets a state of the same name. Its clip has a single key at time
        // 0: ReadyToRefill and Locked set the tile to 0.6, the others to 1, which also undoes the
        // dimming after a change of state.
        foreach (var state in Enum.GetNames<PurchasableState>())
            states.AddState(state, new ClipDraft(tile.Object)
                .Fade(tile.Object, (0, state is nameof(PurchasableState.ReadyToRefill) or nameof(PurchasableState.Locked) ? 0.6f : 1))
                .Finish());
        // The tile's name is part of the key, so two tiles must not share one: here
        // purchasable_Owned and purchasable_Missing.
        animator.Data = m_Bundle.Add($"purchasable_{name}", states);
        return new PurchasableView
        {
            m_Icon = icon, m_Animator = animator, m_RecommendedTag = tag.Object,
            m_OwnedQuantityText = tile.Label("0", TextStyle.Number, new Rect(0, 116, 110, 40)),
        };
    }

    private static void AddNumbers(StoreSample sample, Pane card)
    {
        // The items start at x 24, 124 and 224. Each is 90 wide, so the last one ends at 314 of
        // the card's 340.
        sample.m_Odds = [.. Enumerable.Range(0, 3).Select(i => AddOdds(card, 24 + i * 100))];
        sample.m_Boxes = card.Object.AddComponent<LootBoxCounter>();
        card.Picture("icon-gift", 60, 250);
        sample.m_Boxes.m_Label = card.Label("0", TextStyle.Number, new Rect(90, 230, 60, 40));
        // The two memento counters get their labels here, but no reference to them is stored in
        // StoreSample.
        card.Object.AddComponent<MapMementoCounter>().countText =
            card.Label("0", TextStyle.Number, new Rect(190, 230, 80, 40));
        card.Object.AddComponent<MementosAutoUpdate>().m_CountText =
            card.Label("0", TextStyle.Number, new Rect(280, 230, 80, 40));
    }

    private static GachaOddsItem AddOdds(Pane card, float x)
    {
        var item = card.Part("Odds", new Rect(x, 30, 90, 150));
        var odds = item.Object.AddComponent<GachaOddsItem>();
        odds.m_ItemDisplay = item.RewardTile(new Rect(5, 0, 80, 80)).Behaviour;
        odds.m_ItemOddsLabel = item.Label("0%", TextStyle.Number, new Rect(0, 96, 90, 40));
        return odds;
    }

    private static void AddGiftCard(StoreSample sample, Pane card)
    {
        var offer = card.Object.AddComponent<AmazonRewardsOfferSlot>();
        offer.m_Title1 = card.Label("1", TextStyle.Headline, new Rect(20, 20, 330, 44));
        offer.m_Title2 = card.Label("2", TextStyle.Caption.Centred, new Rect(20, 64, 330, 36));
        offer.m_Title3 = card.Label("3", TextStyle.Caption.Centred, new Rect(20, 100, 330, 36));
        offer.m_Description = card.Label("…", TextStyle.Body, new Rect(20, 146, 330, 90));
        offer.m_ItemExpiryTimer = card.Timer(new Rect(90, 246, 220, 40));
        // The button brings its own label, which is looked up below it, inactive objects included.
        // The lookup relies on HoneyButton having created one.
        var button = card.HoneyButton("Go", new Rect(65, 304, 240, 70));
        (offer.m_PurchaseButton, offer.m_ButtonText) =
            (button, button.SceneObject.FindBelow<Label>(withInactive: true)!);
        sample.m_GiftCard = offer;
    }

    private void AddStars(StoreSample sample, Pane card)
    {
        const int most = 4;
        const float way = 50;
        var stars = card.Object.AddComponent<StarsAutoUpdate>();
        stars.m_StarImage = card.Picture("icon-smile", 60, 40, 0.7f);
        stars.m_CountText = card.Label("0", TextStyle.Number, new Rect(100, 18, 100, 44));
        stars.m_NeighborhoodStarUIConfig = build.Get<LevelsContent>().Stars;
        var list = card.Part("List", new Rect(200, 16, 140, most * way));
        list.Fill("row");
        // With the pivot on its top edge the list grows and shrinks downwards. The shift up by
        // half the height, 4 * 50 / 2 = 100 layout units converted by Pane.Unit, makes up for the
        // pivot leaving the centre, so the list stays where it was drawn.
        list.Transform.Pivot = new Vector2(0.5f, 1);
        list.Transform.AnchoredPosition += new Vector2(0, most * way / 2 * Pane.Unit);
        stars.m_DropdownHeight = list.Transform;
        // The rows belong to the card and merely lie over the list, so a new height of the list
        // does not resize them. ToArray is needed because the rows are read twice below; a lazy
        // sequence would create four more parts on the second pass.
        var rows = Enumerable.Range(0, most).Select(i => card.Part($"Part {i + 1}", new Rect(200, 16 + i * way, 140, way)))
            .ToArray();
        stars.m_DropdownStars = [.. rows.Select(static row => row.Transform)];
        // The selector draws the caption as a side effect and returns just the number, so index 0
        // holds the count beside "1:".
        stars.m_AllNeighborhoodCountsText = [.. rows.Select((row, i) =>
        {
            row.Label($"{i + 1}:", TextStyle.Caption, new Rect(16, 4, 40, way - 8));
            return row.Label("0", TextStyle.Number, new Rect(56, 4, 70, way - 8));
        })];
        sample.m_Stars = stars;
    }
}
