/*
 * Follows the player's stock of one item and derives the look of its display from it. AddListener
 * subscribes Refresh to player data updates and runs it once, and RemoveListener ends that.
 * Refresh requests the picture, writes the quantity, tints the tile and passes the outcome to
 * SetState, which plays the animation and decides again on the recommended tag. SetPackage and
 * UpdatePackage change just the item and the tag, so the rest waits for the next Refresh.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the only item of a package: picture, quantity and state.</summary>
public sealed class PurchasableView
{
    private static readonly Colour s_Grey = Colour.Parse("#D6CCDC");

    [Authored] internal Label? m_OwnedQuantityText;
    [Authored] internal Image? m_Icon;

    /// <summary>Has an animation per <see cref="PurchasableState"/>.</summary>
    [Authored] internal Animator? m_Animator;

    [Authored] internal SceneObject? m_RecommendedTag;

    /// <summary>Tile behind the picture. Both are grey while the player has none and cannot buy any.</summary>
    [Authored] internal Image? m_Tile;

    /// <summary>
    /// Differs from zero at the start, so that the first refresh writes the text even for a player
    /// who has none.
    /// </summary>
    private int m_PreviousOwnedQuantity = int.MinValue;
    private StorePackage? m_Package;
    private bool m_IsRecommendedVisible;

    /// <summary>Item whose picture was requested last.</summary>
    private ItemQuantity? m_Pictured;

    public PurchasableState State { get; private set; }

    public ItemQuantity? Item { get; private set; }

    public bool Selected
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void Refresh()
    {
        if (Item is null)
        {
            SetState(PurchasableState.Locked);
            return;
        }
        LoadIcon(Item);
        var owned = PlayerDataController.Instance.GetQuantity(Item.type, Item.refId);
        if (owned != m_PreviousOwnedQuantity && m_OwnedQuantityText != null)
            m_OwnedQuantityText.Text = StringUtils.FormatNumber(owned);
        m_PreviousOwnedQuantity = owned;
        if (m_Tile != null && m_Icon != null)
        {
            // Owning even one keeps the normal colours: 0 owned and too little currency gives
            // grey, 1 owned gives white whatever the price.
            var isTooExpensive =
                owned == 0 && !PlayerDataUtils.CanAffordCost(StorePackageUtils.GetCostComponents(m_Package));
            m_Icon.Colour = LockedTint.For(isTooExpensive);
            m_Tile.Colour = isTooExpensive ? s_Grey : Colour.White;
        }
        UpdateState(readyToUse: owned > 0, Selected);
    }

    /// <summary>
    /// Selection wins over stock, so a selected item with 0 owned is Selected and not
    /// ReadyToRefill.
    /// </summary>
    public void UpdateState(bool readyToUse, bool selected) => SetState(
        selected ? PurchasableState.Selected
        : readyToUse ? PurchasableState.ReadyToUse
        : PurchasableState.ReadyToRefill);

    public void AddListener()
    {
        // Removing first keeps a second call from subscribing twice, which would refresh twice per
        // update.
        RemoveListener();
        PlayerDataController.Instance.OnUpdated += Refresh;
        GameEventManager.AddObserver<OnTutorialTriggerEvent>(OnTutorialTrigger);
        // SetState ignores an unchanged state, so clearing it makes the refresh below play the
        // animation again.
        State = PurchasableState.None;
        Refresh();
    }

    public void RemoveListener()
    {
        // Unlike AddListener, this also works when the controller does not exist.
        if (PlayerDataController.InstanceOrNull is { } player)
            player.OnUpdated -= Refresh;
        GameEventManager.RemoveObserver<OnTutorialTriggerEvent>(OnTutorialTrigger);
    }

    public void SetPackage(StorePackage? package)
    {
        m_Package = package;
        Item = package?.GetRewardItem().GetItemQuantity();
        ShowRecommended(false);
    }

    public void UpdatePackage(StorePackage? package)
    {
        SetPackage(package);
        ShowRecommended(GetRecommended());
    }

    public bool GetRecommended() =>
        m_Package is { isHighlight: true } && State != PurchasableState.Selected
        && !TutorialManager.Instance.InTutorialMode;

    private void SetState(PurchasableState state)
    {
        if (state == State)
            return;
        // Set before the tag is decided, because GetRecommended reads it.
        State = state;
        if (m_Animator != null)
            m_Animator.Play(state.ToString());
        ShowRecommended(GetRecommended());
    }

    private void ShowRecommended(bool isVisible)
    {
        m_IsRecommendedVisible = isVisible;
        SceneNodeView.SetActive(m_RecommendedTag, m_IsRecommendedVisible);
    }

    private void OnTutorialTrigger(GameEvent gameEvent)
    {
        if (gameEvent is OnTutorialTriggerEvent { triggerType: TutorialTriggerType.EnterLevelPrescreen })
            ShowRecommended(GetRecommended() && !TutorialManager.Instance.InPendingTutorialMode);
    }

    private void LoadIcon(ItemQuantity item)
    {
        if (m_Icon == null || m_Pictured == item || item.GetAssetInfo() is not { } icon)
            return;
        // Remembered before the load, so that further refreshes do not request the same picture
        // again. The callback compares it too: if A is requested and then B, a late A is dropped.
        m_Pictured = item;
        m_Icon.IsEnabled = false;
        DLCController.Instance.AssetLoader.LoadAsync<Sprite>(icon.Path, (_, sprite) =>
        {
            if (m_Icon != null && sprite != null && m_Pictured == item)
                (m_Icon.Sprite, m_Icon.IsEnabled) = (sprite, true);
        });
    }
}
