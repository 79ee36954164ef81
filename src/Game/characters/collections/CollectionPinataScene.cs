/*
 * Takes the player from a tap on a buy button to a drawn item that is ready to be revealed. A tap
 * first asks the server for the current collections, and only if this one can still be played does
 * it use a free roll, open the store or ask for payment. The roll response then replaces the
 * collection with its new status, stores the reward and lets the player swipe. Populate supplies
 * the collection that nearly everything else reads, and it may run before or after Enabled. Server
 * answers, questions and delayed callbacks can arrive after the scene is gone, so they check that
 * it exists first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Screen where the player rolls for items of a collection. The server draws the item first; then the player swipes at
/// the paper fish until it breaks and reveals the item.
/// </summary>
public sealed partial class CollectionPinataScene : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal Button m_BuyButton = null!;
    [Authored] internal Button m_BuyAgainButton = null!;
    [Authored] internal Button m_FreePlayButton = null!;
    [Authored] internal Button m_CloseButton = null!;
    [Authored] internal PriceDisplay m_PriceDisplay;
    [Authored] internal PriceDisplay m_BuyAgainPriceDisplay;
    [Authored] internal SceneObject m_DiscountBadgeContainer;

    /// <summary>Represents a roll in the store for missing currency.</summary>
    [Authored] internal Sprite m_RollIcon;

    /// <summary>Hint to swipe.</summary>
    [Authored] internal SceneObject m_TutorialText;

    [Authored] internal CollectionOddsModal m_OddsModal;
    [Authored] internal CollectionPinataCharacterContainer m_CharacterContainer;

    private Collection m_Collection;
    /// <summary>
    /// Stays empty for a character collection, where EquipItem therefore finds nothing to put on.
    /// </summary>
    private AvatarItemAsset[] m_AvatarItemAssets = [];
    private bool m_IsCharacterCollection;
    /// <summary>
    /// Null until a roll has returned a reward; set just before swiping begins.
    /// </summary>
    private ItemQuantity? m_RewardedItem;
    /// <summary>
    /// Cleared by the first roll response, even a failed one. It chooses between the two paid
    /// buttons and decides whether closing refreshes the quests.
    /// </summary>
    private bool m_FirstRoll = true;

    /// <summary>
    /// Covers the roll request, while m_RequestInFlight covers the collections request before it.
    /// Either one makes OnBuyButton ignore taps.
    /// </summary>
    private bool m_WaitingForRollResponse;
    private bool m_RequestInFlight;
    /// <summary>
    /// Lets whichever of Enabled and the avatar Populate comes second start Dress, as it needs both
    /// an enabled component and a collection.
    /// </summary>
    private bool m_HasEnabled;

    /// <summary>Whether to save what Nell puts on here: only once she wears her own clothes.</summary>
    private bool m_SavesClothes;

    private static AudioManager Audio => AudioManager.Instance;

    private bool HasFreeRoll =>
        PlayerDataUtils.GetOwnedAmount(AwardableItemType.CollectionRoll, m_Collection.id) > 0;

    public void Populate(Collection avatarCollection, AvatarItemAsset[] avatarItemAssets)
    {
        (m_Collection, m_AvatarItemAssets) = (avatarCollection, avatarItemAssets);
        SceneNodeView.SetActive(m_PinataAnimation, true);
        m_CharacterContainer.PopulateWithAvatar();
        ShowCollection();
        if (m_HasEnabled)
            StartRoutine(Dress());
    }

    public void Populate(Collection characterCollection)
    {
        (m_Collection, m_IsCharacterCollection) = (characterCollection, true);
        SceneNodeView.SetActive(m_PinataAnimation, true);
        m_CharacterContainer.PopulateForCharacters();
        ShowCollection();
        Centre();
        PlacePinata();
    }

    /// <summary>Called by all three buttons. Uses free rolls first.</summary>
    public void OnBuyButton()
    {
        if (!m_Collection.Valid || m_WaitingForRollResponse || m_RequestInFlight)
            return;
        Audio.PlaySound(Sounds + "tap_generic_purchase");
        m_RequestInFlight = true;
        // The roll waits for this answer, because the collection may have been completed or
        // withdrawn since it was loaded.
        CollectionsHttpController.Instance.IssueCollectionsUpdateRequest(OnCollectionsUpdated);
    }

    public void OnCloseButton()
    {
        // Also guards the close after a failed check in OnCollectionsUpdated: while the button is
        // hidden, the scene stays open.
        if (m_CloseButton.SceneObject.IsActive)
            Close();
    }

    /// <summary>Dresses Nell in her own clothes. She puts on what she wins.</summary>
    public void EquipAvatarItems()
    {
        if (m_Collection.Valid && CollectionUtils.IsAvatarCollection(m_Collection))
            m_SavesClothes = AvatarCollectionsSetListItem.EquipLikeWardrobe();
    }

    /// <summary>Shows the guest with the new skin, or dresses Nell.</summary>
    public void EquipItem(ItemQuantity item)
    {
        var config = StaticConfigController.Instance;
        if (item.type == AwardableItemType.CharacterSkin && config.GetCharacterBySkinId(item.refId) is { } character)
        {
            m_CharacterContainer.RemoveAllSkeletonGraphics();
            m_CharacterContainer.PopulateWithCharacter(character, item.refId);
        }
        // Leaves for other item types, unknown ids and items without a prefab. The prefab's name
        // is the key to the loaded assets below.
        if (item.type != AwardableItemType.AvatarItem
            || config.GetAvatarItemById(item.refId)?.GetPrefab()?.name is not { } name)
            return;
        var asset = Array.Find(m_AvatarItemAssets, asset => asset.Name == name);
        if (asset == null)
            return;
        AvatarEquipManager.Instance.Equip(item.refId, asset);
        // Must follow Equip, so that the update sent includes the new item.
        if (m_SavesClothes)
            AvatarEquipManager.Instance.NotifyServerWithTargetUpdates();
    }

    public void SetAvatarAsEquipTarget() => m_CharacterContainer.SetAvatarAsEquipTarget();

    public void UpdateItemInfoText()
    {
        m_OddsModal.SetRewardsAndAssets(m_Collection, m_AvatarItemAssets);
        m_OddsModal.UpdateText();
    }

    public void UpdatePriceDisplay()
    {
        // Without a free roll and with a known price, one paid button shows: the first before any
        // roll response, the other afterwards. A free roll or an empty price list leads to the
        // free button instead.
        if (m_Collection.nextRollCost is [var cost, ..] && !HasFreeRoll)
        {
            m_FreePlayButton.SceneObject.IsActive = false;
            m_BuyButton.SceneObject.IsActive = m_FirstRoll;
            m_BuyAgainButton.SceneObject.IsActive = !m_FirstRoll;
            // Fills both displays, though only one is visible, so the price is right whichever
            // button shows.
            foreach (var display in new[] { m_PriceDisplay, m_BuyAgainPriceDisplay })
                display.SetItemQuantity(cost);
        }
        else
        {
            DelayedCallbackExecutor.Instance.Add(() =>
            {
                // Checked when the callback runs, not when it is queued: by then the scene may be
                // destroyed, or swiping may have begun, when the button must stay hidden.
                if (Live.Exists(this) && !m_AllowingPinataInteraction)
                    ShowFreePlay();
            }, 0.5f);
        }
        AvatarCollectionsSetListItem.ShowDiscount(
            m_DiscountBadgeContainer,
            m_Collection is { Valid: true, discountPercentage: > 0 } && !HasFreeRoll,
            m_Collection.discountPercentage);
    }

    protected override void Enabled()
    {
        // Swiping stays blocked until a roll has returned a reward.
        AllowPinataInteraction(false);
        PlacePinata();
        // An invalid collection means that Populate has not run yet; it starts Dress itself once
        // m_HasEnabled is set.
        if (m_Collection.Valid)
            StartRoutine(Dress());
        m_HasEnabled = true;
    }

    protected override void Started()
    {
        m_ParticleSpawner = GetComponent<ParticleAtLocation>();
        Audio.PlaySound(Sounds + "modal_generic_invoke_3");
    }

    protected override void Frame()
    {
        FollowPinata();
        WaitForSwipe();
    }

    private void ShowCollection()
    {
        BuildItemStrip();
        UpdatePriceDisplay();
        UpdateItemInfoText();
        // Marks only the badge as seen. The collection stays in the list of new ones until its
        // introduction has been seen too.
        CollectionUtils.ConsumeNewFlagForNewCollection(m_Collection.id, isModalFlag: false);
    }

    private void ShowFreePlay()
    {
        m_BuyButton.SceneObject.IsActive = m_BuyAgainButton.SceneObject.IsActive = false;
        m_FreePlayButton.SceneObject.IsActive = true;
    }

    private void HideBuyButtons() => m_BuyButton.SceneObject.IsActive =
        m_BuyAgainButton.SceneObject.IsActive = m_FreePlayButton.SceneObject.IsActive = false;

    private void Close()
    {
        if (m_SavesClothes)
            OnAvatarOutfitChanged.Post();
        // With no scene beneath this one, popping would leave nothing to show, so the map is
        // loaded instead.
        if (SceneManager.Instance.GetNumScenes() == 1)
        {
            SceneManager.Instance.ChangeScene(ScenePaths.kMap);
            MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapLastKnown);
        }
        else
        {
            CollectionSceneClosed.Post();
            SceneManager.Instance.PopScene(ScenePaths.kCollectionPinataScene, allowWhenTransitioning: true);
        }
        // The response to a roll contains no quests.
        if (!m_FirstRoll)
            QuestManager.Instance.RefreshQuests(canFailSilently: true);
        Audio.PlaySound(Sounds + "modal_generic_dismiss");
    }

    private IEnumerator<Wait> Dress()
    {
        yield return Wait.NextFrame;
        EquipAvatarItems();
        m_OddsModal.EquipAvatarItems();
    }

    private void OnCollectionsUpdated(bool succeeded, CollectionsGetResponse? response, string? message)
    {
        if (!Live.Exists(this))
            return;
        // Reset before the checks below, so that every way out of this method leaves the buttons
        // usable.
        m_RequestInFlight = false;
        // A failed request without a response also ends here, as does a collection that is now
        // complete.
        if (!CollectionUtils.IsCollectionStillValidAndPlayable(m_Collection.id, response))
        {
            AvatarCollectionsSetListItem.ExplainUnavailable(succeeded, message);
            OnCloseButton();
            return;
        }
        if (HasFreeRoll)
            RequestRoll();
        else if (!LacksCurrency())
            AskToPay();
    }

    /// <summary>Asks each time, because each roll costs more than the last one.</summary>
    private void AskToPay() => StoreUIUtils.AskBeforePaying("Collections:Question", m_Collection.nextRollCost, isAgreed =>
    {
        if (isAgreed && Live.Exists(this))
            RequestRoll();
    });

    /// <summary>Opens the store if necessary, and asks when the player has enough.</summary>
    private bool LacksCurrency() => StoreUIUtils.OpenInsufficientCurrencyIfNeeded(
        m_Collection.nextRollCost,
        $"collection{m_Collection.id}_roll",
        m_RollIcon,
        (canPay, _) =>
        {
            // Having enough after the store visit does not start the roll; the player must still
            // agree to the price.
            if (canPay)
                GlobalStoreManager.Instance.AskAfterShortfall(this, AskToPay);
        }) != StoreUIUtils.OpenICFlowResult.None;

    private void RequestRoll()
    {
        // Set before the request, since a callback that ran immediately would otherwise have its
        // reset overwritten.
        m_WaitingForRollResponse = true;
        CollectionsHttpController.Instance.IssueCollectionsRollRequest(
            m_Collection.id, OnCollectionsRollRequestFinished);
        m_CharacterContainer.OnPlayAgain();
    }

    private void OnCollectionsRollRequestFinished(bool succeeded, CollectionsRollResponse? response, string? message)
    {
        if (!Live.Exists(this))
            return;
        (m_WaitingForRollResponse, m_FirstRoll) = (false, false);
        // A failed roll keeps the old collection and reward, and the flag cleared above allows
        // another try.
        if (!succeeded || response is null)
            return;
        // Only the first reward is revealed here. The new status carries the next price and the
        // owned items, so later rolls must read it rather than the old one.
        if (response.rewards is [var won, ..])
        {
            (m_RewardedItem, m_Collection) = (won, CollectionUtils.CollectionWithStatus(response.collection));
            if (m_Collection.collectionComplete)
                GlobalStoreManager.Instance.RefreshCooldownTimer.End();
            BeginSwiping();
        }
        Audio.PlaySound(Sounds + "generic_purchase_success");
    }
}
