/*
 * Builds the slots of the progress window: events, town events, the note that more will come, and
 * bonus restaurants. Each public method gets an empty slot from Make, puts its view component on
 * it, draws the card and controls, and hands the view the parts through its fields. The result of
 * adding the slot to the bundle under its own name is returned. The methods share only the bundle,
 * the kit and the measures, so they can be called in any order.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Cards of events and bonus restaurants in the progress window.</summary>
internal sealed class EventCards(ContentBuild build, BundleDraft bundle)
{
    /// <summary>
    /// Make gives this width to each slot. Some right edges are plain numbers, such as 644 + 240 =
    /// 884 for the Go button, and do not follow a change here.
    /// </summary>
    public const float Width = 912;

    /// <summary>Width of the paper, as of the quests above it.</summary>
    private const float CardWidth = Width - 12;

    /// <summary>
    /// Cards start 8 below the top of their slot and are 20 shorter than it, which leaves a gap of
    /// 12 to the next slot. An event of 276 has a card from 8 to 264.
    /// </summary>
    private const float EventHeight = 276, SoonHeight = 150, VenueHeight = 680;

    /// <param name="isEnergyOrdinary">Whether its shifts cost no energy of their own.</param>
    public SceneObject MakeEvent<TSlot>(bool isEnergyOrdinary = false) where TSlot : NIPEventSlot, new()
    {
        // The banner reaches from 22 to 388, and everything to the right of it is placed from x =
        // 406.
        const float banner = 366, x = banner + 40;
        // The slot is named after its view type, which is also its key in the bundle. Two calls
        // with the same type would therefore use the same key.
        var slot = Make(typeof(TSlot).Name, EventHeight);
        var view = slot.Object.AddComponent<TSlot>();
        (view.m_Transform, view.m_CanvasGroup) = (slot.Transform, slot.Object.AddComponent<CanvasGroup>());
        slot.Card(new Rect(4, 8, CardWidth, EventHeight - 20));
        view.m_EventBanner = slot.LateBanner(new Rect(22, 22, banner, EventHeight - 52));
        // Lies on the lower part of the banner, with 28 free at both sides: 50 to 360 within 22 to
        // 388, and 200 to 242 within 22 to 246.
        var name = slot.Part("Name", new Rect(50, EventHeight - 76, banner - 56, 42));
        name.Fill("pill-42").Colour = Palette.Ink.WithAlpha(0.88f);
        view.m_EventTitleText = name.Label("Harbour Regatta", TextStyle.Headline.In(Palette.White) with { Size = 28 });
        view.m_EventDescriptionText =
            slot.Label("Serve well and win pennants!", TextStyle.Body.Left, new Rect(x, 20, Width - x - 36, 84));

        var stats = slot.Layer("Score");
        // Parent of the counters for energy, score, place and streak, so that they can be switched
        // together.
        view.m_StatDisplays = stats.Object;
        // The ordinary energy is already among the counters.
        var balance = stats.Layer("Energy");
        // Only hides the counter. Its label is still made and assigned, so the view's field is
        // filled for both kinds of event.
        balance.Object.IsActive = !isEnergyOrdinary;
        balance.Picture("icon-event-energy", x + 22, 136, 0.8f);
        view.m_EnergyBalanceText = balance.Label("22", TextStyle.Number.Left, new Rect(x + 50, 114, 62, 44));
        // Score and place have a parent of their own, so they can be hidden while energy and
        // streak stay.
        var result = stats.Layer("Result");
        view.m_Result = result.Object;
        view.m_ProjectPointsIcon = result.LatePicture(new Rect(x + 122, 116, 40, 40));
        view.m_EventOverallScoreText = result.Label("3184", TextStyle.Number.Left, new Rect(x + 168, 114, 96, 44));
        var place = result.Part("Place", new Rect(x + 264, 114, 126, 44));
        // Lays the word and the number out one after the other, so the number follows the
        // translated word whatever its length.
        place.Line(gap: 8);
        Pane.Localize(place.Write("Place", TextStyle.Body), "NIPEventSlot:Place");
        view.m_LeaderboardPositionText = place.Write("5", TextStyle.Number);
        // Last in the row: it ends at 406 + 392 + 80 = 878, inside the card, which ends at 904.
        var streak = stats.Part("Streak", new Rect(x + 392, 114, 80, 44));
        streak.With(build.Art("boards")).Picture("icon-streak", 18, 22, 0.46f);
        view.m_StreakBonusText = streak.Label("2", TextStyle.Number.Left, new Rect(42, 0, 38, 44));
        view.m_StreakBonusBadge = streak.Object;

        var time = slot.Part("Time", new Rect(x, 186, 230, 44));
        time.Picture("icon-clock", 22, 22, 0.9f);
        view.m_TimerText = time.Label("Ends in 2d 6h", TextStyle.Number.Left, new Rect(52, 0, 178, 44));
        view.m_TimerContainer = time.Object;
        // Shares its space with the Go button, 622 to 872 against 644 to 884, so the two are not
        // meant to be seen together. The view gets both to switch them.
        view.m_ComingSoonLabel = slot.Label("Coming soon", TextStyle.Caption.Right, new Rect(Width - 290, 186, 250, 44));
        Pane.Localize(view.m_ComingSoonLabel, "NIPEventSlot:ComingSoon");
        var go = slot.TealButton("Go", new Rect(644, 166, 240, 74));
        Pane.Localize(go, "NIPEventSlot:Go");
        go.onTapped.Calls(view, v => v.OnActionButtonPressed);
        view.m_ActionButtonContainer = go.SceneObject;
        return bundle.Add(slot.Object.Name, slot.Object);
    }

    /// <param name="ends">Id of the text that says what ends, and when.</param>
    public SceneObject MakeTownEvent(string name, Sprite icon, string title, string description, string ends, string go)
    {
        // The columns depend on each other. The title is 884 − 330 − 164 − 10 = 380 wide and ends
        // at 544, 10 before the timer; the description ends at 628, 16 before the button.
        const float height = 186, size = 116, left = 164, right = 884, time = 330;
        var slot = Make(name, height);
        var view = slot.Object.AddComponent<TownEventSlot>();
        (view.m_Transform, view.m_CanvasGroup) = (slot.Transform, slot.Object.AddComponent<CanvasGroup>());
        slot.Card(new Rect(4, 8, CardWidth, height - 20));
        // The sprite is known while building, so a plain image is enough here, without a late
        // picture. It takes no rays, so it does not catch presses.
        var picture = slot.Part("Icon", new Rect(26, 28, size, size)).Object.AddComponent<Image>();
        (picture.Sprite, picture.KeepsAspect, picture.TakesRays) = (icon, true, false);
        Pane.Localize(slot.Label("The Fish Van", TextStyle.Headline.Left, new Rect(left, 18, right - time - left - 10, 44)), title);
        Pane.Localize(slot.Label("Win pearls!", TextStyle.Body.Left, new Rect(left, 62, 464, 100)), description);
        view.m_Timer = slot.Timer(new Rect(right - time, 20, time, 40), ends);
        var button = slot.TealButton("Go", new Rect(right - 240, 72, 240, 74));
        Pane.Localize(button, go);
        button.onTapped.Calls(view, v => v.OnActionButtonPressed);
        return bundle.Add(slot.Object.Name, slot.Object);
    }

    /// <summary>
    /// Has neither button nor timer, so the view needs only its transform and canvas group, and the
    /// text comes from localization.
    /// </summary>
    public SceneObject MakeComingSoon()
    {
        var slot = Make("NIPEventsComingSoonSlot", SoonHeight);
        var view = slot.Object.AddComponent<NIPEventsComingSoonSlot>();
        (view.m_Transform, view.m_CanvasGroup) = (slot.Transform, slot.Object.AddComponent<CanvasGroup>());
        slot.Card(new Rect(4, 8, CardWidth, SoonHeight - 20));
        Pane.Localize(
            slot.Label("The harbour is resting. More events soon!", TextStyle.Headline, new Rect(40, 14, Width - 80, SoonHeight - 32)),
            "NIPEventsComingSoonSlot:Text");
        return bundle.Add(slot.Object.Name, slot.Object);
    }

    public SceneObject MakeBonusVenue()
    {
        // The texts are 912 − 56 − 360 = 496 wide and end at 552, 24 before the buttons. They
        // begin at 440 + 56 = 496, which is 24 below the stage.
        const float x = 56, wide = Width - x - 360, picture = 440, below = picture + 56;
        var slot = Make("BonusVenuesSlot", VenueHeight);
        // Reports the size that Make has just set, 912 by 680, to the layout around the slot, so
        // it has to come after Make.
        slot.Object.AddComponent<LayoutInputs>().Preferred = slot.Transform.SizeDelta;
        var view = slot.Object.AddComponent<BonusVenuesScrollerSlot>();
        slot.Card(new Rect(4, 8, Width - 8, VenueHeight - 20));
        var stage = slot.Stage(new Rect(28, 32, Width - 56, picture));
        // Has no sprite yet and therefore starts inactive, or it would show as an empty area on
        // the stage.
        view.m_VenueImage = stage.Part("Picture", new Rect(0, 24, Width - 56, picture - 44)).Object.AddComponent<Image>();
        (view.m_VenueImage.KeepsAspect, view.m_VenueImage.TakesRays, view.m_VenueImage.SceneObject.IsActive) = (true, false, false);
        view.m_VenueTitle = slot.Label("Honey Crumb", TextStyle.Headline.Left, new Rect(x, below, wide, 56));
        view.m_DescriptionLabel = slot.Label("It could be yours.", TextStyle.Body.Left, new Rect(x, below + 54, wide, 84));
        // Covers part of the description's space, 562 to 612 within 550 to 634, so only one of the
        // two can be read at a time.
        var stars = slot.Part("Stars", new Rect(x, below + 66, wide, 50));
        // Bought restaurants give no stars.
        stars.With(build.Art("town")).Picture("goal-mark", 24, 25);
        view.m_StarsEarnedLabel = stars.Label("7/30", TextStyle.Number.Left, new Rect(58, 0, 160, 50));
        view.m_ProgressMeter = stars.Object;
        // Play and Unlock share one place. The view gets both and can swap them without moving
        // anything.
        var place = new Rect(Width - 336, below + 20, 280, 92);
        var play = slot.GreenButton("Play", place);
        Pane.Localize(play, "LevelIntro:Play");
        play.onTapped.Calls(view, v => v.OnPlayButtonPressed);
        var unlock = slot.HoneyButton("Unlock", place);
        Pane.Localize(unlock, "BonusVenuesSlot:Unlock");
        unlock.onTapped.Calls(view, v => v.OnUnlockButtonPressed);
        (view.m_PlayButton, view.m_UnlockButton, view.m_BundlesByVenueId) = (play, unlock, build.AssetSets.ByVenue);
        return bundle.Add(slot.Object.Name, slot.Object);
    }

    private Pane Make(string name, float height)
    {
        var slot = Pane.Template(name, build.Kit, Width, height);
        // Pivot and both anchors are the top left corner. Equal anchors keep the size fixed when
        // the parent changes, and positions count from that corner.
        slot.Transform.Pivot = slot.Transform.AnchorMin = slot.Transform.AnchorMax = new Vector2(0, 1);
        return slot;
    }
}
