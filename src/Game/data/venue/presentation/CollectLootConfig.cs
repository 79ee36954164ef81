namespace Marrowick.Game;

/// <summary>Loads the animation steps for collecting loot, which every level needs.</summary>
public sealed class CollectLootConfig : ASingleton<CollectLootConfig>
{
    private readonly CollectLootStepConfig? m_StepConfig =
        DLCController.Instance.AssetLoader.LoadImmediately<CollectLootStepConfig>(
            AssetInBundle.kCollectLootStepConfigPath, instantiateIfPrefab: true, failSilently: false);

    public CollectLootStepConfig? StepConfig => m_StepConfig;
}
