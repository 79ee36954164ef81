namespace Marrowick.Server;

/// <summary>News: construction of a place in town has finished.</summary>
internal sealed record PlaceBuilt(int GroupId);
