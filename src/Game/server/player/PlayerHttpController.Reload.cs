namespace Marrowick.Game;

/// <remarks>
/// Reloads everything about the player after a request whose response was lost: the server may have processed it.
/// </remarks>
public sealed partial class PlayerHttpController
{
    /// <summary>Limits the number of attempts while the server is unreachable.</summary>
    private readonly LocalCooldownTimer m_ReloadCooldownTimer = new(TimeSpan.FromSeconds(10));

    private bool m_NeedsReload;

    /// <summary>Waits until the player is in no level, mini-game, cut-scene or tutorial.</summary>
    public void ReloadPlayer() => m_NeedsReload |= SessionManager.Instance.IsLoggedIn;

    private bool CanReload() =>
        SessionManager.Instance is { IsConfigLoaded: true, IsSessionInvalid: false }
        && m_ReloadCooldownTimer.IsEnded()
        && !IsLoginInProgress()
        && !HttpUtils.AreRequestsActiveOrPending()
        && !HttpUtils.IsErrorDisplayed
        && SceneManager.Instance is { GameplayInProgress: false, StoryInProgress: false, IsTransitioning: false }
        && !TutorialManager.Instance.InTutorialMode
        && !MiniGameplayManager.InstanceExists;

    private void RequestReload()
    {
        m_NeedsReload = false;
        m_ReloadCooldownTimer.Restart();
        // Without a response, the client calls ReloadPlayer again.
        SessionManager.Instance.ApiRequest(new PlayerReloadRequest(
            HttpUtils.IfSuccessful<LoginResponse>((_, response) => OnReloaded(response))));
    }

    private static void OnReloaded(LoginResponse response)
    {
        SessionManager.Instance.RefreshSessionData(response.SessionData);
        PlayerDataController.Instance.ReplacePlayer(response.Player);
        UpdateManagers(response);
        PlayerDataController.Instance.ReloadManagers();
    }
}
