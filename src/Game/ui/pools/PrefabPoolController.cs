namespace Marrowick.Game;

/// <summary>Pools of templates from bundles.</summary>
public sealed class PrefabPoolController : APrefabPoolController<AssetPath>;
