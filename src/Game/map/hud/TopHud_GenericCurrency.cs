/*
 * Counts one currency, which can be changed at run time, and opens the global store on a tap. The
 * type itself is held by m_CurrencyAutoUpdate. A set m_DisableButton turns the button off in
 * Created, and EnableInput respects it from then on. While enabled, a counter for gold also
 * listens for the gems splash and passes it on to the collect target below it.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Currency counter, whose button opens the store where the currency is sold.</summary>
public sealed class TopHud_GenericCurrency : MapHudItemView, IHudItemInputEnableDisable
{
    [Authored] internal bool m_DisableButton;
    [Authored] internal Button m_Button;
    [Authored] internal SceneObject? m_VisibleAddCurrencyButton;
    [Authored] internal CurrencyAutoUpdate m_CurrencyAutoUpdate;
    [Authored] internal AsyncImageLAF? m_CurrencyIcon;
    [Authored] internal string m_GlobalStoreScrollToId = "";
    [Authored] internal string m_CurrencySpecificTapSound = "";

    public StaticConfig.CurrencyType CurrencyType => m_CurrencyAutoUpdate.CurrencyType;

    public void SetCurrencyType(StaticConfig.CurrencyType type)
    {
        m_CurrencyAutoUpdate.SetCurrencyType(type);
        // If the configuration has no such currency, the icon stays as it was, although the
        // counter has already changed its type.
        if (m_CurrencyIcon != null && StaticConfigController.Instance.GetCurrencyById((int)type) is { } currency)
            m_CurrencyIcon.SetSpriteAsync(currency.GetLargeIcon());
        // The store target and the extra sound belong to the previous currency, so they must not
        // outlast it.
        m_GlobalStoreScrollToId = m_CurrencySpecificTapSound = "";
    }

    public void EnableInput(bool enable) => EnableButton(enable && !m_DisableButton);

    public void OnTapped()
    {
        if (!AllowsTapNow(OnTapped))
            return;
        AudioManager.Instance.PlaySound(TapSound);
        if (m_CurrencySpecificTapSound.Length > 0)
            AudioManager.Instance.PlaySound(m_CurrencySpecificTapSound);
        VeskaAnalyticsManager.Instance.LogEvent("top_hud", "TAP", m_GlobalStoreScrollToId);
        GlobalStoreManager.Instance.OpenGlobalStore(m_GlobalStoreScrollToId);
    }

    protected override void Created()
    {
        if (!m_DisableButton)
            return;
        EnableButton(false);
        SceneNodeView.SetActive(m_VisibleAddCurrencyButton, false);
    }

    protected override void Enabled()
    {
        if (CurrencyType == StaticConfig.CurrencyType.kGold)
            GameEventManager.AddObserver<ShowCurrencyHUDSplashGemsEvent>(OnGemsSplash);
    }

    /// <summary>
    /// Does not look at the type, which may have changed since the observer was added.
    /// </summary>
    protected override void Disabled() =>
        GameEventManager.RemoveObserver<ShowCurrencyHUDSplashGemsEvent>(OnGemsSplash);

    private void EnableButton(bool enable) => m_Button.IsInteractable = enable;

    private void OnGemsSplash(GameEvent e)
    {
        var target = SceneObject.FindBelow<CollectToTarget>();
        if (target != null)
            target.OnReached();
    }
}
