namespace Marrowick.Game;

public interface IConsent
{
    event Action<ShowConsentResult>? ShowConsentReceived;

    event Action<ConsentUpdateResult>? ConsentUpdateReceived;

    /// <summary>Asks for the dialog of a place in the game. Both events tell the outcome later.</summary>
    void Show(string? placement);

    bool IsSettingsUIInteractable();

    bool IsInternalTargetedAdsUIInteractable();
}
