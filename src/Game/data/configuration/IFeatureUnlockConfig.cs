namespace Marrowick.Game;

/// <summary>Part of the configuration that feature unlocks need.</summary>
public interface IFeatureUnlockConfig
{
    bool IsConfigLoaded { get; }

    FeatureUnlock? GetFeatureUnlockById(int id);
}
