/*
 * Runs the screen of one wheel from opening to spinning. The static Open brings an outdated wheel
 * up to date, changes the scene and then either shows the buttons or starts a spin after a pause.
 * Created hides the buttons and listens for the spin events, and Populate fills the slots and
 * tells m_Spin where to stop. When a spin starts, the input is blocked until the handling of the
 * prize releases it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Scene of one wheel. After each spin it collects the prize, shows it and requests the new state of the wheel.
/// </summary>
public sealed partial class GGWheelUI : Component
{
    private const float HintTime = 0.5f, HighlightTime = 0.25f;

    /// <summary>Time in which the player sees the prizes before a bought spin begins.</summary>
    private const float SecondsBeforeSpin = 1;

    private const int Highlights = 2;

    /// <summary>In slot order, at least as many as the wheel has.</summary>
    [Authored] internal GGWSlotUI[] m_Slots = [];

    [Authored] internal Sprite m_JackpotSlotBG = null!;
    /// <summary>
    /// Used in turn by the slots without a jackpot. It must not be empty when there is such a slot,
    /// because BackgroundOf divides by its length.
    /// </summary>
    [Authored] internal Sprite[] m_CommonSlotBGs = [];

    /// <summary>Background of prizes that are no tokens.</summary>
    [Authored] internal Sprite m_NonTokenRewardBG = null!;

    /// <summary>
    /// Populate picks the wheel by this value from the scene, not by the type given to Open, so the
    /// two have to agree.
    /// </summary>
    [Authored] internal GGWType m_Type;
    /// <summary>
    /// Its active state also tells the handlers whether presses count at the moment.
    /// </summary>
    [Authored] internal SceneObject m_CloseButton = null!;
    [Authored] internal SceneObject m_SpinButton = null!;
    [Authored] internal Label m_SwipeHint = null!;
    [Authored] internal GGWSpin m_Spin = null!;
    [Authored] internal CurrencyHudBase m_CurrencyHud = null!;
    [Authored] internal SkeletonAnimation m_Host;
    [Authored] internal PriceDisplay m_ManualShufflePrice;
    [Authored] internal ParticleEmitter m_ShuffleParticles = null!;

    private GGWheel? m_Wheel;
    private Tween? m_HintTween;

    private static SceneManager Scenes => SceneManager.Instance;

    /// <summary>Opens the wheel of this type after loading its state.</summary>
    /// <param name="spins">Also spins it.</param>
    public static void Open(GGWType ggwType, bool spins = false)
    {
        var wheelId = GGWUtils.GetGGWIdForType(ggwType);
        // The result of the shuffle is ignored: after a failure the screen still opens, with the
        // state known so far.
        if (GGWUtils.IsShuffleRequired(wheelId))
            GGWUtils.GGWShuffleRequest(wheelId, (_, _) => Show());
        else
            Show();

        void Show() => Scenes.ChangeScene(GGWUtils.GetGGWSceneForType(ggwType), scene =>
        {
            var screen = SceneUtils.GetComponentInScene<GGWheelUI>(scene);
            if (screen == null)
                return;
            // Lifts the hiding done in Created, unless the wheel is going to spin by itself.
            screen.ShowButtons(!spins);
            if (spins)
                screen.CallLater(nameof(Spin), SecondsBeforeSpin);
        });
    }

    /// <summary>
    /// Opens the wheel without spinning it, and does nothing when the id is unknown.
    /// </summary>
    public static void Open(int wheelId)
    {
        if (GGWUtils.GetGGWheelOfId(wheelId) is { } wheel)
            Open(wheel.ggwType);
    }

    /// <summary>Ignored while the wheel turns or its prize is pending, because the back key calls it too.</summary>
    public void OnCloseButtonPressed()
    {
        if (m_CloseButton.IsActive)
            Scenes.ChangeScene(ScenePaths.kMap, static _ => GGWUtils.OpenGGWTabs());
    }

    public void OnSpinButtonPressed()
    {
        if (m_CloseButton.IsActive && m_Wheel is not null)
            Spin();
    }

    /// <summary>
    /// Offers the paid shuffle if the player has at least one spin for this wheel. When the
    /// currency falls short, the store flow comes first and the question follows once the player
    /// can pay.
    /// </summary>
    public void OnManualShufflePressed()
    {
        if (!m_CloseButton.IsActive || m_Wheel is not { } wheel || GGWUtils.GetGGWWheelSpinsForId(wheel.id) < 1)
            return;
        var result = StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
            wheel.manualShuffleCost, GGWUtils.ItemInStore, null, (canPay, _) =>
            {
                if (canPay)
                    GlobalStoreManager.Instance.AskAfterShortfall(this, Ask);
            });
        // None means that no store flow was opened. Otherwise the callback above asks, and asking
        // here too would show the question twice.
        if (result == StoreUIUtils.OpenICFlowResult.None)
            Ask();

        void Ask() => StoreUIUtils.AskBeforePaying(
            "ggw:wheel:question", wheel.manualShuffleCost!.components, isAgreed =>
            {
                // The screen may have closed while the question was open.
                if (isAgreed && Live.Exists(this))
                    Shuffle(wheel.id);
            });
    }

    protected override void Created()
    {
        ShowParticles(false);
        // A wheel that spins at once offers no choice, not even while it opens.
        ShowButtons(false);
        GameEventManager.AddObserver<GGWSpinStarted>(OnSpinStarted);
        GameEventManager.AddObserver<GGWSpinCompleted>(OnSpinCompleted);
    }

    /// <summary>The prizes are there before the loading screen opens.</summary>
    protected override void Started() => Populate();

    /// <summary>
    /// The observers are registered with a static manager, which would otherwise go on calling this
    /// screen after its end.
    /// </summary>
    protected override void Destroyed()
    {
        m_HintTween?.Kill();
        GameEventManager.RemoveObserver<GGWSpinStarted>(OnSpinStarted);
        GameEventManager.RemoveObserver<GGWSpinCompleted>(OnSpinCompleted);
    }

    /// <summary>
    /// Runs at the start and again after each successful shuffle, so it has to replace what the
    /// last run left behind. Without a known wheel the screen stays as it is.
    /// </summary>
    private void Populate()
    {
        m_Wheel = GGWUtils.GetGGWheelOfId(GGWUtils.GetGGWIdForType(m_Type));
        if (m_Wheel is null)
            return;
        m_ManualShufflePrice.SetCost(m_Wheel.manualShuffleCost, GGWUtils.CostDivider);
        // The winning slot belongs to the loaded state, so it is settled before the player swipes.
        m_Spin.SetTargetRewardSlot(m_Wheel.winnerSlotNum);
        foreach (var (i, slot) in m_Wheel.ggwSlots.Index())
            m_Slots[i].Populate(slot, BackgroundOf(slot, i), RewardBackgroundOf(slot));
        StartHint();
        // Turns by whole slots, so the wheel does not rest in the same position each time. With 8
        // slots a step is 45 degrees, and 2 steps make 90.
        m_Spin.Turn(360f / m_Slots.Length * Runtime.Random.Range(2, 5));
    }

    /// <summary>
    /// If the spin did not start, no event follows that would bring back the buttons hidden by
    /// Open. They are shown here instead.
    /// </summary>
    private void Spin()
    {
        m_Spin.Spin();
        if (!m_Spin.IsSpinning)
            ShowButtons(true);
    }

    /// <summary>
    /// With three common backgrounds, slots 0, 1, 2 and 3 get the entries 1, 2, 0 and 1. A jackpot
    /// slot also uses up its turn.
    /// </summary>
    private Sprite BackgroundOf(GGWSlot slot, int index) => slot.rewardTier?.tier == GGWRewardTierEnum.Jackpot
        ? m_JackpotSlotBG
        : m_CommonSlotBGs[(index + 1) % m_CommonSlotBGs.Length];

    /// <summary>
    /// Returns null for a RewardPool item, and also when the reward or its first item is missing.
    /// </summary>
    private Sprite? RewardBackgroundOf(GGWSlot slot) =>
        GGWUtils.GetFirstItem(GGWUtils.GetGGWRewardOfId(slot.ggwRewardId)) is null or { type: AwardableItemType.RewardPool }
            ? null
            : m_NonTokenRewardBG;

    private void StartHint()
    {
        // Two tweens would otherwise work on the same colour after a shuffle. The alpha is reset
        // because the old one can stop at any point.
        m_HintTween?.Kill();
        m_SwipeHint.Colour = m_SwipeHint.Colour.WithAlpha(1);
        m_HintTween = m_SwipeHint.TweenAlpha(0.8f, HintTime).RepeatForever(goesBack: true);
    }

    private void OnSpinStarted(GameEvent gameEvent)
    {
        m_HintTween?.Pause();
        BlockInput(true);
    }

    /// <summary>
    /// Keeps the spin, the HUD and the buttons in step. GoOn departs from this on purpose and
    /// releases just the HUD and the exit.
    /// </summary>
    private void BlockInput(bool block)
    {
        BlockGGWSpin.Post(block);
        m_CurrencyHud.DisableHudItemInputs(block);
        ShowButtons(!block);
    }

    private void ShowButtons(bool areShown)
    {
        m_CloseButton.IsActive = areShown;
        m_SpinButton.IsActive = areShown;
        m_SwipeHint.SceneObject.IsActive = areShown;
        // Hides the parent, so that whatever surrounds the price goes with it. The price therefore
        // needs a parent in the scene.
        m_ManualShufflePrice.SceneObject.Parent!.IsActive = areShown;
    }

    private void ShowParticles(bool isShown)
    {
        m_ShuffleParticles.SceneObject.IsActive = isShown;
        if (isShown)
            m_ShuffleParticles.Play();
        else
            m_ShuffleParticles.Stop();
    }
}
