namespace Marrowick.Game;

/// <summary>The module for questions and answers, and for talks with the help desk.</summary>
public interface ICustomerSupport : IDisposable
{
    event Action<QueryNotificationCountEvent>? QueryNotificationCountEventReceived;

    void Login(UserInfo? userInfo);

    void Logout();

    /// <summary>Asks how many messages are unread. The event tells it later.</summary>
    void QueryNotificationCount();

    void ShowFAQs(IReadOnlyDictionary<string, object?>? options);

    void ShowConversation(IReadOnlyDictionary<string, object?>? options);

    /// <summary>What the help desk is told about the player.</summary>
    /// <param name="fields">By name, each with a "type" and a "value" and nothing else.</param>
    void SetMetadata(
        IReadOnlyDictionary<string, object?> metadata,
        IReadOnlyList<object>? tags,
        IReadOnlyDictionary<string, IReadOnlyDictionary<string, string>>? fields);
}
