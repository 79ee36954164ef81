using System.Text;

namespace Marrowick.Game;

/// <summary>Recovery from failed requests, and restart of the game.</summary>
public sealed partial class SessionManager
{
    public void RetryLastFailedRequest()
    {
        GetClient().RetryLastFailedRequest();
        HttpUtils.CloseErrorAndRetry();
    }

    /// <summary>Drops the failed request and resumes the queue.</summary>
    public void ResetFromLastFailedRequest()
    {
        var client = GetClient();
        client.ClearLastFailedRequest();
        client.UnpauseRequestQueue();
        HttpUtils.Reset();
    }

    /// <summary>Ends the session and aborts all requests.</summary>
    public void Reset()
    {
        IsInitDone = false;
        IsLoggedIn = false;
        IsSessionInvalid = false;
        IsConfigLoaded = false;
        PlayerId = "";
        SessionKey = "";
        StartedAt = DateTime.MaxValue;
        SessionData = null;
        GetClient(reset: true).SessionSecurityProcessor?.Reset();
    }

    /// <summary>Restarts the game from a clean state.</summary>
    /// <param name="useForcedRestartScene">Waits in a separate scene until all others are unloaded.</param>
    public void RestartGame(bool useForcedRestartScene)
    {
        // First, so that the handlers of aborted requests can no longer open scenes.
        SceneManager.Instance.Reset();
        ResetFromLastFailedRequest();
        Reset();
        // Counters that follow the selection still read the player's record.
        LevelSelectionController.InstanceOrNull?.DeselectVenue();
        PlayerDataController.InstanceOrNull?.Reset();
        StaticConfigController.InstanceOrNull?.Reset();
        StaticConfigHttpController.InstanceOrNull?.Reset();
        // Last, so that a manager that hears of a change cannot ask for the old player's data again.
        ASingleton.ForgetPlayerEverywhere();
        OnGameRestart.Post();
        // Music until the first screen takes over.
        MusicManager.InstanceOrNull?.PlayMusicState(MusicManager.MusicState.LandingScreenIntro);
        SceneManager.Instance.ForceChangeScene(
            useForcedRestartScene ? ScenePaths.kForcedRestart : new AssetPath(GameScenes.First));
    }

    public void ForceRestartGame() => RestartGame(useForcedRestartScene: true);

    /// <summary>Adds the server URLs to the player's error report.</summary>
    public void AppendErrorDescription(StringBuilder builder)
    {
        if (LocalDevSettingsController.Instance.TryAppendProxyUrl(builder, "Proxy URL: "))
            builder.Append('\n');
        builder.Append($"Base URL: {GetClient().BaseUrl} {DebugServerErrorMessage}");
    }
}
