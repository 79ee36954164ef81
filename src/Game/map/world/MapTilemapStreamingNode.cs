/*
 * Plugs a tile map into node streaming by switching the component on and off instead of loading an
 * asset. The load and clear steps both end in SetShown, which finishes at once and reports through
 * SettleData.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a tile map only while it is near the camera. Its tiles always stay loaded.</summary>
public sealed class MapTilemapStreamingNode : MapStreamingNode
{
    private TileMap? m_Tiles;

    protected override bool HasLocalSourceData => true;

    protected override bool IsDataSet => Tiles != null && Tiles.IsEnabled;

    /// <summary>
    /// Looked up on first use and kept; the search is repeated while none is found.
    /// </summary>
    private TileMap? Tiles => m_Tiles == null ? m_Tiles = GetComponent<TileMap>() : m_Tiles;

    protected override void Created()
    {
        base.Created();
        nodeLoadingPriority = NodeLoadingPriority.NodeLoadingPriority_Instant;
    }

    protected override void AsyncLoadAndSetData(AssetPath assetPath) => SetShown(true);

    protected override void ClearData() => SetShown(false);

    private void SetShown(bool isShown)
    {
        if (Tiles != null)
            Tiles.IsEnabled = isShown;
        // Called even without a tile map, so the step is still concluded.
        SettleData();
    }
}
