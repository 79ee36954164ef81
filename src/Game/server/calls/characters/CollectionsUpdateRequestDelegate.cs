namespace Marrowick.Game;

/// <param name="message">Error message when there is no response.</param>
public delegate void CollectionsUpdateRequestDelegate(
    bool succeeded, CollectionsGetResponse? response, string? message);
