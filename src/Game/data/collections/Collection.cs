namespace Marrowick.Game;

/// <summary>A collection as the screens see it: what it is and how far the player is.</summary>
public readonly struct Collection(CollectionConfig? config, CollectionStatus? status)
{
    public static readonly Collection Invalid;

    public readonly CollectionConfig? config = config;
    public readonly CollectionStatus? status = status;
}
