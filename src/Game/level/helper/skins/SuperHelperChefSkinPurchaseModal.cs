/*
 * Runs the window that sells one outfit package. Open checks the package, pushes the scene and,
 * once it has loaded, calls Populate, which fills in texts, images, contents and price. The intro
 * animation waits until no item is loading. Buying goes through a confirmation to
 * StorePackagePurchaser and ends in OnPurchased, which closes the window and shows the rewards;
 * closing reports false to the caller's callback. The open window is found through GameState,
 * where Created stores it.
 */
using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sells a helper's special outfit.</summary>
public sealed class SuperHelperChefSkinPurchaseModal : Component
{
    private const string Source = "SuperHelperChefSkin";
    private const float TitleDelay = 0.3f;

    [Authored] internal Label m_Title;
    [Authored] internal Label m_Desc;
    [Authored] internal Label m_LeftSideSubTitle;
    [Authored] internal Label m_RightSideSubTitle;
    [Authored] internal Label m_SkinDesc;
    [Authored] internal PriceDisplay m_PackagePriceDisplay;
    [Authored] internal PriceDisplay? m_DiscountPriceDisplay;
    [Authored] internal Label? m_OrigPriceLabel;
    [Authored] internal Label? m_BadgeLabel;
    [Authored] internal Animator? m_Animator;
    [Authored] internal ItemDisplay[] m_ItemDisplays = [];
    [Authored] internal Image[] m_TintableImages = [];
    [Authored] internal Image[] m_ReplaceableImages = [];

    /// <summary>Parent of the helper's figure.</summary>
    [Authored] internal SceneObject m_SkeletonGraphic;

    /// <summary>
    /// True from the tap on the purchase button until the player declines or the purchase reports
    /// back.
    /// </summary>
    private bool m_IsPurchasing;
    private SuperHelperChefSkin? m_SuperHelperChefSkin;
    private StorePackage? m_StorePackage;
    private Action<bool>? m_PurchasedCallback;
    /// <summary>
    /// Number of item displays whose content has not reported back yet; the intro plays at 0.
    /// </summary>
    private int m_NumItemsLoading;

    public static SuperHelperChefSkinPurchaseModal? CurrentInstance => GameState.Of<Current>().Modal;

    /// <param name="purchasedCallback">Receives whether the player has bought it.</param>
    /// <returns>Whether the window will open.</returns>
    public static bool Open(StorePackage? storePackage, Action<bool>? purchasedCallback)
    {
        if (storePackage is null)
        {
            DebugUtils.LogError("Super Helper Chef Skin is not defined");
            return false;
        }
        // If the package lists several outfits, the last one is offered.
        var item = storePackage.GetContents(expandLootTable: false)
            .FindLast(static line => line.type == AwardableItemType.SuperHelperChefSkin);
        if (item is null || SuperHelperChefUtil.GetSuperHelperChefSkin(item.refId) is not { } skin)
        {
            DebugUtils.LogError("StorePackage does not contain skin as reward");
            return false;
        }
        // The result is true as soon as the scene has been requested. What happens afterwards
        // reaches the caller through the callback.
        SceneManager.Instance.PushScene(
            ScenePaths.kSuperHelperChefSkinPurchaseModal,
            _ =>
            {
                if (CurrentInstance is var modal && modal != null)
                    modal.Populate(skin, storePackage, purchasedCallback);
                else
                    DebugUtils.LogError("CurrentInstance is null");
            },
            _ => InvokeUtils.ProtectedInvoke(purchasedCallback, false));
        return true;
    }

    /// <param name="text">"#FF8000" or "255,128,0". Anything else gives white.</param>
    public static Colour ReadTint(string text)
    {
        // Six hex digits are read in pairs, so "#FF8000" gives 255, 128 and 0. Other text is split
        // at commas, so "#FFF" becomes one unreadable part and ends as white.
        int[] parts = text is ['#', ..] && text.Length == 7
            ? [.. Enumerable.Range(0, 3).Select(i => Read(text.AsSpan(1 + 2 * i, 2), NumberStyles.AllowHexSpecifier))]
            : [.. text.Split(',').Select(part => Read(part, NumberStyles.None))];
        // Each part is divided by 255, so 128 becomes about 0.5. Values above 255 are not clamped.
        return parts.Length == 3 && !parts.Contains(-1)
            ? new Colour(parts[0] / 255f, parts[1] / 255f, parts[2] / 255f, 1)
            : Colour.White;

        // Neither style accepts signs or spaces, so -1 can only mean a failed read, and "255,
        // 128,0" gives white because of its space.
        static int Read(ReadOnlySpan<char> part, NumberStyles style) =>
            int.TryParse(part, style, CultureInfo.InvariantCulture, out var number) ? number : -1;
    }

