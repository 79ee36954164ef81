/*
 * Lets callers use the device's app tracking and its do-nothing replacement in the same way.
 */
namespace Marrowick.Game;

public interface IVeskaAppTracking : IDisposable
{
    void LogEvent(string? eventName);

    void LogEvent(string? eventName, IReadOnlyDictionary<string, object?>? extra);

    void SetPushToken(string? pushNotificationsToken);

    void SetCustomProperties(IReadOnlyDictionary<string, object?>? properties);
}
