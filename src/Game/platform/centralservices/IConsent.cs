namespace Marrowick.Game;

public interface IConsent
{
    event Action<ShowConsentResult>? ShowConsentReceived;

    event Action<ConsentUpdateResult>? ConsentUpdateReceived;

    /// <summary>Shows the dialog for a placement. The result is reported by either event.</summary>
    void Show(string? placement);

    bool IsSettingsUIInteractable();

    bool IsInternalTargetedAdsUIInteractable();
}
