namespace Marrowick.Server;

/// <summary>Sent to listeners when construction of a place in town has finished.</summary>
internal sealed record PlaceBuilt(int GroupId);
