/*
 * Lets callers log events and set the user without knowing the implementation.
 */
namespace Marrowick.Game;

public interface IMarketing : IDisposable
{
    void LogEvent(string? name, IReadOnlyDictionary<string, object?>? extra = null);

    void SetUserID(string? userID);
}
