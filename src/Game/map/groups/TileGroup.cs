/*
 * Puts the tiles of a state on the tile map found above its object. Apply goes through tileData,
 * has each entry load its tile if it is still missing, and then sets that tile on all of the
 * entry's cells. An entry names its cells singly, as boxes, or both.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tiles that belong to a state of a place. They are drawn on the tile map above it.</summary>
public sealed class TileGroup : Component
{
    public TileAndBounds[] tileData = [];

    /// <summary>Null when there is no tile map above.</summary>
    public TileMap? tilemap
    {
        get
        {
            // The search is repeated while nothing has been found, so an object that is moved
            // below a map later still finds it. After that the result is kept.
            if (field == null)
                field = SceneObject.FindAbove<TileMap>();
            return field;
        }
    }

    public void Apply()
    {
        var map = tilemap;
        if (map == null)
        {
            DebugUtils.LogError("TileGroup must be a child of its Tilemap: " + SceneObject.Name, maxRepetitions: 1);
            return;
        }
        foreach (var data in tileData)
        {
            // Must come before the cells are set, since they receive whatever tile holds at that
            // moment.
            data.LoadTileFromBundle();
            foreach (var cell in data.Cells)
                map.SetTile(cell, data.tile);
        }
    }

    /// <summary>Tile and its cells.</summary>
    public sealed class TileAndBounds
    {
        /// <summary>Null until loaded.</summary>
        public TileAsset? tile;
        public string tileBundleName = "";
        public string tileAssetName = "";
        public TileCell[] locations = [];
        public TileBox[] locationRanges = [];

        /// <summary>
        /// Worked out on each enumeration. A cell given both singly and within a box appears twice.
        /// </summary>
        public IEnumerable<TileCell> Cells => locations.Concat(locationRanges.SelectMany(static box => box.Cells));

        /// <summary>Cells that include the outermost ones, for calculating bounds.</summary>
        public IEnumerable<TileCell> Corners => locations.Concat(locationRanges.SelectMany(static box => box.Corners));

        public void LoadTileFromBundle()
        {
            // A loaded tile is kept, so applying the group again does not load it twice. Entries
            // without a bundle or asset name are left alone.
            if (tile != null || tileBundleName.Length == 0 || tileAssetName.Length == 0)
                return;
            var path = new AssetPath(tileBundleName, tileAssetName);
            // Gives up rather than wait for a download. The tile stays null, so the next Apply
            // tries again.
            if (!MapStreamingUtils.CanLoadSyncImmediately(path))
            {
                Log.Error(
                    $"Can't sync load tile because the bundle isn't downloaded: {tileBundleName} / {tileAssetName}");
                return;
            }
            MapStreamingUtils.LoadSyncOrAsync<TileAsset>(false, path, (_, loaded) =>
            {
                tile = loaded;
                if (loaded == null)
                {
                    DebugUtils.LogError(
                        $"failed to load map tile: {tileBundleName} / {tileAssetName}", maxRepetitions: 1);
                }
            });
        }
    }
}
