namespace Marrowick.Game;

/// <remarks>
/// Reloads everything about the player after a request whose response was lost: the server may have processed it.
/// </remarks>
public sealed partial class PlayerHttpController
{
    /// <summary>Delays the next attempt while the server is unreachable.</summary>
    private readonly LocalCooldownTimer m_ReloadCooldownTimer = new(TimeSpan.FromSeconds(10));

    private bool m_NeedsReload;

    /// <summary>Waits until the player is neither in a level nor in a cut-scene or tutorial.</summary>
    public void ReloadPlayer() => m_NeedsReload |= SessionManager.Instance.IsLoggedIn;

    private bool CanReload() =>
        SessionManager.Instance is { IsConfigLoaded: true, IsSessionInvalid: false }
        && m_ReloadCooldownTimer.IsEnded()
        && !IsLoginInProgress()
        && !HttpUtils.AreRequestsActiveOrPending()
        && !HttpUtils.IsErrorDisplayed
        && SceneManager.Instance is { GameplayInProgress: false, StoryInProgress: false, IsTransitioning: false }
        && !TutorialManager.Instance.InTutorialMode
        && !MiniGameplayManager.IsPlaying;

    private void RequestReload()
    {
        m_NeedsReload = false;
        SessionManager.Instance.ApiRequest(new PlayerReloadRequest(
            HttpUtils.IfSuccessful<LoginResponse>((_, response) => OnReloaded(response)),
            // If there was no response, the client has already requested the next attempt.
            (_, _, _) => m_ReloadCooldownTimer.Restart()));
    }

    private static void OnReloaded(LoginResponse response)
    {
        SessionManager.Instance.RefreshSessionData(response.SessionData);
        PlayerDataController.Instance.ReplacePlayer(response.Player);
        UpdateManagers(response);
        PlayerDataController.Instance.ReloadManagers();
    }
}
