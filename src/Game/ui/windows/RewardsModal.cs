using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shows received rewards, which then fly to the HUD. Currencies and energy have no page, and need no click without a
/// reason. Times are in seconds.
/// </summary>
public sealed partial class RewardsModal : Component
{
    private const float GrowthTime = 0.7f;
    private const float FadeTime = 0.2f;

    /// <summary>Short, since text and what lies behind it show through each other meanwhile.</summary>
    private const float PlateFadeTime = 0.08f;

    /// <summary>Time in which a click may be the second one of a double click on what lies below.</summary>
    private const float DoubleClickTime = 0.25f;

    /// <summary>
    /// The same for what a quest has earned. It comes by itself, and a click may still be meant for the screen below.
    /// </summary>
    private const float SurpriseTime = 0.8f;

    /// <summary>Distance from the last click, in pixels, within which the next may repeat it.</summary>
    private const float SamePlace = 24;

    /// <summary>Difference in height, in pixels, with which two rows of counters still look like one.</summary>
    private const float SameHeight = 8;

    /// <summary>Time after the last click in which the next may repeat it.</summary>
    private const double RepetitionTime = 0.6;

    /// <summary>The same while the rewards fly away, when a second click may be meant for what lies below.</summary>
    private const double RepetitionTimeInFlight = 0.3;

    /// <summary>Time in which further rewards may cover what a click was meant for.</summary>
    private const double TimeToNext = 2;

    /// <summary>Buttons ignore presses right after another one.</summary>
    private const float PauseBetweenButtons = 0.12f;

    private const int MostRows = 10;

    /// <summary>Scale of items without a page, below the reason for them.</summary>
    private const float SizeWithReason = 0.6f;

    /// <summary>Distance of a low plate's lower edge from the middle of the screen, in cells.</summary>
    private const float LowEdge = 1.8f;

    /// <summary>Width that fits between the buttons at the lower edge of the town, in cells.</summary>
    private const float WidestPlate = 3.2f;

    /// <summary>Scale of a single icon without an amount.</summary>
    private const float LargestIcon = 1.9f;

    /// <summary>Height of an amount, and the way by which the heading makes room for the largest icon, in cells.</summary>
    private const float AmountHeight = 0.19f, HeadingRise = 0.42f;

    /// <summary>Delay of each item's gleam, by the number of items. Larger numbers have no gleam.</summary>
    private static readonly float[][] s_GleamDelays =
    [
        [0], [0, 0.2f], [0, 0.2f, 0.4f], [0, 0.2f, 0.4f, 0.6f], [0.1f, 0.3f, 0.5f, 0, 0.2f],
        [0.2f, 0.4f, 0.6f, 0, 0.2f, 0.4f],
    ];

    [Authored] internal CanvasTransform m_RewardContainer;

    /// <summary>Display of the first item, copied for the others.</summary>
    [Authored] internal ItemDisplay m_RewardInstance;

    [Authored] internal Button m_CloseButton;

    /// <summary>Says that a click leads on. Shown from when it does.</summary>
    [Authored] internal CanvasGroup m_Hint;

    /// <summary>Time in which what is to be read waits for a click.</summary>
    [Authored] internal float m_AutoCloseDelay = 4;

    /// <summary>The same for currencies and energy without a reason, which need none.</summary>
    [Authored] internal float m_ShortAutoCloseDelay = 1.2f;

    /// <summary>Additional time for each line of their reason, if the player has already clicked to go on.</summary>
    [Authored] internal float m_LineTime = 1.2f;

    /// <summary>Time from the start of the flight until the scene closes.</summary>
    [Authored] internal float m_LeaveDelay = 2;

    [Authored] internal CanvasFlashAnimController m_SunburstController;

    /// <summary>Shade over the scenes below, with the heading.</summary>
    [Authored] internal CanvasGroup m_Background;

    /// <summary>Lighter shade over the town or a window below, while the rewards wait for a click.</summary>
    [Authored] internal CanvasGroup m_Veil;

    /// <summary>Behind the items when they have no page.</summary>
    [Authored] internal CanvasGroup m_Plate;

    /// <summary>Heading of a page that has no reason in its place.</summary>
    [Authored] internal SceneObject m_Heading;

    [Authored] internal Label m_ReasonLabel;
    [Authored] internal CanvasGroup m_Reason;

    /// <summary>Says below the items where to find them.</summary>
    [Authored] internal Label m_NoteLabel;

    [Authored] internal StaticCurrencyHud m_CurrencyHud;
    [Authored] internal CanvasFocusFader m_HudFader;
    [Authored] internal CollectToHUD m_CollectToHUD;

