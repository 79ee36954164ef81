/*
 * Shows three privacy settings as on or off and lets the player change them. The first changes
 * through a consent flow, whose result arrives by OnConsentUpdateReceived while the window is
 * enabled. The other two are flipped directly as custom properties of VeskaAnalyticsManager.
 * UpdateStatus reads all three anew each time, so the window holds no copy that could become
 * outdated.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows and changes the player's privacy settings.</summary>
public sealed class GDPRAgeGateMenu : PlainWindow
{
    private const string INTERNAL_TARGETED_ADS_KEY = PrivacySwitches.InternalTargetedAdsKey;
    private const string USAGE_SHARING_KEY = PrivacySwitches.UsageSharingKey;

    /// <summary>Rows of the window. Those below a hidden one move up.</summary>
    [Authored] internal SceneObject m_TargettedMarketing;
    [Authored] internal SceneObject m_InGameTarget;

    [Authored] internal ButtonAdv m_InGameTargetAdBtn;

    /// <summary>In row order.</summary>
    [Authored] internal Label m_Status1;
    [Authored] internal Label m_Status2;
    [Authored] internal Label m_Status3;

    private static VeskaCentralServicesManager Consent => VeskaCentralServicesManager.Instance;

    /// <summary>The result arrives with the next update of the privacy settings.</summary>
    public void OnTargetedMarketingChangeButtonPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        Consent.ShowConsentFlow("settings");
    }

    public void OnQuendalInGameChangeButtonPressed() => Toggle(INTERNAL_TARGETED_ADS_KEY);

    public void OnUsageSharingChangeButtonPressed() => Toggle(USAGE_SHARING_KEY);

    protected override void Enabled()
    {
        // The event only brings later changes, so the labels still need the UpdateStatus call at
        // the end of this method.
        Consent.OnConsentUpdateReceived += UpdateStatus;
        SceneNodeView.SetActive(m_TargettedMarketing, Consent.IsTargettedMarketingEnabled);
        if (!Consent.IsInternalTargetedAdsUIInteractable)
            Lock();
        UpdateStatus();
    }

    /// <summary>
    /// Without this the event would keep calling a closed window, and each reopening would add
    /// another call.
    /// </summary>
    protected override void Disabled() => Consent.OnConsentUpdateReceived -= UpdateStatus;

    private static bool IsAllowed(string key) => VeskaAnalyticsManager.Instance.GetCustomProperties(key);

    private static void Show(Label status, bool isOn) =>
        status.Localize(isOn ? "privacysettings:currentstatus:on" : "privacysettings:currentstatus:off");

    /// <summary>
    /// Flips one property and leaves the others out of the dictionary: a stored false is sent as
    /// true under the same key. The labels are then read back from the manager, not set from the
    /// value sent.
    /// </summary>
    private void Toggle(string key)
    {
        AudioManager.Instance.PlaySound(TapSound);
        VeskaAnalyticsManager.Instance.SetCustomProperties(new Dictionary<string, object?> { [key] = !IsAllowed(key) });
        UpdateStatus();
    }

    /// <summary>Greys out the whole row.</summary>
    private void Lock()
    {
        m_InGameTargetAdBtn.IsInteractable = false;
        // Hidden elements are included, so they are already grey if they appear later.
        foreach (var element in m_InGameTarget.FindAllBelow<CanvasElement>(withInactive: true))
            element.Tint = new Colour(0.78f, 0.78f, 0.78f);
    }

    /// <summary>
    /// The first status comes from the consent manager, the other two from the custom properties
    /// that Toggle writes.
    /// </summary>
    private void UpdateStatus()
    {
        Show(m_Status1, Consent.IsPersonalizationAccepted);
        Show(m_Status2, IsAllowed(INTERNAL_TARGETED_ADS_KEY));
        Show(m_Status3, IsAllowed(USAGE_SHARING_KEY));
    }
}
