/*
 * Builds the template that shows a party's thought, call, order and meal, together with the clips
 * that switch between them. Add creates one layout with a bubble, three slots and their marks, and
 * AddArrangements then gives the layout an animator whose states place the slots for each customer
 * state. Two levels of animation are kept apart: the layout's clips move and scale the slots,
 * while a slot's own animator scales just the dish inside. With ShowsMeal, served dishes go to
 * plates on the table; without it they are scaled to zero, and check marks and ice are added. Add
 * fills m_Slots and m_Plates, so slots have to exist before marks, steam and arrangements are
 * made.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Thoughts, orders and meals of a party. The same pictures are used throughout: a served dish moves from the bubble to
/// the table.
/// </summary>
internal sealed class OrderBubbles(BundleDraft bundle, Artwork art, BubbleShape shape)
{
    /// <summary>Pixels from the bubble's tip down to the floor below its table.</summary>
    public const float Height = 190;

    /// <summary>
    /// Also the base for sorting orders: dishes use 1 to 3, and steam, recipe, check marks and ice
    /// are placed above them as Slots plus an offset. s_Plates needs at least this many entries.
    /// </summary>
    private const int Slots = 3;

    /// <summary>Sorting order above everything that stands on the floor.</summary>
    internal const int OverAll = 100;

    /// <summary>
    /// Shared by the bubble's frames and the dish clips of the slots, which keeps the two in step
    /// when they play together.
    /// </summary>
    private const float FramesPerSecond = 30;

    /// <summary>Scale of a dish on the table.</summary>
    private const float OnTable = 0.34f;

    /// <summary>Slightly wider than the dish on it.</summary>
    private const float PlateSize = 1.6f, PlateDrop = 66;

    /// <summary>Milliseconds for which dirty dishes stay on the table.</summary>
    private const float ClearingTime = 1100;

    private const float SignSize = 0.6f;

    /// <summary>
    /// Each name is part of both a drawing's name and a clip's label. The first entry is treated
    /// specially: it is the size whose dishes are not marked singly.
    /// </summary>
    private static readonly string[] s_Sizes = ["small", "medium", "large"];

    /// <summary>States without a bubble.</summary>
    private static readonly CustomerState[] s_Quiet =
    [
        CustomerState.Sleeping, CustomerState.SpaActivity, CustomerState.NightclubActivity,
        CustomerState.PhotoBoothActivityWaiting, CustomerState.PhotoBoothActivityProcessing, CustomerState.PlayingArcade,
    ];

    /// <summary>Scale of a bubble and its dishes while it opens, frame by frame.</summary>
    private static readonly float[] s_Opening = [0.25f, 0.62f, 0.93f, 1.07f, 1.06f, 1.02f, 1];

    /// <summary>
    /// Ends at exactly 0, so nothing is left of the bubble on the last frame. Within s_Again that
    /// zero joins the 14 empty frames, which makes 15 frames, or half a second, without a bubble.
    /// </summary>
    private static readonly float[] s_Closing = [1.06f, 1.04f, 0.95f, 0.8f, 0.58f, 0.3f, 0];

    /// <summary>Closes, stays away long enough to be noticed, and opens.</summary>
    private static readonly float[] s_Again = [.. s_Closing, .. new float[14], .. s_Opening];

    /// <summary>Pixels from the tip. The last one can be reached from either chair.</summary>
    private static readonly Vector2[] s_Plates = [new(-44, 110), new(44, 110), new(0, 138)];

    /// <summary>
    /// Created with the instance and filled by Add, which may run only once per instance: a second
    /// call would append three more slots to the same layout.
    /// </summary>
    private readonly SceneObject m_Layout = SceneObject.Draft("Layout");
    /// <summary>
    /// In the order of the dishes. The position in this list is also the index into m_Plates,
    /// s_Plates and the arrays of marks that are handed to components.
    /// </summary>
    private readonly List<SceneObject> m_Slots = [];

    /// <summary>Plates of the slots, in venues that show served meals.</summary>
    private readonly List<SceneObject> m_Plates = [];

    /// <summary>
    /// The order of the steps matters. The bubble and the slots come first because the rest refers
    /// to them, AddHeldMarks has to precede the lookup of HeldDishes below, and the sorting group
    /// has to be there before Eat and Clear key it. The finished list is stored last.
    /// </summary>
    public void Add()
    {
        var list = SceneObject.Draft(shape.Template);
        list.AddComponent<CustomerRequestLayoutListComponentView>().m_Layouts = [m_Layout];
        // Just in front of the table's foot, so that the meal is sorted with its table.
        m_Layout.SetParent(list);
        // Moves the layout 210 pixels down, and Place adds the same 210 back, so the tip of the
        // bubble stays at the origin of the list. Both have to change together.
        m_Layout.Transform.LocalPosition = new Vector3(0, -(Height + 20) / Artwork.PixelsPerUnit, 0);
        m_Layout.AddComponent<SortingGroup>().SortingOrder = OverAll;
        m_Layout.AddComponent<CustomerRequestListTypeComponentView>().m_Component.listType =
            CustomerRequestListType.ActionableRequest;
        var bubble = MakeBubble();
        m_Layout.AddComponent<FlashAnimationComponentView>().m_Component.animationList =
            [new FlashAnimationObject { nameRef = CustomerRequestLayoutUtils.kBubbleName, rootObject = bubble }];
        for (var i = 0; i < Slots; i++)
            m_Slots.Add(MakeSlot(i));
        if (shape.ShowsMeal)
        {
            // All steps are created before any of them receives the list, because each component
            // gets the complete set, itself included.
            var steps = m_Slots.ConvertAll(slot => AddSteps(slot, bubble.Transform));
            steps.ForEach(one => one.m_All = [.. steps]);
            m_Layout.AddComponent<AnnouncedMark>().m_Mark = AddMark(m_Slots[0]);
            var more = m_Layout.AddComponent<MoreToComeMark>();
            (more.m_Mark, more.m_Steps, more.m_Rise) = (AddMore(bubble), steps[0], 36 / Artwork.PixelsPerUnit);
            (more.m_Bubble, more.m_Height) =
                (bubble.GetComponent<MeshRenderer>()!, art.SpriteOf($"{shape.Drawing}-{s_Sizes[0]}").Size.Y);
        }
        AddHeldMarks(bubble);
        var motion = m_Layout.AddComponent<OrderedDishesMotion>();
        motion.m_Tip = bubble.Transform;
        // Relies on the dish being the first child of its slot. MakeSlot therefore creates it
        // before the plate, and other parts are appended later.
        motion.m_Dishes = [.. m_Slots.Select(slot => slot.Children[0].GetComponent<LeavesAfterimage>()!)];
        motion.m_Steam = MakeSteam();
        if (shape.ShowsMeal)
            motion.m_Plates = Array.ConvertAll(s_Plates, static plate => new Vector3(Place(plate), 0));
        // The arguments are evaluated first, so thought and call already exist as children of the
        // layout when the arrangements key them.
        AddArrangements(MakeThought(), MakeCall());
        if (!shape.ShowsMeal)
        {
            m_Layout.GetComponent<HeldDishes>()!.m_Gathered = AddMarks();
            AddIce(list);
        }
        bundle.Add(list.Name, list);
    }

    /// <summary>Converts pixels from the tip (y down) to a position in the layout.</summary>
    private static Vector2 Place(Vector2 pixels) =>
        new Vector2(pixels.X, Height + 20 - pixels.Y) / Artwork.PixelsPerUnit;

    /// <summary>
    /// Creates a child of the layout at the tip of the bubble, since Place(default) is the point
    /// zero pixels from it. Bubble, thought and call thus share one origin.
    /// </summary>
    private SceneObject Part(string name)
    {
        var made = SceneObject.Draft(name, m_Layout);
        made.Transform.LocalPosition = new Vector3(Place(default), 0);
        return made;
    }

    private SceneObject MakeBubble()
    {
        var clips = new FrameClips(art, FramesPerSecond);
        foreach (var size in s_Sizes)
            Draw(clips, size, $"{shape.Drawing}-{size}", marksDishes: size != s_Sizes[0]);
        // A second set of clips under another label, with the same drawing as the small bubble.
        Draw(clips, "small_activity_or_station", $"{shape.Drawing}-small", marksDishes: false);
        var bubble = Part(CustomerRequestLayoutUtils.kBubbleName);
        var picture = bubble.AddComponent<MeshRenderer>();
        // Behind the dishes, which start at 1, and behind held marks and plates at 0, but in front
        // of the second bubble at -2.
        picture.SortingOrder = -1;
        bubble.AddComponent<LeavesAfterimage>().m_Picture = picture;
        var motion = bubble.AddComponent<BubbleWidthMotion>();
        (motion.m_Picture, motion.m_Opening, motion.m_OpeningRate) = (picture, s_Opening, FramesPerSecond);
        bubble.AddComponent<FlashAnimRenderer>().Data = clips.AddTo(bundle, "request_bubble");
        bubble.AddComponent<FlashAnimController>();
        bubble.AddComponent<ArrivingOrder>().m_Order = m_Layout.Transform;
        bubble.IsActive = false;
        return bubble;
    }

    /// <param name="marksDishes">Whether single dishes are marked until all of them can be served.</param>
    private static void Draw(FrameClips clips, string size, string drawing, bool marksDishes)
    {
        Add("intro", drawing, s_Opening);
        Add("static", drawing, 0.95f, 0.98f, 1);
        // A bubble without marks lights up in this phase at once. One with marks keeps its plain
        // drawing here and lights up in the extra phase below, with the same scales.
        Add("transition", marksDishes ? drawing : drawing + "-lit", 1, 1.07f, 1.09f, 1.05f, 1.01f, 1);
        if (marksDishes)
            Add(HeldDishes.kWholePhase, drawing + "-lit", 1, 1.07f, 1.09f, 1.05f, 1.01f, 1);
        Add("again", drawing, s_Again);
        Add("outro", drawing, s_Closing);
        Add("outro2", drawing + "-lit", s_Closing);

        // Each scale is one frame, so the number of scales sets the length of the clip. The index
        // is recovered from the share: frame 2 of 7 gives 0.2857 × 7, about 2. Rounding keeps a
        // product that falls just short of a whole number from selecting the frame before.
        void Add(string phase, string shown, params float[] scales) => clips.Add(
            $"order_{size}_{phase}", scales.Length,
            frame => frame.Show(shown, scale: new Vector2(scales[(int)MathF.Round(frame.Share * scales.Length)])));
    }

    private SceneObject MakeSlot(int number)
    {
        var slot = SceneObject.Draft($"Slot {number + 1}", m_Layout);
        // Invisible until a clip of the layout gives the slot a scale. The dish inside keeps its
        // normal scale, because its own clips start from there.
        slot.Transform.LocalScale = new Vector3(0, 0, 1);
        slot.AddComponent<OrderSlotInRequestListComponentView>();
        var dish = SceneObject.Draft("Dish", slot);
        var picture = dish.AddComponent<SpriteRenderer>();
        // The first dish is in front: the three slots get 3, 2 and 1.
        picture.SortingOrder = Slots - number;
        dish.AddComponent<SpriteComponentView>().m_Component.renderer = picture;
        dish.AddComponent<LeavesAfterimage>().m_Picture = picture;
        if (shape.ShowsMeal)
        {
            dish.Tag = CustomerRequestLayoutUtils.kSupplyTag;
            m_Plates.Add(AddPlate(slot));
        }

        // These clips touch only the dish, so they can run while the layout moves the slot. Intro
        // and the again state use the same tables and frame time as the bubble, about 33 ms per
        // value, so that dish and bubble grow and shrink as one. Wish and Outro squash the dish
        // and end at its normal scale.
        slot.AddComponent<Animator>().Data = bundle.Add($"request_slot_{number + 1}", new AnimatorData()
            .AddState("Rest", new ClipDraft(slot).Finish())
            .AddState("Intro", new ClipDraft(slot)
                .Scale(dish, ClipDraft.Every<float>(1000 / FramesPerSecond, s_Opening)).Finish())
            .AddState(CustomerRequestLayoutUtils.kAgainState, new ClipDraft(slot)
                .Scale(dish, ClipDraft.Every<float>(1000 / FramesPerSecond, s_Again)).Finish())
            .AddState(Invitations.kWishState, new ClipDraft(slot)
                .Squash(dish,
                    (0, Vector2.One), (130, new(1.16f, 0.84f)), (270, new(1.1f, 1.3f)), (400, Vector2.One),
                    (470, new(1.12f, 0.88f)), (590, new(1.1f, 1.2f)), (700, Vector2.One)).Finish())
            .AddState("Outro", new ClipDraft(slot)
                .Squash(dish, (0, Vector2.One), (190, Vector2.One), (250, new(1.12f, 0.88f)), (380, Vector2.One))
                .Finish()));
        return slot;
    }

    /// <summary>Visible on the table only: the bubble has no room for it.</summary>
    private SceneObject AddPlate(SceneObject slot)
    {
        // Position and scale are relative to the slot, which has scale 0.34 on the table. The
        // plate thus lies about 22 pixels below the dish's centre, and its scale of 1.6 appears as
        // 0.544. It starts at zero, and Serve keys the final scale.
        var plate = SceneObject.Draft("Plate", slot);
        plate.Tag = CustomerRequestLayoutUtils.kPlateTag;
        (plate.Transform.LocalPosition, plate.Transform.LocalScale) =
            (new Vector3(0, -PlateDrop / Artwork.PixelsPerUnit, 0), new Vector3(0, 0, 1));
        var picture = plate.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (art.SpriteOf("supply-plate"), 0);
        plate.AddComponent<LeavesAfterimage>().m_Picture = picture;
        plate.IsActive = false;
        return plate;
    }

    /// <summary>Adds a small recipe on the upper edge of the bubble, for dishes that need two steps.</summary>
    private DishSteps AddSteps(SceneObject slot, Transform tip)
    {
        const float aside = 14;
        // Cancels the scale of the slot inside the bubble, so that the strip keeps its drawn size
        // and distance. With a DishSize of 0.5 this is 2, and the offset of 60 becomes 120, which
        // the slot halves to 60 again. AddMark and AddIce use the same factor.
        var size = 1 / shape.DishSize;
        var strip = SceneObject.Draft("Steps", slot);
        strip.Transform.LocalPosition = new Vector3(0, 60, 0) * size / Artwork.PixelsPerUnit;
        strip.Transform.LocalScale = new Vector3(size, size, 1);
        Show(strip, Slots + 2);
        var steps = slot.AddComponent<DishSteps>();
        (steps.m_Dish, steps.m_Tip, steps.m_Steps) = (slot.Children[0], tip, strip);
        (steps.m_First, steps.m_Then) = (AddStep("First", -26), AddStep("Then", 26));
        (steps.m_Cooked, steps.m_Added) = (art.SpriteOf("bubble-steps"), art.SpriteOf("bubble-parts"));
        steps.m_Aside = aside / Artwork.PixelsPerUnit;
        strip.IsActive = false;
        return steps;

        SpriteRenderer AddStep(string name, float across)
        {
            var place = SceneObject.Draft(name, strip);
            place.Transform.LocalPosition = new Vector3(across, 0, 0) / Artwork.PixelsPerUnit;
            return Show(SceneObject.Draft("Picture", place), Slots + 3);
        }

        static SpriteRenderer Show(SceneObject part, int order)
        {
            var picture = part.AddComponent<SpriteRenderer>();
            picture.SortingOrder = order;
            return picture;
        }
    }

    private void AddHeldMarks(SceneObject bubble)
    {
        // Marks and dishes are both listed in slot order, so equal indexes belong together. The
        // marks have order 0 and so lie behind the dishes but in front of the bubble. Their size
        // is passed on as m_MarkSize and not applied here.
        var held = m_Layout.AddComponent<HeldDishes>();
        held.m_MarkSize = 1 / shape.DishSize;
        held.m_Bubble = bubble.GetComponent<FlashAnimController>()!;
        held.m_Dishes = [.. m_Slots.Select(static slot => slot.Children[0])];
        held.m_Marks = [.. m_Slots.Select(slot =>
        {
            var mark = SceneObject.Draft("Held", slot);
            var picture = mark.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.SortingOrder) = (art.SpriteOf("bubble-held"), 0);
            mark.IsActive = false;
            return mark;
        })];
    }

    /// <summary>Adds check marks for the parts of an order that is served as a whole.</summary>
    private GatheredDishes AddMarks()
    {
        // Dishes and marks are parallel arrays in slot order, as in AddHeldMarks.
        var gathered = m_Layout.AddComponent<GatheredDishes>();
        gathered.m_Dishes = [.. m_Slots.Select(static slot => slot.Children[0])];
        gathered.m_Marks = [.. m_Slots.Select(AddMark)];
        return gathered;
    }

    /// <summary>Adds a check mark on the lower right of the dish.</summary>
    private SceneObject AddMark(SceneObject slot)
    {
        // Used for every slot if no meal is shown, through AddMarks, and otherwise for the first
        // slot only, as the announced mark.
        var mark = SceneObject.Draft("Mark", slot);
        var size = 1 / shape.DishSize;
        mark.Transform.LocalPosition = new Vector3(24, -22, 0) * size / Artwork.PixelsPerUnit;
        mark.Transform.LocalScale = new Vector3(size, size, 1);
        var picture = mark.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (art.SpriteOf("bubble-got"), Slots + 6);
        mark.IsActive = false;
        return mark;
    }

    /// <summary>Adds a second bubble behind the first. It looks out above the middle, whatever the first one's width.</summary>
    private SceneObject AddMore(SceneObject bubble)
    {
        // A child of the bubble, so it appears only while the bubble is active and takes part in
        // its movement.
        var more = SceneObject.Draft("More", bubble);
        var picture = more.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (art.SpriteOf("bubble-next"), -2);
        more.IsActive = false;
        return more;
    }

    /// <summary>Adds ice over each dish, for a party that waits because another one has jumped the queue.</summary>
    private void AddIce(SceneObject list)
    {
        const string ice = "ice";
        // One skeleton with a single bone is stored once and shared by the covers of all slots.
        // Freezing ends at scale 1 and thawing begins there, so the clips join without a jump.
        var figure = new SkeletonDraft { UsualMix = 0 }.Bone(ice, "").Slot(ice, ice, art.SpriteOf("bubble-ice"));
        figure.Clip(CustomerFreezeEffectAnimator.kFreezeAnimLabel).Scale(ice, (0, 0.2f), (170, 1.12f), (260, 1));
        figure.Clip(CustomerFreezeEffectAnimator.kUnfreezeAnimLabel).Scale(ice, (0, 1), (90, 1.14f), (260, 0));
        var data = bundle.Add("request_ice", figure.Finish());
        list.AddComponent<CustomerFreezeEffectAnimator>().m_FreezeEffects = [.. m_Slots.Select(slot =>
        {
            var cover = SceneObject.Draft("Ice", slot);
            cover.Transform.LocalScale = new Vector3(1 / shape.DishSize, 1 / shape.DishSize, 1);
            var shown = cover.AddComponent<SkeletonAnimation>();
            (shown.Data, shown.SortingOrder) = (data, Slots + 7);
            return shown;
        })];
    }

    /// <summary>Creates two alternating wisps of steam over each slot.</summary>
    private SceneObject[] MakeSteam()
    {
        const string Label = "rise";
        // The clip lasts 48 / 30 = 1.6 seconds. The second wisp runs half a cycle ahead, and the
        // remainder wraps it round: at share 0.75 it is at 0.25. One wisp is therefore halfway up
        // when the other starts.
        var wisps = new FrameClips(art, FramesPerSecond).Add(Label, 48, frame =>
        {
            StationClips.Steam(frame, new Vector2(-17, -14), frame.Share, "meal-steam");
            StationClips.Steam(frame, new Vector2(17, -14), (frame.Share + 0.5f) % 1, "meal-steam");
        }).AddTo(bundle, "meal_steam");
        return [.. m_Slots.Select(slot =>
        {
            var steam = SceneObject.Draft("Steam", slot);
            // Cancels the scale of a slot on the table, so steam has its drawn size there.
            steam.Transform.LocalScale = new Vector3(1 / OnTable, 1 / OnTable, 1);
            steam.AddComponent<MeshRenderer>().SortingOrder = Slots + 1;
            steam.AddComponent<FlashAnimRenderer>().Data = wisps;
            var player = steam.AddComponent<FlashAnimController>();
            (player.LabelToAutoPlay, player.AutoPlayLooped, steam.IsActive) = (Label, true, false);
            return steam;
        })];
    }

    private SceneObject MakeThought()
    {
        var thought = Part("Thought");
        // Drafted before the first call of Show, because that local function compares each part
        // with the moon, and the compiler demands that the variable is assigned by then.
        var moon = SceneObject.Draft("Moon", thought);
        Show(thought, "thought", 0);
        moon.Transform.LocalPosition = new Vector3(0, 48, 0) / Artwork.PixelsPerUnit;
        Show(moon, "thought-moon", 1);
        var sign = thought.AddComponent<ThoughtSign>();
        (sign.m_Cloud, sign.m_Dots, sign.m_Moon) = (thought.GetComponent<SpriteRenderer>()!, new SceneObject[3], moon);
        var hops = new ClipDraft(thought);
        for (var i = 0; i < 3; i++)
        {
            // The array is already held by the sign, so filling it here completes the component.
            // The dots stand at -21, 0 and 21 pixels.
            var dot = sign.m_Dots[i] = SceneObject.Draft($"Dot {i + 1}", thought);
            dot.Transform.LocalPosition = new Vector3(21 * (i - 1), 47, 0) / Artwork.PixelsPerUnit;
            Show(dot, "thought-dot", 1);
            hops.Move(
                dot, (140 * i, Vector2.Zero), (140 * i + 160, new Vector2(0, 0.055f)), (140 * i + 320, Vector2.Zero));
        }
        // The dots start 140 ms apart and hop for 320 ms each, so the last one lands at 2 × 140 +
        // 320 = 600. Finishing at 900 leaves a pause of 300 ms before the loop repeats.
        thought.AddComponent<Animator>().Data =
            bundle.Add("request_thought", new AnimatorData().AddState("Hop", hops.Finish(900), loops: true));
        thought.IsActive = false;
        return thought;

        void Show(SceneObject part, string drawing, int order)
        {
            var picture = part.AddComponent<SpriteRenderer>();
            (picture.Sprite, picture.SortingOrder) = (art.SpriteOf(drawing), order);
            // An order opens where the others were.
            if (part != moon)
                return;
            var afterimage = part.AddComponent<LeavesAfterimage>();
            (afterimage.m_Picture, afterimage.m_Centre) = (picture, thought.Transform);
        }
    }

    /// <summary>Signal of a party that is waiting to order.</summary>
    private SceneObject MakeCall()
    {
        var call = Part(CustomerRequestLayoutUtils.kCallName);
        Show(call, "bubble-small", 0);
        var sign = SceneObject.Draft("Sign", call);
        sign.Transform.LocalPosition = new Vector3(0, 63, 0) / Artwork.PixelsPerUnit;
        sign.Transform.LocalScale = new Vector3(SignSize, SignSize, 1);
        Show(sign, "sign-order", 1);
        var shown = sign.AddComponent<CallSign>();
        (shown.m_Picture, shown.m_Phone) = (sign.GetComponent<SpriteRenderer>()!, art.SpriteOf("sign-phone"));
        // The sign is still again after 700 ms, and the clip runs to 1900, so it waves briefly and
        // then rests for 1.2 seconds.
        call.AddComponent<Animator>().Data = bundle.Add("request_call", new AnimatorData().AddState(
            "Wave", new ClipDraft(call)
                .Turn(sign, (0, 0), (120, 9), (300, -8), (460, 6), (600, -3), (700, 0)).Finish(1900), loops: true));
        call.AddComponent<ArrivingOrder>().m_Order = m_Layout.Transform;
        call.IsActive = false;
        return call;

        // Unlike in the thought, both parts leave an afterimage here, centred on the call as a
        // whole.
        void Show(SceneObject part, string drawing, int order)
        {
            var (picture, afterimage) = (part.AddComponent<SpriteRenderer>(), part.AddComponent<LeavesAfterimage>());
            (picture.Sprite, picture.SortingOrder) = (art.SpriteOf(drawing), order);
            (afterimage.m_Picture, afterimage.m_Centre) = (picture, call.Transform);
        }
    }

    private void AddArrangements(SceneObject thought, SceneObject call)
    {
        // Collects the states of the layout's animator. Empty keys nothing, while Think and Call
        // activate their part at time 0 and let it grow from there.
        var states = new AnimatorData()
            .AddState("Empty", new ClipDraft(m_Layout).Finish())
            // The slots already hold the next order, so nothing may stand on the table yet.
            .AddState("Think", new ClipDraft(m_Layout)
                .Set(thought, shown => shown.IsActive, (0, true))
                .Scale(thought, (0, 0), (350, 0), (500, 1.08f), (600, 1)).Finish())
            .AddState("Call", new ClipDraft(m_Layout)
                .Set(call, shown => shown.IsActive, (0, true))
                .Scale(call, (0, 0.25f), (100, 1.07f), (200, 1)).Finish());
        // The arrays for waiting, eating and leaving hold four names each, and the position equals
        // the number of dishes: Wait2 at index 2 has two open dishes. For eating, index 0 is
        // Think, since there is nothing to eat. ToArray runs Add exactly once per state, although
        // the waiting list is used for three triggers.
        var waiting = Enumerable.Range(0, Slots + 1).Select(open => Add($"Wait{open}", Wait(open))).ToArray();
        // In a room no meal is shown, so guests already think of what comes next.
        string[] eating = ["Think", .. Enumerable.Range(1, Slots).Select(count => Add($"Eat{count}", Eat(count, thought)))];
        var leaving = Enumerable.Range(0, Slots + 1).Select(count => Add($"Leave{count}", Clear(count))).ToArray();

        var view = m_Layout.AddComponent<CustomerRequestLayoutAnimatorComponentView>();
        view.m_Component.animator = m_Layout.AddComponent<Animator>();
        view.m_Component.animator.Data = bundle.Add("request_layout", states);
        view.m_Component.requestSpriteParents = [.. m_Slots];
        view.m_TriggerStateNames =
        [
            new() { trigger = CustomerState.ThinkingAboutRequest, states = ["Think"] },
            new() { trigger = CustomerState.Requesting, states = ["Call"] },
            new() { trigger = CustomerState.WaitingForRequest, states = waiting },
            // An order may freeze in the moment in which it is made.
            new() { trigger = CustomerState.FrozenWhileWaitingForRequest, states = waiting },
            new() { trigger = CustomerState.RequestingSomethingHeld, states = waiting },
            new() { trigger = CustomerState.Consuming, states = eating },
            new() { trigger = CustomerState.Leaving, states = leaving },
            .. s_Quiet.Select(static state => new CustomerStateAnimatorTriggerStateName
            {
                trigger = state, states = ["Empty"],
            }),
        ];

        // Registers the clip and returns its name, so that the lists of triggers hold only names
        // that exist as states.
        string Add(string name, ClipDraft clip)
        {
            states.AddState(name, clip.Finish());
            return name;
        }
    }

    /// <summary>Slots after the open ones hold served dishes, or nothing.</summary>
    private ClipDraft Wait(int open)
    {
        var clip = new ClipDraft(m_Layout);
        foreach (var (i, slot) in m_Slots.Index())
        {
            // With one open dish, slot 0 stands in the bubble at the shape's place for (0, 1), and
            // slots 1 and 2 go to their plates. Every slot is keyed in every Wait clip, so none
            // keeps its place from an earlier arrangement.
            if (i < open)
                clip.Move(slot, (0, Place(shape.PlaceOf(i, open)))).Scale(slot, (0, shape.DishSize));
            else
                Serve(clip, slot, s_Plates[i]);
        }
        return clip;
    }

    /// <param name="thought">Shown while the party will order again.</param>
    private ClipDraft Eat(int count, SceneObject thought)
    {
        // For the first 200 ms the layout stays above everything, while dishes travel from the
        // bubble to the table; then order 0 sorts it with the table. The thought is active from
        // the start but has scale 0 until 900 ms.
        var clip = new ClipDraft(m_Layout)
            .Set(m_Layout.GetComponent<SortingGroup>()!, group => group.SortingOrder, (0, OverAll), (200, 0))
            .Set(thought, shown => shown.IsActive, (0, true))
            .Scale(thought, (0, 0), (900, 0), (1050, 1.08f), (1150, 1));
        // Slots from count on are not keyed here.
        for (var i = 0; i < count; i++)
            Serve(clip, m_Slots[i], PlateOf(i, count));
        return clip;
    }

    /// <summary>Keeps dirty dishes visible for a moment, behind the amounts that rise from the table.</summary>
    private ClipDraft Clear(int count)
    {
        var clip = new ClipDraft(m_Layout)
            .Set(m_Layout.GetComponent<SortingGroup>()!, group => group.SortingOrder, (0, 0));
        // Without a shown meal the loop does not run, and the clip sets only the sorting order.
        // Otherwise the dishes hold their scale until 1100 ms and drop to 0 within 10 ms, which
        // looks like vanishing and not like shrinking.
        for (var i = 0; i < (shape.ShowsMeal ? count : 0); i++)
            clip.Scale(m_Slots[i], (0, OnTable), (ClearingTime, OnTable), (ClearingTime + 10, 0))
                .Move(m_Slots[i], (0, Place(PlateOf(i, count))));
        return clip;
    }

    /// <summary>
    /// A single dish takes the last place, in the middle; two take the left and the right one, and
    /// three take all. Eat and Clear both use this, so dirty dishes lie where the meal was.
    /// </summary>
    private static Vector2 PlateOf(int index, int count) => count == 1 ? s_Plates[^1] : s_Plates[index];

    private void Serve(ClipDraft clip, SceneObject slot, Vector2 plate)
    {
        // Places a served dish at time 0 of the clip. Without a meal its scale is 0, and only the
        // position is set. The plate is found through the index of its slot, which works because
        // MakeSlot adds one plate per slot in the same order, and only if meals are shown.
        clip.Scale(slot, (0, shape.ShowsMeal ? OnTable : 0)).Move(slot, (0, Place(plate)));
        if (shape.ShowsMeal)
            clip.Scale(m_Plates[m_Slots.IndexOf(slot)], (0, PlateSize));
    }
}