    /// <summary>
    /// Curves for moving and scaling the items into place. The first entry is for one item, the second for two, and so
    /// on.
    /// </summary>
    [Authored] internal MultiDimensionalAnimationCurve[] m_CurvesX = [];
    [Authored] internal MultiDimensionalAnimationCurve[] m_CurvesY = [];
    [Authored] internal MultiDimensionalAnimationCurve[] m_CurvesScale = [];

    private readonly List<ItemDisplay> m_Items = [];
    private int m_IconsPopulating;
    private Action? m_OnCloseCallback;
    private AudioEventInstance? m_RewardAudio;
    private bool m_FastCollect;

    /// <summary>Whether the counters stand where those of the screen below will appear.</summary>
    private bool m_AreCountersAligned;

    /// <summary>Whether a boost flies to its slot in the screen below, which takes clicks meanwhile.</summary>
    private bool m_IsForSlot;

    /// <summary>Whether the screen below has shown the rewards already, and the player has gone on.</summary>
    private bool m_AreKnown;

    /// <summary>
    /// Whether a clip has covered the screen below until now, so that an early click was meant for the clip's own button.
    /// </summary>
    private bool m_FollowsClip;

    /// <summary>Whether the rewards have a page of their own, with heading and rays.</summary>
    private bool m_HasPage;
    private bool m_Closing;

    /// <summary>Whether the player has had time to notice the rewards, so that a click collects them.</summary>
    private bool m_AreNoticed;

    /// <summary>Whether they are at the lower edge, below what they were earned with.</summary>
    private bool m_IsLow;
    private bool m_ShouldPlaySunburstIntro;
    private Vector2 m_LastClick;
    private double m_LastClickTime;
    private double m_ArrivalTime = double.PositiveInfinity;

    /// <summary>Arrival in game time, which hardly advances while the game stands still.</summary>
    private double m_ArrivalGameTime;

    /// <summary>Size of all items in their places.</summary>
    private Vector2 m_GridSize;

    /// <summary>
    /// Click on the screen below before anybody could notice the rewards. It waits until they have been seen, and what they
    /// are for has been read, unless the player clicks again.
    /// </summary>
    private Vector2? m_EarlyClick;

    /// <summary>Whether the town with its buttons is visible below the rewards, and a click leads on to it.</summary>
    internal static bool IsTownSeenBelow =>
        SceneManager.Instance.GetBottomLoadedScene() is { } bottom && bottom.Name == ScenePaths.kMap.name
        && IsSeenBelow(bottom);

    /// <summary>Whether a card with rewards waits for a click at the lower edge of the town, over a row of buttons.</summary>
    internal static bool HasCardOverTownButtons =>
        FindOnTop() is var rewards && rewards != null && rewards.m_IsLow && !rewards.m_Closing && IsTownSeenBelow;

    /// <summary>Whether the player has just left the rewards with a click on what lies below.</summary>
    internal static bool IsLeftByClickBelow => GameState.Of<WayOut>().HasClickBelow;

    /// <summary>
    /// Whether the player has left the last rewards with such a click while they flew away, when all below looked ready.
    /// </summary>
    internal static bool IsLeftInFlight => GameState.Of<WayOut>().IsLeftInFlight;

    /// <summary>Whether the scene is visible right below the rewards, and a click leads on to it.</summary>
    internal static bool IsSeenBelow(Scene? scene)
    {
        var rewards = FindOnTop();
        return rewards != null && FindSceneBelow() == scene && !rewards.m_HasPage;
    }

    /// <summary>Whether a boost is flying to its slot in the scene, which stays visible meanwhile.</summary>
    internal static bool IsFlyingToSlotIn(Scene? scene) =>
        FindOnTop() is var rewards && rewards != null && rewards.m_IsForSlot && FindSceneBelow() == scene;

    /// <summary>
    /// Whether there is something to read, for which nobody is hurried. The prize of a table in the supper club only has the
    /// table's name, and the next table opens by itself.
    /// </summary>
    private bool WaitsForClick =>
        !m_FastCollect && (m_HasPage || m_ReasonLabel.Text != "" && !VVELevelSelectModal.IsAboutToGoOn);

    /// <summary>Whether the player sees no more than a flight, and all below looks ready.</summary>
    private bool IsOnlyFlight => m_IsForSlot || m_AreKnown;

    private float TimeToClose => m_FastCollect ? 0.2f
        : WaitsForClick ? m_AutoCloseDelay
        : m_ReasonLabel.Text == "" ? m_ShortAutoCloseDelay
        : TimeToRead;

