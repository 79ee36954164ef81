namespace Marrowick.Game;

/// <summary>Animation for collecting a particular item.</summary>
public struct CollectLootStep
{
    public bool hasFilter;
    public InventoryItemComponent filter;
    public AssetPath assetPerSpawn;
}
