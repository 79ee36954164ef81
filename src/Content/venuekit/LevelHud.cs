/*
 * Builds the display of a venue as a tree of scene objects and wires the game's components to it,
 * which then do the work during play. Make is the entry: it adds the closed sign, then a bar whose
 * pieces are each hung from a corner or edge of the window by Hanging. The helpers create the
 * pictures and labels and hand references to them to the components that change them. Clips and
 * the record ribbon go into the bundle under names of their own, while the finished tree is
 * returned to the caller. MoveNotifications works on a field that Make fills, so it must come
 * after Make.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// HUD along the upper edge of a venue: level, goal bar, clock or party counter, pause button. Its canvas is in the
/// world, so that loot can fly from a table to the bar.
/// </summary>
/// <param name="bundle">Bundle of the venue, for the clips.</param>
/// <param name="isKitchen">Whether it shows earnings and guests instead of stars, as in a kitchen.</param>
internal sealed class LevelHud(ContentBuild build, Artwork art, BundleDraft bundle, bool isKitchen)
{
    /// <summary>
    /// Anchors are shares of the window with y up, so 1 is the upper edge. The offsets given to
    /// Hanging are in pixels with y down: (0, 48) at s_Top is 48 below the edge, and (-75, -75) at
    /// s_BottomRight is 75 to the left and 75 above the corner.
    /// </summary>
    private static readonly Vector2 s_TopLeft = new(0, 1), s_Top = new(0.5f, 1), s_TopRight = new(1, 1), s_BottomRight = new(1, 0);

    /// <summary>
    /// In the coordinates of the goal card, which is 620 by 72. The track therefore ends at x =
    /// 580, and its middle is at y = 37. AddStar reads it too, to convert from the card to the
    /// track.
    /// </summary>
    private static readonly Rect s_Track = new(184, 21, 396, 32);

    /// <summary>Place of the button below the goal bar, beside what the cook says.</summary>
    private const float FinishX = 150;

    /// <summary>
    /// Null until AddNotificationSlots has run as part of Make.
    /// </summary>
    private Pane? m_Notifications;

    public SceneObject Make()
    {
        var screen = Pane.Screen("HUD", build.Kit);
        screen.Object.AddComponent<ScreenSpaceCanvasCameraSetter>().m_SortingLayer = "UI";
        // Clears the rewards of the last level.
        screen.Object.AddComponent<LevelFinishRewardsView>();
        // The sign belongs to the screen and not to the bar, so it stays visible when the listener
        // below hides the bar at the end of the level. Added first, it is also drawn behind the
        // bar.
        AddClosedSign(screen);
        // Stays null in a kitchen, where the listener then gets no group to hide for the menu.
        CanvasGroup? goals = null;
        var bar = screen.Layer("Top");
        bar.Object.AddComponent<CanvasGroup>();
        if (isKitchen)
        {
            AddGuestCount(bar);
            AddTakings(bar);
        }
        else
        {
            AddLevelPill(bar);
            goals = AddGoalBar(bar);
        }
        AddClock(bar);
        AddPartyCounter(bar);
        AddNotificationSlots(bar);
        // The label is made here but handed to the dial, because it starts inactive and nothing
        // else in this class turns it on.
        new BriskoDial(art, bundle).AddTo(Hanging(bar, "Dial", s_BottomRight, -75, -75), AddBriskoEffect(bar));

        // The listener sits on the screen and not on the bar, as the bar is among the things that
        // it hides.
        var listener = screen.Object.AddComponent<LevelPauseListener>();
        listener.m_ScenePushedOnLevelPaused = LevelPauseScenes.MenuName;
        (listener.m_HiddenOnLevelEnd, listener.m_HiddenByMenu) = ([bar.Object], goals);
        var pause = Hanging(bar, "Pause", s_TopRight, -54, 46).RoundButton(Tone.Teal, "icon-pause", 0, 0, 33);
        pause.onTapped.Calls(listener, l => l.Pause);
        listener.m_PauseButton = pause.SceneObject;
        return screen.Object;
    }

    /// <summary>Adds a point at a fixed distance from a corner or edge of the window.</summary>
    private static Pane Hanging(Pane screen, string name, Vector2 anchor, float x, float y)
    {
        // The point is made at the origin only to exist; Hang then sets the place that counts, so
        // the piece keeps its distance from the edge whatever the shape of the window.
        var point = screen.Point(name, 0, 0);
        point.Hang(anchor, new Vector2(x, y));
        return point;
    }

    private void AddLevelPill(Pane bar)
    {
        // The label is centred on the point and 124 wide, so it reaches from 34 to 158 pixels from
        // the left edge. AddBriskoEffect starts its label just after that.
        var pill = Hanging(bar, "Level Number", s_TopLeft, 96, 42);
        pill.With(art).Picture("hud-level", 0, 0);
        pill.Object.AddComponent<LevelNumberText>().m_Text =
            pill.Label("Level 1", TextStyle.On(Tone.Teal, 25), new Rect(-62, -24, 124, 48));
    }

    private CanvasGroup AddGoalBar(Pane bar)
    {
        // There are two canvas groups, one inside the other. The one on the card goes to
        // StarProgressUI, and the one on this outer point is returned for the pause listener, so
        // neither overwrites what the other sets.
        var place = Hanging(bar, "Goal", s_Top, 0, 48);
        var card = place.Card(new Rect(-310, -36, 620, 72));
        var track = s_Track;
        // The fill comes before the stars, because later children are drawn over earlier ones.
        AddFill(card, track);

        // The pivot is moved to the middle of the left edge and that point is hung at (184, 37) in
        // the card, the left end of the track. Positions of the stars are then measured along the
        // track.
        var stars = card.Part("Stars", track);
        stars.Transform.Pivot = new Vector2(0, 0.5f);
        stars.Hang(s_TopLeft, new Vector2(track.X, track.Y + track.Height / 2));
        foreach (var number in (int[])[1, 2, 3])
            AddStar(stars, number);
        // Comes after the loop, when the three stars are in place below this object.
        build.Get<LevelsContent>().Goals.Replace(stars.Object, "star-24");

        var (score, points) = AddScore(card, new Rect(82, 21, 96, 32));
        points.m_Text = score.Label("0", TextStyle.Number);
        AddRecord(card, score);
        var medal = card.Point("Goal Icon", 43, 36);
        // The burst has to be added before the picture of the medal, or it would be drawn over it.
        var burst = AddBurst(medal);
        medal.With(art).Picture("hud-medal", 0, 0);
        medal.Object.AddComponent<PulseAnimation>();
        medal.Object.AddComponent<TutorialInteractible>();
        card.Object.AddComponent<StarProgressComponentView>();
        var progress = card.Object.AddComponent<StarProgressUI>();
        (progress.m_StarsParent, progress.collectToTargetObj) = (stars.Object, burst);
        progress.m_Group = card.Object.AddComponent<CanvasGroup>();
        (progress.coinImage, progress.heartImage, progress.customerImage) =
            (Icon("icon-coin"), Icon("icon-heart"), Icon("icon-smile"));
        (progress.goalText, progress.goalCompleteText) =
            (AddOnlyGoal(card, track, isReached: false), AddOnlyGoal(card, track, isReached: true));
        // For a goal without stars. The place is the same as that of the button which AddStar
        // gives to the last star.
        progress.m_Finish = AddFinish(card, FinishX, 102);
        progress.projectPointImage = medal.LatePicture(new Rect(-24, -24, 48, 48));
        progress.projectPointImage.SceneObject.IsActive = false;
        return place.Object.AddComponent<CanvasGroup>();

        Image Icon(string drawing)
        {
            // The coin, heart and smile lie on the same spot of the medal, so they all start
            // inactive, and StarProgressUI gets a reference to each.
            var icon = medal.Picture(drawing, 0, 0, 1.05f);
            icon.SceneObject.IsActive = false;
            return icon;
        }
    }

    private static SceneObject AddFinish(Pane owner, float x, float y)
    {
        // The scale of 0.8 applies to everything below the point, so the button of 250 by 62
        // appears as 200 by about 50. The whole point starts inactive and is returned, so that its
        // owner can turn on button and hint together.
        var place = owner.Point("Finish", x, y, 0.8f);
        var finish = place.Object.AddComponent<FinishShiftButton>();
        var offer = place.GreenButton("Finish shift", new Rect(-125, -31, 250, 62));
        Pane.Localize(offer, "PauseMenu:Finish");
        offer.onTapped.Calls(finish, f => f.OnPressed);
        HoverHint.Set(offer.SceneObject, "Shift:FinishNow:Hint");
        place.Object.IsActive = false;
        return place.Object;
    }

    /// <summary>Goal of levels without stars. It hangs below the end of the bar until it is reached.</summary>
    private static SceneObject AddOnlyGoal(Pane card, Rect track, bool isReached)
    {
        // With the track of the goal bar this is 21 + 16 = 37. The reached tag sits on the bar at
        // x = 540, 40 before its end; the open one hangs at (580, 75), below the end. Both start
        // inactive and go to StarProgressUI as a pair.
        var middle = track.Y + track.Height / 2;
        var tag = isReached
            ? card.Tag("tag-paper", track.Max.X - 40, middle)
            : card.Point("Target", track.Max.X, middle + 38, 0.8f).Tag("tag-paper", 0, 0);
        if (isReached)
            tag.Slot("Tick", 28, 36).Picture("tick", 14, 18, 0.8f);
        tag.Write("450", TextStyle.Number);
        (tag.Object.Name, tag.Object.IsActive) = (isReached ? "Goal Reached" : "Goal Text", false);
        return tag.Object;
    }

    private void AddGuestCount(Pane bar)
    {
        // Made of the same face and shadow as the countdowns, and its number has the same box as
        // theirs without a word, so that the chips on both sides of the window match.
        var chip = Hanging(bar, "Guests", s_TopLeft, 118, 44);
        chip.With(art).Picture("timer-shadow", 0, 0);
        chip.With(art).Picture("timer-face", 0, 0);
        chip.With(art).Picture("hud-guest", -76, 0);
        chip.Object.AddComponent<ServedGuestsText>().m_Text =
            chip.Label("0", TextStyle.Number with { Size = 29 }, new Rect(-46, -24, 118, 48));
        chip.MoveSkip(right: 32, down: 0);
    }

    /// <summary>Earnings in the currency of the event.</summary>
    private void AddTakings(Pane bar)
    {
        var card = Hanging(bar, "Goal", s_Top, 0, 48).Card(new Rect(-155, -36, 310, 72));
        var (score, count) = AddScore(card, new Rect(113, 10, 123, 52));
        // Here the digits are shown by the till, so the deferrer gets a scheduler where the goal
        // bar gives it a label.
        count.m_DigitSpineScheduler = new Till(art, bundle).Add(score);
        var medal = card.Point("Goal Icon", 40, 36);
        // AddBurst draws clips for coins, hearts and customers, but a kitchen earns only coins, so
        // the label is fixed here. The goal bar leaves it unset.
        AddBurst(medal).animLabels = [StarProgressUI.BurstLabelOf(Level.WinConditionType.Coins)];
        medal.With(art).Picture("hud-medal", 0, 0, 1.12f);
        medal.Picture("icon-dollar", 0, 0, 1.1f);
        medal.Object.AddComponent<PulseAnimation>();
    }

    /// <summary>Adds a ribbon for a new high score, which unrolls below the bar for two seconds.</summary>
    private void AddRecord(Pane card, Pane score)
    {
        // The ribbon is a template apart from the HUD. It goes into the bundle as a prefab, and
        // the popup component on the score gets that prefab together with the point at which it is
        // to appear.
        var record = Pane.Template("LevelHighscore", build.Kit, 0, 0);
        var ribbon = record.Point("Ribbon", 0, 0);
        ribbon.With(art).Picture("brisko-banner", 0, 0, 0.62f);
        Pane.Localize(
            ribbon.Label("New record!", TextStyle.TitleOn(Tone.Honey, 34), new Rect(-130, -24, 260, 48)), "Shift:Record");
        // The ribbon lies over the venue, so its pictures and words must let taps through. The
        // loop has to follow the last element added, since it only reaches those that exist.
        foreach (var element in record.Object.FindAllBelow<CanvasElement>(withInactive: true))
            element.TakesRays = false;
        // In milliseconds: the ribbon unrolls until 220, a little too wide, settles at 340, holds
        // until 2200 and rolls up by 2400.
        record.Object.AddComponent<Animator>().Data = bundle.Add("hud_record_clips", new AnimatorData()
            .AddState("show", new ClipDraft(record.Object)
                .Squash(ribbon.Object,
                    (0, new(0, 0.7f)), (220, new(1.12f, 1)), (340, Vector2.One), (2200, Vector2.One), (2400, new(0, 0.7f)))
                .Finish()));
        // The component goes on the score object that AddScore returned, while the ribbon hangs
        // from a point of the card, at half its width and 106 down, which is below its lower edge
        // at 72.
        var popup = score.Object.AddComponent<HighscorePopupComponentView>().m_Component;
        popup.highscorePopupParent = card.Point("Record", card.Size.X / 2, 106).Object;
        popup.highscorePopupPrefab = bundle.Add(record.Object.Name, record.Object);
    }

    private static (Pane Score, QuantityDeferrer Count) AddScore(Pane card, Rect place)
    {
        // Both kinds of bar share this object. The caller still has to give the returned deferrer
        // something to show the number with: a label in the goal bar, a till in the takings.
        var score = card.Part("Score", place);
        score.Object.AddComponent<LevelStatsComponentView>();
        score.Object.AddComponent<TextComponentView>();
        return (score, score.Object.AddComponent<QuantityDeferrer>());
    }

    /// <summary>Burst behind the medal whenever pay arrives: glints, and small pieces of its kind.</summary>
    private CollectToTarget AddBurst(Pane medal)
    {
        // Half the side of the square in which the burst is drawn. Pieces travel to 68 at most,
        // which leaves 22 for their own size.
        const float reach = 90;
        const int rays = 10;
        // The three clips share one set and one renderer. Each is labelled by
        // StarProgressUI.BurstLabelOf, so a clip is found by the kind of goal and not by its
        // order.
        var clips = new FrameClips(art, Clock.FrameRate);
        Add(Level.WinConditionType.Coins, "loot-coin");
        Add(Level.WinConditionType.Hearts, "icon_heart");
        Add(Level.WinConditionType.Customers, "loot-token");

        var area = new Rect(-reach, -reach, 2 * reach, 2 * reach);
        var burst = medal.Part("Burst", area).Object;
        burst.AddComponent<CanvasMesh>().TakesRays = false;
        burst.AddComponent<CanvasFlashAnimRenderer>().Data = clips.AddTo(bundle, "hud_burst_clips", area);
        var target = medal.Object.AddComponent<CollectToTarget>();
        target.canvasAnimController = burst.AddComponent<CanvasFlashAnimController>();
        target.hideAnimSequenceWhenFinished = true;
        return target;

        void Add(Level.WinConditionType goal, string piece) => clips.Add(StarProgressUI.BurstLabelOf(goal), 12, frame =>
        {
            // Over the 12 frames a piece moves from 40 towards 68 pixels from the centre, fast at
            // first, while it shrinks from full size towards nothing, slowly at first.
            var (way, size) = (40 + 28 * Ease.OutCubic.At(frame.Share), 1 - Ease.InCubic.At(frame.Share));
            // Skips the ray to the right, which would cover the number.
            for (var i = 1; i < rays; i++)
            {
                // Ten rays are 36 degrees apart. Ray 0 would point to the right, so the loop
                // begins at 1 and draws nine.
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / rays);
                // Even rays are glints and odd ones pieces of the goal's kind: four glints (2, 4,
                // 6, 8) and five pieces (1, 3, 5, 7, 9).
                var (drawing, scale) = i % 2 == 0 ? ("loot-glint", 0.85f) : (piece, 0.5f);
                // The turn grows to 50 degrees and is multiplied by the cosine, so pieces on the
                // left turn against those on the right, and those near the vertical hardly turn.
                frame.Show(drawing, way * new Vector2(cos, sin), 1, new Vector2(scale * size), 50 * frame.Share * cos);
            }
        });
    }

    private static void AddFill(Pane card, Rect place)
    {
        var bar = card.ProgressBar(Tone.Honey, place, 0);
        // The picture that fills is somewhere below the moving part of the bar, so it is searched
        // for, even among inactive objects. The bar must contain one, as the result is used
        // without a check.
        var filling = bar.m_Filling.SceneObject.FindBelow<Image>(withInactive: true)!;
        filling.FillAmount = 0;
        var owner = bar.SceneObject;
        owner.AddComponent<StarComponentView>();
        owner.AddComponent<FillPercentageComponentView>();
        // The components are on the bar, but the image they refer to is the filling. GlidingFill
        // gets both, the bar and the image.
        owner.AddComponent<ImageComponentView>().m_Component.image = filling;
        var glide = owner.AddComponent<GlidingFill>();
        (glide.m_Bar, glide.m_Filling) = (bar, filling);
    }

    /// <summary>
    /// Adds a star that rises when it is earned and lands together with the pay, followed by a fading copy.
    /// </summary>
    private void AddStar(Pane stars, int number)
    {
        // Stars stand at thirds of the track: 132, 264 and 396 of its 396 pixels, so the third is
        // at its end.
        var marker = stars.Point($"Star {number}", stars.Size.X * number / 3, stars.Size.Y / 2 - 1);
        // The copy is added before the star to be drawn behind it, and starts transparent so that
        // it does not show until the clip fades it in.
        var echo = marker.Picture("star-24", 0, 0, 1.6f);
        echo.Colour = Colour.White.WithAlpha(0);
        var star = marker.Picture("star-24-empty", 0, 0);

        var tag = marker.Point("Target", 0, 39, 0.8f).Tag("tag-paper", 0, 0);
        var target = marker.Object.AddComponent<StarTarget>();
        (target.m_Text, target.m_Tag) = (tag.Write("450", TextStyle.Number), tag.Object);
        // Only the tag with the number is hidden at first; the empty star stays visible.
        // StarTarget gets both label and tag.
        tag.Object.IsActive = false;
        // The last star is at the end of the bar, however many there are.
        target.m_Finish = AddFinish(marker, FinishX - s_Track.X - stars.Size.X, 66);

        // All views sit on the marker, so star, toggle, image and transform describe one and the
        // same object.
        var owner = marker.Object;
        owner.AddComponent<StarComponentView>();
        owner.AddComponent<ToggleComponentView>();
        owner.AddComponent<ImageComponentView>().m_Component.image = star;
        owner.AddComponent<RectTransformComponentView>().m_Component.rectTransform = marker.Transform;
        // The off image is taken from the picture made above, so star and toggle cannot disagree.
        // The on image is the same drawing as the copy.
        var looks = owner.AddComponent<ToggleImageComponentView>().m_Component;
        (looks.toggleOnImage, looks.toggleOffImage) = (build.Kit.SpriteOf("star-24"), star.Sprite);
        // The state for an earned star takes its name from UpdateToggleImageSystem; with another
        // name that system would not find it. The star grows to 1.8 by 210 ms, lands at 570 and
        // stays at 1.12, slightly larger than an empty one. The copy appears just before the
        // landing, at 550, and has grown and faded by 970. The "waiting" state moves nothing.
        owner.AddComponent<Animator>().Data = bundle.Add($"hud_star_{number}_clips", new AnimatorData()
            .AddState("waiting", new ClipDraft(owner).Finish(100))
            .AddState(UpdateToggleImageSystem.kToggledOnState, new ClipDraft(owner)
                .Scale(star.SceneObject, (0, 1), (210, 1.8f), (570, 0.92f, Ease.InCubic), (700, 1.12f))
                .Turn(star.SceneObject, (0, 0), (210, 15), (570, -4, Ease.InCubic), (700, 0))
                .Scale(echo.SceneObject, (0, 0.5f), (550, 0.6f), (970, 1.7f))
                .Fade(echo.SceneObject, (0, 0), (550, 0), (590, 0.7f), (970, 0))
                .Finish()));
    }

    private void AddClock(Pane bar)
    {
        // The formatted zero is drawn below the face, ready to be seen when the face goes.
        var (timer, icon) = AddCountDown(bar, "Clock", TimeFormatUtils.GetFormattedTime(0));
        timer.m_TickSound = "event:/sfx/general_gameplay/level_timer";
        timer.m_LastTicksSound = "event:/sfx/general_gameplay/level_timer_end";
        timer.SceneObject.AddComponent<LevelTimeCountDownComponentView>();
        icon.Picture("timer-dial", 0, 0);
        // Added between the dial and the hand, so that it covers the one and not the other. It
        // fills radially from the top and starts empty.
        var gone = timer.countDownFillPercentageImage = icon.Picture("timer-gone", 0, 0);
        (gone.Mode, gone.FillOrigin, gone.FillAmount) = (ImageMode.Radial, Side.Top, 0);
        timer.countDownRotateTickImage = icon.Picture("timer-hand", 0, 0, angle: -45);

        // Extra time that some guests give.
        var gift = bar.Part("Added Time", new Rect(0, 0, 120, 60));
        // On the curve the flight starts at 0.01 and arrives at 0.08. Of a duration of 5.5 that is
        // from 0.055 to 0.44, and the remaining 5.06 are spent at the clock. The target is 72 to
        // the left of the icon, clear of the dial.
        var flight = gift.Object.AddComponent<FlyingTextUI>();
        (flight.m_Target, flight.m_FlightDuration, flight.m_Rest) = (icon.Point("Added Here", -72, 0).Transform, 5.5f, 0.2f);
        // Rests at the guest, and longer at the clock, so that it does not seem to belong to anything on the way, and whoever
        // looks at the clock later still sees why there is more time.
        flight.m_FlightCurve = new Curve(
            new CurveKey(0, 0), new CurveKey(0.01f, 0), new CurveKey(0.08f, 1), new CurveKey(1, 1));
        // Before her. Above her head, it would be on the next table.
        flight.m_Start = new Vector3(0, 0.7f, 0);
        flight.m_Text = gift.Label("", TextStyle.TitleOn(Tone.Green, 44));
        // She is the only one who gives any.
        gift.With(build.Art("portraits")).Picture("mabel-default", -10, 30, 0.8f)
            .SceneObject.SetParent(flight.m_Text.SceneObject, keepWorld: false);
    }

    /// <summary>
    /// Adds a label that says what brisko mode does. It is beside the takings or the goal bar, where nobody speaks and no
    /// bar is.
    /// </summary>
    private SceneObject AddBriskoEffect(Pane bar)
    {
        // In a kitchen the label starts at 328 - 152 = 176 right of the centre, past the takings,
        // which end at 155. Elsewhere it starts at 326 - 152 = 174 from the left edge, past the
        // level at 158. A change of either neighbour's width has to be matched here.
        var place = isKitchen
            ? Hanging(bar, "Brisko Effect", s_Top, 328, 48)
            : Hanging(bar, "Brisko Effect", s_TopLeft, 326, 42);
        var effect = place.Part("Effect", new Rect(-152, -20, 304, 40));
        effect.Fill("bubble").Colour = Palette.Butter;
        // Like the burning dial.
        effect.With(art).Picture("brisko-flame", 24, 34, 0.42f);
        Pane.Localize(
            effect.Label("", TextStyle.Number with { Size = 20 }, new Rect(40, 2, 254, 34)),
            isKitchen ? "Shift:Frenzy:Van" : "Shift:Frenzy");
        foreach (var element in effect.Object.FindAllBelow<CanvasElement>(withInactive: true))
            element.TakesRays = false;
        effect.Object.IsActive = false;
        return effect.Object;
    }

    private void AddPartyCounter(Pane bar)
    {
        // Without a text for the end, AddCountDown leaves out the second face. The chip hangs at
        // the same place as the clock.
        var (timer, icon) = AddCountDown(bar, "Party Counter", null, wordWidth: 76);
        timer.SceneObject.AddComponent<LevelCustomerCountDownComponentView>();
        icon.Picture("start-guests", 0, 0, 0.52f);
        // One group may be several guests.
        var word = icon.Label("Groups", TextStyle.Number with { Size = 17 }, new Rect(35, -24, 76, 48));
        Pane.Localize(word, "Shift:Groups");
    }

    /// <param name="whenOver">Picture below the face, which is revealed as the countdown ends.</param>
    /// <param name="wordWidth">Space between the icon and the number.</param>
    private (CountDownTimerUI Timer, Pane Icon) AddCountDown(
        Pane bar, string name, string? whenOver, float wordWidth = 0)
    {
        const float iconX = -76;
        // The right edge stays at 72 whatever the word takes: without a word the box runs from -46
        // to 72, with 76 for the word from 30 to 72.
        var room = new Rect(wordWidth - 46, -24, 118 - wordWidth, 48);
        var digits = TextStyle.Number with { Size = 29, BlankWidth = 0.2f };
        var chip = Hanging(bar, name, s_TopRight, -190, 44).With(art);
        var timer = chip.Object.AddComponent<CountDownTimerUI>();
        // The order is what makes the layers: shadow, alarm, urgent face with its text, normal
        // face, remaining time, and the icon last. Moving a line changes what covers what.
        chip.Picture("timer-shadow", 0, 0);
        (timer.animationObject, timer.animLabelUrgent) = (AddAlarm(chip, iconX), "ringing");
        if (whenOver is not null)
        {
            chip.Picture("timer-face-urgent", 0, 0);
            chip.Label(whenOver, digits, room).SceneObject.Name = "Over";
        }
        timer.countDownBackgroundImage = chip.Picture("timer-face", 0, 0);
        timer.countDownBackgroundImageSpriteDefault = art.SpriteOf("timer-face");
        timer.countDownBackgroundImageSpriteUrgent = art.SpriteOf("timer-face-urgent");
        timer.remainingText = chip.Label("", digits, room);
        timer.remainingText.SceneObject.Name = "Remaining";
        return (timer, chip.Point("Icon", iconX, 0));
    }

    /// <summary>Adds an alarm that pulses once a second.</summary>
    private SceneObject AddAlarm(Pane chip, float iconX)
    {
        // The clip is named after the chip, because clock and party counter each add one to the
        // same bundle. The state is called "ringing", the label that AddCountDown gives to the
        // timer, and both must change together.
        var alarm = chip.Point("Alarm", 0, 0);
        var halo = alarm.Picture("timer-halo", 0, 0).SceneObject;
        var ringing = alarm.Picture("timer-ringing", iconX, 0).SceneObject;
        // The movement is over at 600 ms, and Finish(1000) adds a pause of 400 before the loop
        // repeats.
        alarm.Object.AddComponent<Animator>().Data = bundle.Add($"hud_alarm_{chip.Object.Name}", new AnimatorData()
            .AddState("ringing", loops: true, clip: new ClipDraft(alarm.Object)
                .Squash(halo, (0, new(0.95f, 0.9f)), (600, new(1.1f, 1.35f)))
                .Fade(halo, (0, 1), (200, 0.85f), (600, 0))
                .Scale(ringing, (0, 0.6f), (120, 1.05f), (420, 1), (600, 0.6f))
                .Turn(ringing, (0, 0), (120, 9), (220, -9), (320, 7), (420, -4), (600, 0))
                .Finish(1000)));
        alarm.Object.IsActive = false;
        return alarm.Object;
    }

    /// <summary>Moves the notifications away from orders, and from what the cook says.</summary>
    /// <param name="by">Pixels, y down.</param>
    public void MoveNotifications(Vector2 by, float size = 1)
    {
        // Needs Make to have run, as the field is null before. The shift adds to the present
        // place, so two calls move twice, while the size replaces the last one. The transform has
        // y up, so (10, 20) is added as (10, -20) times Pane.Unit.
        var place = m_Notifications!.Transform;
        place.AnchoredPosition += by with { Y = -by.Y } * Pane.Unit;
        place.LocalScale = new Vector3(size, size, 1);
    }

    private void AddNotificationSlots(Pane bar)
    {
        // The slots lie 0, 86 and 172 below the point, and the node lists them from top to bottom.
        // Being children of the point, they follow when MoveNotifications shifts or scales it.
        var parent = m_Notifications = Hanging(bar, "Notifications", s_Top, 0, 146);
        parent.Object.AddComponent<InGameNotificationParentComponentView>();
        parent.Object.AddComponent<NodeComponentView>().m_Children =
            [.. Enumerable.Range(0, 3).Select(i => parent.Point($"Slot {i + 1}", 0, i * 86).Object)];
    }

    /// <summary>
    /// Adds the "closed" sign, which drops on its rope, swings, and is pulled up again in time for Nell's reaction to
    /// the result.
    /// </summary>
    private void AddClosedSign(Pane screen)
    {
        // Distance above its place from which the sign comes and to which it returns.
        const float drop = 620 * Pane.Unit;
        var hook = Hanging(screen, "Closed", s_Top, 0, 30).With(art);
        // Scaled to fit between the goal bar, the cook, and Nell's cap at the counter.
        hook.Transform.LocalScale = new Vector3(0.82f, 0.82f, 1);
        hook.Object.Tag = LevelClosedSystem.kClosedTextTag;
        // Hook, rope and board are separate so that each carries one thing: the hook the place and
        // scale, the rope the drop, the board the swing. The sign is drawn 190 below the board's
        // point, so a turn swings it like a pendulum.
        var rope = hook.Point("Rope", 0, 0);
        rope.Picture("closed-rope", 0, 0);
        var board = rope.Point("Board", 0, 0);
        board.Picture("closed-sign", 0, 190);
        Pane.Localize(
            board.Label("Closed!", TextStyle.TitleOn(Tone.Coral, 78) with { ContourWidth = 6 },
                new Rect(-190, 134, 380, 116)),
            "LevelClosed:Text");
        // The sign falls slightly too far by 280 ms, rebounds, and is still from 600 to 1100. It
        // then dips before it is pulled up and is gone at 1500.
        hook.Object.AddComponent<Animator>().Data = bundle.Add("hud_closed_clips", new AnimatorData()
            .AddState("closing", new ClipDraft(hook.Object)
                .Move(rope.Object,
                    (0, new(0, drop)), (280, new(0, -22)), (440, new(0, 8)), (600, default(Vector2)),
                    (1100, default(Vector2)), (1220, new(0, -18)), (1500, new(0, drop)))
                .Turn(board.Object, (0, -9), (400, 6), (780, -3), (1150, 1), (1500, 0))
                .Finish()));
    }
}
