namespace Marrowick.Game;

/// <summary>Replaces an app-tracking module that could not be started.</summary>
public sealed class DummyAppTracking : IVeskaAppTracking
{
    public void LogEvent(string? eventName) { }

    public void LogEvent(string? eventName, IReadOnlyDictionary<string, object?>? extra) { }

    public void SetPushToken(string? pushNotificationsToken) { }

    public void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties) { }

    public void Dispose() { }
}
