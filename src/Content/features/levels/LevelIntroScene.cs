/*
 * Builds the window shown before a shift and adds it to a bundle as a scene. Add works from the
 * title down to the play button and fills the fields of one LevelIntro component on the way, which
 * also receives the taps on the buttons. The optional artworks choose the variant: episode adds a
 * timer, gains and an info button, while quickPlay changes title, venue and goals. Translate
 * collects texts in m_Texts, which a StringSetter on the screen receives near the end. Use an
 * instance for one window, since that list is never cleared.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Window before a shift: venue, goals, length and price.</summary>
/// <param name="episode">
/// Colours of episodes and a button that explains them. Null when the window shows no levels of episodes.
/// </param>
/// <param name="quickPlay">
/// Pictures for endless play, whose levels have one goal and pay biscuits towards a chest. Null for other levels.
/// </param>
internal sealed partial class LevelIntroScene(
    AssetPath scene, BundleDraft bundle, Artwork kit, Artwork signs, VenueIconsConfig icons, Artwork? episode = null,
    Artwork? quickPlay = null)
{
    private const float Width = 611;
    private const float Side = 36;

    /// <summary>Scale of the venue's picture. The lighthouse of the hotel is the highest.</summary>
    private const float VenueScale = 0.42f;

    /// <summary>Distance of the window's lower edge from the middle of the screen.</summary>
    private const float Lowest = 459;

    /// <summary>
    /// Width between the side margins: 611 - 2 * 36 = 539. The slots of the column are this wide.
    /// </summary>
    private const float Inside = Width - 2 * Side;
    private const float VenueHeight = 134, VenueX = 114, VenueFloor = 120;

    /// <summary>
    /// Twice VenueX wide, so that a venue drawn at VenueX stands in the middle of its stage.
    /// </summary>
    private static readonly Rect s_VenueStage = new(0, 0, 2 * VenueX, VenueHeight);

    /// <summary>
    /// Centred in the inner width, as 109 + 321 / 2 = 269.5 is half of 539, and as high as the slot
    /// "Start". AddSpending derives the place of the price from it, so button and burst move
    /// together.
    /// </summary>
    private static readonly Rect s_Play = new(109, 0, 321, 88);

    /// <summary>
    /// The first entry also supplies the icon that AddGoals and AddTarget draw at build time.
    /// </summary>
    private static readonly (Level.WinConditionType Type, string Icon)[] s_Collected =
    [
        (Level.WinConditionType.Coins, "icon-coin"),
        (Level.WinConditionType.Hearts, "icon-heart"),
        (Level.WinConditionType.Customers, "icon-smile"),
    ];

    private readonly List<StringSetterCmd> m_Texts = [];

    /// <summary>Icons of all kinds of goals. Each event adds its own.</summary>
    public static WinConditionView.WinConditionDisplay[] GoalIcons(Artwork kit) =>
    [
        .. s_Collected.Select(thing =>
            new WinConditionView.WinConditionDisplay { type = thing.Type, icon = kit.SpriteOf(thing.Icon) }),
        new WinConditionView.WinConditionDisplay { type = Level.WinConditionType.ProjectPoints },
    ];

    /// <param name="pictures">Null for levels that only pay biscuits.</param>
    public void Add(GoalPictures? pictures = null)
    {
        var screen = Pane.Screen(scene.name!, kit);
        var panel = screen.OpenWindow(Width, 680);
        panel.FadeWhenCovered();
        // The play button stays where it is when there are boosts above it.
        panel.Transform.Pivot = new Vector2(0.5f, 0);
        panel.Hang(new Vector2(0.5f), new Vector2(0, Lowest));
        var intro = screen.Object.AddComponent<LevelIntro>();
        intro.m_Window = panel.Behaviour;
        panel.Awning();
        // The title of quick play is a fixed text with its own translation, so m_LevelLabel stays
        // unset there. Otherwise LevelIntro gets the label, and "Level 1" is only its initial
        // text.
        if (quickPlay != null)
            Pane.Localize(panel.Title("Extra shift", width: 340), "QuickPlay:Title");
        else
            intro.m_LevelLabel = panel.Title("Level 1");
        panel.CloseButton().onTapped.Calls(intro, i => i.OnCloseClicked);
        if (quickPlay == null)
        {
            var back = panel.RoundButton(Tone.Cream, "icon-map", 4, 8, 28);
            back.SceneObject.Name = "Levels";
            back.onTapped.Calls(intro, i => i.OnBackButton);
            intro.m_BackButtonContainer = back.SceneObject;
        }

        // Closes the gap when there are no boosts.
        panel.Column(top: 94, Side, bottom: 36, gap: 12);
        // The slots follow each other in the order of these calls, so moving a call moves its part
        // of the window.
        var venue = panel.Slot("Venue", Inside, VenueHeight);
        if (quickPlay != null)
            AddDealtVenue(venue, intro);
        else
            AddVenue(venue, intro);
        var goals = panel.Slot("Goals", Inside, 230);
        AddGoals(goals);
        // Must follow AddGoals, because Replace looks for images that already show "star-38" or
        // its empty variant below the goals. Stars added later would keep their drawing.
        pictures?.Replace(goals.Object, "star-38");
        if (episode != null)
            AddGains(goals.With(episode));
        AddEnd(panel.Slot("End", Inside, 44).Row(new Rect(0, 0, Inside, 44)));
        AddBoosts(panel.Slot("Boosts", Inside, 156), intro);
        var play = panel.Slot("Start", Inside, 88);
        AddPlay(play, intro, s_Play);
        AddStoreButton(play, intro, isCounting: true);
        // Needs m_Window, which is set above, and the panel that holds the play button, since the
        // burst is placed relative to it.
        AddSpending(screen, play, intro);

        m_Boosts.AddPurchase(screen);
        intro.m_BlockRaycastOnPlay = screen.Layer("Blocker").Object;
        intro.m_BlockRaycastOnPlay.AddComponent<TouchArea>();
        // By now goals, end, boosts and play button are built, so the list holds all their texts.
        // AddEpisode below adds none.
        screen.Object.AddComponent<StringSetter>().m_SetCommands = m_Texts;
        if (episode != null)
            AddEpisode(panel, intro);
        bundle.AddScene(scene.name!, screen.Object);
    }

    private static void AddEpisode(Pane panel, LevelIntro intro)
    {
        intro.m_VenueStoreFromScene = VenueStoreUtils.FromScene.kLevelIntroEpisode;
        // Takes the single image that the search returns, so the panel must hold at least one,
        // active or not.
        intro.m_TintableImages = [panel.Object.FindBelow<Image>(withInactive: true)!];
        var info = panel.RoundButton(Tone.Grape, "icon-info", Width - 4, 76, 26);
        info.onTapped.Calls(intro, i => i.ShowEpisodeLevelInfoModal);
        // The panel is already a column here. Without this the button would count as one more slot
        // instead of staying at its corner.
        info.SceneObject.AddComponent<LayoutInputs>().IsIgnored = true;
        (intro.m_InfoButton, info.SceneObject.IsActive) = (info.SceneObject, false);
    }

    private static void AddStoreButton(Pane play, LevelIntro intro, bool isCounting)
    {
        // In the slot of 539 by 88 this gives (488, 32), to the right of the play button, which
        // ends at 109 + 321 = 430.
        var store = StoreButton.Add(play, play.Size.X - 51, play.Size.Y / 2 - 12, isCounting);
        store.onTapped.Calls(intro, i => i.OnStoreButtonClicked);
        (intro.m_StoreButton, store.SceneObject.IsActive) = (store.SceneObject, false);
    }

    private void AddVenue(Pane panel, LevelIntro intro)
    {
        panel.Stage(s_VenueStage, isNight: episode != null);
        intro.m_VenueIcon = panel.With(signs).Picture("diner", VenueX, VenueFloor, VenueScale);
        intro.m_VenueIconsConfig = icons;
        // An episode has a third line, the timer, so the text starts higher: at 14 the timer spans
        // 88 to 122 of the 134 available. Without it, two lines from 34 to 102 sit about in the
        // middle.
        var top = episode != null ? 14 : 34;
        intro.m_VenueLabel = panel.Label("Nell’s Diner", TextStyle.Headline.Left, new Rect(254, top, 285, 40));
        intro.m_ChapterLabel = panel.Label("Chapter 1", TextStyle.Caption, new Rect(254, top + 38, 285, 30));
        if (episode != null)
            intro.m_ExpiryTimer = panel.Timer(new Rect(250, top + 74, 290, 34), "nip:ends", TextStyle.Caption);
    }

    private void AddGoals(Pane goals)
    {
        var line = goals.Part("Condition", new Rect(0, 0, goals.Size.X, 56));
        line.Line(gap: 10);
        var view = line.Object.AddComponent<WinConditionView>();
        var icon = line.Slot("Icon", 48, 56).Picture(s_Collected[0].Icon, 24, 28);
        icon.KeepsAspect = true;
        // Has to be set before the goals are made, because AddTarget extends this array for quick
        // play.
        view.m_ConditionIcons = [icon];
        view.m_ConditionDisplays = GoalIcons(kit);
        view.m_ConditionVerb = line.Write("Earn coins", TextStyle.Headline with { Size = quickPlay != null ? 28 : 34 });

        var tray = goals.Tray(new Rect(0, 66, goals.Size.X, 164));
        var browser = goals.Object.AddComponent<WinConditionsBrowser>();
        browser.m_ConditionView = view;
        // Quick play has one goal and puts it at place 1, the middle of the three places. Only
        // there does AddGoal get the view, which makes it add an icon beside the target.
        browser.m_Goals = quickPlay != null ? [AddGoal(tray, 1, view)] : [.. Enumerable.Range(0, 3).Select(i => AddGoal(tray, i))];
        if (quickPlay == null)
            return;
        var state = goals.Object.AddComponent<InfiniteQuickPlayWinStateSetter>();
        (state.m_Browser, state.m_Goal) = (browser, view.m_ConditionVerb);
        new DigMeters(bundle, kit, quickPlay).Add(tray.With(quickPlay));
    }

    /// <summary>While the episode runs, its goals pay its currency besides stars.</summary>
    private static void AddGains(Pane goals)
    {
        var gains = goals.Object.AddComponent<EpisodeStarSelect>();
        gains.m_EpisodeStars = goals.Picture("episode-lanterns", Inside - 44, 24, 0.36f).SceneObject;
        gains.m_PermanentUnlockStars = goals.Picture("episode-goals", Inside - 44, 24, 0.36f).SceneObject;
        // Both pictures occupy the same spot, so they start hidden and neither covers the other.
        gains.m_EpisodeStars.IsActive = gains.m_PermanentUnlockStars.IsActive = false;
    }

    /// <param name="view">
    /// Gets a further icon beside the target, so that it is not taken for a number of biscuits. Null for other levels.
    /// </param>
    private WinConditionsBrowser.Goal AddGoal(Pane tray, int place, WinConditionView? view = null)
    {
        const float width = 150, way = 170;
        // Place 1 is centred and its neighbours are 170 away: in a tray 539 wide the left edges
        // are 24.5, 194.5 and 364.5, with gaps of 20 between goals.
        var left = (tray.Size.X - width) / 2 + (place - 1) * way;
        var goal = tray.Part($"Goal {place + 1}", new Rect(left, 16, width, 134));
        // Neither a button nor a frame, since there is nothing to choose: each shift can earn all stars.
        var result = new WinConditionsBrowser.Goal
        {
            m_NotAchievedImage = quickPlay != null
                ? goal.Picture("icon-biscuit", width / 2, 54, 1.5f)
                : goal.Picture("star-38-empty", width / 2, 54),
            m_AchievedImage = quickPlay != null ? null : goal.Picture("star-38", width / 2, 54),
            m_Target = view != null
                ? AddTarget(goal, view)
                : goal.Label("45", TextStyle.Headline.In(Palette.Plum), new Rect(8, 92, width - 16, 38)),
        };
        // Quick play ends here with a quantity beside the biscuit. It has no picture for an
        // achieved goal and no "Gain" part.
        if (quickPlay != null)
        {
            result.m_NotAchievedQuantity =
                goal.Label("", TextStyle.Number.Left, new Rect(width / 2 + 40, 4, 60, 34));
            result.m_GetIconAndQuantityFromReward = true;
            return result;
        }
        var gain = goal.Part("Gain", new Rect(80, 4, 62, 34));
        var image = gain.LatePicture(new Rect(-6, 1, 32, 32)).NewImageSlot;
        var quantity = gain.Label("+5", TextStyle.Caption.In(Palette.Plum), new Rect(31, 2, 46, 30));
        // The same three parts serve either as passive currency or as gift. The fields of the
        // other kind stay unset.
        if (episode != null)
        {
            (result.m_PassiveCurrencyParent, result.m_PassiveCurrencyImage, result.m_PassiveCurrencyQuantity) =
                (gain.Object, image, quantity);
        }
        else
        {
            (result.m_GiftParent, result.m_GiftImage, result.m_GiftQuantity) = (gain.Object, image, quantity);
        }
        return result;
    }

    private static Label AddTarget(Pane goal, WinConditionView view)
    {
        var line = goal.Part("Target", new Rect(0, 92, goal.Size.X, 38));
        line.Line(gap: 6);
        var icon = line.Slot("Icon", 34, 38).Picture(s_Collected[0].Icon, 17, 18, 0.7f);
        icon.KeepsAspect = true;
        // Appends to the icons that the view already has, so the view holds both the one in the
        // headline and this one.
        view.m_ConditionIcons = [.. view.m_ConditionIcons, icon];
        return line.Write("45", TextStyle.Headline.In(Palette.Plum));
    }

    private void AddEnd(Pane row)
    {
        // Each kind of end has a layer of its own in the same row, with icon and text at the same
        // place. The number at the right lies outside these layers, so one label serves both
        // kinds.
        row.Object.AddComponent<EndConditionActivator>().m_Parents =
        [
            Add(Level.EndConditionType.seconds, "LevelStartOverlay:Time", "icon-clock"),
            // Several faces, as one stands for a single guest in the goal.
            Add(Level.EndConditionType.customers, "LevelStartOverlay:Customers", "icon-groups"),
        ];
        row.Object.AddComponent<EndConditionView>().m_Target =
            row.Label("1:00", TextStyle.Number.Right, new Rect(row.Size.X - 124, 1, 100, 44));

        EndConditionActivator.EndConditionParent Add(Level.EndConditionType type, string text, string icon)
        {
            var line = row.Layer(type.ToString());
            line.Picture(icon, 28, 22, 0.9f);
            // The label is created empty, as its words come only from the translation queued here.
            Translate(line.Label("", TextStyle.Body.Left, new Rect(62, 1, 340, 44)), text);
            return new() { type = type, parents = [line.Object] };
        }
    }

    /// <param name="wordId">Text after the number of shifts left; null when the number is a price.</param>
    private void AddPlay(Pane panel, LevelIntro intro, Rect place, string? wordId = null)
    {
        var (play, price) = panel.BuyButton(Tone.Green, "Play", "5", place, wordId: wordId);
        // Holds a second button at exactly the same place, with its own tap handler, for too
        // little energy. The layer starts inactive, so only the first button shows at the
        // beginning.
        var without = panel.Layer("Without energy");
        var (twin, twinPrice) = without.BuyButton(Tone.Honey, "Play", "5", place, wordId: wordId);
        // Belongs to the layer of the second button and so appears only with it, centred and 10
        // below the button's edge.
        var refill = without.Tag("tag-paper", place.X + place.Width / 2, place.Y + place.Height + 10);
        var style = TextStyle.Caption.In(Palette.Ink);
        Translate(refill.Write("Refill", style), "LevelIntro:Refill");
        intro.m_EnergyRefillPrice = refill.Object.AddComponent<PriceDisplay>();
        intro.m_EnergyRefillPrice.m_PriceLabel = refill.Write("10", style);
        play.onTapped.Calls(intro, i => i.OnPlayClicked);
        twin.onTapped.Calls(intro, i => i.OnPlayClickedInsufficientEnergy);
        (twin.SceneObject.Name, without.Object.IsActive) = ("Play without energy", false);
        (intro.m_PlayButton, intro.m_PlayButtonInsufficientEnergy) = (play.SceneObject, without.Object);
        // Both arrays use one order, the normal button first and its twin second, so an index
        // means the same button in each.
        intro.m_PlayLabels = [WordOn(play), WordOn(twin)];
        intro.m_PlayPriceLabels = [price, twinPrice];

        static Label WordOn(Button button) => button.SceneObject.GetComponent<ButtonLook>()!.m_Text!;
    }

    /// <summary>The energy flies from the counter to the price and bursts there.</summary>
    private void AddSpending(Pane screen, Pane panel, LevelIntro intro)
    {
        // Lies inside the window's object and holds the counter. It is also the parent of the
        // flying energy, whose goal is the price at (109 + 230, 0 + 44) = (339, 44), half way down
        // the play button.
        var top = screen.Layer("Top");
        top.Object.SetParent(intro.m_Window!.SceneObject, keepWorld: false);
        string[] spent = [StaticCurrencyHud.Energy, StaticCurrencyHud.Coins, StaticCurrencyHud.Gems];
        var counter = new CurrencyBar(top, spent, offersRefill: true).IconOf(StaticCurrencyHud.Energy);

        (intro.m_FlyingEnergyTarget, intro.m_EnergyAnimation) = new EnergySpending(bundle, kit).Add(
            panel, new Vector2(s_Play.X + 230, s_Play.Y + 44), counter, top.Object);
    }

    /// <summary>
    /// Only queues the label's object with its text id and leaves the label's current text as it
    /// is.
    /// </summary>
    private void Translate(Label label, string id) =>
        m_Texts.Add(new StringSetterCmd { gameObject = label.SceneObject, stringLocId = id });
}
