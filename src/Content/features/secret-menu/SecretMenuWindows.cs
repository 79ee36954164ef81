/*
 * Builds the modal windows of the secret menu as scene objects and collects them in one bundle.
 * Add runs one builder per window; each builder gets a dimmed screen and a titled panel from Make,
 * puts the modal's behaviour on the screen object, fills the panel, connects the buttons to the
 * behaviour's handlers and ends with Store. The fields set on a behaviour are its only links to
 * the labels, pictures and buttons made here, so a field left out leaves the modal without that
 * part. m_Bundle is the shared state: scenes, animator clips and the curtain's skeleton all go
 * into it.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Windows before and over the rewards of an episode.</summary>
internal sealed class SecretMenuWindows(ContentBuild build, Artwork art, Artwork signs, SecretMenuSlots slots)
{
    /// <summary>
    /// Chosen from the path of the main secret menu alone. Make reads only the name of a window's
    /// path, so the bundle given in the other paths has no influence on where their scenes are
    /// stored.
    /// </summary>
    private readonly BundleDraft m_Bundle = build.Bundle(ScenePaths.kSecretMenuModal.bundle!);

    public void Add()
    {
        AddPurchase();
        AddMultiCollect();
        AddComplete();
        AddExpired();
        AddPreview();
        AddInfo();
        AddPlusInfo();
    }

    /// <summary>
    /// Two cards stand side by side, one for each pass, with a layer of prizes for each. The modal
    /// receives both layers and both cards as objects, so it can switch them as wholes.
    /// </summary>
    private void AddPurchase()
    {
        var (screen, panel) = Make(ScenePaths.kSecretMenuPurchaseModal, 900, 730, "SecretMenuPurchase:Title", "Passes");
        var modal = screen.Object.AddComponent<SecretMenuPurchaseModal>();
        modal.m_Canvas = screen.Object.GetComponent<Canvas>()!;
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        // Prizes that the pass opens, beside its card.
        var (ofPass, ofPremium) = (panel.Layer("Prizes of the pass"), panel.Layer("Prizes of the premium pass"));
        // The two x values mirror each other about 450, the middle of the 900 wide panel: 450 -
        // 308 = 142 and 450 + 308 = 758. AddLantern reads middle and size from here too.
        const float left = 142, right = 758, middle = 330, size = 1.15f;
        // AddLantern returns the point on which the lantern hangs, so the picture's offsets count
        // from the lantern's centre and share its scale of 1.15.
        AddLantern(ofPass, left, "secret-slot-ready").With(build.Art("boosts")).Picture("boost-shoes", 0, -8, 0.8f);
        AddLantern(ofPass, right, "secret-slot-ready").With(build.Art("icons")).Picture("coins", 0, -8, 1.6f);
        AddLantern(ofPremium, left, "secret-slot-premium").With(build.Art("icons")).Picture("coins", 0, -8, 1.6f);
        // This prize has no lantern, so it is drawn straight onto the layer and must be given the
        // position and scale that AddLantern would otherwise supply.
        ofPremium.With(signs).Picture("secret-prize-apron", right, middle, size);
        (modal.m_PassPrizes, modal.m_SMPPrizes) = (ofPass.Object, ofPremium.Object);
        // The width is exactly two cards and the gap: 398 + 24 + 398 = 820. A change to the width
        // in AddCard or to the gap has to be matched here.
        var cards = panel.Part("Cards", new Rect(40, 90, 820, 600));
        cards.Line(gap: 24);
        (var pass, modal.m_PurchasePriceDisplay) = AddCard(
            cards, Tone.Honey, "Pass", "secret-cover-pass-card", "SecretMenu:Pass",
            button => button.Calls(modal, m => m.OnPassButtonPressed), info => info.Calls(modal, m => m.OnInfoButtonPressed));
        // The three lines are 76 high and start 80 apart, at 246, 326 and 406. Only this one gets
        // its text by key; the other two labels go to the modal with just a placeholder.
        Pane.Localize(AddLine(pass, 246, "icon-check"), "SecretMenuPurchase:Pass");
        modal.m_CrownText = AddLine(pass.With(signs), 326, "secret-crown");
        modal.m_SeasonText = AddLine(pass, 406, "icon-energy");
        (var premium, modal.m_SMP_PurchasePriceDisplay) = AddCard(
            cards, Tone.Honey, "Premium pass", "secret-cover-premium", "StorePackage:1504:Name",
            button => button.Calls(modal, m => m.OnPremiumPassButtonPressed),
            info => info.Calls(modal, m => m.OnSMPInfoButtonPressed));
        // One block of text takes the room that the three lines fill on the other card, from 242
        // to 492, and ends above the button at 504.
        Pane.Localize(premium.Label("…", TextStyle.Body, new Rect(16, 242, 366, 250)), "SecretMenuPurchase:PremiumPass");
        (modal.m_PassCard, modal.m_SMPCard) = (pass.Object, premium.Object);
        // Resolved while the content is built and stored as a plain number. A later change of the
        // package's cost reaches the window only after another build.
        modal.m_PremiumPassPrice = FindPremiumPassPrice(build);
        (modal.m_SMDiscountContainer, modal.m_SMDiscountText) = AddDiscount(pass, 100);
        (modal.m_SMPDiscountContainer, modal.m_SMPDiscountText) = AddDiscount(premium, 100);
        (modal.m_SMP_MGDiscountContainer, modal.m_SMP_MGDiscountText) = AddDiscount(premium, 284);
        // The premium card has received two discount tags, at 100 and 284, held in separate
        // fields. Both begin hidden, so neither shows until its container is made active.
        Store(screen);

        Pane AddLantern(Pane prizes, float x, string drawing)
        {
            var lantern = prizes.Point("Prize", x, middle, size);
            lantern.With(art).Picture(drawing, 0, 0);
            return lantern;
        }
    }

    /// <summary>
    /// Takes the package id from the server table, finds the package row with that id and returns
    /// the quantity of its first cost entry. A missing row makes First throw, which stops the
    /// build; further cost entries are ignored.
    /// </summary>
    private static int FindPremiumPassPrice(ContentBuild build)
    {
        var id = (int)build.Tables.Tables["server"]!["secretMenu"]!["premiumPassId"]!;
        return (int)build.Tables.RowsOf("packages").First(row => (int)row!["id"]! == id)!["cost"]![0]!["quantity"]!;
    }

    /// <summary>
    /// Returns the tag for switching it on and the label for writing the percentage. The "-30%" is
    /// only a sample.
    /// </summary>
    private static (SceneObject Tag, Label Text) AddDiscount(Pane card, float x)
    {
        var tag = card.Tag("tag-coral", x, 4);
        // Hidden from the start, so a window without an offer shows no sample discount.
        tag.Object.IsActive = false;
        return (tag.Object, tag.Write("-30%", TextStyle.On(Tone.Coral, 20)));
    }

    /// <summary>Adds one thing that a pass does, with a picture before it.</summary>
    private static Label AddLine(Pane card, float y, string icon)
    {
        // The label is 76 high, so y + 38 puts the icon level with its middle.
        card.Picture(icon, 42, y + 38, 0.9f);
        return card.Label("…", TextStyle.Body.Left with { Size = 23 }, new Rect(76, y, 304, 76));
    }

    /// <summary>
    /// The caller passes buy and explain as functions that receive the event list of a button. That
    /// keeps this method free of the modal, while each card can still be bound to different
    /// handlers.
    /// </summary>
    private (Pane Card, PriceDisplay Price) AddCard(
        Pane cards, Tone tone, string name, string cover, string title,
        Action<EventList> buy, Action<EventList> explain)
    {
        const float width = 398, height = 600;
        var card = cards.Slot(name, width, height);
        card.Fill("card");
        // The name serves as the card's object name, as sample text in the headline and, below, as
        // part of the buy button's name. The text shown to players comes from the title key.
        Pane.Localize(card.Label(name, TextStyle.Headline, new Rect(24, 26, width - 48, 48)), title);
        card.Light(new Rect(60, 40, width - 120, 240));
        card.With(signs).Picture(cover, width / 2, 156, 0.58f);
        explain(card.RoundButton(Tone.Teal, "icon-info", 346, 112, 28).onTapped);
        // Centred in the card: 70 + 258 + 70 = 398. It starts at 600 - 96 = 504 and ends at 578,
        // 22 above the lower edge.
        var button = card.Button(tone, "60", new Rect(70, height - 96, 258, 74));
        // Both cards label their button "60", so the object name is what tells them apart, as in
        // "Buy Pass".
        button.SceneObject.Name = $"Buy {name}";
        buy(button.onTapped);
        var price = button.SceneObject.AddComponent<PriceDisplay>();
        // The label was made by Button above. PriceDisplay has to be given it, since the price of
        // "60" is only a sample.
        price.m_PriceLabel = button.SceneObject.FindBelow<Label>(withInactive: true)!;
        return (card, price);
    }

    private void AddMultiCollect()
    {
        var (screen, panel) = Make(
            ScenePaths.kSecretMenuMultiRewardCollectModal, 1280, 530, "SecretMenuCollect:Title", "Your prizes");
        var modal = screen.Object.AddComponent<SecretMenuMultiCollectModal>();
        // The dark strip lies behind the scrolling prizes and has to be added before them to stay
        // there.
        var night = panel.Shade(new Rect(34, 62, 1212, 322), Palette.Night);
        night.With(signs).Picture("secret-string", 606, 8);
        // Scatters twelve gleams in a fixed pattern, so builds give the same picture. The x grows
        // by 101; the row is (i * 5 % 7) * 36 below 60, so i = 1 gives 240, i = 2 gives 168 and i
        // = 3 gives 96. The scale cycles through 0.16, 0.23 and 0.30.
        for (var i = 0; i < 12; i++)
            night.Picture("gleam", 50 + i * 101, 60 + i * 5 % 7 * 36, 0.16f + i % 3 * 0.07f).Colour = Palette.Butter.WithAlpha(0.7f);
        var (content, view) = panel.MakeView<ScrollView>("Rewards", new Rect(40, 86, 1200, 298), isRow: true);
        // The view is its own viewport, so prizes are scrolled within the same rectangle that
        // MakeView was given.
        view.Viewport = (CanvasTransform)view.SceneObject.Transform;
        var scroller = modal.m_CollectionScroller = view.SceneObject.AddComponent<SecretMenuMultiCollectScroller>();
        (scroller.m_ScrollViewContent, scroller.m_ContentTransform, scroller.m_ScrollRect) =
            (content.Object, content.Transform, view);
        // The scroller holds this slot as the pattern for its entries; no entry is placed in the
        // row here.
        scroller.m_SlotPrefab = slots.Add("SecretMenuSlotSingle", isSingle: true);
        var collect = panel.GreenButton("Collect all", new Rect(490, 408, 300, 84));
        Pane.Localize(collect, "SecretMenuCollect:All");
        collect.SceneObject.Name = "Collect all";
        collect.onTapped.Calls(modal, m => m.OnCollectButtonPressed);
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnCloseButtonpressed);
        // The back key has a handler of its own here, separate from the close button's, so a
        // change to closing may have to be made in both.
        screen.BackKey().Calls(modal, m => m.OnBackKey);
        (modal.m_CollectAllButton, modal.m_CloseButton) = (collect, close);
        modal.m_Paper = panel.Object.FindBelow<Image>(withInactive: true)!.Transform;
        // Fields of a behaviour take scene units, while the layout methods of Pane take layout
        // units. Hence the factor.
        modal.m_ButtonRoom = 108 * Pane.Unit;
        modal.m_Animator = Animate(screen, panel, "MultiCollect");
        Store(screen);
    }

    /// <summary>
    /// The curtain and the confetti are added to the screen and not to the panel, so the scaling in
    /// the panel's clips leaves them alone.
    /// </summary>
    private void AddComplete()
    {
        var (screen, panel) = Make(ScenePaths.kSecretMenuCompleteModal, 760, 560, "SecretMenuComplete:Title", "Well done!");
        var modal = screen.Object.AddComponent<SecretMenuCompleteModal>();
        panel.Light(new Rect(180, 60, 400, 300));
        panel.With(signs).Picture("secret-prize-bucket", 380, 214, 1.1f);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(60, 360, 640, 76)), "SecretMenuComplete:Text");
        var close = panel.GreenButton("Lovely!", new Rect(240, 452, 280, 80));
        Pane.Localize(close, "SecretMenuComplete:Close");
        close.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        modal.m_Animator = Animate(screen, panel, "CompleteModal");
        modal.m_CurtainAnimation = AddCurtain(screen);
        modal.m_Celebration = screen.ConfettiRain(m_Bundle);
        // Behind the text.
        modal.m_Celebration.SiblingIndex = panel.Object.SiblingIndex;
        Store(screen);
    }

    /// <summary>Lanterns on a cord, which come down from above.</summary>
    private SkeletonGraphic AddCurtain(Pane screen)
    {
        var place = screen.Middle("Curtain", 0, 0);
        var curtain = place.Object.AddComponent<SkeletonGraphic>();
        // The curtain lies over the panel and would otherwise catch taps meant for the button.
        curtain.TakesRays = false;
        const float pitch = 1.05f, height = 3.4f;
        // The cord is longer than the row of lanterns, for wide windows.
        const int cords = 20;
        // The pieces of cord are children of this bone, so moving "cord" alone moves the whole
        // row.
        var figure = new SkeletonDraft().Bone("cord", "", new Vector2(0, height));
        for (var i = 0; i < cords; i++)
        {
            var bone = $"cord {i}";
            // Spaces the pieces evenly about the middle: i - 10 + 0.5 runs from -9.5 to 9.5, which
            // times 1.05 gives -9.975 to 9.975. An odd count would put the row off centre, because
            // cords / 2 is a whole-number division.
            figure.Bone(bone, "cord", new Vector2((i - cords / 2 + 0.5f) * pitch, 0)).Slot(bone, bone, art.SpriteOf("lantern-cord"));
        }
        string[] lanterns = ["paper-lantern-butter", "paper-lantern-rose", "paper-lantern-mint"];
        // Twelve bones without a parent, so that the lanterns can move one by one. The offset of
        // 5.5 below is half of 12 - 1 and centres them; changing the count means changing it too.
        // The three drawings repeat in turn.
        var bones = Enumerable.Range(0, 12).Select(i => $"lantern {i}").ToArray();
        foreach (var (i, bone) in bones.Index())
            figure.Bone(bone, "", new Vector2((i - 5.5f) * pitch, height)).Slot(bone, bone, art.SpriteOf(lanterns[i % 3]));
        var (intro, outro) = (figure.Clip("Intro"), figure.Clip("Outro"));
        // Starts 2 above the resting place and drops with a slight overshoot. The key at 700
        // repeats the resting position to give the cord the same end as the lanterns.
        intro.Move("cord", (0, new Vector2(0, 2)), (260, default, Ease.OutBack), (700, default));
        outro.Move("cord", (0, default), (240, new Vector2(0, 2), Ease.InQuadratic));
        foreach (var (i, bone) in bones.Index())
        {
            // Each lantern lands 30 after its neighbour, from 260 for the first to 260 + 11 * 30 =
            // 590 for the last. That must stay below the closing key at 700.
            intro.Move(bone, (0, new Vector2(0, 2)), (260 + i * 30, default, Ease.OutBack), (700, default));
            // No stagger on the way out: the lanterns rise together with the cord.
            outro.Move(bone, (0, default), (240, new Vector2(0, 2), Ease.InQuadratic));
        }
        // Finish comes last, once the bones, slots and both clips are in the draft.
        curtain.Data = m_Bundle.Add("secret_menu_curtain", figure.Finish());
        return curtain;
    }

    private void AddExpired()
    {
        var (screen, panel) = Make(ScenePaths.kSecretMenuExpiredModal, 760, 560, "SecretMenuExpired:Title", "It was lovely!");
        var modal = screen.Object.AddComponent<SecretMenuExpiredModal>();
        panel.Light(new Rect(180, 70, 400, 260));
        modal.m_RewardImage = panel.LatePicture(new Rect(300, 110, 160, 160));
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(60, 316, 640, 110)), "SecretMenuExpired:Text");
        // The button starts inactive, as set below, and the modal gets it in m_CloseButton. Until
        // something activates it, this window shows no button for leaving.
        var close = panel.GreenButton("Collect", new Rect(240, 444, 280, 84));
        Pane.Localize(close, "SecretMenu:Collect");
        close.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        (modal.m_CloseButton, close.SceneObject.IsActive) = (close, false);
        modal.m_Animator = Animate(screen, panel, "ExpiredModal");
        Store(screen);
    }

    private void AddPreview()
    {
        var (screen, panel) = Make(ScenePaths.kSecretMenuPreviewModal, 820, 640, "episode:1:name", "Lantern Nights");
        var modal = screen.Object.AddComponent<SecretMenuPreviewModal>();
        // A rectangle without size serves as an anchor at 410, half of the panel's width. The
        // image gets no drawing here, only its place.
        var place = panel.Part("Picture", new Rect(410, 230, 0, 0));
        modal.m_MainImage = place.Object.AddComponent<Image>();
        modal.m_MainImage.TakesRays = false;
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(60, 396, 700, 80)), "episode:1:desc");
        modal.m_ExpirationTimer = panel.Timer(new Rect(34, 518, 250, 50), "nip:ends");
        var ok = panel.GreenButton("Have a look", new Rect(306, 502, 268, 84));
        Pane.Localize(ok, "SecretMenuPreview:Open");
        ok.SceneObject.Name = "Open the menu";
        ok.onTapped.Calls(modal, m => m.OkButtonPressed);
        var close = panel.CloseButton();
        close.onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        // The modal gets the button's object and not the button, enough to show or hide it.
        modal.m_CloseButtonRoot = close.SceneObject;
        Store(screen);
    }

    private void AddInfo()
    {
        var (screen, panel) = Make(ScenePaths.kSecretMenuInfoModal, 900, 640, "SecretMenuInfo:Title", "How it works");
        var modal = screen.Object.AddComponent<SecretMenuInfoModal>();
        modal.m_Canvas = screen.Object.GetComponent<Canvas>()!;
        (modal.m_RewardsImage, var lanterns) = AddPart(48, middle: 206, scale: 0.96f);
        Pane.Localize(lanterns, "SecretMenuInfo:Lanterns");
        (modal.m_RewardsImage2, modal.m_PassesText) = AddPart(468, middle: 192, scale: 1.1f);
        // The label in m_PassesText has no key, unlike the one for the lanterns; the modal holds
        // it together with this price.
        modal.m_PremiumPassPrice = FindPremiumPassPrice(build);
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        Store(screen);

        (Image Picture, Label Text) AddPart(float left, float middle, float scale)
        {
            // The cards are laid out symmetrically in 900: 48 margin, 384 card, 36 gap, 384 card,
            // 48 margin. That gives the left values of 48 and 468.
            var card = panel.Card(new Rect(left, 96, 384, 490));
            // The outer part fixes the position and the inner point adds the scale, so the picture
            // can be sized without moving its centre.
            var image = card.Part("Picture", new Rect(middle, 166, 0, 0)).Point("Drawing", 0, 0, scale).Object.AddComponent<Image>();
            image.TakesRays = false;
            return (image, card.Label("…", TextStyle.Body, new Rect(24, 290, 336, 180)));
        }
    }

    /// <summary>
    /// Purely explanatory: its texts are fixed keys and closing is the only action. The title uses
    /// the same key as the premium card in the purchase window, so both show one name.
    /// </summary>
    private void AddPlusInfo()
    {
        var (screen, panel) = Make(ScenePaths.kSecretMenuPlusInfoModal, 760, 540, "StorePackage:1504:Name", "Premium pass");
        var modal = screen.Object.AddComponent<SecretMenuPlusInfoModal>();
        modal.m_Canvas = screen.Object.GetComponent<Canvas>()!;
        panel.Light(new Rect(330, 50, 360, 300));
        panel.With(signs).Picture("secret-cover-premium", 250, 206, 0.86f);
        panel.With(signs).Picture("secret-prize-apron", 510, 206, 1.15f);
        Pane.Localize(panel.Label("…", TextStyle.Body, new Rect(60, 366, 640, 124)), "SecretMenuPlusInfo:Text");
        panel.CloseButton().onTapped.Calls(modal, m => m.OnCloseButtonPressed);
        Store(screen);
    }

    /// <summary>
    /// The path's name becomes the name of the screen object, which Store later uses as the scene's
    /// name. The sample is only the text in the draft; title is the key.
    /// </summary>
    private (Pane Screen, Pane Panel) Make(AssetPath path, float width, float height, string title, string sample)
    {
        var screen = Pane.Screen(path.name!, build.Kit);
        screen.Dim(0.6f);
        var panel = screen.Middle("Panel", width, height);
        panel.Fill("panel");
        // Leaves 300 of the width free beside the title and caps it at 640: a panel of 760 gives
        // 460, one of 1280 gives 640 and not 980.
        Pane.Localize(panel.Title(sample, Tone.Grape, Math.Min(width - 300, 640)), title);
        return (screen, panel);
    }

    /// <summary>
    /// Adds three states that scale only the panel, so the dimmed screen stays still. The state
    /// names are built from name, for example "MultiCollectIntro"; code that plays them depends on
    /// that spelling. The name also keeps the clips of different windows apart in the shared
    /// bundle.
    /// </summary>
    private Animator Animate(Pane screen, Pane panel, string name)
    {
        var (all, moved) = (screen.Object, panel.Object);
        var animator = all.AddComponent<Animator>();
        animator.Data = m_Bundle.Add($"{name}_clips", new AnimatorData()
            .AddState("Rest", new ClipDraft(all).Scale(moved, (0, 1)).Finish())
            .AddState($"{name}Intro", new ClipDraft(all)
                .Scale(moved, (0, 0.7f), (220, 1.04f, Ease.OutQuadratic), (320, 1)).Finish())
            .AddState($"{name}Outro", new ClipDraft(all).Scale(moved, (0, 1), (200, 0.8f, Ease.InQuadratic)).Finish()));
        return animator;
    }

    /// <summary>
    /// Called at the end of a builder, when the screen is complete. The scene's name is that of the
    /// screen object, so renaming the object would change how the scene is found.
    /// </summary>
    private void Store(Pane screen) => m_Bundle.AddScene(screen.Object.Name, screen.Object);
}
