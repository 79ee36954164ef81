/*
 * Store slot that presents a collection and leads to its rolls. Populate first requests collection
 * data if there is none, then PopulateKnown finds the collection in the package's reward and fills
 * figures, button and sale badge. A press on the button requests the data again, and
 * OnCollectionsUpdated either opens the collection's scene or gives up the slot. Completion,
 * expiry and an unavailable collection all lead to GiveWay, which replaces the slot once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Contents of a collection. The button opens its rolls; nothing is bought here, although it is listed as a package.
/// </summary>
public sealed partial class CollectionOffer : StoreOfferSlot
{
    /// <summary>Button for a free roll.</summary>
    private static readonly AssetInfo s_GreenButton = new("bundle_common_ui", "btn_green_90px_3slice");

    [Authored] internal Image m_CustomContentsImage;
    [Authored] internal SceneObject m_SaleBadge;
    [Authored] internal Label m_SaleBannerText;

    /// <summary>Appearance of the button.</summary>
    [Authored] internal Image m_ButtonImage;

    /// <summary>Outline of the text on the button for a free roll.</summary>
    [Authored] internal TextTrim m_FreeTrim;

    /// <summary>Marks a free roll, which the shop's button in town counts as a gift.</summary>
    [Authored] internal SceneObject m_FreeMark;

    private Collection m_Collection;
    /// <summary>
    /// True from a press until its response, so that further presses send no second request.
    /// </summary>
    private bool m_RequestInFlight;
    /// <summary>
    /// Look of the button before UpdateButton first changes it, kept to restore it once no free
    /// roll is left.
    /// </summary>
    private Sprite? m_UsualFace;
    private TextTrim m_UsualTrim;
    /// <summary>
    /// Set when the slot starts to slide out and not cleared again.
    /// </summary>
    private bool m_HasGivenWay;

    private static StringManager Texts => StringManager.Instance;

    public override void Populate(
        StorePackage? package, string tileName, int venueId, string iconTag, Action<bool>? onComplete)
    {
        // Stored before the possible wait, so the package is known while the request is under way.
        Package = package;
        if (CollectionUtils.DoesCollectionDataExist())
        {
            PopulateKnown(package, tileName, venueId, iconTag, onComplete);
            return;
        }
        // The collection has opened since the last response, and the store knew first.
        CollectionsHttpController.Instance.IssueCollectionsUpdateRequest((_, _, _) =>
        {
            // The slot may be gone when the response arrives. The outcome itself is not examined,
            // since PopulateKnown looks the collection up and reports failure if its kind is not
            // recognised.
            if (Live.Exists(this))
                PopulateKnown(package, tileName, venueId, iconTag, onComplete);
        });
    }

    public override void OnOtherItemPurchaseEnded()
    {
        base.OnOtherItemPurchaseEnded();
        UpdateButton();
    }

    /// <summary>
    /// Refreshes because the player may have used the free roll at the paper fish, or won the last item.
    /// </summary>
    public override void UpdatePurchaseButtonInteractable()
    {
        // The base call could enable the button again while the slot is leaving.
        if (m_HasGivenWay)
            return;
        base.UpdatePurchaseButtonInteractable();
        UpdateButton();
        // Looks the collection up by its id because m_Collection keeps the state from when the
        // slot was populated.
        if (m_Collection.Valid && CollectionUtils.GetCollectionById(m_Collection.id).collectionComplete)
            GiveWay();
    }

    public void UpdateButton()
    {
        var label = m_PurchaseButton.SceneObject.FindBelow<Label>(withInactive: true);
        if (!m_Collection.Valid || label == null)
            return;
        // A single owned roll of this collection is enough: 1 shows the free look, 0 the usual
        // description.
        var isFree = PlayerDataUtils.GetOwnedAmount(AwardableItemType.CollectionRoll, m_Collection.id) >= 1;
        label.Text = isFree ? Texts.GetString("Collections:FreePlay") : CollectionUtils.DescribePlay(m_Collection);
        // Has to come before the lines below, which overwrite both values. Later calls skip it, or
        // the free look could be taken for the usual one.
        if (m_UsualFace == null)
            (m_UsualFace, m_UsualTrim) = (m_ButtonImage.Sprite, label.Block.Trim);
        label.Block.Trim = isFree ? m_FreeTrim : m_UsualTrim;
        m_FreeMark.IsActive = isFree;
        if (isFree)
            IconUtils.LoadImageAsync(m_ButtonImage, s_GreenButton, static (loaded, _) => loaded.KeepsAspect = false);
        else
            m_ButtonImage.Sprite = m_UsualFace;
    }

    public override void OnPurchaseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/store_gacha_invoke");
        // The sound above plays even when the press is ignored here.
        if (m_RequestInFlight)
            return;
        m_RequestInFlight = true;
        UpdateButtonInteractable();
        // Asks for the current state before opening anything, because the collection may have
        // ended since the store was filled.
        CollectionsHttpController.Instance.IssueCollectionsUpdateRequest(OnCollectionsUpdated);
    }

    public void UpdateButtonInteractable() => m_PurchaseButton.IsInteractable = !m_RequestInFlight;

    public override void OnTimerExpired()
    {
        base.OnTimerExpired();
        GiveWay();
    }

    private void PopulateKnown(
        StorePackage? package, string tileName, int venueId, string iconTag, Action<bool>? onComplete)
    {
        m_Collection = FindCollection(package);
        // Both are set each time, so that populating with another kind of collection hides the
        // figures of the previous one.
        SceneNodeView.SetActive(m_AvatarAnim, CollectionUtils.IsAvatarCollection(m_Collection));
        SceneNodeView.SetActive(m_Counter, CollectionUtils.IsCharacterCollection(m_Collection));
        if (CollectionUtils.IsAvatarCollection(m_Collection))
        {
            m_AvatarItems = CollectionUtils.GetAvatarItemsFromCollection(m_Collection);
            LoadAvatarAssets();
        }
        else if (CollectionUtils.IsCharacterCollection(m_Collection))
        {
            ChooseLayout();
            LoadCharacterIcons();
        }
        else
        {
            DebugUtils.LogError(
                $"Undefined collection type or something else went wrong. Collection was: {m_Collection.id}");
            // The base class is not reached on this path, so the caller has to be told here.
            InvokeUtils.ProtectedInvoke(onComplete, false);
            return;
        }
        if (m_Collection.GetStoreBackgroundOverride() is { } background)
            IconUtils.LoadImageAsync(m_CustomContentsImage, background, null);
        UpdateButton();
        base.Populate(package, tileName, venueId, iconTag, onComplete);
        // Follows the base call so that the collection's name replaces the one from the package.
        if (m_NameLabel != null)
            m_NameLabel.Localize(m_Collection.locIdName);
        ShowDiscount();
    }

    private static Collection FindCollection(StorePackage? package)
    {
        // The first roll in the reward decides, and its refId is the id of the collection.
        if (package?.reward?.contents.FirstOrDefault(static item => item.type == AwardableItemType.CollectionRoll)
            is { } roll)
            return CollectionUtils.GetCollectionById(roll.refId);
        DebugUtils.LogError($"No active collection found in storePackage: {package}");
        return Collection.Invalid;
    }

    private void GiveWay()
    {
        // Without a slot above, the flag stays false, so a later call can still succeed.
        var slot = m_HasGivenWay ? null : SceneObject.FindAbove<GlobalStoreSlot>();
        if (slot == null)
            return;
        m_HasGivenWay = true;
        m_PurchaseButton.IsInteractable = false;
        slot.SlideOutAndReplace();
    }

    private void ShowDiscount()
    {
        var percentage = m_Collection.discountPercentage;
        // A discount of 0 hides the badge; 20 shows it with 20 in place of ${VALUE}.
        SceneNodeView.SetActive(m_SaleBadge, percentage >= 1);
        SceneNodeView.SetActive(m_NameLabelSale, percentage >= 1);
        // Stays visible during a sale if there is no separate sale label.
        SceneNodeView.SetActive(m_NameLabel, percentage < 1 || m_NameLabelSale == null);
        if (percentage >= 1)
            m_SaleBannerText.Text =
                Texts.GetString("GlobalStore:Collection:SaleBadge").Replace("${VALUE}", $"{percentage}");
    }

    private void OnCollectionsUpdated(bool succeeded, CollectionsGetResponse? response, string? message)
    {
        if (!Live.Exists(this))
            return;
        m_RequestInFlight = false;
        // Has to come before GiveWay, which disables the button; in the other order, the leaving
        // slot would get an active button again.
        UpdateButtonInteractable();
        if (!CollectionUtils.IsCollectionStillValidAndPlayable(m_Collection.id, response))
        {
            AvatarCollectionsSetListItem.ExplainUnavailable(succeeded, message);
            GiveWay();
            return;
        }
        // Fetched again so that the scene gets the config and status from after the update.
        var latest = CollectionUtils.GetCollectionById(m_Collection.id);
        if (CollectionUtils.IsAvatarCollection(latest))
            SceneUtils.DisplayCollectionPinataScene(
                latest.config!, latest.status!, [.. m_AvatarItemAssets.OfType<AvatarItemAsset>()]);
        else
            SceneUtils.DisplayCollectionPinataScene(latest.config!, latest.status!);
    }
}
