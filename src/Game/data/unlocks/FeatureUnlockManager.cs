namespace Marrowick.Game;

/// <summary>Answers what is open to the player and tells who waits for it.</summary>
public sealed class FeatureUnlockManager : ASingleton<FeatureUnlockManager>;
