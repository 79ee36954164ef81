namespace Marrowick.Server;

/// <summary>Sent to listeners when the player has received an item.</summary>
internal sealed record ItemReceived(ItemQuantity Item);
