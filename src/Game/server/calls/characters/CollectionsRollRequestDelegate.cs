namespace Marrowick.Game;

/// <param name="message">Error message when there is no response.</param>
public delegate void CollectionsRollRequestDelegate(bool succeeded, CollectionsRollResponse? response, string? message);
