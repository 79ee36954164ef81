/*
 * Builds the kitchen stations that a player works by hand. Station sets an identified, empty place
 * in the scene and puts its looks into the art bundle as separate templates, one for the unbought
 * place and one for each level. For every level it calls the furnish callback, which can then pass
 * the KitchenStation on to Count, Special, Glasses, ShowFilling, Hint, Hand or Stroke; these add
 * children and components to that level's template alone. Positions are given in pixels from the
 * centre of the front edge, with negative y upwards, and are converted to units by Offset. Glasses
 * has to run before ShowFilling.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.AnimationTrigger;

namespace Marrowick.Content;

/// <remarks>Kitchen stations that the player operates directly.</remarks>
internal sealed partial class KitchenBuilder
{
    private const int WorkFrames = 24;

    /// <summary>
    /// Created by the first ShowWork call and then shared by the templates of all stations, so that
    /// "kitchen_work_map" is added to the bundle once.
    /// </summary>
    private StationStateMap? m_KitchenMap;

    /// <summary>
    /// Adds a station with a template for each level in the configuration. Until it is bought, its place is empty.
    /// </summary>
    /// <param name="at">Centre of its front edge.</param>
    /// <param name="size">Tap area above that point; zero if it cannot be tapped.</param>
    /// <param name="look">Drawings at rest and at work, by level.</param>
    /// <param name="furnish">Defines the functions of a level.</param>
    /// <param name="lid">Drawing that closes a part of the worktop until the station is bought.</param>
    public void Station(
        string name, Vector2 at, Vector2 size, int levels, Func<int, (string Idle, string Work)> look,
        Action<KitchenStation> furnish, string? lid = null)
    {
        // The place and its templates are tied together by name. In venue 3, a station "oven" with
        // two levels gives the place "v3_oven" and the templates "v3_oven_0", "v3_oven_1" and
        // "v3_oven_2". A change to this pattern has to be made in all of them.
        var place = Root($"v{m_Venue.Id}_{name}", At(at));
        place.AddComponent<StationLocationIdentifierView>().m_Component.stationAcceptedPrefabName = place.Name;
        place.AddComponent<NodeComponentView>();

        var covered = SceneObject.Draft($"{place.Name}_0");
        var touch = covered.AddComponent<BoxCollider>();
        covered.AddComponent<CoveredPlace>();
        // Without a lid there is no drawing to measure, so a fixed area is used: 116 by 70 pixels
        // centred 34 above the front edge, which reaches from 69 pixels above it to 1 below.
        if (lid is null)
        {
            (touch.Offset, touch.Size) = (Offset(0, -34).AsVector2(), new Vector2(116, 70) / Artwork.PixelsPerUnit);
        }
        else
        {
            // The collider has to cover the lid exactly. Size is in units but Pivot is in pixels,
            // hence the division. Half the size minus the pivot is the centre of the drawing as
            // seen from its pivot: zero for a centred pivot, half the height upwards for one at
            // the middle of the lower edge.
            var door = AddPicture(lid, covered, default).GetComponent<SpriteRenderer>()!.Sprite!;
            (touch.Offset, touch.Size) = (door.Size / 2 - door.Pivot / door.PixelsPerUnit, door.Size);
        }
        m_ArtBundle.Add(covered.Name, covered);
        // Starts at 1, as 0 is the template of the covered place.
        for (var level = 1; level <= levels; level++)
        {
            var template = SceneObject.Draft($"{place.Name}_{level}");
            // Sorting orders inside a template, from back to front: body -1, glass stream 1, glass
            // fill and rolling pin 2, badge 3, its number and the swipe arrows 4, hint ring 5,
            // hand 6. A new part has to fit into this sequence.
            template.AddComponent<SortingGroup>();
            // Both branches start the station as Vacant, but without a size there is no outline to
            // tap. Otherwise the outline reaches 6 pixels below the front edge: a size of 100 by
            // 80 gives x from -50 to 50 and y from -80 to 6.
            if (size == default)
                template.AddComponent<StationStateComponentView>().m_Component.value = StationState.Vacant;
            else
                MakeTappable(template, StationState.Vacant,
                [
                    new(-size.X / 2, 6), new(-size.X / 2, -size.Y), new(size.X / 2, -size.Y), new(size.X / 2, 6),
                ]);
            ShowWork(template, look(level));
            // Near the upper right corner of the tap area: for a size of 100 by 80 at (42, -70). A
            // size of zero puts it on the centre line, 10 pixels below the front edge.
            AddTimerPlace(template, 0.42f * size.X, 10 - size.Y);
            // Runs after the body and the timer place have been added, so the callback can rely on
            // them, and before the template goes into the bundle.
            furnish(new KitchenStation(template, level));
            m_ArtBundle.Add(template.Name, template);
        }
    }

    /// <summary>Adds a counter of the station's stock.</summary>
    /// <param name="stocks">Drawings for a stock of one, two and so on. The last one also stands for more.</param>
    public void Count(KitchenStation station, Vector2 place, params string[] stocks)
    {
        var template = station.Template;
        template.AddComponent<QuantityComponentView>();
        // The pictures keep the order of the arguments, so index 0 is the stock of one. They all
        // lie at the origin of the template, and their drawings must therefore share the pivot at
        // the front edge.
        template.AddComponent<StockPictures>().m_Shown =
            Array.ConvertAll(stocks, stock => AddPicture(stock, template, default));
        var badge = Child("Count", template, Offset(place.X, place.Y));
        badge.AddComponent<QuantityDisplayComponentView>();
        var picture = badge.AddComponent<SpriteRenderer>();
        (picture.Sprite, picture.SortingOrder) = (m_Things.SpriteOf("count"), 3);
        var text = Child("Number", badge).AddComponent<WorldLabel>();
        (TextStyle.Number.Centred with { Size = 22 }).ApplyTo(text.Block, 1 / Artwork.PixelsPerUnit);
        (text.Size, text.SortingOrder, text.Colour) = (new Vector2(0.4f, 0.3f), 4, Palette.White);
    }

    /// <summary>Adds a mark for the days on which this dish pays double.</summary>
    public void Special(KitchenStation station, Vector2 place, int supplyId)
    {
        var mark = Pane.InWorld("Special", m_Build.Kit, new Vector2(88, 46), SortingLayer.Named("World UI"));
        // Attached first, so that the position set next counts from the station and not from the
        // scene.
        mark.Object.SetParent(station.Template, keepWorld: false);
        mark.Object.Transform.LocalPosition = Offset(place.X, place.Y);
        mark.Fill("chip");
        mark.Picture("icon-dollar", 24, 23, 0.8f);
        mark.Label("×2", TextStyle.Number with { Size = 26 }, new Rect(42, 0, 42, 46));
        // The mark starts hidden. The component that controls it sits on the template, outside the
        // object that is switched off.
        mark.Object.IsActive = false;
        var shown = station.Template.AddComponent<DailySpecialMark>();
        (shown.m_Mark, shown.m_SupplyId) = (mark.Object, supplyId);
    }

    /// <summary>Adds places for supplies that a station fills, one for each.</summary>
    public static void Glasses(KitchenStation station, float size, params ReadOnlySpan<Vector2> places)
    {
        // A span cannot be enumerated by LINQ, so it is copied to an array before Index is called.
        foreach (var (i, place) in places.ToArray().Index())
        {
            var glass = Child($"Glass {i + 1}", station.Template, Offset(place.X, place.Y));
            glass.Transform.LocalScale = new Vector3(size, size, 1);
            glass.AddComponent<ContainerComponentView>();
        }
    }

    /// <summary>Shows in the empty glasses of a station how full they are.</summary>
    public void ShowFilling(KitchenStation station)
    {
        // Finds the glasses by their container component, so glasses added later are missed, and
        // without any the three arrays are empty. The array also fixes the selection before AddTo
        // adds more children to the same template. Streams and fills have the same index as their
        // glass.
        var glasses = station.Template.Children.Where(
            static part => part.GetComponent<ContainerComponentView>() != null).ToArray();
        var filling = station.Template.AddComponent<FillingGlasses>();
        filling.m_Glasses = glasses;
        filling.m_Streams = Array.ConvertAll(glasses, glass => AddTo(glass, "glass-stream", order: 1));
        filling.m_Fills = Array.ConvertAll(glasses, glass => AddTo(glass, "glass-fill", order: 2));

        SceneObject AddTo(SceneObject glass, string drawing, int order)
        {
            // The picture becomes a sibling of the glass, not its child. Position and scale are
            // therefore copied from the glass, which works because both have the same parent.
            var part = AddPicture(drawing, station.Template, glass.Transform.LocalPosition);
            part.Transform.LocalScale = glass.Transform.LocalScale;
            part.GetComponent<SpriteRenderer>()!.SortingOrder = order;
            part.IsActive = false;
            return part;
        }
    }

    /// <summary>
    /// Adds a ring around the station that appears when the player hesitates and this is a possible next step.
    /// </summary>
    /// <param name="priority">Higher for later steps, which are preferred.</param>
    /// <param name="supplyIds">Supplies for which the step is useful; empty for any.</param>
    public CookflowHighlightAnimComponent Hint(
        KitchenStation station, Vector2 middle, int priority, params int[] supplyIds)
    {
        var hint = Child("Hint", station.Template, Offset(middle.X, middle.Y));
        var ring = AddPicture("hint-ring", hint, default);
        ring.GetComponent<SpriteRenderer>()!.SortingOrder = 5;
        ring.IsActive = false;
        var animator = hint.AddComponent<Animator>();
        // The transitions name the target state first and then the state they leave: the flag
        // leads from "none" to "shown" when true and back when false. The pulse ends at its
        // starting scale of 0.9, so the loop has no jump. The bundle name comes from the template,
        // which leaves room for one hint per template.
        animator.Data = m_ArtBundle.Add($"{station.Template.Name}_hint", new AnimatorData()
            .AddState("none", new ClipDraft(hint).Set(ring, part => part.IsActive, (0, false)).Finish(100))
            .AddState("shown", new ClipDraft(hint).Set(ring, part => part.IsActive, (0, true))
                .Scale(ring, (0, 0.9f), (400, 1.08f), (800, 0.9f)).Finish(), loops: true)
            .OnFlag("ShowCookflowHighlight", true, "shown", "none")
            .OnFlag("ShowCookflowHighlight", false, "none", "shown"));
        var component = hint.AddComponent<CookflowHighlightAnimComponentView>().m_Component;
        (component.animator, component.priority, component.supplyIds) = (animator, priority, supplyIds);
        // Without supply ids nothing else narrows the hint down, so it is limited to what lies
        // below this station.
        if (supplyIds.Length == 0)
            component.restrictToChildrenOf = [station.Template.Transform];
        return component;
    }

    /// <summary>
    /// Adds a hand that shows how to operate the station where a tap is not enough. It comes from the right, so that the
    /// station stays visible, and disappears at the next touch.
    /// </summary>
    /// <param name="from">
    /// Position of the finger tip. The hand slides from there to the target. If that is the same, it stays pressed while
    /// a ring grows below it.
    /// </param>
    /// <param name="when">Conditions that must all be true.</param>
    public void Hand(
        KitchenStation station, Vector2 from, Vector2 to, params ReadOnlySpan<AnimationTrigger[]> when)
    {
        // One round is press, way and release. A slide takes 260 + 900 + 260 = 1420, a hold 260 +
        // 1800 + 260 = 2320.
        const int press = 260, slide = 900, hold = 1800;
        var way = from == to ? hold : slide;
        // Three nested objects, as two switches act independently: the animator on the owner turns
        // the gesture on and off, and ShownWhilePlaying does so with the object inside it. On a
        // single object they would overwrite each other. The owner stays active, since it carries
        // the animator.
        var owner = Child("Hand", station.Template);
        var gesture = Child("Gesture", owner);
        gesture.IsActive = false;
        var shownWhilePlaying = Child("While playing", gesture);
        owner.AddComponent<ShownWhilePlaying>().m_Shown = shownWhilePlaying;
        var hand = AddPicture("hint-hand", shownWhilePlaying, default);
        hand.GetComponent<SpriteRenderer>()!.SortingOrder = 6;
        hand.Transform.LocalAngles = new Vector3(0, 0, 65);
        var (start, end) = (Offset(from.X, from.Y).AsVector2(), Offset(to.X, to.Y).AsVector2());
        var shown = new ClipDraft(owner).Set(gesture, part => part.IsActive, (0, true))
            .Scale(hand, (0, 1.2f), (press, 1), (press + way, 1), (2 * press + way, 1.2f))
            .Move(hand, (0, start), (press, start), (press + way, end), (2 * press + way, end));
        if (from == to)
        {
            var ring = AddPicture("hint-ring", shownWhilePlaying, Offset(from.X, from.Y));
            ring.GetComponent<SpriteRenderer>()!.SortingOrder = 5;
            // Grows while the finger is down, from 260 to 2060, and is gone one step later at
            // 2061, so that it does not shrink visibly during the release. This has to be added
            // before the clip is finished below.
            shown.Scale(ring, (0, 0), (press, 0.3f), (press + way, 0.85f), (press + way + 1, 0));
            // Above the station, where no other covers them.
            AddHoldWords(shownWhilePlaying, Offset(0, from.Y - 205));
        }
        var animator = owner.AddComponent<Animator>();
        animator.Data = m_ArtBundle.Add($"{station.Template.Name}_hand", new AnimatorData()
            .AddState("none", new ClipDraft(owner).Set(gesture, part => part.IsActive, (0, false)).Finish(100))
            .AddState("shown", shown.Finish(), loops: true)
            .OnTrigger("show", "shown", "none")
            .OnTrigger("hide", "none", "shown"));
        var hint = owner.AddComponent<StationHintComponentView>().m_Component;
        hint.m_Animator = animator;
        // Each array of conditions becomes a trigger of its own, so any one of them can show the
        // hand, while the conditions inside an array stay together. With no arrays, only the
        // trigger that hides it remains.
        hint.m_Triggers =
        [
            .. when.ToArray().Select(static conditions =>
                new StationHintTrigger { m_TriggerName = "show", m_Conditions = conditions }),
            new()
            {
                m_TriggerName = "hide",
                m_Conditions = [new() { m_TriggerType = AnimationTriggerType.AnimationTrigger_AnyTouch }],
            },
        ];
    }

    /// <summary>
    /// Expects a place already converted to units, unlike the pixel positions of the public
    /// methods. The label leaves margins of 12 and 6 pixels in the bubble: 12 + 196 + 12 = 220 and
    /// 6 + 72 + 6 = 84.
    /// </summary>
    private void AddHoldWords(SceneObject gesture, Vector3 place)
    {
        var words = Pane.InWorld("Words", m_Build.Kit, new Vector2(220, 84), SortingLayer.Named("World UI"));
        words.Object.SetParent(gesture, keepWorld: false);
        words.Object.Transform.LocalPosition = place;
        words.Fill("bubble");
        Pane.Localize(
            words.Label("Hold it", TextStyle.Number with { Size = 24 }, new Rect(12, 6, 196, 72)), "Kitchen:HoldToFill");
    }

    /// <summary>Adds a swipe gesture to a station. The rolling pin follows the pointer.</summary>
    /// <param name="size">Size of the areas at both ends.</param>
    public UpwardSwipe Stroke(KitchenStation station, string pin, Vector2 from, Vector2 to, Vector2 size)
    {
        var template = station.Template;
        // The pin rests at the start of the swipe, which becomes the bottom area, so "from" has to
        // be the lower end. Its object name also goes into the name of its skeleton in the bundle.
        var roller = Child(pin, template, Offset(from.X, from.Y));
        var turning = AddFigure(roller, order: 2, MakePin(pin));
        var arrows = AddFigure(
            Child("Arrows", template, Offset((from.X + to.X) / 2, (from.Y + to.Y) / 2)), order: 4, MakeArrows($"{pin}-arrow"));
        var way = (Offset(to.X, to.Y) - Offset(from.X, from.Y)).AsVector2();
        var animator = template.AddComponent<Animator>();
        // A single state without transitions, unlike the hint and the hand: it only describes the
        // path of the pin, at "from" for time 0 and at "to" for time 1000.
        animator.Data = m_ArtBundle.Add($"{template.Name}_roll", new AnimatorData().AddState(
            "roll", new ClipDraft(template).Move(roller, (0, roller.Transform.LocalPosition.AsVector2()),
                (1000, roller.Transform.LocalPosition.AsVector2() + way)).Finish()));
        // The clip names must match those defined in MakePin and MakeArrows, as they are plain
        // strings. The swipe is only returned, not attached to the station; that is left to the
        // caller.
        return new UpwardSwipe
        {
            m_Bottom = new() { collider = AddEnd("Bottom", from) },
            m_Top = new() { collider = AddEnd("Top", to) },
            m_RollingPin = new()
            {
                skeleton = turning, idleName = "Rest", rollForwardName = "Forward", rollBackwardName = "Backward",
            },
            m_RollingMat = new()
            {
                progressAnimator = animator, skeleton = arrows, rollUpName = "Gone", notReadyName = "Rest",
                readyName = "Ready",
            },
        };

        // Every figure passed in needs a clip called "Rest", as it is played in a loop from the
        // start.
        SkeletonAnimation AddFigure(SceneObject owner, int order, SkeletonDraft figure)
        {
            var added = owner.AddComponent<SkeletonAnimation>();
            (added.Data, added.SortingOrder) = (m_ArtBundle.Add($"{template.Name}_{owner.Name}", figure.Finish()), order);
            (added.m_AnimationName, added.loop) = ("Rest", true);
            return added;
        }

        Collider AddEnd(string name, Vector2 place)
        {
            var area = Child(name, template, Offset(place.X, place.Y)).AddComponent<BoxCollider>();
            area.Size = size / Artwork.PixelsPerUnit;
            return area;
        }
    }

    /// <summary>Rolling pin whose wood grain moves as it turns.</summary>
    private SkeletonDraft MakePin(string drawing)
    {
        const float turn = 320;
        var (low, high) = (new Vector2(0, -0.08f), new Vector2(0, 0.08f));
        var pin = new SkeletonDraft().Bone("pin", "").Bone("grain", "pin")
            .Slot("pin", "pin", m_Things.SpriteOf(drawing)).Slot("grain", "grain", m_Things.SpriteOf($"{drawing}-grain"));
        pin.Clip("Rest");
        // The last key is one step before the end of the loop. The grain thus jumps back between
        // two rounds instead of sliding back visibly. "Backward" is the same movement with its
        // ends exchanged.
        pin.Loop("Forward", turn).Move("grain", (0, low), (turn - 1, high));
        pin.Loop("Backward", turn).Move("grain", (0, high), (turn - 1, low));
        return pin;
    }

    /// <summary>Arrows that ask for the swipe while a guest waits for the result.</summary>
    private SkeletonDraft MakeArrows(string drawing)
    {
        const int count = 3;
        const float period = 900;
        var arrows = new SkeletonDraft().Bone("all", "");
        // Centred on the parent bone: the three arrows lie at -0.3, 0 and 0.3.
        for (var i = 0; i < count; i++)
            arrows.Bone($"{i}", "all", new Vector2(0, 0.3f * (i - 1))).Slot($"{i}", $"{i}", m_Things.SpriteOf(drawing));
        var (rest, gone, ready) = (arrows.Clip("Rest"), arrows.Clip("Gone"), arrows.Loop("Ready", period));
        for (var i = 0; i < count; i++)
        {
            // Each arrow lights up 150 after the one before. The last starts at 300 and has faded
            // at 880, just within the period of 900. A fourth would end at 1030, so more arrows or
            // longer delays need a longer period.
            var start = 150 * i;
            rest.Fade($"{i}", (0, 0));
            gone.Fade($"{i}", (0, 1), (100, 0), (1000, 0));
            ready.Fade($"{i}", (start, 0), (start + 160, 1), (start + 420, 1), (start + 580, 0));
        }
        return arrows;
    }

    private void ShowWork(SceneObject template, (string Idle, string Work) look)
    {
        var body = Child("Body", template);
        new PlaceMotions(m_ArtBundle, m_InGame).AddTo(template, template.Name, halfWidth: 60, body);
        body.AddComponent<MeshRenderer>().SortingOrder = -1;
        body.AddComponent<FlashAnimRenderer>().Data = new FrameClips(m_Things, 30)
            .Add(StationClips.Idle, 1, frame => frame.Show(look.Idle))
            .Add(StationClips.Work, WorkFrames, frame =>
            {
                // Width and height change in opposite directions, so the station seems to wobble
                // without growing: a wave value of 1 gives 1.012 by 0.988.
                var sway = 0.012f * StationClips.Wave(frame.Share);
                frame.Show(look.Work, scale: new Vector2(1 + sway, 1 - sway));
            })
            .AddTo(m_ArtBundle, $"{template.Name}_clips");
        var player = body.AddComponent<FlashAnimController>();
        (player.LabelToAutoPlay, player.AutoPlayLooped) = (StationClips.Idle, true);
        if (m_KitchenMap == null)
            m_KitchenMap = AddKitchenMap();
        var trigger = template.AddComponent<StationAnimationTrigger>();
        (trigger.m_StateMap, trigger.m_FlashController) = (m_KitchenMap, player);
    }

    /// <summary>
    /// Reduces the station states to the two clips that ShowWork defines. A burning dish still
    /// counts as work, a ruined one as rest. A state that is not listed has no entry, so a new one
    /// that a kitchen station can enter has to be added here.
    /// </summary>
    private StationStateMap AddKitchenMap() => m_ArtBundle.Add("kitchen_work_map", new StationStateMap
    {
        m_StateMap =
        [
            .. new[]
            {
                (StationState.Vacant, StationClips.Idle), (StationState.WaitingForRequest, StationClips.Idle),
                (StationState.Occupied, StationClips.Idle), (StationState.Ruined, StationClips.Idle),
                (StationState.Processing, StationClips.Work), (StationState.Requesting, StationClips.Work),
                (StationState.Ruining, StationClips.Work),
            }.Select(static entry => new StationStateMap.StationStateKeyValuePair
            {
                Key = entry.Item1, Value = entry.Item2, Loop = true,
            }),
        ],
    });
}
