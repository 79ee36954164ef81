using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Base class of store screens. Offers find it among their parents and use it to explain or buy something.
/// </summary>
public abstract class AStoreView : Component
{
    public const string kHudItemName_CloseButton = "close";

    private const string ClosingTray = "gacha_info_tray_close";

    [Authored] internal StaticCurrencyHud m_CurrencyHud;
    [Authored] internal SceneObject m_GachaInfoModalPrefab;

    /// <summary>Active only while the window below it is.</summary>
    [Authored] internal SceneObject m_GachaInfoAnchor;

    [Authored] internal StoreCommonElements m_StoreCommonElements;

    private GachaInfoModal? m_GachaInfoModalInstance;
    private bool m_SceneIsOnTop;

    public bool SceneIsOnTop => m_SceneIsOnTop;

    internal StaticCurrencyHud CurrencyHud => m_CurrencyHud;

    public static void PushStoreScene(
        AssetPath scenePath, Action<Scene>? onSuccessCallback, Action? onFailCallback) =>
        SceneManager.Instance.PushScene(
            scenePath,
            scene => InvokeUtils.ProtectedInvoke(onSuccessCallback, scene),
            _ => InvokeUtils.ProtectedInvoke(onFailCallback));

    public void SetStoreCommonElements(StoreCommonElements storeCommonElements) =>
        m_StoreCommonElements = storeCommonElements;

    public void UpdateCloseButtonVisibility(bool visible) =>
        m_CurrencyHud.FindItem(kHudItemName_CloseButton)?.SetShouldShow(visible);

    /// <summary>Buys a package, after a confirmation where one is required.</summary>
    /// <param name="venueId">0 for no venue.</param>
    /// <param name="callbackSuccess">Receives the bought items.</param>
    /// <param name="callbackFailure">
    /// Called with whether to show an error, and its reason. The reason is null when the player has cancelled.
    /// </param>
    /// <param name="hideRewardDisplay">Set when the caller shows the bought items.</param>
    /// <param name="isAgreed">Whether the caller is a window that already shows the contents and the price.</param>
    public void AttemptToPurchase(
        StorePackage? package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? callbackSuccess,
        Action<bool, string?>? callbackFailure, bool hideRewardDisplay = false, bool isAgreed = false) =>
        m_StoreCommonElements.AttemptToPurchase(
            package, sourceTile, venueId, callbackSuccess, callbackFailure, hideRewardDisplay, isAgreed);

    /// <summary>Buys something other than a package.</summary>
    /// <param name="purchaseAction">Performs the purchase, at once or after the confirmation.</param>
    public void AttemptToPurchase(
        ItemQuantity item, ItemQuantity[] cost, Action purchaseAction,
        Action<IReadOnlyList<ItemQuantity>>? onSuccessCallback = null,
        Action<bool, string?>? onFailureCallback = null, bool hideRewardDisplay = false) =>
        m_StoreCommonElements.AttemptToPurchase(
            item, cost, purchaseAction, onSuccessCallback, onFailureCallback, hideRewardDisplay);

    /// <summary>Buys something after a confirmation.</summary>
    public void PromptForPurchase(
        StorePackage? package, string sourceTile, int venueId, Action<IReadOnlyList<ItemQuantity>>? callbackSuccess,
        Action<bool, string?>? callbackFailure, bool hideRewardDisplay = false) =>
        m_StoreCommonElements.PromptForPurchase(
            package, sourceTile, venueId, callbackSuccess, callbackFailure, hideRewardDisplay);

    public virtual void SceneChanged(Scene? oldScene, Scene newScene) =>
        m_SceneIsOnTop = newScene.Name == SceneObject.Scene?.Name;

    public virtual void DisplayBundleInfoModal(
        StorePackage? package, string tileName, int venueId, string iconTag,
        Action<IReadOnlyList<ItemQuantity>>? callbackSuccess)
    {
        UpdateCloseButtonVisibility(false);
        m_StoreCommonElements.DisplayBundleInfoModal(package, tileName, venueId, iconTag, callbackSuccess);
    }

    public virtual void HideBundleInfoModal()
    {
        UpdateCloseButtonVisibility(true);
        m_StoreCommonElements.HideBundleInfoModal();
    }

    public virtual void DisplayGachaInfoModal(
        StorePackage? package, string tileName, int venueId, Action<IReadOnlyList<ItemQuantity>>? successCallback)
    {
        if (package is null)
            return;
        if (m_GachaInfoModalInstance == null)
        {
            var made = m_GachaInfoModalPrefab.CopyUnder(m_GachaInfoAnchor);
            made.Transform.LocalPosition = Vector3.Zero;
            m_GachaInfoModalInstance = made.FindBelow<GachaInfoModal>(withInactive: true);
        }
        if (m_GachaInfoModalInstance == null)
            return;
        UpdateCloseButtonVisibility(false);
        m_GachaInfoAnchor.IsActive = true;
        m_GachaInfoModalInstance.Populate(package, tileName, venueId, successCallback);
        StoreModalShownEvent.Post(true);
    }

    public virtual void HideGachaInfoModal()
    {
        UpdateCloseButtonVisibility(true);
        var wait = 0f;
        if (m_GachaInfoModalInstance != null && m_GachaInfoModalInstance.m_InfoTrayDisplaying
            && m_GachaInfoModalInstance.m_InfoTrayAnimator is var tray)
        {
            tray.Play(ClosingTray);
            wait = Math.Min(tray.CurrentState()?.Length ?? 0, 1) + 0.1f;
        }
        StoreModalShownEvent.Post(false);
        DelayedCallbackExecutor.Instance.Add(DismissGachaModal, wait);
    }

    protected override void Created() => Runtime.Scenes.ActiveSceneChanged += SceneChanged;

    protected override void Destroyed() => Runtime.Scenes.ActiveSceneChanged -= SceneChanged;

    private void DismissGachaModal()
    {
        SceneNodeView.SetActive(m_GachaInfoAnchor, false);
        StoreModalShownEvent.Post(false);
    }
}