    /// <summary>Time in which a player who has already clicked to go on can read the reason.</summary>
    private float TimeToRead => m_ShortAutoCloseDelay + m_LineTime * ReasonLines;

    private int ReasonLines => m_ReasonLabel.Text.Split('\n').Length;

    /// <summary>Receives the displayed items.</summary>
    [PerGame]
    public static partial event Action<List<ItemQuantity>> OnRewardsModalShown;

    /// <summary>
    /// Keeps a click that the screen below does not accept yet. If rewards cover that in the meantime, it follows them.
    /// </summary>
    internal static void KeepClick(Vector2 place)
    {
        var wayOut = GameState.Of<WayOut>();
        (wayOut.CoveredClick, wayOut.CoveredClickTime) = (place, Runtime.Clock.RealTime);
    }

    /// <summary>Forgets such a click, because it has been accepted.</summary>
    internal static void ForgetClick() => GameState.Of<WayOut>().CoveredClickTime = double.NegativeInfinity;

    /// <param name="fastCollect">Skips heading, rays and gleams, and closes at once.</param>
    public void Populate(
        IReadOnlyList<ItemQuantity> items, Action? onCloseCallback, bool hideCurrencyHud, bool fastCollect)
    {
        (m_OnCloseCallback, m_FastCollect) = (onCloseCallback, fastCollect);
        (m_LastClick, m_LastClickTime) = KeptClick.FindLast();
        m_HasPage = !fastCollect && !items.All(IsPlain);
        m_AreKnown = fastCollect
            && SceneUtils.GetComponentInScene<NewCharacterLibraryLevelUpFlourish>(FindSceneBelow()) != null;
        var wayOut = GameState.Of<WayOut>();
        var keptClick = KeptClick.Take();
        if (fastCollect && items is [var only] && BoostPackageSlot.Find(FindSceneBelow(), only) is var slot && slot != null)
        {
            m_IsForSlot = true;
            m_CollectToHUD.flyToTargets.Add(new() { targetType = FlyToTargetType.Unknown, targetTransform = slot });
        }
        if (!m_HasPage)
            m_EarlyClick = Runtime.Clock.RealTime - wayOut.CoveredClickTime < TimeToNext ? wayOut.CoveredClick : keptClick;
        ForgetClick();
        SceneNodeView.SetActive(m_Background, m_HasPage);
        SceneNodeView.SetActive(m_Plate, !m_HasPage && !fastCollect);
        m_Heading.IsActive = m_ReasonLabel.Text == "";
        // In a fast collection, nobody could read it.
        SceneNodeView.SetActive(m_Reason, !fastCollect && m_ReasonLabel.Text != "");
        SceneNodeView.SetActive(m_CurrencyHud, !hideCurrencyHud);
        MapCurrencyHudUtils.SetDisplayedItemsForQuantities(m_CurrencyHud, items);
        AlignCounters();
        var lines = Consolidate(items);
        m_NoteLabel.Text = string.Join(
            '\n',
            lines.Select(FindNote).OfType<string>().Distinct().Select(static id => StringManager.Instance.GetString(id)));
        var first = m_RewardInstance.SceneObject;
        foreach (var _ in lines)
            m_Items.Add(
                m_Items.Count == 0 ? m_RewardInstance : first.CopyUnder(first.Parent!).GetComponent<ItemDisplay>()!);
        InvokeUtils.ProtectedInvoke(OnRewardsModalShownListeners, lines);

        // One extra, so that icons loaded synchronously do not start the layout too early.
        m_IconsPopulating = lines.Count + 1;
        foreach (var (display, line) in m_Items.Zip(lines))
        {
            display.SceneObject.IsActive = false;
            display.Populate(line, (_, _) => ItemFinished(), "large");
            // There is no time to read it, and the window below shows through.
            SceneNodeView.SetActive(display.m_NameLabel, !fastCollect);
            SceneNodeView.SetActive(display.m_EffectLabel, !fastCollect);
            if (line.GetDurationText() is not null && display.m_EffectLabel != null)
                display.m_EffectLabel.Text =
                    StringManager.Instance.GetString("RewardsModal:StartsNow", [display.m_EffectLabel.Text]);
        }
        ItemFinished();
        TriggerIntroSunburstAnimation();
    }

    /// <summary>Shows what the rewards are for. Empty by default.</summary>
    public void ShowReason(string reason) => m_ReasonLabel.Text = reason;

    /// <summary>Lets the rewards fly from this place on the screen, where the player has seen them.</summary>
    public void StartAt(Vector3 place) => m_RewardContainer.Position = place;

    public void FollowClip() => m_FollowsClip = true;

