using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Boost that can be used in the level. A tap selects it or offers to buy it. The selection is stored in the boost
/// consumer, which all slots share.
/// </summary>
public sealed class BoostPackageSlot : Component
{
    /// <summary>Suffix of the text id for an effect in a few words.</summary>
    internal const string kShort = ":short";

    /// <summary>Source tile of purchases that are made here.</summary>
    internal const string kSourceTile = "levelIntro";

    /// <summary>Seconds after which the info bubble closes by itself.</summary>
    private const double InfoSeconds = 5;

    [Authored] internal int m_PackageIndex = -1;
    [Authored] internal Button m_Button;
    [Authored] internal BundleInfoModal m_PurchaseModal;
    [Authored] internal PurchasableView m_Purchasable = new();
    [Authored] internal bool m_SelectOnPurchased = true;
    [Authored] internal SceneObject m_InfoBubble;
    [Authored] internal Label m_InfoLabel;
    [Authored] internal SceneObject m_InfoButton;

    /// <summary>Price of a boost that has run out; null where only the purchase shows it.</summary>
    [Authored] internal PriceDisplay? m_Price;

    /// <summary>Effect in a few words; null where only the bubble explains it.</summary>
    [Authored] internal Label? m_Effect;

    /// <summary>Says on a locked slot which level opens it.</summary>
    [Authored] internal Label m_OpensLabel;

    /// <summary>Picture of the boost that a locked slot will hold. Its parent also has a lock.</summary>
    [Authored] internal Image m_NextBoost;

    /// <summary>Lock of a slot whose boost is not known.</summary>
    [Authored] internal SceneObject m_UnknownBoost;

    /// <summary>
    /// Level on whose first attempt the slot offers nothing, so that the player learns to play without boosts.
    /// </summary>
    [Authored] internal LevelSelection m_DisabledOnFirstAttemptOfSelection =
        new(new LevelPath(10, 1, 1), Level.LevelType.cooking);

    private StorePackage? m_Package;

    /// <summary>Package that the hint under the mouse describes.</summary>
    private StorePackage? m_HintedPackage;

    private PlayerDataController? m_Player;
    private double m_InfoShownAt;
    private bool m_IsTutorialNameUnique;
    private TutorialTrigger m_TutorialTrigger;

    private static LevelPackageConsumer<Boost> Boosts => PlayerDataController.Instance.BoostConsumer;

    private static LevelSelectionController Selection => LevelSelectionController.Instance;

    private bool HasTutorial => TutorialManager.Instance.GetIsThereAnyPossibleActivity(m_TutorialTrigger);

    public void AddListeners()
    {
        RemoveListeners();
        UpdateSelected(Boosts.SelectedItems);
        LevelPackageConsumer<Boost>.OnItemsSelected += UpdateSelected;
        LevelPackageConsumer<Boost>.OnPackagesInit += OnPackagesInit;
        PlayerDataController.Instance.OnPurchased += SelectIfContained;
        m_Button.Clicked.Add(ToggleOrPurchase);
        m_Purchasable.AddListener();
        GameEventManager.AddObserver<BoostPackageInfoButtonPressed>(OnOtherInfoButtonPressed);
    }

    public void RemoveListeners()
    {
        LevelPackageConsumer<Boost>.OnItemsSelected -= UpdateSelected;
        LevelPackageConsumer<Boost>.OnPackagesInit -= OnPackagesInit;
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnPurchased -= SelectIfContained;
        m_Button.Clicked.Remove(ToggleOrPurchase);
        m_Purchasable.RemoveListener();
        GameEventManager.RemoveObserver<BoostPackageInfoButtonPressed>(OnOtherInfoButtonPressed);
    }

    /// <summary>Returns where the screen shows a boost that can be used in the level.</summary>
    internal static Transform? Find(Scene? screen, ItemQuantity item)
    {
        var slot = screen?.FindAll<BoostPackageSlot>().Find(slot =>
            slot.SceneObject.IsActiveInTree && slot.m_Purchasable.Item is { } shown
            && (shown.type, shown.refId) == (item.type, item.refId));
        return slot == null ? null : slot.m_Button.Transform;
    }

    public void DeselectAll() => PlayerDataController.InstanceOrNull?.BoostConsumer.DeselectItems();

    /// <summary>Resets the slot when another level is chosen on the same screen.</summary>
    public void BeginAnew()
    {
        DeselectAll();
        Enabled();
        Started();
    }

    public void ToggleOrPurchase()
    {
        if (m_Package is null)
        {
            AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
            OnInfoButtonPressed();
            return;
        }
        m_Purchasable.Refresh();
        switch (m_Purchasable.State)
        {
            case PurchasableState.ReadyToRefill:
                m_PurchaseModal.Populate(m_Package, kSourceTile, "icon", 0, null);
                m_PurchaseModal.SceneObject.IsActive = true;
                AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_3");
                break;
            case PurchasableState.ReadyToUse or PurchasableState.Selected:
                ToggleSelected();
                break;
            case PurchasableState.Locked:
                AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
                break;
        }
    }

