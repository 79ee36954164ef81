using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tiles that belong to a state of a place in town. They lie on the map above it.</summary>
public sealed class TileGroup : Component
{
    public TileAndBounds[] tileData = [];

    /// <summary>Null when it is not below one.</summary>
    public TileMap? tilemap
    {
        get
        {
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
            data.LoadTileFromBundle();
            foreach (var cell in data.Cells)
                map.SetTile(cell, data.tile);
        }
    }

    /// <summary>A tile, and where it lies.</summary>
    public sealed class TileAndBounds
    {
        /// <summary>None until it is loaded.</summary>
        public TileAsset? tile;
        public string tileBundleName = "";
        public string tileAssetName = "";
        public TileCell[] locations = [];
        public TileBox[] locationRanges = [];

        public IEnumerable<TileCell> Cells => locations.Concat(locationRanges.SelectMany(static box => box.Cells));

        /// <summary>Among them are the outermost cells.</summary>
        public IEnumerable<TileCell> Corners => locations.Concat(locationRanges.SelectMany(static box => box.Corners));

        public void LoadTileFromBundle()
        {
            if (tile != null || tileBundleName.Length == 0 || tileAssetName.Length == 0)
                return;
            var path = new AssetPath(tileBundleName, tileAssetName);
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