    /// <summary>
    /// The rewards fly to their counters at once. A second click does not wait for them, nor does one that is meant for
    /// the screen below.
    /// </summary>
    public void OnCloseButtonPressed()
    {
        if (!m_CloseButton.SceneObject.IsActive)
            return;
        var clickBelow = FindClickBelow();
        KeptClick.MoveOn();
        if (clickBelow is null && m_EarlyClick is not null)
        {
            CancelCalls();
            Close(m_EarlyClick);
            return;
        }
        if (m_Closing || m_FastCollect || clickBelow is not null)
        {
            CancelCalls();
            // While the rewards say "Click anywhere", only a button or the marker of a place to build can have been meant.
            Close(clickBelow, isForButton: !m_Closing);
            return;
        }
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
        StartClosingModal();
    }

    /// <summary>Returns whether icon and amount say everything about the item.</summary>
    internal static bool IsPlain(ItemQuantity item) =>
        item.type is AwardableItemType.Currency or AwardableItemType.Energy && !IsForTown(item);

    /// <summary>Id of a text that says where to find or use the item; null where that is obvious.</summary>
    internal static string? FindNote(ItemQuantity item) => item.type switch
    {
        AwardableItemType.AvatarItem => HudDock.GetLocIdForDockState("RewardsModal:Clothes"),
        AwardableItemType.CharacterSkin => "RewardsModal:GuestClothes",
        AwardableItemType.CollectionRoll => "RewardsModal:Surprise",
        _ => IsForTown(item) ? "RewardsModal:TownEnergy" : null,
    };

    /// <summary>Merges equal items and sorts by type.</summary>
    internal static List<ItemQuantity> Consolidate(IEnumerable<ItemQuantity> items)
    {
        var lines = new List<ItemQuantity>();
        foreach (var item in items)
        {
            var index = lines.FindIndex(line => Merge(line, item) is not null);
            if (index < 0)
                lines.Add(item);
            else
                lines[index] = Merge(lines[index], item)!;
        }
        return [.. lines.OrderBy(static line => (line.type, line.refId, line.upgradeItem))];
    }

    /// <summary>Returns the smallest number of rows in which all cells fill the area, and the required scale.</summary>
    internal static (int Rows, int Columns, float Scale) FindGrid(int count, Vector2 area, Vector2 cell)
    {
        var rows = 1;
        while (rows < MostRows && rows * MathF.Floor(area.X / (cell.X * area.Y / (rows + 1) / cell.Y)) < count)
            rows++;
        var columns = Math.Max((count + rows - 1) / rows, 1);
        return (rows, columns, Math.Min(area.X / columns, area.Y / rows) / cell.X);
    }

    protected override void Created()
    {
        SceneNodeView.SetActive(m_CloseButton, false);
        SceneNodeView.SetActive(m_Hint, false);
        m_Background.Alpha = m_Veil.Alpha = m_Reason.Alpha = m_Plate.Alpha = 0;
        m_Background.TweenAlpha(1, FadeTime);
        m_Reason.TweenAlpha(1, PlateFadeTime);
    }

    protected override void Frame()
    {
        EnsureSunburstIntroIsPlaying();
        if (m_CloseButton.SceneObject.IsActive || Runtime.Input.Touches is not [{ Phase: TouchPhase.Ended }])
            return;
        // The game may have stood still meanwhile, with the rewards in sight, unless they had only just begun to grow.
        if (!m_AreNoticed && !m_Closing && Runtime.Clock.RealTime - m_ArrivalTime > SurpriseTime
            && Runtime.Clock.UnscaledGameTime - m_ArrivalGameTime > DoubleClickTime)
        {
            AcceptClicks();
            OnCloseButtonPressed();
        }
        else if (FindClickBelow() is { } click && !m_FollowsClip)
        {
            m_EarlyClick = click;
        }
    }

    protected override void Disabled() => HudDeferredCurrency.Clear();

    /// <summary>Returns whether it is energy of the town, while the counter shows that of an event.</summary>
    private static bool IsForTown(ItemQuantity item) =>
        item is { type: AwardableItemType.Energy, refId: (int)EnergyType.Standard }
        && TopHud_Energy.DisplayedEnergyType != EnergyType.Standard;

    private static RewardsModal? FindOnTop() => Runtime.Scenes.Active is { } top && top.Name == ScenePaths.kRewardsModal.name
        ? SceneUtils.GetComponentInScene<RewardsModal>(top) : null;

    private static Scene? FindSceneBelow()
    {
        var scenes = SceneManager.Instance;
        return scenes.GetSceneAtIndex(scenes.GetPreviousLoadedSceneIndex(scenes.GetTopLoadedSceneIndex()));
    }

