using System.Globalization;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Player's consent, account and profile, as last reported by the central services.</summary>
public sealed class VeskaCentralServicesManager : ASingleton<VeskaCentralServicesManager>
{
    private IVeskaCentralServices? m_CentralServices;

    /// <summary>Raised after each change of the player's consent.</summary>
    public event Action? OnConsentUpdateReceived;

    public bool m_DoesGdprApply { get; private set; }

    public bool m_DoesCCPAApply { get; private set; }

    public bool m_IsTeen { get; private set; }

    /// <summary>True also when no notice is required.</summary>
    public bool m_GdprNoticeAccepted { get; private set; } = true;

    /// <summary>True also when no consent is required.</summary>
    public bool m_GdprPersonalizationAccepted { get; private set; } = true;

    public bool IsUnderage { get; private set; }

    public bool IsPreExistingUnderAge { get; private set; }

    public bool IsPersonalizationAccepted { get; private set; } = true;

    /// <summary>Whether the settings offer targeted marketing.</summary>
    public bool IsTargettedMarketingEnabled { get; private set; }

    /// <summary>Whether the settings offer targeting inside the game.</summary>
    public bool IsInternalTargetedAdsUIInteractable { get; private set; } = true;

    /// <summary>Whether to send no profile values.</summary>
    public bool s_ProfileServiceDisabled { get; set; }

    private static Constants? Constants => StaticConfigController.InstanceOrNull?.Config?.constants;

    /// <summary>Called once after the modules have started.</summary>
    public void Initialize()
    {
        m_CentralServices = VudUDI.Instance.VeskaCentralServices;
        if (m_CentralServices is not null)
            m_CentralServices.Consent.ConsentUpdateReceived += HandleConsentUpdate;
        if (GetAndroidDeviceTier() is >= 0 and var tier)
            SwrveManager.Instance.UpdateUserProperty(
                "custom:deviceTier", tier.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="placement">Place where the dialog is shown: "launch", "settings" or "update".</param>
    public void ShowConsentFlow(string placement)
    {
        if (Constants is { gdprConsentFlowEnabled: true })
            m_CentralServices?.Consent.Show(placement);
    }

    public void SetProfileServiceValue(string field, int value)
    {
        if (FindProfile() is { } profile)
            profile.UpdateValue(new UpdateValueInput(field).ValNumberFromInt64(value));
    }

    /// <summary>Sets one entry of a map field.</summary>
    public void SetProfileServiceMapValue(string field, string mapKey, int value)
    {
        if (FindProfile() is { } profile)
            profile.UpdateValue(new UpdateValueInput(field).ColMap(mapKey).ValNumberFromInt64(value));
    }

    public void RequestAccountOperation(AccountAction action, AccountCallback callback)
    {
        const string NoService = "There is no account service.";
        if (m_CentralServices is not null)
            m_CentralServices.Account.RequestAccountOperation(action, callback, null);
        else
            callback(new AccountStatus(null, AccountStatus.ErrorCode.ErrorInternal, NoService, null));
    }

    /// <summary>PIN for the legal pages; empty when there is none.</summary>
    public string FormatIdentityPin() =>
        m_CentralServices?.GetIdentityPin() is { Length: > 0 } pin ? $"PIN: {pin}" : "";

    /// <summary>Returns -1 when unknown.</summary>
    public int GetAndroidDeviceTier() => m_CentralServices?.GetDeviceTier() ?? -1;

    /// <summary>Called after a login with the social network. Does not store the id.</summary>
    public void AddFacebookUserId(string token) { }

    /// <summary>Called after a login with the platform account. Does not store the id.</summary>
    public void AddAppleId(string appleId) { }

    public override void Destroy()
    {
        if (m_CentralServices is not null)
            m_CentralServices.Consent.ConsentUpdateReceived -= HandleConsentUpdate;
        m_CentralServices = null;
        base.Destroy();
    }

    /// <summary>Returns null when profile values must not be sent.</summary>
    private IProfileService? FindProfile() =>
        !s_ProfileServiceDisabled
        && VeskaVudUdiManager.Instance.m_PlayerId.Length > 0
        && Constants is { veskaTundrelEventsEnabled: true }
            ? m_CentralServices?.ProfileService
            : null;

    private void HandleConsentUpdate(ConsentUpdateResult update)
    {
        var status = update.ConsentStatus;
        IsUnderage = status.UnderAge;
        IsPreExistingUnderAge = status.PreExistingUnderAge;
        Log.Debug($"Consent: under age {IsUnderage}, under age before {IsPreExistingUnderAge}");
        m_IsTeen = status.Teen;
        m_DoesGdprApply = update.DoesGDPRApply;
        m_DoesCCPAApply = update.DoesCCPAApply;
        m_GdprNoticeAccepted = !m_DoesGdprApply || status.NoticeAccepted;
        m_GdprPersonalizationAccepted = !m_DoesGdprApply || status.PersonalizationAccepted;
        IsPersonalizationAccepted = status.PersonalizationAccepted;
        var consent = m_CentralServices!.Consent;
        IsTargettedMarketingEnabled = consent.IsSettingsUIInteractable();
        IsInternalTargetedAdsUIInteractable = consent.IsInternalTargetedAdsUIInteractable();
        SwrveManager.Instance.UpdateUserProperties(new Dictionary<string, string>
        {
            ["custom:behavioralAdsAccepted"] = status.BehavioralAdsAccepted ? "1" : "0",
            ["custom:personalizationAccepted"] = m_GdprPersonalizationAccepted ? "1" : "0",
        });
        if (!m_GdprNoticeAccepted)
            SceneUtils.DisplayGenericMessagePopup("DEBUG: GDPR", "You are ineligible to play.");

        InvokeUtils.ProtectedInvoke(OnConsentUpdateReceived);
        var modules = VeskaVudUdiManager.Instance;
        modules.SetUserID();
        modules.m_PlayerId = LocalSaveManager.Instance.GetPlayerId();
    }
}
