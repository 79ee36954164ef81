/*
 * Holds one purchase at a time, either a package or items with an action that buys them, and
 * decides whether it goes ahead at once or after a window. The entry methods store the attempt
 * through Remember, ShouldShow judges the stored price, and then either the purchase runs or
 * Prompt fills and opens the window. From there Buy runs the stored action or DispatchPurchase,
 * and cancelling goes to the failure callback. A new attempt overwrites the fields of the last
 * one, so code that waits for a response has to copy what it needs first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Buys something, with a confirmation when the price is worth it. Each attempt calls back once: with the bought
/// items, or with whether to show an error.
/// </summary>
public sealed partial class PurchaseConfirmModal : Component
{
    private const string Sounds = "event:/sfx/general_ui/";

    [Authored] internal PriceDisplay m_PriceDisplay;
    [Authored] internal Label m_TitleLabel;

    /// <summary>Names what is bought, and says what it does.</summary>
    [Authored] internal Label m_DetailsLabel;

    [Authored] internal ScrollView m_ContentScrollRect;

    /// <summary>Parent of a copied display per item.</summary>
    [Authored] internal SceneObject m_ItemContent;
    [Authored] internal SceneObject m_ItemDisplayPrefab;

    [Authored] internal WindowMotion m_Modal;

    /// <summary>Null when the caller performs the purchase.</summary>
    private StorePackage? m_Package;

    private int m_PackageVenue;
    private string m_SourceTile = "";
    /// <summary>
    /// Price of an item purchase. Null for a package, whose price comes from the package itself.
    /// </summary>
    private ItemQuantity[]? m_Cost;
    /// <summary>
    /// Empty for a package, whose contents come from its reward.
    /// </summary>
    private ItemQuantity[] m_ItemQuantity = [];
    private Action? m_PurchaseAction;
    private Action<IReadOnlyList<ItemQuantity>>? m_OnSuccess;

    /// <summary>
    /// Called with whether to show an error, and its text. The text is null when the player has declined.
    /// </summary>
    private Action<bool, string?>? m_OnFailure;

    private bool m_HideRewardDisplay;
    private bool m_HideTotemQuantity;
    private bool m_UseDefaultTitle;

    /// <summary>
    /// Read when the buy button is pressed and again in DispatchPurchase, since an attempt that
    /// asks nothing does not pass the button.
    /// </summary>
    public bool ValidPurchase =>
        (m_Package is not null || m_ItemQuantity.Length > 0)
        && !GlobalStoreManager.Instance.IsBusy("PurchaseConfirmModal");

    public void PurchaseOrPrompt(
        ItemQuantity item, ItemQuantity[] cost, Action purchaseAction, Action<IReadOnlyList<ItemQuantity>>? onSuccess,
        Action<bool, string?>? onFailure, bool hideRewardDisplay) =>
        PurchaseOrPrompt([item], cost, purchaseAction, onSuccess, onFailure, hideRewardDisplay);

    /// <param name="purchaseAction">Performs the purchase, at once or after the confirmation.</param>
    /// <param name="alwaysAsks">Asks even if the price is low, or more than the player has.</param>
    public void PurchaseOrPrompt(
        ItemQuantity[] items, ItemQuantity[] cost, Action purchaseAction,
        Action<IReadOnlyList<ItemQuantity>>? onSuccess, Action<bool, string?>? onFailure, bool hideRewardDisplay,
        bool hideTotemQuantity = false, bool useDefaultTitle = false, bool alwaysAsks = false)
    {
        (m_ItemQuantity, m_HideRewardDisplay) = (items, hideRewardDisplay);
        (m_HideTotemQuantity, m_UseDefaultTitle) = (hideTotemQuantity, useDefaultTitle);
        if (alwaysAsks)
        {
            Remember(onSuccess, onFailure, null, "", 0, purchaseAction, cost);
            Prompt();
        }
        else if (TryInitiatePurchase(onSuccess, onFailure, null, "", 0, purchaseAction, cost))
            purchaseAction();
    }

    /// <param name="isAgreed">Whether the caller is a window that already shows the contents and the price.</param>
    public void PurchaseOrPrompt(
        StorePackage package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? onSuccess,
        Action<bool, string?>? onFailure, bool hideRewardDisplay, bool isAgreed = false)
    {
        TakePackage(hideRewardDisplay);
        if (isAgreed)
        {
            // ShouldShow is left out here, and the flag below keeps the purchaser from getting the
            // Confirm callback, so the player is not asked a second time.
            Remember(onSuccess, onFailure, package, sourceTile, venueId, null, null);
            DispatchPurchase(isAgreed: true);
        }
        else if (TryInitiatePurchase(onSuccess, onFailure, package, sourceTile, venueId, null, null))
            DispatchPurchase();
    }

    /// <summary>Always asks for confirmation.</summary>
    public void PromptForPurchase(
        StorePackage package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? callbackSuccess,
        Action<bool, string?>? callbackFailure, bool hideRewardDisplay)
    {
        TakePackage(hideRewardDisplay);
        Remember(callbackSuccess, callbackFailure, package, sourceTile, venueId, null, null);
        Prompt();
    }

    /// <returns>False when the player is asked first.</returns>
    public bool TryInitiatePurchase(
        Action<IReadOnlyList<ItemQuantity>>? onSuccess, Action<bool, string?>? onFailure, StorePackage? package,
        string sourceTile, int venueId, Action? purchaseAction, ItemQuantity[]? cost)
    {
        // Stored before the test, because ShouldShow reads the package and the cost from the
        // fields. After true the caller has to make the purchase; after false Buy makes it, if the
        // player agrees.
        Remember(onSuccess, onFailure, package, sourceTile, venueId, purchaseAction, cost);
        if (!ShouldShow())
            return true;
        Prompt();
        return false;
    }

    /// <summary>Returns whether a click on a price asks first, if the player can afford it.</summary>
    public bool ShouldShow()
    {
        if (TutorialState.GetStateVariableValue<bool>(TutorialState.DisablePurchasePrompt))
            return false;
        // Without a price there is nothing to confirm.
        if (StorePackageUtils.GetCostComponents(m_Package, m_Cost) is not { Length: > 0 } cost)
            return false;
        if (!PlayerDataController.Instance.IsLoaded)
        {
            DebugUtils.LogError("PurchaseConfirmModal.ShouldShow: Player data not loaded. Playing it safe and confirming.");
            return true;
        }
        // The window is left out while the currency is short. For a package, DispatchPurchase
        // hands the purchaser a callback that runs this test again before paying.
        if (!PlayerDataUtils.CanAffordCost(cost))
            return false;
        var store = SceneObject.FindAbove<AGlobalStore>();
        var isUncertain = store != null && store.IsClickUncertain;
        // Lines are judged in order, and the first that decides ends the loop: an advertisement in
        // front gives false, while a ticket price ahead of it gives true. After an uncertain click
        // even the smallest currency price asks.
        foreach (var line in cost)
        {
            if (line.type == AwardableItemType.Advertisement)
                return false;
            if (line.type != AwardableItemType.Currency)
                DebugUtils.LogError($"PurchaseConfirmModal.ShouldShow: Unknown type of cost={line}");
            else if (isUncertain || IsWorthAsking(line, isPackage: m_Package is not null))
                return true;
        }
        return false;
    }

    public void OnBuyButtonPressed() => GlobalStoreManager.Instance.WhenLoaded(Buy);

    private void Buy()
    {
        // Buy may run later than the press, so the window can be gone, closing or hidden by then.
        if (!Live.Exists(this) || m_Modal.IsClosing || !SceneObject.IsActiveInTree || !ValidPurchase)
            return;
        // Closing starts before the purchase, so that a second press is turned away by the
        // IsClosing test.
        Hide();
        if (m_PurchaseAction is not null)
            m_PurchaseAction();
        else
            DispatchPurchase();
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
    }

    public void OnCancelButtonPressed()
    {
        // Without this, a press during the closing motion would report a refusal for a purchase
        // that Buy has already started.
        if (m_Modal.IsClosing)
            return;
        // True with a null text marks a refusal. DispatchPurchase passes true just when it has a
        // text, and false with null for a failure to keep quiet about.
        InvokeUtils.ProtectedInvoke(m_OnFailure, true, null);
        Hide();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_dismiss_1");
    }

    /// <summary>
    /// The object stays active until the closing motion has ended. Switching it off then runs
    /// Disabled, which gives up the back button.
    /// </summary>
    public void Hide() => m_Modal.CloseThen(() => SceneObject.IsActive = false);

    public override string ToString() =>
        $"PurchaseConfirmModal({SceneObject.Name}, sourceTile={m_SourceTile}, package={m_Package}, "
        + $"itemQuantity={string.Join(", ", m_ItemQuantity.AsEnumerable())})";

    /// <summary>
    /// While the window is active the back button counts as cancelling, so it runs the failure
    /// callback too.
    /// </summary>
    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCancelButtonPressed, false);

    protected override void Disabled() =>
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCancelButtonPressed);

    /// <summary>
    /// Returns true for pearls and tickets, and for an expensive package or one that takes much of what the player has.
    /// Other things, such as upgrades, are what coins are for.
    /// </summary>
    internal static bool IsWorthAsking(ItemQuantity price, bool isPackage = false)
    {
        const int expensive = 500;
        const float much = 0.25f;
        // Reads refId as a currency, so the price must be of type Currency. ShouldShow tests that
        // before it calls.
        var (currency, balance) =
            ((StaticConfig.CurrencyType)price.refId, PlayerDataController.Instance.GetCurrencyBalance(price.refId));
        // Gold does not ask while the configuration is missing. Its percent threshold is
        // multiplied by the balance as it stands, so 0.5 with 300 owned asks from 150. The
        // remaining currencies ask for packages alone: with 1000 owned from 250, which is a
        // quarter, and with 4000 owned from 500, the fixed limit.
        return currency switch
        {
            >= StaticConfig.CurrencyType.kTickets1 and <= StaticConfig.CurrencyType.kTickets4 => true,
            StaticConfig.CurrencyType.kGold => StaticConfigController.Instance.Config?.constants is { } constants
                && (price.quantity >= constants.purchaseConfirmationHCThresholdStatic
                    || price.quantity >= constants.purchaseConfirmationHCThresholdPercent * balance),
            _ => isPackage && (price.quantity >= expensive || price.quantity >= much * balance),
        };
    }

    /// <summary>
    /// Clears what an item purchase may have left behind, so that the window takes its contents
    /// from the package and uses the default title.
    /// </summary>
    private void TakePackage(bool hideRewardDisplay) =>
        (m_ItemQuantity, m_HideRewardDisplay, m_HideTotemQuantity, m_UseDefaultTitle) =
        ([], hideRewardDisplay, false, false);

    /// <summary>
    /// Replaces the whole attempt at once, so that nothing of the last one stays. Callers in this
    /// class give either a package or an action with its cost, and Buy relies on that to tell the
    /// two apart.
    /// </summary>
    private void Remember(
        Action<IReadOnlyList<ItemQuantity>>? onSuccess, Action<bool, string?>? onFailure, StorePackage? package,
        string sourceTile, int venueId, Action? purchaseAction, ItemQuantity[]? cost) =>
        (m_OnSuccess, m_OnFailure, m_Package, m_SourceTile, m_PackageVenue, m_PurchaseAction, m_Cost) =
        (onSuccess, onFailure, package, sourceTile, venueId, purchaseAction, cost);

    private void Prompt()
    {
        // Filled first, so that the contents of the last purchase are not seen when the window
        // appears.
        ShowContents();
        SceneObject.IsActive = true;
        m_Modal.Open();
        AudioManager.Instance.PlaySound(Sounds + "modal_generic_invoke_1");
    }

    private void ShowContents()
    {
        var texts = StringManager.Instance;
        m_ContentScrollRect.SetPosition(Axis.Horizontal, 0);
        if (StorePackageUtils.GetCostComponents(m_Package, m_Cost) is { } cost)
            m_PriceDisplay.SetItemQuantity(cost, "  ");
        // The first item alone names the title, even if there are several. A package leaves the
        // item list empty and so gets the default title.
        var name = m_ItemQuantity is [var first, ..] && !m_UseDefaultTitle ? first.GetName(displayQuantity: false) : "";
        m_TitleLabel.Text = string.IsNullOrEmpty(name)
            ? texts.GetString("PurchaseConfirmModal:DefaultTitle")
            : texts.GetString("PurchaseConfirmModal:ItemNameTitle", [name]);
        m_DetailsLabel.Text = DescribeContents();

        // These are copies made for the last purchase, and would otherwise stand beside the new
        // ones.
        m_ItemContent.DetachAndDestroyChildren();
        // An asset with this tag stands for the whole package: its one picture replaces the
        // displays of the separate items.
        var picture = m_Package?.assets.FirstOrDefault(
            static asset => asset.assetTypeTagsList.Contains("PurchaseConfirm"));
        if (picture is not null)
        {
            AddDisplay().Populate(null, picture, 1, "", null, alwaysDisplayQuantity: false);
            return;
        }
        foreach (var item in m_Package?.reward?.GetItemQuantities() ?? m_ItemQuantity)
        {
            var display = AddDisplay();
            display.Populate(
                item, display.GetAssetInfo(item, "", tryLargeIcon: false), item.quantity, "", null, "x",
                hideTotemQuantity: m_HideTotemQuantity);
        }

        ItemDisplay AddDisplay()
        {
            // The template must contain an ItemDisplay, since the result is used without a null
            // test.
            var made = m_ItemDisplayPrefab.CopyUnder(m_ItemContent);
            made.IsActive = true;
            return made.FindBelow<ItemDisplay>(withInactive: true)!;
        }
    }

    private string DescribeContents()
    {
        var texts = StringManager.Instance;
        var items = m_Package?.reward?.GetItemQuantities() ?? m_ItemQuantity;
        // The known part of a chest would look like all of it.
        var isChest = m_Package?.reward?.contents.Any(static item => item.type == AwardableItemType.LootTable) == true;
        // In order of preference: empty lines drop out, and the first two that remain are shown.
        string[] lines =
        [
            texts.GetStringOrEmpty(m_Package?.locIdName),
            isChest ? texts.GetStringOrEmpty(m_Package?.locIdDescription) : items is [var only] ? only.GetEffect() : "",
            string.Join(" + ", items.Select(static item => item.GetName(true)).Where(static name => name is { Length: > 0 })),
            texts.GetStringOrEmpty(m_Package?.locIdDescription),
        ];
        // An item without a package has its name first.
        if (lines[0].Length == 0)
            (lines[0], lines[2]) = (lines[2], "");
        // A package named Starter with items A and B gives "Starter" above a smaller "A + B",
        // because the effect line is empty for two items. A lone item A without a package gives
        // "A" above its effect.
        return string.Join(
            "<br>", lines.Where(static line => line.Length > 0).Take(2).Select(static (line, i) => i == 0 ? line : $"<size=80%>{line}</size>"));
    }
}
