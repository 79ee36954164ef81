using System.Text;

namespace Marrowick.Game;

/// <summary>The ways out of a failed call, and back to a clean start.</summary>
public sealed partial class SessionManager
{
    public void RetryLastFailedRequest()
    {
        GetClient().RetryLastFailedRequest();
        HttpUtils.CloseErrorAndRetry();
    }

    /// <summary>Gives the failed request up, and lets the others go on.</summary>
    public void ResetFromLastFailedRequest()
    {
        var client = GetClient();
        client.ClearLastFailedRequest();
        client.UnpauseRequestQueue();
        HttpUtils.Reset();
    }

    /// <summary>Ends the session with all its calls.</summary>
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

    /// <summary>The one way back to a clean start, whatever has happened.</summary>
    /// <param name="useForcedRestartScene">Waits in a scene of its own until all others are gone.</param>
    public void RestartGame(bool useForcedRestartScene)
    {
        ResetFromLastFailedRequest();
        Reset();
        PlayerDataController.InstanceOrNull?.Reset();
        LevelSelectionController.InstanceOrNull?.DeselectVenue();
        StaticConfigController.InstanceOrNull?.Reset();
        StaticConfigHttpController.InstanceOrNull?.Reset();
        // Calls that were under way are not answered any more.
        MapManager.InstanceOrNull?.Destroy();
        SceneManager.Instance.Reset();
        OnGameRestart.Post();
        // The first screen takes it over when it is ready.
        MusicManager.InstanceOrNull?.PlayMusicState(MusicManager.MusicState.LandingScreenIntro);
        SceneManager.Instance.ForceChangeScene(
            useForcedRestartScene ? ScenePaths.kForcedRestart : new AssetPath(GameScenes.First));
    }

    public void ForceRestartGame() => RestartGame(useForcedRestartScene: true);

    /// <summary>For the player's report: by which way the server was sought.</summary>
    public void AppendErrorDescription(StringBuilder builder)
    {
        if (LocalDevSettingsController.Instance.TryAppendProxyUrl(builder, "Proxy URL: "))
            builder.Append('\n');
        builder.Append($"Base URL: {GetClient().BaseUrl} {DebugServerErrorMessage}");
    }
}