    public void ToggleSelected()
    {
        if (m_Purchasable.Item is not { } item)
            return;
        AudioManager.Instance.PlaySound(Boosts.ToggleItem(item)
            ? "event:/sfx/level_intro_screen/activate_boost"
            : "event:/sfx/level_intro_screen/deactivate_boost");
    }

    /// <summary>
    /// Selects the boost after it was bought here. One from a chest of another window may be meant for later.
    /// </summary>
    public void SelectIfContained(ItemQuantity[] contents)
    {
        if (m_SelectOnPurchased && SceneManager.Instance.IsTopLoadedScene(SceneObject.Scene)
            && m_Package is not null && m_Purchasable.Item is { } item
            && Array.Exists(contents, bought => bought.type == item.type && bought.refId == item.refId)
            && !Boosts.IsItemSelected(item))
            ToggleSelected();
    }

    public void UpdateSelected(List<int> selected)
    {
        if (m_Player is null)
        {
            DebugUtils.LogError("Expected player was defined.");
            return;
        }
        m_Purchasable.Selected = m_Player.BoostConsumer.IsItemSelected(m_Purchasable.Item);
        ShowInfoButton();
        // It would hide what the selected boosts bring.
        SceneNodeView.SetActive(m_InfoBubble, false);
    }

    public void OnPackagesInit(LevelPackageConsumer<Boost> consumer)
    {
        ShowPackage(consumer);
        m_Purchasable.UpdatePackage(m_Package);
        m_Purchasable.Refresh();
        ShowInfoButton();
    }

    public void OnInfoButtonPressed()
    {
        if (m_Package is not null)
            m_InfoLabel.Text = Describe(m_Package);
        else
            ExplainReserved();
        // In front of the other slots.
        SceneObject.SiblingIndex = m_InfoBubble.SiblingIndex = int.MaxValue;
        var opens = !m_InfoBubble.IsActive;
        if (opens)
        {
            // Closes the other bubbles, which would lie below this one.
            BoostPackageInfoButtonPressed.Post(m_Package?.id ?? 0);
            if (m_Package is not null)
                AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
        }
        m_InfoBubble.IsActive = opens;
        m_InfoShownAt = Runtime.Clock.RealTime;
    }

    public void OnInfoBubblePressed()
    {
        SceneNodeView.SetActive(m_InfoBubble, false);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
    }

    protected override void Enabled()
    {
        m_Player = PlayerDataController.Instance;
        ShowPackage(Boosts);
        m_Purchasable.SetPackage(m_Package);
        AddListeners();
        NameForTutorials();
        m_TutorialTrigger = Selection is { SelectedLevel: { } level }
            ? new TutorialTrigger(
                TutorialTriggerType.EnterLevelPrescreen, $"{level.venueId},{level.chapterId},{level.id}")
            : default;
        SceneNodeView.SetActive(m_PurchaseModal, false);
        if (HasTutorial)
            DeselectAll();
        SceneNodeView.SetActive(m_InfoBubble, false);
    }

    protected override void Started()
    {
        var selects = !HasTutorial && !CheatsController.Instance.GetNoAutoSelectedBoosts()
            && StaticConfigController.Instance.GetConstants() is { levelIntroAutoSelectBoosts: true };
        if (selects)
            Boosts.AutoSelect(m_Purchasable.Item);
        else
            DeselectAll();
    }

    /// <summary>Closes the bubble after a while, or when the mouse leaves the slot.</summary>
    protected override void Frame()
    {
        // The bubble says the same.
        var hinted = m_InfoBubble.IsActive ? null : m_Package;
        if (hinted != m_HintedPackage)
            HoverHint.SetText(m_Button.SceneObject, hinted is null ? "" : Describe(hinted));
        m_HintedPackage = hinted;
        if (!m_InfoBubble.IsActive)
            return;
        var mouse = Runtime.Input.Pointer.Position;
        if (Runtime.Pointers.FindAt(mouse)?.Target.FindAbove<BoostPackageSlot>() != this
            || Runtime.Clock.RealTime > m_InfoShownAt + InfoSeconds)
            m_InfoBubble.IsActive = false;
    }

    protected override void Disabled()
    {
        RemoveListeners();
        m_Player = null;
    }

    protected override void Destroyed() => DeselectAll();

    private static string Describe(StorePackage package)
    {
        var texts = StringManager.Instance;
        return $"<b>{texts.GetString(package.locIdName)}</b>\n{texts.GetString(package.locIdDescription)}";
    }

    private void ShowPackage(LevelPackageConsumer<Boost> consumer)
    {
        m_Package = IsFirstAttemptWithoutBoosts() ? null : consumer.GetLevelIntroPackage(m_PackageIndex);
        ShowPrice();
        ShowEffect();
        ShowOpeningLevel();
    }

