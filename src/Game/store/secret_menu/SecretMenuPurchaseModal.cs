/*
 * Offers the ordinary and the premium pass and runs their purchase. Open checks its input, pushes
 * the scene and lets Populate fill in cards, prices and discounts. A tap goes through
 * OnPurchaseButtonPressed to a question and then to Purchase, whose result calls the matching
 * handler on success and closes the window. Meanwhile m_IsPurchasing blocks further taps, info
 * pages and the close button, whereas m_IsClosing makes sure that the scene is popped once. Frame
 * keeps the look of the prices up to date and closes the window when the episode is over.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sells the passes of the secret menu. Closes when the episode ends.</summary>
public sealed class SecretMenuPurchaseModal : Component
{
    /// <summary>
    /// Also part of the premium name below, so a search for it matches both texts. What keeps them
    /// apart is that each badge looks at its own package.
    /// </summary>
    private const string kSMDiscountText = "secretmenu";
    private const string kSMPDiscountText = "secretmenupremium";
    private const string kSMP_MGDiscountText = "minigame";

    [Authored] internal Canvas m_Canvas;
    [Authored] internal PriceDisplay m_PurchasePriceDisplay;
    [Authored] internal PriceDisplay m_SMP_PurchasePriceDisplay;

    /// <summary>Cards of the two passes, shown while their pass is on offer.</summary>
    [Authored] internal SceneObject m_PassCard;

    /// <inheritdoc cref="m_PassCard"/>
    [Authored] internal SceneObject m_SMPCard;

    /// <summary>Prizes beside a single card.</summary>
    [Authored] internal SceneObject m_PassPrizes;

    /// <inheritdoc cref="m_PassPrizes"/>
    [Authored] internal SceneObject m_SMPPrizes;

    /// <summary>Says what the other pass is for.</summary>
    [Authored] internal Label m_CrownText;

    /// <summary>Lists what the pass brings besides prizes.</summary>
    [Authored] internal Label m_SeasonText;

    /// <summary>In pearls. The premium pass is on offer only later, but the player should know before buying.</summary>
    [Authored] internal int m_PremiumPassPrice;

    [Authored] internal Label m_SMDiscountText;
    [Authored] internal SceneObject m_SMDiscountContainer;
    [Authored] internal Label m_SMPDiscountText;
    [Authored] internal SceneObject m_SMPDiscountContainer;
    [Authored] internal Label m_SMP_MGDiscountText;
    [Authored] internal SceneObject m_SMP_MGDiscountContainer;

    private StorePackage? m_StorePackage;
    private StorePackage? m_SMP_StorePackage;
    private EpisodeConfig? m_Episode;
    /// <summary>
    /// Set by a tap and cleared when the question is declined or the purchase has ended, whether it
    /// succeeded or not.
    /// </summary>
    private bool m_IsPurchasing;
    private bool m_IsClosing;
    private Action? m_OnSecretMenuPurchased;
    private Action? m_OnSMPPurchased;

    /// <summary>Others would not know what its energy is.</summary>
    private static bool HasPlayedRegatta => PlayerDataController.Instance.Player?.EventsPlayed.Any(
        static id => LTEventUtils.IsEventOfType(LTEventType.nip, LTEventUtils.GetEvent(id))) == true;

    /// <summary>
    /// Off as well while there is no config or it has no constants.
    /// </summary>
    private static bool AreDiscountsOn =>
        StaticConfigController.Instance.Config?.constants is { SMPDiscountEnabled: true };

    /// <param name="storePackage">Ordinary pass, or the premium pass for a player who has the ordinary one.</param>
    /// <param name="smpStorePackage">Premium pass, or null when it is not on offer.</param>
    /// <param name="onOpeningDone">Called with whether the window is open.</param>
    public static void Open(
        StorePackage? storePackage, StorePackage? smpStorePackage, EpisodeConfig? episodeCfg,
        Action<bool>? onOpeningDone, Action? onSecretMenuPurchased, Action? onSMPPurchased)
    {
        if (storePackage is null)
            DebugUtils.LogError(
                "Attempted to open the secret menu purchase modal without a store package!", maxRepetitions: 1);
        else if (episodeCfg is null)
            DebugUtils.LogError("Episode config must be provided!", maxRepetitions: 1);
        else
        {
            // From here on the two callbacks report the result, so the return below skips the last
            // line, which would report a failure.
            SceneUtils.PushAndFill<SecretMenuPurchaseModal>(
                ScenePaths.kSecretMenuPurchaseModal,
                modal =>
                {
                    modal.Populate(storePackage, smpStorePackage, episodeCfg, onSecretMenuPurchased, onSMPPurchased);
                    InvokeUtils.ProtectedInvoke(onOpeningDone, true);
                },
                () => InvokeUtils.ProtectedInvoke(onOpeningDone, false));
            return;
        }
        InvokeUtils.ProtectedInvoke(onOpeningDone, false);
    }

    public void Populate(
        StorePackage storePackage, StorePackage? smpStorePackage, EpisodeConfig episodeCfg, Action? onSecretMenuPurchased,
        Action? onSMPPurchased)
    {
        (m_StorePackage, m_SMP_StorePackage, m_Episode) = (storePackage, smpStorePackage, episodeCfg);
        (m_OnSecretMenuPurchased, m_OnSMPPurchased) = (onSecretMenuPurchased, onSMPPurchased);
        ShowDiscounts();
        // Three cases. Without a premium package, the ordinary card stands with its prizes. With
        // two different packages, both cards stand without prizes. With the same package twice,
        // the player already has the ordinary pass, and the premium card stands with its prizes.
        GameObjectUtils.LazySetActive(m_PassCard, storePackage != smpStorePackage);
        GameObjectUtils.LazySetActive(m_SMPCard, smpStorePackage is not null);
        GameObjectUtils.LazySetActive(m_PassPrizes, smpStorePackage is null);
        GameObjectUtils.LazySetActive(m_SMPPrizes, storePackage == smpStorePackage);
        var constants = StaticConfigController.Instance.GetConstants();
        m_CrownText.Localize("SecretMenuPurchase:Crown", m_PremiumPassPrice);
        m_SeasonText.Localize(
            HasPlayedRegatta ? "SecretMenuPurchase:Season:Regatta" : "SecretMenuPurchase:Season",
            (long)(constants?.secretMenuBonusEnergyCap ?? 0), (long)(constants?.secretMenuBonusNipEnergyCap ?? 0),
            (long)(constants?.secretMenuBonusEventShiftsPerDay ?? 0));
        m_PurchasePriceDisplay.SetPackage(storePackage);
        if (smpStorePackage is not null)
            m_SMP_PurchasePriceDisplay.SetPackage(smpStorePackage);
    }

    public void OnPassButtonPressed() => OnPurchaseButtonPressed(0);

    public void OnPremiumPassButtonPressed() => OnPurchaseButtonPressed(1);

    /// <param name="packageNumber">1 for the premium pass.</param>
    public void OnPurchaseButtonPressed(int packageNumber)
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/store_tap_purchase");
        if (m_IsPurchasing)
            return;
        var isPremium = packageNumber == 1;
        var package = isPremium ? m_SMP_StorePackage : m_StorePackage;
        // Set before the question, so that a second tap while it is open starts nothing.
        m_IsPurchasing = true;
        // The last argument is for a purchase that first meets a shortfall: once that is settled,
        // the question is asked again before paying.
        Ask(() => Purchase(
            package, isPremium, pay => GlobalStoreManager.Instance.AskAfterShortfall(this, () => Ask(pay))));

        void Ask(Action pay) => StoreUIUtils.AskBeforePaying("SecretMenuPurchase:Question", package, isAgreed =>
        {
            // Agreement alone is not enough: the window may have been destroyed or begun to close
            // while the question was open, for instance because the episode ended. The flag then
            // drops and nothing is paid.
            m_IsPurchasing = isAgreed && Live.Exists(this) && !m_IsClosing;
            if (m_IsPurchasing)
                pay();
        });
    }

    private void Purchase(StorePackage? package, bool isPremium, Action<Action> confirm) =>
        StorePackagePurchaser.DoPurchase(
            package, hideRewardsDisplay: true,
            (succeeded, _) =>
            {
                m_IsPurchasing = false;
                if (succeeded)
                {
                    // Picked before both fields are emptied, so that neither handler can run a
                    // second time. This does not depend on the window still being there, since the
                    // pass has been bought all the same.
                    var handler = isPremium ? m_OnSMPPurchased : m_OnSecretMenuPurchased;
                    (m_OnSMPPurchased, m_OnSecretMenuPurchased) = (null, null);
                    InvokeUtils.ProtectedInvoke(handler);
                    AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
                    LocalSaveManager.Instance.SetShouldPlaySecretMenuUnlockAnim(true);
                }
                // Closes after a failed purchase too; the check covers a window destroyed in the
                // meantime.
                if (this != null)
                    Close();
            },
            packageVenueId: 0, sourceGlobalStoreTile: "", confirm);

    public void OnInfoButtonPressed() => ShowInfo(ScenePaths.kSecretMenuInfoModal);

    public void OnSMPInfoButtonPressed() => ShowInfo(ScenePaths.kSecretMenuPlusInfoModal);

    public void OnCloseButtonPressed()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_3");
        // A running purchase keeps the window open, though the sound is still heard. The back
        // button comes through here too.
        if (!m_IsPurchasing)
            Close();
    }

    public void Close()
    {
        // Frame can ask for this repeatedly once the episode has ended.
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
    }

    protected override void Started()
    {
        // Each registration here needs its counterpart in Destroyed, or a destroyed window would
        // still be called.
        Runtime.Scenes.ActiveSceneChanged += OnActiveSceneChanged;
        GameEventManager.AddObserver<ShowSecretMenuInfoModalEvent>(OnShowInfo);
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonPressed, true);
        TutorialManager.Instance.PerformTutorialAction(TutorialActionType.SecretMenuPurchaseModalOpened);
    }

    protected override void Destroyed()
    {
        Runtime.Scenes.ActiveSceneChanged -= OnActiveSceneChanged;
        GameEventManager.RemoveObserver<ShowSecretMenuInfoModalEvent>(OnShowInfo);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonPressed);
    }

    protected override void Frame()
    {
        // Checked in each frame, because the balance can change while the window is open.
        MuteIfTooDear(m_PurchasePriceDisplay, m_StorePackage);
        MuteIfTooDear(m_SMP_PurchasePriceDisplay, m_SMP_StorePackage);
        // m_Episode is null until Populate has run. An ended episode closes the window even during
        // a purchase, since Close does not look at m_IsPurchasing.
        if (m_Episode is not null && !SecretMenuUtils.IsEpisodeActive(m_Episode, 1))
            Close();
    }

    /// <summary>A click still says what is missing.</summary>
    private static void MuteIfTooDear(PriceDisplay price, StorePackage? package)
    {
        // The var pattern matches null too, so the separate comparison is what leaves out a price
        // without a ButtonLook.
        if (package is not null && price.SceneObject.GetComponent<ButtonLook>() is var look && look != null)
            look.IsMuted = !PlayerDataUtils.CanAffordCost(StorePackageUtils.GetCostComponents(package));
    }

    /// <summary>Returns the second word of the discount text if it contains this name.</summary>
    private static string? FindCaption(StorePackage? package, string name) =>
        package?.locIdDiscount is { } text && text.Contains(name, StringComparison.Ordinal)
            ? text.Split(' ').ElementAtOrDefault(1)
            : null;

    private static void Show(string? caption, Label label, SceneObject container)
    {
        // Without a caption the badge is hidden. A text of "secretmenu 20%" gives "20%", while
        // "secretmenu" alone has no second word and gives null.
        GameObjectUtils.LazySetActive(container, caption is not null);
        if (caption is not null)
            label.Text = caption;
    }

    private void ShowDiscounts()
    {
        Show(
            AreDiscountsOn ? FindCaption(m_StorePackage, kSMDiscountText) : null, m_SMDiscountText, m_SMDiscountContainer);
        Show(
            AreDiscountsOn ? FindCaption(m_SMP_StorePackage, kSMPDiscountText) : null, m_SMPDiscountText,
            m_SMPDiscountContainer);
        // Not tied to AreDiscountsOn, unlike the two above.
        Show(FindCaption(m_SMP_StorePackage, kSMP_MGDiscountText), m_SMP_MGDiscountText, m_SMP_MGDiscountContainer);
    }

    private void OnShowInfo(GameEvent gameEvent) => OnSMPInfoButtonPressed();

    private void ShowInfo(AssetPath scene)
    {
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
        if (!m_IsPurchasing)
            SceneManager.Instance.PushScene(scene);
    }

    /// <summary>
    /// Shows the window just while its own scene is the active one; a null scene hides it as well.
    /// </summary>
    private void OnActiveSceneChanged(Scene? before, Scene? now) =>
        m_Canvas.IsEnabled = now?.Name == ScenePaths.kSecretMenuPurchaseModal.name;
}
