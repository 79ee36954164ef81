/*
 * Connects the button to an entity whose purchasable component holds the state. Setup finds the
 * store package and registers listeners; from then on taps, countdowns and changes to the player
 * data lead to a new state, which Show passes to the animator. UpdateView derives the state from
 * ownership, funds and cooldown, while OnTapped moves it on and buys or uses the boost. A boost
 * that is locked or has no package is not offered and ignores taps. The button can also have the
 * cook explain the boost, and the explanations already given are shared between buttons.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Button of a boost that can be used during a level. If the player has none left, the first tap asks for confirmation
/// and the second buys and uses one. The price is charged with the level report.
/// </summary>
public sealed partial class PurchasableComponentView : AComponentView<PurchasableComponent>, ITappedListener,
    ICountdownListener, ICountdownEndedListener, IPurchasableListener
{
    private const string Gap = "  ";

    /// <summary>Seconds between the taps that buy a boost. Quicker ones were meant for the boost that has just run out.</summary>
    private const double TimeToConfirm = 0.5;

    /// <summary>Seconds for which the button is highlighted while the cook introduces it.</summary>
    private const float SecondsToIntroduce = 3.6f;

    private const string RefusedSound = "event:/sfx/general_gameplay/tap_effect_negative";
    private const string BoughtSound = "event:/sfx/general_gameplay/microboost_purchase_refill";

    [Authored] internal PriceDisplay m_PriceDisplay;
    [Authored] internal Label m_InsufficientCurrencyText;
    [Authored] internal Label[] m_OwnedQuantityTexts = [];

    /// <summary>Taps on it use the boost.</summary>
    [Authored] internal TappableComponentView m_TappableUse;

    /// <summary>Whether the button says why the boost cannot be used; otherwise the cook does.</summary>
    [Authored] internal bool m_ShowsMissingTarget;

    /// <summary>Has a state for each <see cref="PurchasableState"/>.</summary>
    [Authored] internal Animator m_Animator;

    [Authored] internal FlashAnimQuantityListener m_DisabledDuringCountdown;
    [Authored] internal SkeletonAnimation m_ReminderAnimation;

    [Authored] internal string m_ReminderAnimationActiveLabel = "Active";
    [Authored] internal string m_ReminderAnimationIdleLabel = "Idle";
    [Authored] internal string m_ReminderAnimationNoneLabel = "None";

    private readonly bool m_PurchaseAtLevelFinish = true;
    private GameEntity? m_TappableUseEntity;
    private StorePackage? m_StorePackage;
    /// <summary>
    /// Starts at a value no quantity has, so the first update writes the texts even if the player
    /// owns 0.
    /// </summary>
    private int m_PreviousOwnedQuantity = int.MinValue;
    private bool m_CooledDown = true;
    /// <summary>
    /// Real time of the tap that asked for confirmation.
    /// </summary>
    private double m_AskedAt;
    private bool m_HasBeenSetUp;
    private bool m_HasExplained;
    /// <summary>
    /// Tells the timer of TryIntroduce that a reminder has taken over the highlight and must not be
    /// cut short.
    /// </summary>
    private bool m_IsReminding;
    private bool m_IsPurchasableBoostLocked;
    private PurchasableState m_PreviousState;

    /// <summary>
    /// Arguments: item, and "Source" when one was bought or "Sink" when the boost starts to cool down.
    /// </summary>
    public event Action<ItemQuantity, string>? OnStateChanged;

    /// <summary>Raised when a button has been set up for an item.</summary>
    [PerGame]
    public static partial event Action<ItemQuantity> OnSetup;

    /// <summary>False while the boost would have to be bought first.</summary>
    public bool CanRemindToUse => m_PreviousState == PurchasableState.ReadyToUse;

    private static PlayerDataController Player => PlayerDataController.Instance;

    /// <summary>
    /// Every action that needs the package depends on this; a locked boost has no package because
    /// FindPackage does not look for one.
    /// </summary>
    private bool IsOffered => !m_IsPurchasableBoostLocked && m_StorePackage is not null;

    /// <summary>
    /// ReadyToRefill is not disabled although the player has none left, because a tap then offers
    /// the purchase.
    /// </summary>
    public static bool IsDisabled(PurchasableState state) =>
        state is PurchasableState.InsufficientFunds or PurchasableState.NotifyInsufficientFunds
            or PurchasableState.CoolingDown
        || state.HasNoTarget();

    public override void Setup()
    {
        // A second call while set up would register the listeners twice.
        if (!IsEnabled || HasSetup)
            return;
        base.Setup();
        // Package and view are prepared only the first time. When the button is enabled again, the
        // entity keeps its state and only the listeners return.
        if (!m_HasBeenSetUp)
        {
            FindPackage();
            UpdateView();
        }
        AddListeners();
        if (m_HasBeenSetUp)
            return;
        m_HasBeenSetUp = true;
        // From now on the entity's component is authoritative.
        m_ReplaceComponentDuringSetupEnabled = false;
        if (GetItem().itemQuantity is { } item)
            InvokeUtils.ProtectedInvoke(OnSetupListeners, item);
    }

    public override void TearDown()
    {
        RemoveListeners();
        base.TearDown();
    }

    /// <summary>Returns name and effect of the boost; empty when it is not offered.</summary>
    public string Describe() => IsOffered && GetItem().itemQuantity is { } item
        ? $"<b>{StringUtils.FirstToUpper(item.GetName(displayQuantity: false))}</b>\n{item.GetEffect()}"
        : "";

    /// <summary>Called at the end of the animation clip that waits for confirmation.</summary>
    public void ReadyToPurchaseStateTimedOut()
    {
        // The player may have tapped again before the clip ended, so only a button still waiting
        // goes back. The next tap then asks anew.
        if (Entity is { hasPurchasable: true, purchasable.state: PurchasableState.ReadyToPurchase })
            Restart(PurchasableState.ReadyToRefill);
    }

    public void SetCooledDown(bool cooledDown)
    {
        // Must be stored first, because UpdateView derives the state from it.
        m_CooledDown = cooledDown;
        UpdateView();
    }

    public bool TryPlayReminderAnimation()
    {
        // The animation must really play before the reminder counts and the cook speaks.
        if (!CanRemindToUse || !Highlight())
            return false;
        m_IsReminding = true;
        Explain();
        return true;
    }

    /// <summary>
    /// Lets the cook say what the boost does if the player has some but has never used one. Does so once after the game was
    /// started.
    /// </summary>
    public bool TryIntroduce()
    {
        var boostId = GetItem().refId;
        // Add comes last so that a boost is marked as explained only if everything else allows it.
        // The quantity check also fails before the first UpdateView.
        if (!IsOffered || m_PreviousOwnedQuantity < 1 || LocalSaveManager.Instance.HasUsedBoost(boostId)
            || !GameState.Of<Explanations>().BoostIds.Add(boostId))
            return false;
        m_HasExplained = true;
        TellEffect();
        Highlight();
        new Sequence().AppendInterval(SecondsToIntroduce).BoundTo(this).OnEnd(() =>
        {
            if (!m_IsReminding)
                EndReminderAnimation();
        });
        return true;
    }

    public void EndReminderAnimation()
    {
        m_IsReminding = false;
        // Not every skeleton has an idle clip; the fallback is the one for no reminder.
        var hasIdle = SkeletonUtils.AssertHasAnimationName(m_ReminderAnimation, m_ReminderAnimationIdleLabel);
        SkeletonUtils.Play(
            m_ReminderAnimation, hasIdle ? m_ReminderAnimationIdleLabel : m_ReminderAnimationNoneLabel, null);
    }

    public void OnCountdown(GameEntity entity, float totalTime) => SetCooledDown(false);

    public void OnCountdownEnded(GameEntity entity) => SetCooledDown(true);

    public void OnPurchasable(GameEntity entity, ItemQuantityComponent? item, PurchasableState state)
    {
        // States entered through Restart have been shown already and end here; changes made by
        // UpdateView or other code are shown below.
        if (state == m_PreviousState)
            return;
        if (state == PurchasableState.CoolingDown)
            TellStateChanged("Sink");
        Show(state);
    }

    public void OnTapped(GameEntity entity)
    {
        if (!entity.isTapped || !IsOffered)
            return;
        var state = Entity.purchasable.state;
        // A tap at 10.0 s that asks makes one at 10.3 s pass without sound or effect, while one at
        // 10.5 s buys.
        if (state == PurchasableState.ReadyToPurchase && Runtime.Clock.RealTime < m_AskedAt + TimeToConfirm)
            return;
        // Nobody buys a kitchen bell that does not help.
        var isRefused = state is PurchasableState.ReadyToRefill or PurchasableState.ReadyToPurchase
            && EntityBoostUtils.GetBoost(Entity)?.HasEffect(BoostEffect.Type.FixedHelperOrderInMilliseconds) == true
            && StartHelperBoostSystem.TryRefuse(Contexts.sharedInstance.game);
        if (isRefused || IsDisabled(state))
            PlaySound(RefusedSound);
        else if (state == PurchasableState.ReadyToPurchase)
            PlaySound(BoughtSound);
        // The state stays as it is, so a refused boost costs nothing and the question is not
        // asked.
        if (isRefused)
            return;
        switch (state)
        {
            case PurchasableState.InsufficientFunds or PurchasableState.NotifyInsufficientFunds:
                Restart(PurchasableState.NotifyInsufficientFunds);
                break;
            case PurchasableState.CoolingDown:
                break;
            // Must stand before the general case for a missing target, which would otherwise take
            // these states too.
            case PurchasableState.NoTarget or PurchasableState.NotifyNoTarget
                when m_ShowsMissingTarget:
                Restart(PurchasableState.NotifyNoTarget);
                break;
            case PurchasableState.NoTarget or PurchasableState.NotifyNoTarget:
                // The cook says why it cannot be used.
                TryUse();
                break;
            case PurchasableState.ReadyToRefill:
                // Taken before the state changes, as the next tap is measured against it.
                m_AskedAt = Runtime.Clock.RealTime;
                Restart(PurchasableState.ReadyToPurchase);
                TellEffect();
                break;
            case PurchasableState.ReadyToPurchase:
                // If the purchase fails, the button keeps waiting for confirmation and nothing is
                // used.
                if (!Player.PurchasePackage(m_StorePackage!, venueId: 0, m_PurchaseAtLevelFinish))
                    return;
                TellStateChanged("Source");
                // Comes before Use, which writes the entity's current state back along with the
                // item.
                Restart(PurchasableState.ReadyToUse);
                Use();
                break;
            case PurchasableState.ReadyToUse:
                Use();
                break;
            default:
                DebugUtils.LogError($"OnTapped: Expected to handle state={state}");
                break;
        }
    }

    protected override void Enabled()
    {
        // The first setup is started from outside; this only restores the listeners after the
        // button was disabled.
        if (m_HasBeenSetUp)
            Setup();
    }

    private static void PlaySound(string path) => AudioManager.Instance.PlaySound(path);

    /// <summary>
    /// The entity's item counts once it exists; before that the component's own is used.
    /// </summary>
    private ItemQuantityComponent GetItem() => Entity.hasItemQuantity ? Entity.itemQuantity : m_Component.item!;

    private void FindPackage()
    {
        var item = GetItem();
        // Only boosts can be locked, by a level not yet reached; other items count as unlocked.
        if (item.type == AwardableItemType.Boost
            && ItemQuantity.GetObject(item.type, item.refId) is Boost boost)
            m_IsPurchasableBoostLocked = !LevelSelectionController.IsFiniteLevelUnlocked(boost.UnlockLevelPath);
        if (!m_IsPurchasableBoostLocked)
            m_StorePackage = StorePackageUtils.FindPackageWithExactContent(
                Player.BoostConsumer.LevelPackages, item.type, item.refId, logError: true);
        // The package decides how many are bought at once: if its first reward holds 3, the item
        // gets 3, whatever was authored.
        var quantity = m_StorePackage is null
            ? item.quantity
            : StorePackageUtils.GetFirstRewardQuantity(m_StorePackage);
        Entity.ReplaceItemQuantity(item.type, item.refId, quantity, item.upgradeItem);
        Entity.itemQuantity.CacheQuantity();
        // Replaced after the item, so that the purchasable component refers to the new one with
        // its cached quantity.
        Entity.ReplacePurchasable(Entity.itemQuantity, Entity.purchasable.state);
    }

    private void UpdateView()
    {
        if (!IsOffered || !Entity.hasPurchasable)
            return;
        var cost = StorePackageUtils.GetCostComponents(m_StorePackage) ?? [];
        m_PriceDisplay.SetItemQuantity(cost, Gap);
        var owned = Player.GetQuantity(GetItem().type, GetItem().refId);
        // Player data can change for many reasons; the texts are formatted anew only when this
        // quantity has changed.
        if (owned != m_PreviousOwnedQuantity)
        {
            m_PreviousOwnedQuantity = owned;
            foreach (var text in m_OwnedQuantityTexts)
                text.Text = StringUtils.FormatNumber(owned);
        }
        // An empty string means that the player can afford the price. The text then keeps its last
        // content.
        var missing = PlayerDataUtils.GetInsufficientString(cost);
        if (missing != "")
            m_InsufficientCurrencyText.Text = missing;

        var state = Entity.purchasable.state;
        var next = GetState(state, owned > 0, canAfford: missing == "");
        // Replacing the component only on a real change spares listeners an update for each change
        // in the player data.
        if (next != state)
            Entity.ReplacePurchasable(Entity.purchasable.item, next);
        // Also needed when the state is unchanged, since Show does not run then.
        SetUsable(next);
    }

    /// <summary>
    /// The first matching rule wins: missing target, cooldown, owned, too expensive, for sale. With
    /// 0 owned and enough money, ReadyToPurchase is kept, so an update between two taps does not
    /// withdraw the question; NotifyInsufficientFunds becomes ReadyToRefill.
    /// </summary>
    private PurchasableState GetState(PurchasableState state, bool isOwned, bool canAfford)
    {
        // This class does not find out whether there is a target, so it leaves these states until
        // other code changes them.
        if (state.HasNoTarget())
            return state;
        if (!m_CooledDown)
            return PurchasableState.CoolingDown;
        if (isOwned)
            return PurchasableState.ReadyToUse;
        if (!canAfford)
            return state == PurchasableState.NotifyInsufficientFunds ? state : PurchasableState.InsufficientFunds;
        return state == PurchasableState.ReadyToPurchase ? state : PurchasableState.ReadyToRefill;
    }

    /// <summary>Enters a state, restarting it if it is already active.</summary>
    private void Restart(PurchasableState state)
    {
        // Showing comes first and sets m_PreviousState, so OnPurchasable recognises the state and
        // does not play it twice. Calling Show directly also restarts the animation when the state
        // stays the same.
        Show(state);
        Entity.ReplacePurchasable(Entity.purchasable.item, state);
    }

    /// <summary>
    /// Lets the cook say what the boost does: once in a shift until the player has used it, then only the first time after the
    /// game was started. Why he has stopped matters more.
    /// </summary>
    private void Explain()
    {
        var boostId = GetItem().refId;
        // Add is true for the first explanation since the game was started, which is then given
        // even for a boost used before. Later shifts explain only boosts never used. While the
        // helper has stopped, Add is not reached, so the first time is not used up.
        if (m_HasExplained || FreezeVenueHelperSystem.HasStopped(Contexts.sharedInstance.game)
            || !GameState.Of<Explanations>().BoostIds.Add(boostId) && LocalSaveManager.Instance.HasUsedBoost(boostId))
            return;
        m_HasExplained = true;
        TellEffect();
    }

    private bool Highlight() =>
        SkeletonUtils.Play(m_ReminderAnimation, m_ReminderAnimationActiveLabel, animationLoop: true, null);

    private void TellEffect()
    {
        if (GetItem().itemQuantity is { } item)
            HelperUtils.AddSpeechBubble(
                Contexts.sharedInstance.game, "HelperBoostEffect",
                [item.GetName(displayQuantity: false) ?? "", item.GetEffect()]);
    }

    private void Show(PurchasableState state)
    {
        m_PreviousState = state;
        m_Animator.Play(state.ToString());
        SetUsable(state);
    }

    private void SetUsable(PurchasableState state) => m_DisabledDuringCountdown.Usable = !IsDisabled(state);

    private void Use()
    {
        // Only Use records the boost as used. OnTapped calls TryUse alone when there is no target,
        // so that a failed attempt does not silence later explanations.
        TryUse();
        LocalSaveManager.Instance.SetBoostUsed(GetItem().refId);
    }

    private void TryUse()
    {
        var item = GetItem();
        // Writes the same values again to renew the component and its cached quantity before the
        // use is signalled.
        Entity.ReplaceItemQuantity(item.type, item.refId, item.quantity, item.upgradeItem);
        Entity.itemQuantity.CacheQuantity();
        Entity.ReplacePurchasable(Entity.itemQuantity, Entity.purchasable.state);
        // Set last, when item and purchasable are up to date for whoever reacts to the flag.
        Entity.isItemUsed = true;
    }

    private void TellStateChanged(string change)
    {
        if (GetItem().itemQuantity is { } item)
            InvokeUtils.ProtectedInvoke(OnStateChanged, item, change);
    }

    private void AddListeners()
    {
        Player.OnUpdated += UpdateView;
        // Kept so that RemoveListeners addresses the same entity that received the listener here.
        m_TappableUseEntity = m_TappableUse.Entity;
        m_TappableUseEntity?.AddTappedListener(this);
        Entity.AddCountdownListener(this);
        Entity.AddCountdownEndedListener(this);
        Entity.AddPurchasableListener(this);
    }

    private void RemoveListeners()
    {
        // During shutdown the player data or the entities may be gone before the button, so each
        // is checked before its listener is removed.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= UpdateView;
        if (m_TappableUseEntity is { isEnabled: true, hasTappedListener: true } touched)
            touched.RemoveTappedListener(this);
        if (LinkedEntity is not { isEnabled: true } entity)
            return;
        if (entity.hasCountdownListener)
            entity.RemoveCountdownListener(this);
        if (entity.hasCountdownEndedListener)
            entity.RemoveCountdownEndedListener(this);
        if (entity.hasPurchasableListener)
            entity.RemovePurchasableListener(this);
    }

    /// <summary>
    /// Ids of the boosts the cook has explained, kept in GameState so that a new button for the
    /// same boost knows about it.
    /// </summary>
    private sealed class Explanations
    {
        public HashSet<int> BoostIds { get; } = [];
    }
}