    public void Populate(SuperHelperChefSkin skin, StorePackage package, Action<bool>? callback)
    {
        (m_SuperHelperChefSkin, m_StorePackage, m_PurchasedCallback) = (skin, package, callback);
        var texts = StringManager.Instance;
        m_Title.Text = texts.GetString(package.locIdName);
        // The title is hidden at first and appears after TitleDelay.
        SceneNodeView.SetActive(m_Title, false);
        DelayedCallbackExecutor.Instance.Add(() => SceneNodeView.SetActive(m_Title, true), TitleDelay);
        m_Desc.Text = texts.GetString(package.locIdDescription);
        m_LeftSideSubTitle.Write(texts.GetString(
            "superhelperchef:purchase:speedincrease", (int)skin.increaseInSpeed));
        m_RightSideSubTitle.Text = texts.GetString("superhelperchef:purchase:boost");
        m_SkinDesc.Write(texts.GetString(
            "superhelperchef:purchase:skindesc", [texts.GetString(skin.CharacterLocIdName)]));
        // The colour is carried in the name of the "tint" asset that matches the image's object
        // name. Without such an asset the image turns white.
        foreach (var image in m_TintableImages)
            image.Colour = ReadTint(package.GetAsset("tint", image.SceneObject.Name)?.name ?? "255,255,255");
        foreach (var image in m_ReplaceableImages)
        {
            // An image without a matching asset keeps the picture from the scene.
            if (package.GetAsset(image.SceneObject.Name) is { } asset)
                StoreUIUtils.LoadImageFromBundle(image, asset.bundle, asset.name);
        }
        ShowContents(skin, package);
        ShowPrice(package);
        // Needed when no slot has anything to load, since OnItemLoaded would then never run and
        // the intro would not start.
        CheckIfDoneLoading();
    }

    public void CheckIfDoneLoading()
    {
        if (m_NumItemsLoading == 0 && m_Animator != null)
            m_Animator.Play("SuperHelperChefIAPIntro");
    }

    public void OnPurchaseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
        // Blocks a second tap while a purchase is under way. An outfit that is missing or
        // undefined cannot be bought.
        if (m_IsPurchasing || m_SuperHelperChefSkin is not { IsDefined: true })
            return;
        // Set before the confirmation appears, so that a further tap cannot open a second one.
        m_IsPurchasing = true;
        // If the purchase runs into a shortfall, the payment step it hands over goes through Ask
        // again, so the player confirms once more before it runs.
        Ask(() => StorePackagePurchaser.DoPurchase(
            m_StorePackage, hideRewardsDisplay: true, OnPurchased, packageVenueId: 0, sourceGlobalStoreTile: Source,
            pay => GlobalStoreManager.Instance.AskAfterShortfall(this, () => Ask(pay))));

