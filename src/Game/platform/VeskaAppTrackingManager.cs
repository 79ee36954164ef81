using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells how the game is used. Nothing leaves this machine: it is all in the log.</summary>
public sealed class VeskaAppTrackingManager : ASingleton<VeskaAppTrackingManager>
{
    public void TrackEvent(string eventName) => Log.Info($"App event {eventName}");

    /// <summary>The service behind it would send its messages to this device.</summary>
    public void RegisterDeviceToken(string registrationId) => Log.Info("Device registered for messages");
}