    private static ItemQuantity? Merge(ItemQuantity line, ItemQuantity item) => item.type switch
    {
        _ when (line.type, line.refId) != (item.type, item.refId) => null,
        AwardableItemType.Upgrade when (line.upgradeItem, item.upgradeItem) is ({ } old, { } next)
            && old.upgradeCategory == next.upgradeCategory =>
            new(item.type, item.refId, 1, new(next.upgradeCategory, next.venue, Math.Max(next.level, old.level))),
        AwardableItemType.Currency or AwardableItemType.Boost or AwardableItemType.Energy
            or AwardableItemType.CharacterHearts or AwardableItemType.CookingPlay =>
            new(item.type, item.refId, line.quantity + item.quantity),
        _ => null,
    };

    private void ItemFinished()
    {
        if (--m_IconsPopulating > 0 || this == null)
            return;
        ArrangeItems();
        m_RewardAudio = AudioManager.Instance.PlaySound(
            m_Items.Count > 2 ? "event:/sfx/general_ui/rewards_intro_3" : "event:/sfx/general_ui/rewards_intro_2");
        if (m_HasPage && m_Items.Count > 0 && m_Items.Count <= s_GleamDelays.Length)
            CallLater(nameof(StartGleams), 1);
        // Any click hurries a fast collection.
        if (m_FastCollect)
            ShowCloseButton();
        else
            CallLater(
                nameof(ShowCloseButton),
                m_ReasonLabel.Text == "" && m_EarlyClick is null ? DoubleClickTime : SurpriseTime);
        CallLater(nameof(StartClosingModal), TimeToClose);
    }

    private void ShowCloseButton()
    {
        // The end of a click would be lost.
        if (Runtime.Input.Touches.Length > 0)
        {
            CallLater(nameof(ShowCloseButton), 0.05f);
            return;
        }
        AcceptClicks();
        if (m_EarlyClick is null)
            return;
        CancelCalls();
        if (m_ReasonLabel.Text == "")
            FollowEarlyClick();
        else
            CallLater(nameof(FollowEarlyClick), TimeToRead / (IsTownSeenBelow ? 1 : 2) - SurpriseTime);
    }

    private void AcceptClicks()
    {
        m_AreNoticed = true;
        SceneNodeView.SetActive(m_CloseButton, true);
        SceneNodeView.SetActive(m_Hint, WaitsForClick);
    }

    /// <summary>Lets the rewards fly to their counters first.</summary>
    private void FollowEarlyClick()
    {
        CancelCalls();
        if (m_FastCollect)
            Close(m_EarlyClick);
        else
            StartClosingModal();
    }

    /// <summary>Animates the items from the centre to their places, row by row from the top.</summary>
    private void ArrangeItems()
    {
        if (m_Items.Count == 0)
            return;
        (m_ArrivalTime, m_ArrivalGameTime) = (Runtime.Clock.RealTime, Runtime.Clock.UnscaledGameTime);
        var (count, cell) = (m_Items.Count, ((CanvasTransform)m_Items[0].Transform).Size);
        var (rows, columns, scale) = FindGrid(count, m_RewardContainer.Size, cell);
        // What the player has just built in town stays visible below.
        if (!m_HasPage && m_ReasonLabel.Text != "")
            scale *= SizeWithReason;
        m_GridSize = new Vector2(columns, rows) * cell * scale;
        if (!m_HasPage)
            PlacePlate(cell.Y);
        else if (count == 1)
        {
            WidenTexts(m_Items[0], cell.X);
            EnlargeIcon(m_Items[0], cell.Y);
        }
        for (var i = 0; i < count; i++)
        {
            var (row, column) = Math.DivRem(i, columns);
            var inRow = Math.Min(count - row * columns, columns);
            var target = new Vector2(column - (inRow - 1) / 2f, (rows - 1) / 2f - row) * cell * scale;
            var (place, delay) = (m_Items[i].Transform, count < 5 ? 0 : i * 0.1f);
            place.SceneObject.IsActive = true;
            place.LocalPosition = place.LocalScale = Vector3.Zero;
            var seconds = m_FastCollect ? 0.25f : GrowthTime;
            Start(Tween.Value(() => place.LocalPosition.X, SetX, target.X, seconds), m_CurvesX, i, delay);
            Start(Tween.Value(() => place.LocalPosition.Y, SetY, target.Y, seconds), m_CurvesY, i, delay);
            Start(place.TweenScale(scale, GrowthTime), m_CurvesScale, i, delay);

            void SetX(float x) => place.LocalPosition = place.LocalPosition with { X = x };
            void SetY(float y) => place.LocalPosition = place.LocalPosition with { Y = y };
        }
    }

