/*
 * Builds the parts that several guest screens have in common and wires them to the game's
 * components. Each method adds to the pane it is given and returns the component or label that the
 * caller has to keep. Drawings come from the library's artwork, except where a pane's own kit is
 * used. Confetti and the clips of the gift list are made on first use, put into the bundle once
 * and shared by all later parts from the same instance.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Parts shared by the library and the stores of venues: a guest on a stage, the guest's level, and loyalty stamps.
/// </summary>
internal sealed class LibraryParts(ContentBuild build, BundleDraft bundle, Artwork art)
{
    /// <summary>
    /// Stamps in a row. StampBar adds this many entries to each of its four lists.
    /// </summary>
    private const int Stamps = 5;

    /// <summary>
    /// Null until the first burst is added. Later bursts reuse it, so its name enters the bundle
    /// only once.
    /// </summary>
    private CanvasFlashAnimRTData? m_Confetti;
    /// <summary>
    /// Null until the first level-up group is added, then shared like the confetti.
    /// </summary>
    private AnimatorData? m_GiftClips;

    public Artwork Art => art;

    public Artwork Kit => build.Kit;

    public Artwork StoreArt => build.Art("venue-store");

    public BundleDraft Bundle => bundle;

    public VenueIconsConfig VenueIcons => build.Get<LevelsContent>().Icons;

    /// <summary>
    /// Adds an empty image that keeps the proportions of its sprite and lets taps through to what
    /// lies behind. The sprite is left for the caller or the game to set.
    /// </summary>
    public static Image Picture(Pane pane, Rect place)
    {
        var image = pane.Part("Picture", place).Object.AddComponent<Image>();
        (image.KeepsAspect, image.TakesRays) = (true, false);
        return image;
    }

    /// <summary>Adds a heart with a number on it.</summary>
    public Label Level(Pane pane, float x, float y, float scale)
    {
        // Only the label is returned. Callers that want to move, scale or hide the whole heart
        // take the label's parent, so the label has to stay directly on this point.
        var heart = pane.Point("Level", x, y, scale);
        heart.With(art).Picture("heart-large", 0, 0);
        return heart.Label("3", TextStyle.TitleOn(Tone.Coral, 38), new Rect(-36, -30, 72, 50));
    }

    /// <summary>Adds a guest standing on a point. A tap tickles the guest.</summary>
    public NewCharacterLibraryCharacterView Stage(Pane pane, Vector2 feet, float scale)
    {
        var stage = pane.Layer("Guest");
        var view = stage.Object.AddComponent<NewCharacterLibraryCharacterView>();
        view.m_SelectedCharacterAnimParent = stage.Point("Figure", feet.X, feet.Y, scale).Object;
        // The area stands on the feet and grows with the figure. At feet 286, 646 and scale 1.6 it
        // starts at 142, 198 and measures 288 by 448, which ends exactly at 646.
        var touch = stage.Part("Tickle", new Rect(feet.X - 90 * scale, feet.Y - 280 * scale, 180 * scale, 280 * scale));
        touch.AsButton().Clicked.Calls(view, v => v.OnPokeButtonPressed);
        // Two separate bursts, both above the feet: one 130 up for the switch to another guest,
        // one 170 up for celebrations, each times the scale.
        view.m_CharacterSwitchParticleSystem = Confetti(stage, feet.X, feet.Y - 130 * scale);
        view.m_ConfettiParticleSystem = Confetti(stage, feet.X, feet.Y - 170 * scale);
        return view;
    }

    /// <summary>Adds a burst of confetti at a point.</summary>
    public CelebrationBurst Confetti(Pane pane, float x, float y)
    {
        const float reach = 260;
        var place = pane.Part("Confetti", new Rect(x - reach, y - reach, 2 * reach, 2 * reach));
        place.Object.AddComponent<CanvasMesh>().TakesRays = false;
        // The reach is constant, so one drawing fits every burst. The rectangle has its origin in
        // the middle, as the papers fly out from there.
        if (m_Confetti == null)
            m_Confetti = DrawConfetti(reach).AddTo(
                bundle, "library_confetti", new Rect(-reach, -reach, 2 * reach, 2 * reach));
        place.Object.AddComponent<CanvasFlashAnimRenderer>().Data = m_Confetti;
        var burst = place.Object.AddComponent<CelebrationBurst>();
        burst.m_Animation = place.Object.AddComponent<CanvasFlashAnimController>();
        // Starts hidden, after all its components are in place.
        place.Object.IsActive = false;
        return burst;
    }

    /// <summary>Adds a row of stamps, 56 apart. The point is the centre of the first.</summary>
    public NewCharacterLibraryLoyaltyProgressBar StampBar(Pane pane, float x, float y, float scale = 1)
    {
        // With five stamps the centres lie at 0, 56, 112, 168 and 224, before scaling.
        const float way = 56;
        var row = pane.Point("Stamps", x, y, scale);
        var bar = row.Object.AddComponent<NewCharacterLibraryLoyaltyProgressBar>();
        for (var i = 0; i < Stamps; i++)
        {
            var place = row.Point($"Stamp {i + 1}", i * way, 0);
            place.With(art).Picture("stamp-empty", 0, 0);
            // Four states lie on top of the empty stamp, all inactive at first. One is added to
            // each list per round, so the same index means the same stamp in all four lists. Keep
            // that when adding a state.
            bar.m_HeartsLockedStamps.Add(WaitingForGuest(place));
            bar.m_ProgressionLockedStamps.Add(Stamp(place, "stamp-locked"));
            bar.m_NextUpgradeStamps.Add(Stamp(place, "stamp-ready"));
            bar.m_UpgradeCompleteStamps.Add(Stamp(place, "stamp-done"));
        }
        return bar;
    }

    /// <summary>Adds the requirements for a guest's next level, and its gift. Size 398 by 334.</summary>
    public NewCharacterLibraryLevelUpGroup LevelUpGroup(Pane pane, float x, float y)
    {
        const float width = 398;
        // The height is the sum of what LevelUpInfo places: its button starts at 262 and is 72
        // high. Regular, rough and animal guests each get a layer in this same space. All three
        // are left active here, and the group holds each container.
        var all = pane.Part("Level up", new Rect(x, y, width, 334));
        var group = all.Object.AddComponent<NewCharacterLibraryLevelUpGroup>();
        var regular = all.Layer("Regular");
        group.m_RegularCharacterContainer = regular.Object;
        group.m_CharacterLevelUp = LevelUpInfo(regular, width);
        AddNextGift(regular, group);

        var rough = all.Layer("Rough");
        group.m_GoonCharacterContainer = rough.Object;
        rough.Tray(new Rect(0, 0, width, 234));
        rough.Picture("icon-cloche", width / 2, 66, 2);
        Pane.Localize(rough.Label("", TextStyle.Body, new Rect(24, 110, width - 48, 110)), "CharacterLibrary:Rough");
        var animal = all.Layer("Animal");
        group.m_AnimalCharacterContainer = animal.Object;
        group.m_AnimalCharacterBanner = Picture(animal, new Rect(0, 0, width, 234));
        return group;
    }

    /// <summary>
    /// Hides a state of a stamp and passes it on, so that it can be added to a list in one
    /// expression.
    /// </summary>
    private static SceneObject Stamp(SceneObject stamp)
    {
        stamp.IsActive = false;
        return stamp;
    }

    /// <summary>
    /// A state that consists of a single drawing, centred on the place.
    /// </summary>
    private SceneObject Stamp(Pane place, string drawing) => Stamp(place.With(art).Picture(drawing, 0, 0).SceneObject);

    /// <summary>The heart shows the level that the guest has to reach.</summary>
    private SceneObject WaitingForGuest(Pane place)
    {
        var stamp = place.Point("Waits for the guest", 0, 0);
        stamp.With(art).Picture("heart-large", 0, 0, 0.56f);
        stamp.Label("3", TextStyle.Count with { Size = 22 }, new Rect(-20, -18, 40, 30));
        return Stamp(stamp.Object);
    }

    /// <summary>
    /// Fills one space with two alternatives: the way to the next level, and a message for guests
    /// at the last one. The buy button belongs to the first, so it goes away together with that
    /// content.
    /// </summary>
    private CharacterLevelUpInfo LevelUpInfo(Pane regular, float width)
    {
        var info = regular.Object.AddComponent<CharacterLevelUpInfo>();
        var content = regular.Layer("Next level");
        info.m_LevelUpContent = content.Object;
        content.Tray(new Rect(0, 0, width, 110));
        info.m_NextLevelText = content.Label("To level 4", TextStyle.Caption with { Size = 24 }, new Rect(112, 12, 270, 34));
        info.m_HeartProgressMeter = content.Meter(Tone.Coral, new Rect(94, 52, 288, 36));
        content.With(art).Picture("heart-large", 56, 58, 0.98f);

        var (buy, price) = content.BuyButton(Tone.Honey, "Treat", "400", new Rect(18, 262, 362, 72));
        buy.SceneObject.Name = "LevelUpButton";
        Pane.Localize(buy, "CharacterLibrary:LevelUp");
        info.m_CharacterLevelUpButton = buy.SceneObject.AddComponent<CharacterLevelUpButton>();
        info.m_CharacterLevelUpButton.m_PriceDisplay = buy.SceneObject.AddComponent<PriceDisplay>();
        info.m_CharacterLevelUpButton.m_PriceDisplay.m_PriceLabel = price;

        var last = regular.Layer("Last level");
        info.m_MaxLevelContent = last.Object;
        last.Tray(new Rect(0, 0, width, 234));
        last.With(art).Picture("heart-large", width / 2, 80, 1.3f);
        Pane.Localize(last.Label("", TextStyle.Body, new Rect(24, 132, width - 48, 92)), "CharacterLibrary:MaxLevel");
        return info;
    }

    /// <summary>
    /// Adds the panel for the next gift, and the list of the four gifts after a tap on its button.
    /// The list is added later than the panel, so it lies above it.
    /// </summary>
    private void AddNextGift(Pane regular, NewCharacterLibraryLevelUpGroup group)
    {
        var panel = regular.Part("Next gift", new Rect(0, 124, regular.Size.X, 124));
        group.m_NextRewardPanel = panel.Object;
        panel.Tray(new Rect(0, 0, panel.Size.X, 124));
        panel.With(art).Picture("skin-on", 60, 64);
        group.m_NextRewardAsyncImage = panel.LatePicture(new Rect(22, 22, 76, 80));
        group.m_NextRewardLevelText = panel.Label("Gift at level 4", TextStyle.Caption, new Rect(112, 26, 208, 30));
        group.m_NextRewardText = panel.Label("Sunday best", TextStyle.Headline.Left, new Rect(112, 54, 208, 62));
        var more = panel.RoundButton(Tone.Cream, "icon-gift", panel.Size.X - 40, 62, 27);
        more.Clicked.Calls(group, g => g.OnInfoButtonPressed);

        // The button below can be clicked while the list is open.
        var tip = regular.Part("Upcoming gifts", new Rect(0, 0, regular.Size.X, 250));
        // The whole area closes the list, and so does the back key. It ends at 250, 12 above the
        // buy button at 262.
        tip.AsButton().Clicked.Calls(group, g => g.OnDismissNextRewardsTooltip);
        tip.BackKey().Calls(group, g => g.OnDismissNextRewardsTooltip);
        group.m_NextRewardsTooltip = tip.Object;
        var box = tip.Part("Box", new Rect(8, -36, 382, 152));
        box.Fill("bubble");
        Pane.Localize(box.Label("", TextStyle.Caption.Centred, new Rect(16, 8, 350, 30)), "CharacterLibrary:Upcoming");
        var upcoming = tip.Object.AddComponent<NewCharacterLibraryUpcomingRewards>();
        for (var i = 0; i < 4; i++)
        {
            // Four places of 80 with gaps of 8. The last ends at 19 + 3 * 88 + 80 = 363, which
            // leaves the same 19 on the right of the box of 382 as on the left.
            var place = box.Part($"Gift {i + 1}", new Rect(19 + i * 88, 46, 80, 88));
            place.With(art).Picture("skin-own", 40, 44, 0.8f);
            place.Object.AddComponent<NewCharacterLibraryLevelUpReward>().m_RewardAsyncImage =
                place.LatePicture(new Rect(10, 10, 60, 64));
            upcoming.m_NextRewardsObjects.Add(place.Object);
        }
        group.m_Animator = tip.Object.AddComponent<Animator>();
        // Drafted from the first list only. The others can share it because each has the same
        // tree, with its box in the same place below the animated object.
        if (m_GiftClips == null)
        {
            m_GiftClips = bundle.Add("upcoming_gifts_clips", new AnimatorData().AddState(
                "upcoming_rewards_bubble_intro", new ClipDraft(tip.Object)
                    .Scale(box.Object, (0, 0.6f), (140, 1.06f), (220, 1)).Finish()));
        }
        group.m_Animator.Data = m_GiftClips;
        tip.Object.IsActive = false;
    }

    /// <summary>
    /// Draws 34 frames in which 22 papers fly out in a ring and then sink. Nothing is random, so
    /// each build gives the same picture.
    /// </summary>
    private FrameClips DrawConfetti(float reach) => new FrameClips(art, 30).Add(CelebrationBurst.Clip, 34, frame =>
    {
        const int papers = 22;
        for (var i = 0; i < papers; i++)
        {
            // SinCos returns the sine first, hence y before x.
            var (y, x) = MathF.SinCos(MathF.Tau * i / papers + 0.2f);
            // The fraction of i * 0.618 scatters the distances between 0.45 and 0.95 of the reach:
            // paper 1 gets 0.759, paper 2 gets 0.568. The square root makes papers fast at first
            // and slow later.
            var way = (0.45f + 0.5f * (i * 0.618f % 1)) * reach * MathF.Sqrt(frame.Share);
            // Together with the 40 taken off below, a paper rises by about 2 at a share of 0.1 and
            // ends 140 lower.
            var fall = 180 * frame.Share * frame.Share;
            frame.Show(
                $"paper-{i % 4 + 1}", new Vector2(x * way, y * way * 0.8f + fall - 40 * frame.Share),
                1 - frame.Share * frame.Share * frame.Share, new Vector2(1 - 0.3f * frame.Share));
        }
    });
}