    /// <summary>
    /// Attempts in a cooking event are not part of the player's progress. There, the first one ends the tutorial.
    /// </summary>
    private bool IsFirstAttemptWithoutBoosts() =>
        m_DisabledOnFirstAttemptOfSelection != LevelSelection.Undefined
        && m_DisabledOnFirstAttemptOfSelection == Selection.GetLevelSelection()
        && (CookingUtils.IsInCookingLevel()
            ? TutorialUtils.IsCookingEventTutorialAhead()
            : !PlayerDataController.Instance.WasLevelAttempted(m_DisabledOnFirstAttemptOfSelection.path));

    private void ShowPrice()
    {
        if (m_Price != null)
            m_Price.SceneObject.IsActive = m_Package is not null && m_Price.SetPackage(m_Package);
    }

    private void ShowEffect()
    {
        if (m_Effect != null)
            m_Effect.Localize(m_Package is null ? "LevelIntro:BoostAfterRecipe" : m_Package.locIdDescription + kShort);
    }

    private void ShowInfoButton() =>
        SceneNodeView.SetActive(m_InfoButton, m_Purchasable.State != PurchasableState.Locked);

    /// <summary>A slot without a boost is reserved for a later one.</summary>
    private void ExplainReserved()
    {
        var next = FindNextBoost();
        if (next is null && CookingUtils.IsInCookingLevel())
            m_InfoLabel.Localize("LevelIntro:BoostAfterRecipe");
        else if (next is null && FindFirstLevelWithBurning() is { } level)
            m_InfoLabel.Localize("VenueStore:NIPItemLocked:Message", level);
        else if (next is null)
            m_InfoLabel.Localize("LevelIntro:BoostLater");
        else
            m_InfoLabel.Localize(
                "VenueStore:ItemLocked:Message", next.unlockLevelId,
                StaticConfigController.Instance.GetCumulativeChapterNumber(next.unlockVenueId, next.unlockChapterId));
    }

    private void ShowOpeningLevel()
    {
        var next = FindNextBoost();
        var level = next is null && !CookingUtils.IsInCookingLevel() ? FindFirstLevelWithBurning() : null;
        m_OpensLabel.SceneObject.Parent!.IsActive = next is not null || level is not null;
        ShowNext(level is null ? next : FindBoostAgainstBurning());
        if (next is not null)
            m_OpensLabel.Localize(
                "VenueStore:UnlockChapter",
                StaticConfigController.Instance.GetCumulativeChapterNumber(next.unlockVenueId, next.unlockChapterId),
                next.unlockLevelId);
        else if (level is { } found)
            m_OpensLabel.Localize("VenueStore:UnlockLevel", found);
    }

    private void ShowNext(Boost? next)
    {
        m_NextBoost.SceneObject.Parent!.IsActive = next is not null;
        m_UnknownBoost.IsActive = next is null;
        IconUtils.LoadImageAsync(m_NextBoost, next?.GetIcon(), null);
    }

    private static Boost? FindBoostAgainstBurning() => Boost.GetBoostWithEffect(
        StaticConfigController.Instance.Config?.boosts.Values, BoostEffect.Type.NoRuinTimers);

    /// <summary>Returns the next boost that a level unlocks, maybe in another venue.</summary>
    private static Boost? FindNextBoost()
    {
        var venueId = Selection.GetSelectedVenueId();
        return StaticConfigController.Instance.Config?.boosts.Values
            .Where(boost => boost.ConsumableInLevelIntro(venueId)
                && !LevelSelectionController.IsFiniteLevelUnlocked(boost.UnlockLevelPath))
            .MinBy(static boost => boost.UnlockLevelPath);
    }

    /// <summary>Returns the level with the first dish that can burn. The boost against that comes with it.</summary>
    private static int? FindFirstLevelWithBurning() => Selection.SelectedLevel is { } current
        ? StaticConfigController.Instance.GetChapterByPath(current.Path.chapterPath)?.stationIds
            .Select(StaticConfigController.Instance.GetStationById)
            .Select(static station => station?.GetFirstLevel())
            .Where(first => first is { destructionTimeInMilliseconds: > 0 }
                && first.unlockChapterId == current.chapterId && first.unlockLevelId > current.id)
            .Min(static first => first?.unlockLevelId)
        : null;

    private void NameForTutorials()
    {
        if (m_IsTutorialNameUnique)
            return;
        var named = m_Button.SceneObject;
        if (m_Purchasable.Item is not { } item)
        {
            named.Name = $"Boost_PackageIndex_{m_PackageIndex}";
            return;
        }
        named.Name = $"Boost_Item_{item.refId}_{named.Name}";
        m_IsTutorialNameUnique = true;
    }

    private void OnOtherInfoButtonPressed(GameEvent gameEvent)
    {
        if (gameEvent is BoostPackageInfoButtonPressed pressed && pressed.PackageId != m_Package?.id)
            SceneNodeView.SetActive(m_InfoBubble, false);
    }
}
