namespace Marrowick.Game;

/// <summary>A template that is pooled when it is first needed.</summary>
public sealed class LazyPooledPrefab
{
    public AssetPath Path { get; set; }
}
