namespace Marrowick.Game;

/// <summary>What flies when a certain item is collected.</summary>
public struct CollectLootStep
{
    public bool hasFilter;
    public InventoryItemComponent filter;
    public AssetPath assetPerSpawn;
}
