namespace Marrowick.Game;

/// <param name="message">Says what is wrong when there is no answer.</param>
public delegate void CollectionsRollRequestDelegate(bool succeeded, CollectionsRollResponse? response, string? message);
