namespace Marrowick.Game;

/// <summary>Pools of templates that come out of bundles.</summary>
public sealed class PrefabPoolController : APrefabPoolController<AssetPath>;
