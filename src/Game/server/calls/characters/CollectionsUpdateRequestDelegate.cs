namespace Marrowick.Game;

/// <param name="message">Says what is wrong when there is no answer.</param>
public delegate void CollectionsUpdateRequestDelegate(
    bool succeeded, CollectionsGetResponse? response, string? message);
