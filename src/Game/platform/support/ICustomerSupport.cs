namespace Marrowick.Game;

/// <summary>Module for help pages and conversations with the help desk.</summary>
public interface ICustomerSupport : IDisposable
{
    event Action<QueryNotificationCountEvent>? QueryNotificationCountEventReceived;

    void Login(UserInfo? userInfo);

    void Logout();

    /// <summary>Requests the number of unread messages, which an event reports later.</summary>
    void QueryNotificationCount();

    void ShowFAQs(IReadOnlyDictionary<string, object?>? options);

    void ShowConversation(IReadOnlyDictionary<string, object?>? options);

    /// <summary>Sets information about the player for the help desk.</summary>
    /// <param name="fields">Fields by name, each with exactly a "type" and a "value".</param>
    void SetMetadata(
        IReadOnlyDictionary<string, object?> metadata,
        IReadOnlyList<object>? tags,
        IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>>? fields);
}
