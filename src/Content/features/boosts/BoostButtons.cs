/*
 * Builds one world-space button for each boost in s_Buttons and adds it to the boosts bundle with
 * its animations. AddButton stacks pictures, badge and words under a body object, and Animate then
 * makes one clip per PurchasableState that switches these parts on or off according to s_Parts.
 * The link between the two is the parts' names, so Animate has to run after all parts exist.
 * Drawing order follows the order of creation, because it is taken from the number of the body's
 * children.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.PurchasableState;

namespace Marrowick.Content;

/// <summary>Round buttons of boosts that are used during a shift.</summary>
internal sealed class BoostButtons(ContentBuild build)
{
    /// <summary>Milliseconds for the second click that buys a boost. Long enough for a player who serves somebody first.</summary>
    private const float ToConfirm = 12_000;

    /// <summary>
    /// Milliseconds from one key of the pulse to the next. ToConfirm should remain a multiple of
    /// it, so that the last key falls on the moment the offer ends.
    /// </summary>
    private const float Pulse = 250;

    /// <summary>
    /// In pixels of the artwork, like the other positions here, and turned into world units where
    /// the collider is made.
    /// </summary>
    private const float Radius = 50;
    private const float FramesPerSecond = 30;

    /// <summary>Scale of the icons, which are drawn for the level intro.</summary>
    private const float IconSize = 0.56f;

    /// <summary>The same between the question above it and the price below.</summary>
    private const float IconSizeToBuy = 0.4f;

    /// <summary>Opacity of the icon while the boost cannot be used, or has to be bought first.</summary>
    private const float Faded = 0.5f;

    /// <summary>The last value says whether the button itself tells why the boost is of no use.</summary>
    private static readonly (string Name, string Drawing, int BoostId, bool ExplainsItself)[] s_Buttons =
    [
        ("heart", "boost-sugar-heart", 4, true), ("bell", "boost-bell", 5, false),
        ("balloons", "boost-balloons", 6, false),
    ];

    /// <summary>Parts of a button, and the states in which they are visible.</summary>
    private static readonly (string Part, PurchasableState[] States)[] s_Parts =
    [
        ("Ready", [ReadyToUse]),
        ("Armed", [ReadyToPurchase, Selected]),
        ("Off", [ReadyToRefill, InsufficientFunds, NotifyInsufficientFunds, CoolingDown, NoTarget, NotifyNoTarget]),
        ("Icon",
        [
            ReadyToRefill, ReadyToPurchase, ReadyToUse, Selected, InsufficientFunds, NotifyInsufficientFunds,
            CoolingDown, NoTarget, NotifyNoTarget,
        ]),
        ("Buy", [ReadyToRefill, ReadyToPurchase]),
        ("To buy", [ReadyToRefill, ReadyToPurchase]),
        ("Count", [ReadyToUse]),
        ("Kept", [CoolingDown, NoTarget, NotifyNoTarget]),
        ("Amount", [ReadyToUse, CoolingDown, NoTarget, NotifyNoTarget]),
        ("Price", [ReadyToRefill, ReadyToPurchase]),
        ("Too dear", [InsufficientFunds, NotifyInsufficientFunds]),
        ("Cost", [ReadyToRefill, ReadyToPurchase, InsufficientFunds, NotifyInsufficientFunds]),
        ("Tap again", [ReadyToPurchase]),
        ("Missing", [NotifyInsufficientFunds]),
        ("No target", [NotifyNoTarget]),
    ];

    /// <summary>
    /// Alternates between 1 and 1.14, one value per step plus the closing one: 12000 / 250 + 1 = 49
    /// values. Index 48 is even, so the pulse ends at normal size.
    /// </summary>
    private static readonly float[] s_Pulse =
        [.. Enumerable.Range(0, (int)(ToConfirm / Pulse) + 1).Select(static i => i % 2 == 0 ? 1 : 1.14f)];

    private readonly Artwork m_Art = build.Art("boosts");
    /// <summary>
    /// Buttons, rays, badge clips and state clips all land in this bundle, which is why the names
    /// of the latter three start with the button's name.
    /// </summary>
    private readonly BundleDraft m_Bundle = build.Bundle("bundle_boosts");

    public void Add()
    {
        foreach (var (name, drawing, boostId, explainsItself) in s_Buttons)
            AddButton($"microboost_{name}_1", drawing, boostId, explainsItself);
    }

    /// <summary>
    /// Positions are given in pixels with y pointing down, as in the drawings, while y points up in
    /// the world, hence the minus. (33, 29) means right and below the centre.
    /// </summary>
    private static Vector3 Offset(float x, float y) => new Vector3(x, -y, 0) / Artwork.PixelsPerUnit;

    private static SceneObject Child(string name, SceneObject parent, float x = 0, float y = 0)
    {
        var made = SceneObject.Draft(name, parent);
        made.Transform.LocalPosition = Offset(x, y);
        return made;
    }

    /// <summary>
    /// Steps depend on each other: pictures first, then the badge, then the words, so that each
    /// lies over the ones before. Animate needs all of them, and the button is added to the bundle
    /// only when complete.
    /// </summary>
    private void AddButton(string name, string drawing, int boostId, bool explainsItself)
    {
        var button = SceneObject.Draft(name);
        button.AddComponent<SortingGroup>().SortingLayer = SortingLayer.Named("World UI");
        var touch = button.AddComponent<CircleCollider>();
        // A circle round the button's centre is what can be tapped. The badge, price and bubbles
        // do not enlarge it.
        touch.Radius = Radius / Artwork.PixelsPerUnit;
        var tappable = button.AddComponent<TappableComponentView>();
        tappable.m_Component.collider = touch;

        var view = button.AddComponent<PurchasableComponentView>();
        (view.m_TappableUse, view.m_ShowsMissingTarget) = (tappable, explainsItself);
        // Ties the button to one boost. The same id goes to the badge and to the event log, so all
        // three have to be given the same boostId.
        view.m_Component.item = new() { type = AwardableItemType.Boost, refId = boostId, quantity = 1 };
        view.m_ReminderAnimation = AddRays(button);
        // A level of its own, so that pulsing and shaking move the pictures and words together but
        // leave the rays, the timer and the tappable circle still.
        var body = Child("Body", button);
        AddPicture("Ready", "boost-button");
        AddPicture("Armed", "boost-button-armed");
        AddPicture("Off", "boost-button-off");
        AddPicture("Icon", drawing, 0, -1, IconSize);
        AddPicture("Buy", "boost-buy", 0, -38);
        // Boosts that have to wait are still there.
        AddPicture("Kept", "boost-count", 33, 29);
        AddPicture("Price", "boost-price", 0, 37);
        AddPicture("Too dear", "boost-price-poor", 0, 37);
        // Has to come after the pictures, because its sorting order is the number of children at
        // that point: 9, after eight pictures.
        view.m_DisabledDuringCountdown = AddCount(body, boostId);
        var log = button.AddComponent<SwrveLogEventsForBoost>();
        (log.logEvents, log.boostsToLogEvents) = (true, [boostId]);
        AddWords(body, view);
        Child("Timer", button).AddComponent<GameEntityTagsComponentView>().m_Component.tags =
            [GameEntityTag.CustomStationTimerParent, GameEntityTag.StationTimerWorldLocation];
        // Last step before adding: it looks up the icon and the words by name and would fail on
        // missing ones.
        view.m_Animator = Animate(button, body, view);
        m_Bundle.Add(name, button);

        void AddPicture(string part, string sprite, float x = 0, float y = 0, float scale = 1)
        {
            // The child is created before its siblings are counted, so the count includes it:
            // "Ready" gets 1, "Armed" 2 and "Icon" 4. Moving an AddPicture call therefore changes
            // what covers what.
            var made = Child(part, body, x, y);
            made.Transform.LocalScale = new Vector3(scale, scale, 1);
            var picture = made.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.SortingOrder) = (m_Art.SpriteOf(sprite), body.Children.Count);
        }
    }

    /// <summary>Adds rays that turn behind the button while the boost would help.</summary>
    private SkeletonAnimation AddRays(SceneObject button)
    {
        const float turn = 4000;
        var skeleton = new SkeletonDraft { UsualMix = 0 };
        skeleton.Bone("rays", "").Slot("rays", "rays").Picture("rays", "rays", m_Art.SpriteOf("boost-button-beckon"));
        skeleton.Clip("None").Last(100);
        // A quarter turn in 4000 ms, after which the loop starts again at 0. Only a drawing that
        // looks the same every 90 degrees hides that jump. The nine scale keys, 500 ms apart,
        // begin and end at 1, so the size has no jump either.
        skeleton.Loop("Active", turn)
            .Show("rays", (0, "rays")).Turn("rays", (0, 0), (turn, -90))
            .Scale("rays", ClipDraft.Every(turn / 8, 1, 1.14f, 1, 1.14f, 1, 1.14f, 1, 1.14f, 1));
        var rays = Child("Rays", button).AddComponent<SkeletonAnimation>();
        // Starts in the empty clip, so no rays show until the view, which holds this as its
        // reminder animation, plays "Active".
        rays.Data = m_Bundle.Add($"{button.Name}_rays", skeleton.Finish());
        (rays.m_AnimationName, rays.loop) = ("None", true);
        return rays;
    }

    /// <summary>The badge hops when the number changes.</summary>
    private FlashAnimQuantityListener AddCount(SceneObject body, int boostId)
    {
        // Twelve frames at 30 per second make a hop of 0.4 seconds.
        const int frames = 12;
        var count = Child("Count", body, 33, 29);
        count.AddComponent<MeshRenderer>().SortingOrder = body.Children.Count;
        // Half a sine wave moves and widens the badge: at a Share of 0.5 it is 10 pixels off its
        // place and 1.3 times as large, and at 0 and 1 it is at rest. "none" shrinks it to a
        // hundredth instead of leaving the frame empty. The clip name uses the button's name, so
        // the body must already have its parent.
        count.AddComponent<FlashAnimRenderer>().Data = new FrameClips(m_Art, FramesPerSecond)
            .Add("hop", frames, static frame => frame.Show(
                "boost-count", new Vector2(0, -10 * MathF.Sin(MathF.PI * frame.Share)), 1,
                new Vector2(1 + 0.3f * MathF.Sin(MathF.PI * frame.Share))))
            .Add("none", 1, static frame => frame.Show("boost-count", scale: new Vector2(0.01f)))
            .Add("some", 1, static frame => frame.Show("boost-count"))
            .AddTo(m_Bundle, $"{body.Parent!.Name}_count");
        var listener = count.AddComponent<FlashAnimQuantityListener>();
        listener.m_Controller = count.AddComponent<FlashAnimController>();
        // Each sequence ends in a still clip, "some" or "none", so the badge rests in the right
        // look after a hop. The first display of a number does not hop, and reaching zero hides
        // the badge at once.
        listener.m_Sequences = new()
        {
            type = AwardableItemType.Boost, refId = boostId, initToPositive = ["some"], initToZero = ["none"],
            positiveToPositive = ["hop", "some"], positiveToZero = ["none"], zeroToPositive = ["hop", "some"],
        };
        return listener;
    }

    private void AddWords(SceneObject body, PurchasableComponentView view)
    {
        // Text lies on a canvas of 300 by 240 whose middle, (150, 120), is the centre of the body.
        // A label's centre minus that gives its offset: the amount is centred on (183, 149), so on
        // (33, 29), the place of the badge. The price comes to (0, 37) and "Buy?" to (0, -38),
        // matching their pictures. Moving a picture means moving its label too.
        var words = Pane.InWorld("Words", build.Kit, new Vector2(300, 240), SortingLayer.Named("World UI"));
        words.Object.SetParent(body, keepWorld: false);
        // Above the badge and all pictures. The words already count as a child here, so the order
        // is 10 + 1 = 11.
        words.Object.GetComponent<Canvas>()!.SortingOrder = body.Children.Count + 1;
        view.m_OwnedQuantityTexts = [words.Label("2", TextStyle.Count, new Rect(163, 133, 40, 32))];
        // Animate finds labels by the names in s_Parts, so the name has to match there. A mismatch
        // raises no error: the label would simply stay visible in all states.
        view.m_OwnedQuantityTexts[0].SceneObject.Name = "Amount";
        var price = words.Label("2", TextStyle.Number with { Size = 22 }, new Rect(108, 141, 84, 32));
        price.SceneObject.Name = "Cost";
        view.m_PriceDisplay = price.SceneObject.AddComponent<PriceDisplay>();
        view.m_PriceDisplay.m_PriceLabel = price;
        // Otherwise the price looks like the number of boosts that are left. A question, since a second click is needed.
        var buy = words.Label("Buy?", TextStyle.On(Tone.Green, 19), new Rect(104, 68, 92, 28));
        buy.SceneObject.Name = "To buy";
        Pane.Localize(buy, "Boosts:Buy");
        // One line, which ends above what stands on the counter.
        var again = words.Part("Tap again", new Rect(-44, 176, 244, 32));
        again.Fill("bubble").Colour = Palette.Butter;
        Pane.Localize(
            again.Label("Tap again", TextStyle.Number with { Size = 20 }, new Rect(8, 1, 228, 28)), "Boosts:TapAgain");
        // Not localized here, unlike the next one: the label goes to the view, which can then set
        // its text.
        view.m_InsufficientCurrencyText = AddRemark("Missing", "Not enough pearls");
        Pane.Localize(AddRemark("No target", "Nobody needs it"), "Boosts:NoTarget");

        // The hint sits on the button itself. Its bubble starts switched off and has no entry in
        // s_Parts, so the state clips never touch it and BoostHint alone decides when it shows.
        var hint = body.Parent!.AddComponent<BoostHint>();
        var says = words.Part("Hint", new Rect(-42, 178, 250, 108));
        says.Fill("bubble");
        (hint.m_Button, hint.m_Bubble) = (view, says.Object);
        hint.m_Label = says.Label("Served and happy, at once.", TextStyle.Small.Centred, new Rect(8, 6, 234, 94));
        says.Object.IsActive = false;

        // Not centred, since the buttons are near the right edge of the screen.
        Label AddRemark(string name, string text)
        {
            // The bubble's centre is at 103, which is 47 left of the button's. The method returns
            // the label for its text, while the bubble around it carries the name that s_Parts
            // switches.
            var remark = words.Part(name, new Rect(-2, 178, 210, 56));
            remark.Fill("bubble");
            return remark.Label(text, TextStyle.Small.Centred, new Rect(8, 4, 194, 46));
        }
    }

    private Animator Animate(SceneObject button, SceneObject body, PurchasableComponentView view)
    {
        var icon = body.FindChild("Icon")!;
        // Gathers the body's children and the words' children under their names. A name used twice
        // among them makes ToDictionary throw, so new parts need names of their own.
        var parts = body.Children.Concat(body.FindChild("Words")!.Children).ToDictionary(part => part.Name);
        var states = new AnimatorData();
        // Runs over the whole enum, so a state that s_Parts does not mention still gets a clip,
        // with all listed parts off.
        foreach (var state in Enum.GetValues<PurchasableState>())
        {
            var clip = new ClipDraft(button);
            foreach (var (part, seen) in s_Parts)
            {
                // Sets each part explicitly, on or off, at time 0, so that nothing stays visible
                // from the state before. Names without an object are skipped.
                if (parts.TryGetValue(part, out var shown))
                    clip.Set(shown, p => p.IsActive, (0, seen.Contains(state)));
            }
            // Full opacity means a tap has been or can be used. While the boost is offered for
            // sale, the icon is faded and shrinks from 0.56 to 0.4 to fit between question and
            // price.
            clip.Fade(icon, (0, state is ReadyToUse or Selected ? 1 : Faded))
                .Scale(icon, (0, state is ReadyToRefill or ReadyToPurchase ? IconSizeToBuy : IconSize));
            // Sets the body upright in case a shake was interrupted halfway. The two states left
            // out turn the body themselves.
            if (state is not (NotifyInsufficientFunds or NotifyNoTarget))
                clip.Turn(body, (0, 0));
            switch (state)
            {
                // The waiting time lives in this clip: after 48 steps of 250 ms, at 12000, it
                // calls the view, which ends the offer. Pulse and time limit therefore finish
                // together.
                case ReadyToPurchase:
                    clip.Scale(body, ClipDraft.Every(Pulse, s_Pulse))
                        .Call(ToConfirm, view, v => v.ReadyToPurchaseStateTimedOut);
                    break;
                case NotifyInsufficientFunds or NotifyNoTarget:
                    // Resets the size first, since a pulse may have been cut off while the body
                    // was enlarged. The swings then get smaller, from 10 degrees to 0 at 400 ms.
                    clip.Scale(body, (0, 1))
                        .Turn(body, (0, 0), (60, 10), (150, -9), (240, 7), (320, -4), (400, 0));
                    break;
                default:
                    // A short pop on entering any other state: from 0.9 past full size to 1.08,
                    // then to 1 after 200 ms.
                    clip.Scale(body, (0, 0.9f), (110, 1.08f), (200, 1));
                    break;
            }
            // States are stored under the enum member's name, so whatever selects a state must use
            // that same spelling.
            states.AddState(state.ToString(), clip.Finish(400));
        }
        var animator = button.AddComponent<Animator>();
        animator.Data = m_Bundle.Add($"{button.Name}_clips", states);
        return animator;
    }
}
