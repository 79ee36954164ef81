namespace Marrowick.Game;

/// <summary>Something that the store of a cooking event sells.</summary>
[Unbuilt("cooking")]
public sealed class CookingStoreItem;
