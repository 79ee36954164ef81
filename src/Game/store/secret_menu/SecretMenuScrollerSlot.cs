/*
 * Shows one reward of the secret menu: its background, picture, amount, number and whether it is
 * locked, ready or collected. Populate stores the node and flags, hides the content, and reaches
 * FillSlot at once or, for a reward box, when RewardManager delivers its contents. The other
 * methods read those stored fields, so Populate has to come first. State is computed from the
 * currency owned at that moment and is not refreshed until the slot is filled again. Frame starts
 * the bounce of a reward that can be claimed, while an unlock event makes the remaining slots jump
 * or spin.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward of the secret menu with its current action.</summary>
public sealed partial class SecretMenuScrollerSlot : Component
{
    /// <summary>
    /// Inclusive limit for names in m_RewardAmount: 20 characters still fit, while a name of 21
    /// gives way to the quantity.
    /// </summary>
    private const int LongestName = 20;

    [Authored] internal SceneObject m_RootNode;
    [Authored] internal CanvasGroup m_CanvasGroup;
    [Authored] internal CanvasTransform m_Transform;
    /// <summary>
    /// Stay hidden while the node has no reward or the contents of its box have not arrived.
    /// </summary>
    [Authored] internal SceneObject[] m_HideOrShowIfRewardObjects = [];
    [Authored] internal Image m_BackgroundImage;
    /// <summary>
    /// May be null, in which case ShowBackground falls back to m_BackgroundImage, as it does for
    /// the grand prize.
    /// </summary>
    [Authored] internal Image? m_BackgroundImageAlternate;
    [Authored] internal Image? m_BackgroundImageGrandPrize;

    /// <summary>Replaces the usual background when the reward is available or collected.</summary>
    [Authored] internal Image? m_ReadyBackground;

    /// <inheritdoc cref="m_ReadyBackground"/>
    [Authored] internal Image? m_ClaimedBackground;
    /// <summary>
    /// Stands both for a missing purchase and for a reward that is not reached yet.
    /// </summary>
    [Authored] internal SceneObject m_LockedContent;
    [Authored] internal SceneObject m_ClaimedContent;
    /// <summary>
    /// Its active state is also read back as a flag: Frame bounces the slot only while this is
    /// active, and OnPlayUnlockAnimation leaves such a slot alone.
    /// </summary>
    [Authored] internal SceneObject m_ReadyToClaimContent;
    [Authored] internal Label[] m_MilestoneNumberLabels = [];

    /// <summary>Light behind the reward that the player reaches next.</summary>
    [Authored] internal SceneObject? m_NextLight;

    /// <summary>Amount of currency required.</summary>
    [Authored] internal Label? m_ThresholdLabel;
    [Authored] internal SceneObject[] m_RepeatingMilestoneSymbols = [];
    [Authored] internal AsyncImageLAF? m_RewardImage;
    [Authored] internal Label? m_RewardAmount;
    [Authored] internal ButtonAdv[] m_ClaimButtons = [];
    [Authored] internal Label? m_ClaimText;
    [Authored] internal Animator m_Animator;
    [Authored] internal SceneObject[] m_MilestoneBadges = [];

    /// <summary>Covers a reward that requires the premium pass.</summary>
    [Authored] internal SceneObject m_Overlay;

    [Authored] internal SkeletonGraphic? m_MysteryBoxRaysAnim;
    [Authored] internal SkeletonGraphic? m_MysteryBoxChestAnim;
    [Authored] internal ButtonAdv m_LockedButton;
    [Authored] internal SceneObject m_TooltipPrefab;
    [Authored] internal SceneObject m_TooltipAnchor;

    // Amount in the first reward of the pass.
    [Authored] internal Label? m_PassiveRewardSuppliesAmount;
    [Authored] internal Label? m_PassiveRewardNIPSuppliesAmount;
    [Authored] internal Label? m_PassiveRewardFoodTruckSuppliesAmount;

    private Tooltip? m_TooltipInstance;
    private bool m_IsInteractable = true;
    /// <summary>
    /// Stays -1 until Populate. Number 1 in the paid row marks the passive reward, which counts as
    /// tall whatever it contains.
    /// </summary>
    private int m_BaseMilestoneNumber = -1;
    /// <summary>
    /// Lets Frame start the bounce once instead of restarting it on every frame. Populate clears
    /// it.
    /// </summary>
    private bool m_IsAnimatingClaimBadge;
    /// <summary>
    /// FillSlot and ShowReward rely on this being set, which holds because Populate calls FillSlot
    /// only for a node with a reward.
    /// </summary>
    private EpisodeCurrencyMeterNode? m_MeterNode;
    private bool m_IsGrandPrizeSlot;
    private SecretMenuScroller? m_ParentScroller;
    private Action<SecretMenuScrollerSlot>? m_LockButtonCallback;

    /// <summary>
    /// Result of FindBackground, which ShowBackground maps to one of the three images.
    /// </summary>
    public enum BackgroundType
    {
        Normal = 0,
        Alternate = 1,
        GrandPrize = 2,
    }

    public bool IsPaidMeterSlot { get; set; }

    public SceneObject RootNode => m_RootNode;

    public bool IsGrandPrizeSlot => m_IsGrandPrizeSlot;

    public bool IsSlotActive => SceneNodeView.GetActive(m_Transform.SceneObject);

    private static int Balance => EpisodeUtils.GetActiveEpisodeOwnedCurrency();

    /// <summary>True while the pass has not been bought.</summary>
    private bool IsSecretMenuLockedByPurchase =>
        IsPaidMeterSlot && !DashboardManager.Instance.HasPurchasedSecretMenu;

    /// <summary>
    /// Depends on the node and not on the row, so a premium node stays locked after the ordinary
    /// pass has been bought.
    /// </summary>
    private bool IsSecretMenuPremiumLockedByPurchase =>
        m_MeterNode is { IsPremiumNode: true } && !DashboardManager.Instance.HasPurchasedSecretMenuPremium;

    /// <summary>Returns true for rewards with a large picture.</summary>
    public static bool IsTallSlot(EpisodeCurrencyMeterNode? node, bool isPassivePaidSlot) =>
        isPassivePaidSlot
        || node is { isRepeating: true }
        || ItemOf(node)?.type is AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem
            or AwardableItemType.AvatarOutfit or AwardableItemType.MapItem or AwardableItemType.CollectionRoll;

    public EpisodeCurrencyMeterNode? GetMeterNode() => m_MeterNode;

    public CanvasTransform GetSlotTransform() => m_Transform;

    public int GetBaseMilestoneNumber() => m_BaseMilestoneNumber;

    /// <param name="parentScroller">Null for a slot outside the rows.</param>
    /// <param name="baseMilestoneNumber">Position in the row, from 1.</param>
    /// <param name="isInteractable">Whether the player can claim it individually.</param>
    public void Populate(
        SecretMenuScroller? parentScroller, EpisodeCurrencyMeterNode? meterNode, bool isGrandPrize, bool isPaidMeterSlot,
        int baseMilestoneNumber, bool isInteractable)
    {
        (m_ParentScroller, m_MeterNode, m_IsGrandPrizeSlot) = (parentScroller, meterNode, isGrandPrize);
        (IsPaidMeterSlot, m_BaseMilestoneNumber, m_IsInteractable) =
            (isPaidMeterSlot, baseMilestoneNumber, isInteractable);
        // The slot can be filled again for another node, whose bounce Frame must be able to start.
        m_IsAnimatingClaimBadge = false;
        // Gives, for example, "SecretMenu:PaidMeterNode#3". RenameNode also puts this in front of
        // the button names.
        RenameNode($"SecretMenu:{(isPaidMeterSlot ? "Paid" : "Free")}MeterNode#{baseMilestoneNumber}");
        GameObjectUtils.LazySetActive(m_MilestoneBadges, isInteractable && isPaidMeterSlot);
        // FillSlot shows them, once the contents are known.
        GameObjectUtils.LazySetActive(m_HideOrShowIfRewardObjects, false);
        // What only a pass opens must not look as if it had been won.
        var isReady = meterNode?.IsReadyToClaim(Balance) == true && !IsSecretMenuPremiumLockedByPurchase
            && !IsSecretMenuLockedByPurchase;
        // With a single name PlayInTurn loops it from the start, so the chest keeps its state
        // until the next Populate.
        PlayInTurn(m_MysteryBoxChestAnim, isReady ? "ReadyCollect" : "Closed");
        PlayInTurn(m_MysteryBoxRaysAnim, isReady ? "Idle" : "None");
        // A box only refers to its contents by refId, so they are requested first and the slot is
        // filled in the callback.
        if (ItemOf(meterNode) is { type: AwardableItemType.Reward } box)
            RewardManager.Instance.GetRewardAsync(box.refId, reward =>
            {
                // The slot may be destroyed before the answer comes, and a missing reward leaves
                // the content hidden.
                if (this != null && reward is not null)
                    FillSlot();
            });
        else if (meterNode?.HasReward() == true)
            FillSlot();
        // Number and announcement need only the node, so neither waits for the contents of a box.
        ShowNumber();
        AnnounceCompletion(isReady);
    }

    /// <summary>Sets the object name by which tutorials find the slot and its buttons.</summary>
    public void RenameNode(string newName)
    {
        m_RootNode.Name = newName;
        foreach (var button in m_ClaimButtons)
            Rename(button.SceneObject);
        Rename(m_LockedButton.SceneObject);

        // Keeps just the text after the last colon, so a new name replaces the old prefix instead
        // of piling up: "SecretMenu:FreeMeterNode#2:Claim" becomes
        // "SecretMenu:FreeMeterNode#3:Claim". Without a colon LastIndexOf gives -1, the range
        // starts at 0 and the whole name is kept.
        void Rename(SceneObject part) => part.Name = $"{newName}:{part.Name[(part.Name.LastIndexOf(':') + 1)..]}";
    }

    public void SetAlpha(float alpha)
    {
        // An inactive slot ignores the call and keeps its former alpha, so a caller has to set it
        // again after activating the slot.
        if (IsSlotActive)
            m_CanvasGroup.Alpha = alpha;
    }

    public void SetSlotActive(bool isActive) => GameObjectUtils.LazySetActive(m_Transform.SceneObject, isActive);

    public void PlayAnimation(string state) => m_Animator.Play(state);

    protected override void Started() =>
        GameEventManager.AddObserver<SecretMenuPlayUnlockAnimEvent>(OnPlayUnlockAnimation);

    /// <summary>
    /// Must name the same method as Started, or the event would still reach a destroyed slot.
    /// </summary>
    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<SecretMenuPlayUnlockAnimEvent>(OnPlayUnlockAnimation);

    protected override void Frame()
    {
        FindClickDuringFlight();
        // Waits until FillSlot has activated the ready content, which for a box can be some frames
        // after Populate.
        if (m_IsAnimatingClaimBadge || !m_IsInteractable || !SceneNodeView.GetActive(m_ReadyToClaimContent))
            return;
        m_IsAnimatingClaimBadge = true;
        var isTall = IsTallSlot(m_MeterNode, m_BaseMilestoneNumber == 1 && IsPaidMeterSlot);
        // The tall bounce needs the paid row. A free slot uses the ordinary one even for a tall
        // reward or the grand prize.
        PlayAnimation(IsPaidMeterSlot && (isTall || m_IsGrandPrizeSlot) ? "ClaimBadgeBounceTall" : "ClaimBadgeBounce");
    }

    /// <summary>Returns the first item of the reward, or null.</summary>
    private static RewardItemForClient? ItemOf(EpisodeCurrencyMeterNode? node) =>
        node?.reward is { contents: [var item, ..] } ? item : null;

    /// <summary>
    /// Plays the first state at once and queues the others behind it on track 0, where only the
    /// last one loops. Two names therefore play the first once and then repeat the second, while
    /// one name loops immediately. A missing figure, or one without a state, is skipped.
    /// </summary>
    private static void PlayInTurn(SkeletonGraphic? figure, params ReadOnlySpan<string> names)
    {
        if (figure == null || figure.State is not { } state)
            return;
        state.ClearTracks();
        // The span is copied to an array because Index works on an enumerable, which a span is
        // not.
        foreach (var (i, name) in names.ToArray().Index())
        {
            if (i == 0)
                state.SetAnimation(0, name, loop: names.Length == 1);
            else
                state.AddAnimation(0, name, loop: i == names.Length - 1);
        }
    }

    /// <summary>
    /// Sets all parts that depend on the reward. It reads the balance and purchases again, since
    /// they may have changed while the contents of a box were loading.
    /// </summary>
    private void FillSlot()
    {
        GameObjectUtils.LazySetActive(m_HideOrShowIfRewardObjects, true);
        ShowBackground();
        var node = m_MeterNode!;
        var (balance, isLocked) = (Balance, IsSecretMenuLockedByPurchase);
        var isClaimed = node.IsClaimed();
        var isReady = node.IsReadyToClaim(balance);
        // && binds before ||, so a missing purchase shows the lock even on a collected reward.
        // With everything bought, the lock appears only if the reward is neither collected nor
        // ready.
        GameObjectUtils.LazySetActive(
            m_LockedContent, isLocked || IsSecretMenuPremiumLockedByPurchase || !isClaimed && !isReady);
        if (IsSecretMenuPremiumLockedByPurchase)
            GameObjectUtils.LazySetActive(m_Overlay, true);
        GameObjectUtils.LazySetActive(m_ClaimedContent, isClaimed);
        // Stricter than isReady: a reached reward in a slot that is not interactable shows neither
        // the lock nor the claim content.
        var canClaim = isReady && !isLocked && m_IsInteractable && !IsSecretMenuPremiumLockedByPurchase;
        GameObjectUtils.LazySetActive(m_ReadyToClaimContent, canClaim);
        EnableClaimButtons(canClaim);
        // The grand prize keeps its own background in both states.
        GameObjectUtils.LazySetActive(m_ReadyBackground, canClaim && !m_IsGrandPrizeSlot);
        GameObjectUtils.LazySetActive(m_ClaimedBackground, isClaimed && !m_IsGrandPrizeSlot);
        if (ItemOf(node) is { } reward)
            ShowReward(reward);
        // These amounts come from the configuration and not from the node. Without a configuration
        // the labels keep their text.
        if (StaticConfigController.Instance.Config?.constants is { } constants)
        {
            Write(m_PassiveRewardSuppliesAmount, constants.secretMenuBonusEnergyCap);
            Write(m_PassiveRewardNIPSuppliesAmount, constants.secretMenuBonusNipEnergyCap);
            Write(m_PassiveRewardFoodTruckSuppliesAmount, constants.secretMenuBonusEventShiftsPerDay);
        }

        static void Write(Label? label, float bonus)
        {
            if (label != null)
                label.Text = "+" + StringUtils.FormatNumber(bonus, 1, trimTrailingZeros: true);
        }
    }

    /// <summary>
    /// Writes the picture, the button text and the amount label. The label takes the first that
    /// applies: the duration of a doubler, a short name, or the quantity.
    /// </summary>
    private void ShowReward(RewardItemForClient reward)
    {
        var item = reward.GetItemQuantity();
        if (m_RewardImage != null)
            m_RewardImage.SetSpriteAsync(item.GetLargeIcon());
        // These work for some time from the moment they are collected.
        if (m_ClaimText != null)
        {
            // A totem starts at once, so the player should know for how long.
            if (item.GetDurationText() is { } duration)
                m_ClaimText.Localize("SecretMenu:Start", [duration]);
            else
                m_ClaimText.Localize("SecretMenu:Collect");
        }
        if (m_RewardAmount == null)
            return;
        // Returns early so that the name or quantity below does not overwrite the duration. A
        // doubler is expected to have a duration text.
        if (SecretMenuModal.IsDoubler(m_MeterNode!))
        {
            m_RewardAmount.Localize("SecretMenu:DoubledFor", [item.GetDurationText()!]);
            return;
        }
        // Only these types are shown by name. For the others name is null, which fails the length
        // pattern below and leads to the quantity.
        var name = reward.type is AwardableItemType.Totem or AwardableItemType.MapItem
            or AwardableItemType.CharacterSkin or AwardableItemType.AvatarItem or AwardableItemType.AvatarOutfit
            ? item.GetName(true)
            : null;
        // A container with a single item, such as a piggy bank, shows the quantity of its contents.
        var quantity = reward.type == AwardableItemType.Reward
            && RewardManager.Instance.GetRewardSync(reward.refId) is { contents: [var only] }
                ? only.quantity
                : reward.quantity;
        m_RewardAmount.Text = name is { Length: <= LongestName } ? name : StringUtils.FormatNumbers($"x{quantity}");
    }

    private void ShowBackground()
    {
        // The guards send a type whose image is missing to the last arm, so the slot still gets
        // the normal background.
        var wanted = FindBackground() switch
        {
            BackgroundType.Alternate when m_BackgroundImageAlternate != null => m_BackgroundImageAlternate,
            BackgroundType.GrandPrize when m_BackgroundImageGrandPrize != null => m_BackgroundImageGrandPrize,
            _ => m_BackgroundImage,
        };
        // Also switches off the images that were not chosen, so a slot filled again does not keep
        // the previous one.
        foreach (var image in new[] { m_BackgroundImage, m_BackgroundImageAlternate, m_BackgroundImageGrandPrize })
        {
            if (image != null)
                GameObjectUtils.LazySetActive(image, image == wanted);
        }
    }

    private BackgroundType FindBackground()
    {
        // The order decides: a repeating grand prize keeps the grand prize image, and neither case
        // looks at the item, so a missing item is logged only for ordinary nodes.
        if (m_IsGrandPrizeSlot)
            return BackgroundType.GrandPrize;
        if (m_MeterNode is { isRepeating: true })
            return BackgroundType.Alternate;
        if (ItemOf(m_MeterNode) is not { } item)
        {
            DebugUtils.LogError(
                $"Missing a reward item for scroller slot '{SceneObject.Name}' with instance id '{SceneObject.Id}'!",
                maxRepetitions: 1);
            return BackgroundType.Normal;
        }
        // Includes pearls and tickets.
        return item.type is AwardableItemType.LootTable or AwardableItemType.Totem or AwardableItemType.CollectionRoll
            || item is { type: AwardableItemType.Currency, refId: >= 2 and <= 6 }
            ? BackgroundType.Alternate
            : BackgroundType.Normal;
    }

    private void ShowNumber()
    {
        var isRepeating = m_MeterNode is { isRepeating: true };
        // The first reward of the pass comes before those that have to be earned, and both rows count these alike.
        var number = m_BaseMilestoneNumber - (IsPaidMeterSlot && m_ParentScroller != null ? 1 : 0);
        // In the rows, paid slot 4 and free slot 3 both show 3. Paid slot 1 results in 0, which
        // hides its labels, and a repeating node shows symbols instead.
        foreach (var label in m_MilestoneNumberLabels)
        {
            GameObjectUtils.LazySetActive(label, !isRepeating && number > 0);
            label.Text = StringUtils.FormatNumber(number + (m_MeterNode?.numRepeatCollects ?? 0));
        }
        GameObjectUtils.LazySetActive(m_RepeatingMilestoneSymbols, isRepeating);
        if (m_ThresholdLabel != null)
            m_ThresholdLabel.Text = StringUtils.FormatNumber(m_MeterNode?.GetThreshold() ?? 0);
    }

    /// <summary>Announces once per episode that the last reward of the pass can be collected.</summary>
    private void AnnounceCompletion(bool isReady)
    {
        // All conditions are checked before the save is touched, so opening the menu too early
        // does not use up the announcement. The episode may be off by one second at either end.
        if (!m_IsGrandPrizeSlot || !IsPaidMeterSlot || !isReady || IsSecretMenuLockedByPurchase
            || StaticConfigController.Instance.GetFirstActiveEpisodeConfig() is not { } episode
            || !SecretMenuUtils.IsEpisodeActive(episode, 1))
            return;
        // The episode id is part of the key, so the next episode can announce its own completion.
        var (key, saves) = ($"secretmenu_complete_shown_{episode.id}", LocalSaveManager.Instance);
        if (saves.GetIntValue(key, 0) != 0)
            return;
        // Saved before posting, so that a Populate caused by the modal finds the flag already set.
        saves.SetIntValue(key, 1);
        ShowSecretMenuCompleteModalEvent.Post();
    }

    /// <summary>Plays the animations one slot after another.</summary>
    private void OnPlayUnlockAnimation(GameEvent gameEvent)
    {
        // A slot that can be claimed already has its bounce, which this animation would replace.
        if (SceneNodeView.GetActive(m_ReadyToClaimContent)
            || !LocalSaveManager.Instance.GetShouldPlaySecretMenuUnlockAnim())
            return;
        var isTall = IsTallSlot(m_MeterNode, m_BaseMilestoneNumber == 1 && IsPaidMeterSlot);
        // The delay grows by 0.275 for each place: slot 1 starts at 0 and slot 4 at 3 * 0.275 =
        // 0.825.
        DelayedCallbackExecutor.Instance.Add(
            () =>
            {
                // The slot can be destroyed before its turn. Free slots and tall paid ones spin,
                // and the other paid ones jump.
                if (this != null)
                    PlayAnimation(IsPaidMeterSlot && !isTall ? "Jump" : "Spin");
            },
            (m_BaseMilestoneNumber - 1) * 0.275f);
    }

    private void EnableClaimButtons(bool areEnabled)
    {
        foreach (var button in m_ClaimButtons)
            button.IsInteractable = areEnabled;
    }
}
