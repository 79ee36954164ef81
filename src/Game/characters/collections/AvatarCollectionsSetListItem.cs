/*
 * Runs the card of one clothes collection. SetData stores the collection and its items, then calls
 * DownloadAssets and Refresh; Refresh counts the owned pieces first, because the badges and the
 * choice between play, free and wear buttons depend on that count. A play press asks the server
 * for the current collections and opens the rolls only if this one can still be played, while a
 * wear press changes the avatar at once. Cards learn of each other's outfit changes through
 * AvatarCollectionSetChanged, which they observe only while enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Card of a clothes collection. It opens the rolls, and dresses Nell once the collection is complete.
/// </summary>
public sealed partial class AvatarCollectionsSetListItem : Component
{
    [Authored] internal Label m_HeaderText;
    [Authored] internal Label m_CountText;
    [Authored] internal Label m_EquipBtnTxt;
    [Authored] internal Image m_BG_Play;
    [Authored] internal SceneObject m_PlayBtn;
    [Authored] internal Image m_BG_Collect;
    [Authored] internal SceneObject m_CollectBtn;
    [Authored] internal Image m_BG_Equip;
    [Authored] internal SceneObject m_EquipBtn;
    [Authored] internal Image m_CustomBG;
    [Authored] internal SceneObject m_TimedContainer;
    [Authored] internal Label m_TimedText;
    [Authored] internal SceneObject m_DiscountBadge;
    [Authored] internal SceneObject m_NewBadge;

    private Collection m_AvatarCollection;
    private List<AvatarItem> m_AvatarItems = [];
    /// <summary>
    /// Set when a play press sends its request and cleared by the answer, so a second press in
    /// between sends nothing.
    /// </summary>
    private bool m_RequestInFlight;
    /// <summary>
    /// Flipped by OnViewPressed and cleared when another collection's change is announced, so the
    /// button text needs no new look at the wardrobe each time.
    /// </summary>
    private bool m_IsEquipped;
    private bool m_IsOwned;
    private bool m_IsTimed;
    private int m_AvatarPieceCount;
    /// <summary>
    /// Holds the last count, which RefreshAfterPurchase compares with a new one to notice pieces
    /// gained since then.
    /// </summary>
    private int m_AvatarPiecesOwned;

    public Collection Collection => m_AvatarCollection;

    private static StringManager Texts => StringManager.Instance;

    public void SetData(CollectionConfig config, CollectionStatus status)
    {
        m_AvatarCollection = new Collection(config, status);
        m_AvatarItems = CollectionUtils.GetAvatarItemsFromCollection(m_AvatarCollection);
        // An end date of 0 means that the collection has no time limit.
        m_IsTimed = status.endDate != 0;
        SceneObject.Name = $"collection_card_{config.id}";
        m_PlayBtn.Name = $"collection_play_button_{config.id}";
        m_CollectBtn.Name = $"collection_free_button_{config.id}";
        DownloadAssets();
        Refresh();
    }

    public void Refresh()
    {
        // Must come first: the discount badge, the button choice and the timer below all read
        // m_IsOwned.
        UpdateIsOwned();
        UpdateNewBadge();
        UpdateDiscountBadge();
        m_HeaderText.Localize(m_AvatarCollection.locIdName);
        ShowState(wear: m_IsOwned, free: !m_IsOwned && HasFreeRolls());
        // The label is searched for among inactive objects too, since ShowState may just have
        // hidden the play button.
        m_PlayBtn.FindBelow<Label>(withInactive: true)!.Text = CollectionUtils.DescribePlay(m_AvatarCollection);
        SceneNodeView.SetActive(m_TimedContainer, m_IsTimed && !m_IsOwned);
        // An incomplete collection cannot be worn as a set, so its equip state is left alone.
        if (!m_IsOwned)
            return;
        UpdateIsEquipped();
        UpdateEquipButton();
    }

    public bool HasFreeRolls() =>
        PlayerDataUtils.GetOwnedAmount(AwardableItemType.CollectionRoll, m_AvatarCollection.id) > 0;

    /// <summary>
    /// A complete collection has nothing left to roll, so the link then does nothing; otherwise it
    /// acts exactly like a press on the play button.
    /// </summary>
    public void HandleDeepLink()
    {
        if (!m_IsOwned)
            OnPlayPressed();
    }

    public void OnPlayPressed()
    {
        // These three calls stand before the guard, so they run even when the press is then
        // ignored because a request is still under way.
        StopRoutines();
        GiveTurnBack();
        ResetToOriginalAvatarEquip();
        if (!m_AvatarCollection.Valid || m_RequestInFlight)
            return;
        Shared.m_Waiting.Clear();
        m_RequestInFlight = true;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_gacha_invoke");
        CollectionsHttpController.Instance.IssueCollectionsUpdateRequest(OnCollectionsUpdated);
    }

    /// <summary>
    /// Puts the whole collection on or takes it off. Ignored while pictures are rendered, because another figure would
    /// be dressed.
    /// </summary>
    public void OnViewPressed()
    {
        if (Shared.s_RenderingInProgress)
            return;
        var wardrobe = AvatarEquipManager.Instance;
        // Taking off covers the ids of all items, whereas putting on needs an asset for each piece
        // and so covers just those FindLoaded returns.
        if (m_IsEquipped)
            wardrobe.ChangeBack(m_AvatarItems.Select(static item => item.id));
        else
            wardrobe.ChangeInto(FindLoaded().Select(static pair => (pair.Item.id, pair.Asset)));
        // One sound is played per loaded piece. m_IsEquipped still holds the state before the
        // press here, so true means the pieces are coming off; flipping it earlier would swap the
        // sounds.
        foreach (var (_, asset) in FindLoaded())
        {
            AudioManager.Instance.PlaySound(
                m_IsEquipped ? AvatarItemSlotRegular.TakeOffSound(asset) : "event:/sfx/general_ui/tap_generic_select");
        }
        m_IsEquipped = !m_IsEquipped;
        UpdateEquipButton();
        // Posted after the flag is flipped. This card receives the event as well, but skips it
        // because the id is its own.
        AvatarCollectionSetChanged.Post(m_AvatarCollection.id);
    }

    protected override void Enabled()
    {
        GameEventManager.AddObserver<AvatarCollectionSetChanged>(OnAvatarCollectionSetChanged);
        GameEventManager.AddObserver<AvatarClosetRTNotInUse>(OnRTRenderingComplete);
        GameEventManager.AddObserver<CollectionSceneOpened>(OnCollectionSceneOpened);
        // Runs before TakeTurn, so that m_HasRendered is already reset if pieces were gained while
        // the card was disabled.
        RefreshAfterPurchase();
        TutorialManager.Instance.OnItemClaimSuccess += OnClaimItemSuccess;
        // The outfit may have changed while the card was disabled, so a complete collection reads
        // its equip state again when TakeTurn returns false.
        if (!TakeTurn() && m_IsOwned)
        {
            UpdateIsEquipped();
            UpdateEquipButton();
        }
    }

    protected override void Frame()
    {
        // Both times are in milliseconds, and the division gives whole seconds: an end 90,500 ms
        // away is passed on as 90.
        if (m_IsTimed)
            m_TimedText.Text = AvatarItemSlotRegular.DescribeTimeLeft(
                (m_AvatarCollection.endDate - ServerTimeController.Instance.GetServerTimeMS()) / 1000);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<AvatarCollectionSetChanged>(OnAvatarCollectionSetChanged);
        GameEventManager.RemoveObserver<AvatarClosetRTNotInUse>(OnRTRenderingComplete);
        GameEventManager.RemoveObserver<CollectionSceneOpened>(OnCollectionSceneOpened);
        // The tutorial manager may already be gone when the card is disabled, for instance at
        // shutdown, hence InstanceOrNull here but Instance in Enabled.
        if (TutorialManager.InstanceOrNull is { } tutorials)
            tutorials.OnItemClaimSuccess -= OnClaimItemSuccess;
        GiveTurnBack();
    }

    /// <summary>Shows why the collection is not available.</summary>
    internal static void ExplainUnavailable(bool succeeded, string? message) => SceneUtils.DisplayGenericMessagePopup(
        Texts.GetString("Collections:Error:Unavailable:Title"),
        succeeded ? Texts.GetString("Collections:Error:Unavailable:Message") : message ?? "");

    /// <summary>
    /// Also used by the skin collection cards. The label is looked up and filled only for a visible
    /// badge, and a missing badge or label is tolerated.
    /// </summary>
    internal static void ShowDiscount(SceneObject? badge, bool isShown, int percentage)
    {
        SceneNodeView.SetActive(badge, isShown);
        var label = isShown && badge != null ? badge.FindBelow<Label>(withInactive: true) : null;
        if (label != null)
            label.Localize("Collections:AppendDiscount", percentage);
    }

    private void OnCollectionsUpdated(bool succeeded, CollectionsGetResponse? response, string? message)
    {
        // The answer can arrive after the list has been rebuilt and this card destroyed; its
        // objects must not be touched then.
        if (!Live.Exists(this))
            return;
        // Cleared before the outcome is examined, so the button works again after a failure too.
        m_RequestInFlight = false;
        if (CollectionUtils.IsCollectionStillValidAndPlayable(m_AvatarCollection.id, response))
        {
            CollectionSceneOpened.Post();
            // Read again by id, because the collection stored by SetData dates from before this
            // answer.
            var latest = CollectionUtils.GetCollectionById(m_AvatarCollection.id);
            SceneUtils.DisplayCollectionPinataScene(latest.config!, latest.status!, [.. m_AvatarAssets.OfType<AvatarItemAsset>()]);
            return;
        }
        // A request that succeeded but no longer offers the collection gets the standard text; a
        // failed one shows the message that came with it, or an empty one.
        ExplainUnavailable(succeeded, message);
        Refresh();
    }

    /// <summary>An item may have been bought while another tab was open.</summary>
    private void RefreshAfterPurchase()
    {
        // Saved before UpdateIsOwned overwrites the field. Going from 3 to 4 owned pieces, for
        // example, leads to a full Refresh, while an unchanged count ends here.
        var owned = m_AvatarPiecesOwned;
        if (!m_AvatarCollection.Valid)
            return;
        UpdateIsOwned();
        if (owned == m_AvatarPiecesOwned)
            return;
        Refresh();
        m_HasRendered = false;
    }

    /// <summary>
    /// Counts the owned items afresh. With 3 of 5 pieces the text reads 3/5 and the card stays
    /// playable; 5 of 5 makes it wearable.
    /// </summary>
    private void UpdateIsOwned()
    {
        (m_AvatarPieceCount, m_AvatarPiecesOwned) =
            (m_AvatarItems.Count, m_AvatarItems.Count(static item => AvatarDataUtils.IsAvatarItemOwned(item.id)));
        m_IsOwned = m_AvatarPieceCount == m_AvatarPiecesOwned;
        m_CountText.Text = StringUtils.FormatNumbers($"{m_AvatarPiecesOwned}/{m_AvatarPieceCount}");
    }

    /// <summary>Marks the collection as seen.</summary>
    private void UpdateNewBadge()
    {
        if (!m_AvatarCollection.Valid)
            return;
        // Read before the flag is consumed below, so the badge stays visible after this call. The
        // piece count is hidden meanwhile.
        var isNew = CollectionUtils.ShouldShowNewBadge(m_AvatarCollection.id);
        m_NewBadge.IsActive = isNew;
        SceneNodeView.SetActive(m_CountText, !isNew);
        if (isNew)
            CollectionUtils.ConsumeNewFlagForNewCollection(m_AvatarCollection.id, isModalFlag: false);
    }

    private void UpdateDiscountBadge()
    {
        // A discount is shown from 1 percent upwards, and only while the next roll would be paid
        // for: neither a complete collection nor one with free rolls shows it.
        if (m_AvatarCollection is { Valid: true, discountPercentage: var percentage })
            ShowDiscount(m_DiscountBadge, percentage >= 1 && !m_IsOwned && !HasFreeRolls(), percentage);
    }

    /// <summary>
    /// Exactly one background and button pair is visible as long as wear and free are not both
    /// true; Refresh ensures this by allowing free only for an incomplete collection.
    /// </summary>
    private void ShowState(bool wear, bool free)
    {
        Show(m_BG_Equip, m_EquipBtn, wear);
        Show(m_BG_Collect, m_CollectBtn, free);
        Show(m_BG_Play, m_PlayBtn, !wear && !free);

        static void Show(Image background, SceneObject button, bool isShown)
        {
            SceneNodeView.SetActive(background, isShown);
            SceneNodeView.SetActive(button, isShown);
        }
    }

    private void UpdateEquipButton() =>
        m_EquipBtnTxt.Localize(m_IsEquipped ? "Collection:Button:Remove:Name" : "Collection:Button:Wear:Name");

    /// <summary>Deselects this collection when another one is worn.</summary>
    private void OnAvatarCollectionSetChanged(GameEvent changed)
    {
        // The card's own id is skipped because OnViewPressed has already set the new state, and
        // clearing it here would undo that.
        if (!m_AvatarCollection.Valid || !m_IsEquipped
            || ((AvatarCollectionSetChanged)changed).AvatarCollectionId == m_AvatarCollection.id)
            return;
        m_IsEquipped = false;
        UpdateEquipButton();
    }

    /// <summary>
    /// Claiming a roll for this collection can turn the play button into the free one, so the card
    /// refreshes. Rolls with another refId belong to other collections.
    /// </summary>
    private void OnClaimItemSuccess(ItemQuantity[] items)
    {
        if (m_AvatarCollection.Valid && Array.Exists(items, item =>
                item.type == AwardableItemType.CollectionRoll && item.refId == m_AvatarCollection.id))
            Refresh();
    }
}
