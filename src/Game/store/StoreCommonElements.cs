/*
 * Makes two windows from templates, one that explains a package and one that buys, and passes the
 * requests of a store screen on to them. Created hands this component to the store view and starts
 * a chain of delays that makes the first window and then the second. Requests that come sooner
 * make the windows themselves. The creating methods leave an existing window alone, so the delayed
 * calls and the requests can come in any order.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Windows of a store screen that explain a package and ask before buying. Loaded in the background, or at once when
/// needed earlier.
/// </summary>
public sealed class StoreCommonElements : Component
{
    private const float Delay = 1;

    [Authored] internal SceneObject? m_BundleInfoPrefab;
    [Authored] internal SceneObject? m_PurchaseConfirmPrefab;
    [Authored] internal AStoreView m_StoreView;

    private BundleInfoModal? m_BundleInfoModal;
    private PurchaseConfirmModal? m_PurchaseConfirmModal;

    public bool HasBundleInfoModalDefined => m_BundleInfoPrefab != null;

    public bool HasPurchaseConfirmModalDefined => m_PurchaseConfirmPrefab != null;

    /// <summary>
    /// The variable must differ from its default and also be true, so one left at its default
    /// prevents nothing, even if that default is true.
    /// </summary>
    private static bool IsPurchasePrevented =>
        !TutorialState.IsStateVariableValueDefault<bool>(TutorialState.ForceSilentPreventPurchase)
        && TutorialState.GetStateVariableValue<bool>(TutorialState.ForceSilentPreventPurchase);

    public void DisplayBundleInfoModal(
        StorePackage? package, string tileName, int venueId, string iconTag,
        Action<IReadOnlyList<ItemQuantity>>? callbackSuccess)
    {
        if (package is null)
            return;
        if (!HasBundleInfoModalDefined)
        {
            DebugUtils.LogError(
                "StoreCommonElements.DisplayBundleInfoModal(): No bundle info modal prefab defined! "
                + "Unable to open the info modal!",
                maxRepetitions: 1);
            return;
        }
        CreateBundleInfoModal();
        // Still null if the template holds no BundleInfoModal.
        if (m_BundleInfoModal == null)
            return;
        m_BundleInfoModal.SceneObject.IsActive = true;
        m_BundleInfoModal.Populate(package, tileName, iconTag, venueId, callbackSuccess);
        // HideBundleInfoModal is the counterpart: it posts false and brings the currency display
        // back.
        StoreModalShownEvent.Post(true);
        ShowCurrencyHud(false);
    }

    public void HideBundleInfoModal()
    {
        // Before the window has been made there is nothing to undo, so no event is posted.
        if (m_BundleInfoModal == null)
            return;
        m_BundleInfoModal.SceneObject.IsActive = false;
        StoreModalShownEvent.Post(false);
        ShowCurrencyHud(true);
    }

    /// <summary>Fails silently while a tutorial prevents purchases.</summary>
    public void AttemptToPurchase(
        StorePackage? package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? callbackSuccess,
        Action<bool, string?>? callbackFailure, bool hideRewardDisplay, bool isAgreed = false)
    {
        // Without a package neither callback runs.
        if (package is null)
            return;
        // Needed even if nothing will be asked, since this window also carries out the purchase.
        CreatePurchaseConfirmModal();
        // False and null tell the caller that there is no error to show.
        if (IsPurchasePrevented)
            callbackFailure?.Invoke(false, null);
        else if (m_PurchaseConfirmModal != null)
            m_PurchaseConfirmModal.PurchaseOrPrompt(
                package, sourceTile, venueId, callbackSuccess, callbackFailure, hideRewardDisplay, isAgreed);
    }

    public void AttemptToPurchase(
        ItemQuantity item, ItemQuantity[] cost, Action purchaseAction,
        Action<IReadOnlyList<ItemQuantity>>? onSuccessCallback, Action<bool, string?>? onFailureCallback,
        bool hideRewardDisplay)
    {
        CreatePurchaseConfirmModal();
        if (m_PurchaseConfirmModal != null)
            m_PurchaseConfirmModal.PurchaseOrPrompt(
                item, cost, purchaseAction, onSuccessCallback, onFailureCallback, hideRewardDisplay);
    }

    public void PromptForPurchase(
        StorePackage? package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? callbackSuccess,
        Action<bool, string?>? callbackFailure, bool hideRewardDisplay)
    {
        if (package is null)
            return;
        // Reported here, because without a template the window stays null and the request would
        // end without a trace.
        if (!HasPurchaseConfirmModalDefined)
        {
            DebugUtils.LogError(
                "StoreCommonElements.PromptForPurchase(): No purchase confirm modal prefab defined! "
                + "Unable to open the purchase confirm modal!",
                maxRepetitions: 1);
            return;
        }
        CreatePurchaseConfirmModal();
        if (m_PurchaseConfirmModal != null)
            m_PurchaseConfirmModal.PromptForPurchase(
                package, sourceTile, venueId, callbackSuccess, callbackFailure, hideRewardDisplay);
    }

    public void CreateBundleInfoModal()
    {
        if (this == null || m_BundleInfoModal != null)
            return;
        m_BundleInfoModal = Make<BundleInfoModal>(m_BundleInfoPrefab);
        // Next link of the chain that Created starts: with no earlier request, the windows are
        // made about 1 and 2 seconds after it.
        After(Delay, CreatePurchaseConfirmModal);
    }

    public void CreatePurchaseConfirmModal()
    {
        if (this == null || m_PurchaseConfirmModal != null)
            return;
        // When this makes the first window it also schedules another call to this method, which
        // then finds the second window and returns. For example, a purchase 0.5 seconds after
        // Created makes both at once, and the calls due at 1 and 1.5 seconds do nothing.
        CreateBundleInfoModal();
        m_PurchaseConfirmModal = Make<PurchaseConfirmModal>(m_PurchaseConfirmPrefab);
    }

    protected override void Created()
    {
        var canvas = SceneObject.FindAbove<Canvas>();
        if (canvas != null)
            canvas.SortingOrder = 5;
        // The view can send requests from here on, before either window exists.
        m_StoreView.SetStoreCommonElements(this);
        After(Delay, CreateBundleInfoModal);
    }

    /// <summary>
    /// Bound to this component, so that the delay does not outlive it.
    /// </summary>
    private void After(float seconds, Action then) =>
        new Sequence().AppendInterval(seconds).AppendCall(then).BoundTo(this);

    private T? Make<T>(SceneObject? template) where T : Component
    {
        if (template == null)
            return null;
        // The search includes inactive objects, because the copy may start switched off. The
        // window is then kept hidden until a request shows it.
        var modal = template.CopyUnder(SceneObject).FindBelow<T>(withInactive: true);
        SceneNodeView.SetActive(modal, false);
        return modal;
    }

    private void ShowCurrencyHud(bool isShown) => SceneNodeView.SetActive(m_StoreView.CurrencyHud, isShown);
}