    /// <summary>A single reward has the page to itself, so its long name need not shrink to the width of its cell.</summary>
    private static void WidenTexts(ItemDisplay display, float width)
    {
        foreach (var label in new[] { display.m_NameLabel, display.m_EffectLabel })
        {
            if (label != null)
                ((CanvasTransform)label.Transform).SizeDelta += new Vector2(width, 0);
        }
    }

    /// <summary>What exists only once, such as clothes or a restaurant, fills the space between heading and name.</summary>
    private void EnlargeIcon(ItemDisplay display, float cell)
    {
        var icon = display.ItemIcon;
        if (icon == null || icon.Sprite == null
            || display.QuantityLabel != null && display.QuantityLabel.SceneObject.IsActive
            || display.m_TotemDurationContainer != null && display.m_TotemDurationContainer.IsActive)
            return;
        var (place, size) = (icon.Transform, icon.Transform.Size);
        var scale = Math.Clamp(icon.Sprite.Size.Y * Canvas.UnitsPerWorldUnit / size.Y, 1, LargestIcon);
        place.Size = size * scale;
        // Its lower edge moves into the place of the amount.
        place.LocalPosition += new Vector3(0, (scale - 1) * size.Y / 2 - AmountHeight * cell, 0);
        m_Heading.Transform.LocalPosition += new Vector3(0, (scale - 1) / (LargestIcon - 1) * HeadingRise * cell, 0);
    }

    /// <summary>Puts the plate behind the items, and the reason on its upper edge.</summary>
    /// <param name="cell">Height of an item at its full size.</param>
    private void PlacePlate(float cell)
    {
        foreach (var label in m_Items.SelectMany(static item => new[] { item.m_NameLabel, item.m_EffectLabel }))
        {
            // White letters are for the dark page.
            if (label != null)
                (label.Colour, label.Block.Trim) = (m_ReasonLabel.Colour, m_ReasonLabel.Block.Trim);
        }
        // The icons reach to the upper edge of their cells.
        var air = m_GridSize.Y * 0.1f;
        var note = m_Items.Exists(static item => item.m_EffectLabel != null && item.m_EffectLabel.Text != "")
            ? 0.17f * cell
            : 0;
        var below = WaitsForClick ? 0.38f * cell + note : 0;
        if (m_ReasonLabel.Text != "")
        {
            air = (0.115f + 0.11f * ReasonLines) * cell;
            PlaceWithReason(m_GridSize.Y + air + below, air, cell);
        }
        var (plate, middle) = ((CanvasTransform)m_Plate.Transform, m_RewardContainer.LocalPosition);
        var width = m_GridSize.X + m_GridSize.Y * 0.2f;
        // The hint needs room, and the reason should hardly be wider.
        if (WaitsForClick)
            width = Math.Max(width, cell * 1.55f);
        if (m_ReasonLabel.Text != "")
            width = Math.Max(
                width, Math.Min(m_ReasonLabel.GetLayoutSize(Axis.Horizontal).Preferred, cell * WidestPlate));
        (plate.Size, plate.LocalPosition) =
            (new Vector2(width, m_GridSize.Y + air + below), middle with { Y = middle.Y + (air - below) / 2 });
        m_Reason.Transform.LocalPosition = middle with { Y = middle.Y + m_GridSize.Y / 2 + air };
        m_Hint.Transform.LocalPosition = middle with { Y = middle.Y - m_GridSize.Y / 2 - note - 0.17f * cell };
        m_Plate.TweenAlpha(1, PlateFadeTime);
        if (WaitsForClick)
            m_Veil.TweenAlpha(1, FadeTime);
    }

    /// <summary>Leaves what has just been built in town, or a letter's text, visible.</summary>
    /// <param name="height">Height of the whole plate.</param>
    /// <param name="air">Distance from its upper edge to the items.</param>
    private void PlaceWithReason(float height, float air, float cell)
    {
        var isInTown = IsTownSeenBelow;
        m_IsLow = isInTown && MapCameraManager.InstanceOrNull is not { IsShownPlaceLow: true };
        var letters = InboxModal.IsInboxModalOpen ? InboxModal.CurrentInstance : null;
        // Otherwise it lies right below the counters, where many reasons need room above.
        var top = m_IsLow || letters != null ? height - LowEdge * cell
            : isInTown ? (1.44f - 0.085f * ReasonLines) * cell
            : height / 2;
        if (letters != null)
            m_RewardContainer.Position =
                m_RewardContainer.Position with { X = letters.m_CollectButton.Transform.Position.X };
        m_RewardContainer.LocalPosition =
            m_RewardContainer.LocalPosition with { Y = top - air - m_GridSize.Y / 2 };
    }