        void Ask(Action pay) =>
            StoreUIUtils.AskBeforePaying("PurchaseConfirmModal:DefaultTitle", m_StorePackage, isAgreed =>
            {
                // Declining clears the flag and frees the button. Agreeing has no effect if the
                // window has gone in the meantime.
                m_IsPurchasing = isAgreed && Live.Exists(this);
                if (m_IsPurchasing)
                    pay();
            });
    }

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        Close();
    }

    /// <summary>Shows the complete contents of the package.</summary>
    public void OnInfoButtonPressed()
    {
        if (m_StorePackage is null)
            return;
        var texts = StringManager.Instance;
        var list = "";
        foreach (var line in m_StorePackage.GetContents(expandLootTable: false))
        {
            // The outfit's text goes in front of what has been collected so far, so it precedes
            // earlier items wherever its line stands. With A, outfit, B the list reads outfit, A,
            // B. The cast cuts a bonus of 12.5 to 12.
            list = line.type == AwardableItemType.SuperHelperChefSkin
                ? $"{texts.GetString(m_StorePackage.locIdName)}\n"
                    + $"{texts.GetString("superhelperchef:infomodal:skininfo", (int)(m_SuperHelperChefSkin?.increaseInSpeed ?? 0))}"
                    + $"\n{list}\n"
                : $"{list}\n{line.GetItemQuantity().GetName(displayQuantity: true)}";
        }
        SceneUtils.DisplayGenericMessagePopup(
            texts.GetString("IAPModal:Info:Title"), $"{texts.GetString("IAPModal:Info:Body")}\n{list}");
    }

    /// <summary>Closes the offer without a purchase.</summary>
    public void Close()
    {
        // The window may already be destroyed when this is called; the callback must not run again
        // then.
        if (this == null)
            return;
        // The callback hears false before the scene is removed.
        InvokeUtils.ProtectedInvoke(m_PurchasedCallback, false);
        SceneManager.Instance.PopScene(ScenePaths.kSuperHelperChefSkinPurchaseModal);
    }

    /// <summary>
    /// Open's loaded callback finds the window through this entry.
    /// </summary>
    protected override void Created() => GameState.Of<Current>().Modal = this;

    /// <summary>
    /// The back button acts like the close button, but just while the window is enabled.
    /// </summary>
    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);

    private void ShowContents(SuperHelperChefSkin skin, StorePackage package)
    {
        // A copy, because lines are removed below and the package must keep its contents.
        var contents = package.GetContents(expandLootTable: false).ToList();
        var worn = contents.FindIndex(static line => line.type == AwardableItemType.SuperHelperChefSkin);
        // The outfit is shown as a figure, so it takes up no item slot.
        if (worn >= 0)
            contents.RemoveAt(worn);
        if (skin.Skin is not null)
            SuperHelperChefUtil.CreateSuperChefHelperGraphic(skin.superChefSkinId, m_SkeletonGraphic);
        foreach (var slot in m_ItemDisplays)
        {
            // No items are left. The remaining slots keep the state they have in the scene.
            if (contents is not [var next, ..])
                break;
            // Counted before the call, because OnItemLoaded may run inside AddContent and would
            // otherwise take the number below 0.
            m_NumItemsLoading++;
            if (!slot.AddContent(package, "nonstore", next, OnItemLoaded, out _))
            {
                // A slot that refuses an item gives back its count, and the same item is offered
                // to the next slot. With items A and B and three slots, a refusal by the first
                // puts A in the second and B in the third.
                m_NumItemsLoading--;
                continue;
            }
            contents.RemoveAt(0);
            slot.SceneObject.IsActive = true;
        }
    }

    private void ShowPrice(StorePackage package)
    {
        var texts = StringManager.Instance;
        // The label's parent is switched, so whatever surrounds the text is hidden along with it.
        if (m_BadgeLabel != null)
            SceneNodeView.SetActive(m_BadgeLabel.SceneObject.Parent, package.locIdDiscount.Length > 0);
        if (package.locIdDiscount.Length > 0)
            m_BadgeLabel.Write(texts.GetString(package.locIdDiscount));
        var isReduced = package.locIdOriginalPrice.Length > 0;
        if (isReduced)
            m_OrigPriceLabel.Write(texts.GetString(package.locIdOriginalPrice));
        SceneNodeView.SetActive(m_OrigPriceLabel, isReduced);
        // With an original price, the discount display takes over from the normal one. Exactly one
        // of them is filled, and the discount display and the original price label are optional.
        var (shown, hidden) = isReduced
            ? (m_DiscountPriceDisplay, m_PackagePriceDisplay)
            : (m_PackagePriceDisplay, m_DiscountPriceDisplay);
        SceneNodeView.SetActive(hidden, false);
        SceneNodeView.SetActive(shown, true);
        if (shown != null)
            shown.SetPackage(package);
    }

    private void OnItemLoaded(Image? icon, bool isLoaded)
    {
        m_NumItemsLoading--;
        CheckIfDoneLoading();
    }

    private void OnPurchased(bool isBought, ItemQuantity[]? rewards)
    {
        m_IsPurchasing = false;
        // After a failed purchase the window stays open for another try, and the callback is not
        // told anything yet.
        if (!isBought)
        {
            Log.Debug("There is some problem in purchasing required currency");
            return;
        }
        // Copied to locals because ShowRewards may run after the window has been removed.
        var (scenes, reward, purchased) = (SceneManager.Instance, m_StorePackage?.reward, m_PurchasedCallback);
        // Below the page with the outfit, this offer would be seen again. The player may have closed it meanwhile.
        if (scenes.IsSceneLoaded(ScenePaths.kSuperHelperChefSkinPurchaseModal))
            scenes.PopScene(
                ScenePaths.kSuperHelperChefSkinPurchaseModal, allowWhenTransitioning: true, _ => ShowRewards());
        else
            ShowRewards();

        // The caller learns of the purchase through the rewards window's callback, not at the
        // moment of payment.
        void ShowRewards() =>
            SceneUtils.DisplayPigOrRewardsModal(reward, rewards, () => InvokeUtils.ProtectedInvoke(purchased, true));
    }

    private sealed class Current
    {
        public SuperHelperChefSkinPurchaseModal? Modal;
    }
}
