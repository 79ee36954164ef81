namespace Marrowick.Server;

/// <summary>News: a place in town is no longer under construction.</summary>
internal sealed record PlaceBuilt(int GroupId);