    /// <summary>Uses the default easing when there are more items than curves.</summary>
    private void Start(Tween tween, MultiDimensionalAnimationCurve[] curves, int item, float delay)
    {
        if (m_Items.Count <= curves.Length)
            tween.WithEase(curves[m_Items.Count - 1].curveArray[item]);
        tween.WithDelay(delay).BoundTo(this).Named(this);
    }

    private void StartGleams()
    {
        foreach (var (item, delay) in m_Items.Zip(s_GleamDelays[m_Items.Count - 1]))
        {
            var gleam = item.SceneObject.FindBelow<CanvasFlashAnimController>();
            if (gleam != null)
                StartRoutine(Gleam(gleam, delay));
        }
        CallLater(nameof(StartGleams), 2);

        static IEnumerator<Wait> Gleam(CanvasFlashAnimController gleam, float delay)
        {
            yield return Wait.Seconds(delay);
            gleam.Play("large", playLooped: false);
        }
    }

    private void TriggerIntroSunburstAnimation()
    {
        m_ShouldPlaySunburstIntro = true;
        PlaySunburstAnimation(["intro", "loop"], loopFinalLabel: true);
    }

    private void TriggerOutroSunburstAnimation()
    {
        m_ShouldPlaySunburstIntro = false;
        PlaySunburstAnimation(["outro"], loopFinalLabel: false);
    }

    private void EnsureSunburstIntroIsPlaying()
    {
        if (m_ShouldPlaySunburstIntro && !m_SunburstController.IsPlaying)
            TriggerIntroSunburstAnimation();
    }

    private void PlaySunburstAnimation(string[] parts, bool loopFinalLabel)
    {
        if (!m_HasPage)
            return;
        var labels = Array.ConvertAll(parts, part => Math.Clamp(m_Items.Count, 1, s_GleamDelays.Length) + part);
        m_SunburstController.Stop();
        if (!m_SunburstController.PlaySequence(labels, loopFinalLabel))
            DebugUtils.LogError(
                "There was a problem playing the given sequence for the sunburst animation. Label sequence="
                + string.Join(", ", labels));
    }

    private void StartClosingModal()
    {
        if (m_Closing)
            return;
        m_Closing = true;
        CancelCalls();
        StopRoutines();
        Runtime.Tweens.Kill(this);
        m_Background.TweenAlpha(0, FadeTime);
        m_Veil.TweenAlpha(0, FadeTime);
        m_Reason.TweenAlpha(0, PlateFadeTime);
        m_Plate.TweenAlpha(0, PlateFadeTime);
        m_Hint.TweenAlpha(0, PlateFadeTime);
        TriggerOutroSunburstAnimation();
        m_RewardAudio?.Stop(1);
        foreach (var display in m_Items)
        {
            // They would pass over the texts of the screen below.
            SceneNodeView.SetActive(display.m_NameLabel, false);
            SceneNodeView.SetActive(display.m_EffectLabel, false);
            m_CollectToHUD.FlyToHud(display.SceneObject, display.Item!, m_FastCollect && !m_IsForSlot);
            AudioUtils.PlayFlyAudioForAwardableItem(display.Item!);
        }
        var delay = m_FastCollect ? 0.4f : m_LeaveDelay;
        // Counters in the same place stay until those below show the new amount.
        if (!m_AreCountersAligned)
            CallLater(nameof(HideCounters), delay - FadeTime);
        CallLater(nameof(CloseModal), delay);
    }

    /// <summary>Puts the counters over those of the screen below, which fade out meanwhile.</summary>
    private void AlignCounters()
    {
        var below = SceneUtils.GetComponentInScene<StaticCurrencyHud>(FindSceneBelow());
        if (below == null)
            return;
        m_CurrencyHud.Layout();
        var shown = m_CurrencyHud.Items.Where(static item => item.ShouldShow && item.Root != null).ToList();
        var (own, other) = shown.Select(item => (item, below.FindItem(item.Name)))
            .FirstOrDefault(static pair => pair.Item2 is { ShouldShow: true } counter && counter.Root != null);
        if (own is null)
            return;
        var way = other!.Root!.Position - own.Root!.Position;
        // Some screens have their counters elsewhere.
        m_AreCountersAligned =
            Math.Abs(way.Y) < SameHeight && shown.TrueForAll(item => item.Root!.Position.X + way.X > 0);
        if (m_AreCountersAligned)
            m_CurrencyHud.Transform.Position += way with { Z = 0 };
    }

    private void HideCounters() => m_HudFader.ForceHideCanvas = true;

