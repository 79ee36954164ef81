/*
 * Runs the card of one skin collection. SetData stores the collection and fills the card;
 * LoadAssets determines m_AllSkinsOwned, from which UpdateCard chooses one of four states: wear,
 * free roll, paid roll or inactive. A press puts the skins on or off when all are owned, and
 * otherwise asks the server for current collections before opening the rolls. Changes to a guest
 * on the card rebuild the pictures, while closing the rolls only fetches the collection again and
 * updates the card.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Card of a skin collection. It opens the rolls, and dresses the guests once the collection is complete.
/// </summary>
public sealed partial class CharacterCollectionsSetListItem : Component
{
    private static readonly AssetPath s_DefaultCharacterCardBG = new("bundle_character_library", "skin_generic_card_bg");

    [Authored] internal Image m_PlayBGImage;
    [Authored] internal SceneObject m_PlayButton;
    [Authored] internal Image m_FreePlayBGImage;
    [Authored] internal SceneObject m_FreePlayButton;
    [Authored] internal Image m_WearBGImage;
    [Authored] internal SceneObject m_WearButton;
    [Authored] internal Image m_InactiveBGImage;
    [Authored] internal SceneObject m_InactiveContainer;
    [Authored] internal Image m_CustomContentBG;
    [Authored] internal SceneObject m_TimedContainer;
    [Authored] internal Label m_TimedText;
    [Authored] internal SceneObject m_DiscountBadge;
    [Authored] internal SceneObject m_NewBadge;

    private Collection m_CharacterCollection;
    /// <summary>
    /// Runs parallel to m_CharacterSkinIdsInCollection: the same index means the same skin. A skin
    /// without a known guest has 0 here.
    /// </summary>
    private int[] m_CharacterIdsInCollection = [];
    private int[] m_CharacterSkinIdsInCollection = [];
    /// <summary>
    /// Written by LoadAssets alone, so UpdateCard shows the right state only if it runs after that.
    /// </summary>
    private bool m_AllSkinsOwned;
    private bool m_RequestInFlight;

    private static long Now => ServerTimeController.Instance.GetServerTimeMS();

    /// <summary>
    /// Evaluated anew at each use from the collection currently stored, and so valid only after
    /// SetData has assigned it.
    /// </summary>
    private IEnumerable<CollectionItem> Skins => m_CharacterCollection.items
        .Where(static entry => entry.item?.type == AwardableItemType.CharacterSkin);

    public void SetData(CollectionConfig config, CollectionStatus status)
    {
        m_CharacterCollection = new Collection(config, status);
        m_CharacterSkinIdsInCollection = [.. Skins.Select(static entry => entry.item!.refId)];
        m_CharacterIdsInCollection = Array.ConvertAll(
            m_CharacterSkinIdsInCollection, static skin => StaticConfigController.Instance.GetCharacterBySkinId(skin)?.id ?? 0);
        // The order counts: LoadAssets places pictures in the layout chosen here, and UpdateCard
        // reads the ownership found by LoadAssets. Old pictures are not removed, so SetData
        // expects a card without any.
        SetSlotLayout();
        LoadAssets();
        SetCustomContentBackground();
        UpdateCard();
    }

    public void Refresh()
    {
        // Comes first, so that neither the old pictures nor loads still under way mix with the new
        // ones.
        RemoveIcons();
        SetSlotLayout();
        LoadAssets();
        UpdateCard();
    }

    /// <summary>Opens the rolls or puts on the skins, depending on the card's state.</summary>
    public void OnButtonPressed()
    {
        if (!m_CharacterCollection.Valid || m_RequestInFlight)
            return;
        if (m_AllSkinsOwned)
        {
            // If even one guest wears something else, the press puts the whole set on; only a
            // fully worn set is taken off.
            var equip = !AreAllSkinsEquipped();
            AudioManager.Instance.PlaySound(
                equip ? "event:/sfx/general_ui/tap_generic_select" : "event:/sfx/avatar_store/unequip_outfit");
            EquipCollectionSkins(equip);
            return;
        }
        m_RequestInFlight = true;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_gacha_invoke");
        CollectionsHttpController.Instance.IssueCollectionsUpdateRequest(OnCollectionsUpdated);
    }

    /// <summary>
    /// Each guest passes if the current skin is any of the collection's skins. A guest without data
    /// makes the result false.
    /// </summary>
    public bool AreAllSkinsEquipped() => m_CharacterCollection.Valid && Array.TrueForAll(
        m_CharacterIdsInCollection,
        id => CharacterDataUtils.GetCharacterData(id) is { } character
            && m_CharacterSkinIdsInCollection.Contains(character.CurrentSkinId));

    /// <summary>
    /// Observed from creation to destruction, not just while enabled: a card disabled between the
    /// start and the end of a change would otherwise miss the end and keep its button disabled.
    /// </summary>
    protected override void Created() =>
        GameEventManager.AddObserver<CharacterCollectionEquipping>(OnCharacterCollectionEquipping);

    protected override void Enabled()
    {
        GameEventManager.AddObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        GameEventManager.AddObserver<CollectionSceneClosed>(OnCollectionSceneClosed);
    }

    protected override void Frame() => UpdateTimer();

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<CharacterDataUpdateEvent>(OnCharacterUpdated);
        GameEventManager.RemoveObserver<CollectionSceneClosed>(OnCollectionSceneClosed);
    }

    protected override void Destroyed() =>
        GameEventManager.RemoveObserver<CharacterCollectionEquipping>(OnCharacterCollectionEquipping);

    private void OnCharacterUpdated(GameEvent updated)
    {
        // Updates of guests who are not on this card are ignored, which spares a rebuild of the
        // pictures.
        if (m_CharacterIdsInCollection.Contains(((CharacterDataUpdateEvent)updated).newCharacterData.id))
            Refresh();
    }

    private void OnCollectionSceneClosed(GameEvent closed)
    {
        // The rolls may have changed the collection's status, so the stored copy is replaced.
        // Ownership is not worked out again here.
        m_CharacterCollection = CollectionUtils.GetCollectionById(m_CharacterCollection.id);
        UpdateCard();
    }

    private void OnCharacterCollectionEquipping(GameEvent equipping)
    {
        // The event reaches the cards of all collections, so their wear buttons are blocked
        // together until the last answer is in.
        var button = m_WearButton.GetComponent<Button>();
        if (button != null)
            button.IsInteractable = !((CharacterCollectionEquipping)equipping).Starting;
    }

    private void OnCollectionsUpdated(bool succeeded, CollectionsGetResponse? response, string? message)
    {
        // The card may be gone by the time the answer arrives.
        if (!Live.Exists(this))
            return;
        m_RequestInFlight = false;
        if (CollectionUtils.IsCollectionStillValidAndPlayable(m_CharacterCollection.id, response))
        {
            // Fetched by id again, so that the scene opens with the current config and status
            // instead of those stored before the request.
            var latest = CollectionUtils.GetCollectionById(m_CharacterCollection.id);
            SceneUtils.DisplayCollectionPinataScene(latest.config!, latest.status!);
            return;
        }
        AvatarCollectionsSetListItem.ExplainUnavailable(succeeded, message);
        Refresh();
    }

    private void SetCustomContentBackground()
    {
        // A collection without its own background gets the common one.
        var background = m_CharacterCollection.GetBackgroundOverride()
            ?? new AssetInfo(s_DefaultCharacterCardBG.bundle!, s_DefaultCharacterCardBG.name!);
        IconUtils.LoadImageAsync(m_CustomContentBG, background, null);
    }

    private void UpdateCard()
    {
        // A completed collection counts as open even when it is no longer active, so its skins can
        // still be worn.
        var isOpen = m_CharacterCollection.active || m_CharacterCollection.collectionComplete;
        var isFree =
            PlayerDataUtils.GetOwnedAmount(AwardableItemType.CollectionRoll, m_CharacterCollection.id) >= 1;
        // The four conditions exclude each other and cover all cases. An active collection with a
        // skin missing and one free roll, for example, shows only the free button.
        Show(m_WearBGImage, m_WearButton, isOpen && m_AllSkinsOwned);
        Show(m_FreePlayBGImage, m_FreePlayButton, isOpen && !m_AllSkinsOwned && isFree);
        Show(m_PlayBGImage, m_PlayButton, isOpen && !m_AllSkinsOwned && !isFree);
        Show(m_InactiveBGImage, m_InactiveContainer, !isOpen);
        m_PlayButton.FindBelow<Label>(withInactive: true)!.Text = CollectionUtils.DescribePlay(m_CharacterCollection);
        UpdateWearText();
        UpdateTimer();
        AvatarCollectionsSetListItem.ShowDiscount(
            m_DiscountBadge, isOpen && m_CharacterCollection.discountPercentage >= 1 && !m_AllSkinsOwned,
            m_CharacterCollection.discountPercentage);
        UpdateNewBadge();
    }

    private void Show(Image background, SceneObject button, bool isShown)
    {
        SceneNodeView.SetActive(background, isShown);
        SceneNodeView.SetActive(button, isShown);
        // The collection's name stands on the label below the background, so only the visible
        // state's label is filled; a background without a label is accepted.
        var name = isShown ? background.SceneObject.FindBelow<Label>(withInactive: true) : null;
        if (name != null)
            name.Localize(m_CharacterCollection.locIdName);
    }

    private void UpdateWearText()
    {
        var label = m_WearButton.FindBelow<Label>(withInactive: true);
        if (label != null)
            label.Localize(AreAllSkinsEquipped() ? "avatar_set:unequip" : "Collection:Button:Wear:Name");
    }

    /// <summary>Shows the badge of a new collection, only this once.</summary>
    private void UpdateNewBadge()
    {
        // Read before the flag is consumed, so the badge remains visible until a later update of
        // the card.
        var isNew = CollectionUtils.ShouldShowNewBadge(m_CharacterCollection.id);
        SceneNodeView.SetActive(m_NewBadge, isNew);
        if (isNew)
            CollectionUtils.ConsumeNewFlagForNewCollection(m_CharacterCollection.id, isModalFlag: false);
    }

    /// <summary>
    /// Called each frame and from UpdateCard, so the container disappears as soon as the time runs
    /// out.
    /// </summary>
    private void UpdateTimer()
    {
        var isActive = IsTimerActive();
        SceneNodeView.SetActive(m_TimedContainer, isActive);
        if (!isActive)
            return;
        // An end date takes precedence and is turned from milliseconds into seconds, so 90,000 ms
        // become 90; the tag's time left is used as it is.
        var seconds = m_CharacterCollection.endDate >= 1 ? (m_CharacterCollection.endDate - Now) / 1000
            : CollectionUtils.GetTimeLeftForCollectionTag(m_CharacterCollection);
        // An active tag can keep the timer visible after the end date has passed; the clamp then
        // shows 0 instead of a negative time, and it also keeps large values within int.
        m_TimedText.Text = TimeFormatUtils.TextFormatTimeLeft((int)Math.Clamp(seconds, 0, int.MaxValue));
    }

    /// <summary>
    /// An end date of 0 always lies before the current time, so a collection without one shows the
    /// timer only through an active time-limited tag.
    /// </summary>
    private bool IsTimerActive() =>
        !m_CharacterCollection.collectionComplete && !m_AllSkinsOwned
        && (CollectionUtils.HasActiveTimeLimitedTag(m_CharacterCollection) || Now < m_CharacterCollection.endDate);
}
