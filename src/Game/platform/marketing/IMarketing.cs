namespace Marrowick.Game;

/// <summary>The marketing module.</summary>
public interface IMarketing : IDisposable
{
    void LogEvent(string? name, IReadOnlyDictionary<string, object?>? extra = null);

    void SetUserID(string? userID);
}