    /// <summary>
    /// Returns the position of a click on the screen below, which is visible. A click on the rewards, or a repeated one,
    /// is not meant for it and might buy something there.
    /// </summary>
    private Vector2? FindClickBelow()
    {
        if (Runtime.Input.Touches is not [{ Phase: TouchPhase.Ended, Position: var click }])
            return null;
        var now = Runtime.Clock.RealTime;
        var isRepeated = Vector2.Distance(click, m_LastClick) < SamePlace
            && now - m_LastClickTime < (m_Closing && !IsOnlyFlight ? RepetitionTimeInFlight : RepetitionTime);
        (m_LastClick, m_LastClickTime) = (click, now);
        var distance = Vector2.Abs(m_RewardContainer.FromScreen(click)) * 2;
        // Nobody can aim at them yet when they have only just come.
        var isOnItems = !m_Closing && !IsOnlyFlight && now - m_ArrivalTime > DoubleClickTime
            && (distance.X < m_GridSize.X && distance.Y < m_GridSize.Y
                || m_Hint.SceneObject.IsActive
                && Array.Exists([m_Plate, m_Reason, m_Hint], part => ((CanvasTransform)part.Transform).Covers(click)));
        return m_FastCollect && !IsOnlyFlight || m_HasPage && !m_Closing || isRepeated || isOnItems
            || KeptClick.GoesOn(click) || !CanBeMeantBelow(click)
            ? null : click;
    }

    /// <summary>
    /// Returns whether a click can be meant for a window below the rewards, and not only for them: nobody buys what has
    /// faded out, or what is shaded while the rewards ask for a click. The way out counts always.
    /// </summary>
    private bool CanBeMeantBelow(Vector2 click)
    {
        if (FindSceneBelow() is not { } below)
            return true;
        var buttons = below.FindAll<Control>().FindAll(button =>
            button.SceneObject.IsActiveInTree && button.Transform.Covers(click));
        if (IsTownSeenBelow)
            return !m_Hint.SceneObject.IsActive || !buttons.Exists(static button =>
                FindFader(button) is var fader && fader != null && fader.m_MakesRoomForCard && fader.IsFadedOut);
        return buttons.OfType<ButtonAdv>().Any(static button => button.m_IsWayOut)
            || (m_Closing || !m_Hint.SceneObject.IsActive)
                && !buttons.Exists(static button =>
                    FindFader(button) is var fader && fader != null && fader.IsFadedOut);

        static CanvasFocusFader? FindFader(Control button) => button.SceneObject.FindAbove<CanvasFocusFader>();
    }

    /// <summary>Waits for the end of a click, which would be lost between two screens.</summary>
    private void CloseModal()
    {
        if (Runtime.Input.Touches.Length > 0 && m_CloseButton.SceneObject.IsActive)
            CallLater(nameof(CloseModal), 0.05f);
        else
            Close(m_EarlyClick);
    }

    /// <param name="isForButton">Whether the click counts for buttons and markers only, not for what stands in town.</param>
    private void Close(Vector2? clickBelow, bool isForButton = false)
    {
        SceneNodeView.SetActive(m_CloseButton, false);
        GameState.Of<WayOut>().IsLeftInFlight = m_Closing && clickBelow is not null && clickBelow != m_EarlyClick;
        var scenes = SceneManager.Instance;
        var below = FindSceneBelow();
        scenes.PopScene(SceneObject.Scene, allowWhenTransitioning: true, _ =>
        {
            var wayOut = GameState.Of<WayOut>();
            wayOut.HasClickBelow = clickBelow is not null;
            InvokeUtils.ProtectedInvoke(m_OnCloseCallback);
            wayOut.HasClickBelow = false;
            if (clickBelow is { } place)
                DelayedCallbackExecutor.Instance.Add(() =>
                {
                    // Only further rewards pass it on.
                    if (!scenes.IsTopLoadedScene(below) || scenes.IsTransitioning)
                        KeepClick(place);
                    else if (isForButton && !MapInput.IsMarkerAt(place))
                        Runtime.Pointers.Click(place);
                    else
                        KeptClick.Repeat(place);
                }, PauseBetweenButtons);
        });
    }

    private sealed class WayOut
    {
        public bool HasClickBelow, IsLeftInFlight;

        /// <summary>Click on the screen below that something else had covered meanwhile, and when that was.</summary>
        public Vector2 CoveredClick;
        public double CoveredClickTime = double.NegativeInfinity;
    }

    /// <summary>One curve per item.</summary>
    public sealed class MultiDimensionalAnimationCurve
    {
        public Curve[] curveArray = [];
    }
}
