namespace Marrowick.Game;

/// <summary>The configuration as the feature unlocks see it.</summary>
public interface IFeatureUnlockConfig
{
    bool IsConfigLoaded { get; }

    FeatureUnlock? GetFeatureUnlockById(int id);
}
