using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes the path cost of certain cells permanently when it is loaded.</summary>
public sealed class MapPathingPatch : Component
{
    [Authored] internal PathingChunk.LayerType layerType;
    [Authored] internal ChunkPatch[] chunkPatches = [];

    private MapPathingGrid? m_Grid;

    public void Apply()
    {
        if (m_Grid == null)
            m_Grid = SceneObject.FindAbove<MapPathingGrid>();
        // Streamed map chunks are not children of the grid.
        if (m_Grid == null)
            m_Grid = Runtime.Scenes.Find<MapPathingGrid>();
        if (m_Grid == null)
        {
            DebugUtils.LogError("MapPathingGrid not found! " + SceneObject.Name, maxRepetitions: 1);
            return;
        }
        foreach (var patch in chunkPatches)
        {
            if (m_Grid.FindChunk(patch.chunkOffset) is { } chunk)
            {
                patch.ForEachLocation(cell => chunk.SetLayerWeightIdx(layerType, patch.weightIdx, cell.X, cell.Y));
                continue;
            }
            var place = patch.chunkOffset;
            DebugUtils.LogError(
                $"Pathing chunk doesn't exist at location! {SceneObject.Name},{place.X},{place.Y}", maxRepetitions: 1);
        }
    }

    protected override void Enabled() => Apply();

    /// <summary>Cells of a chunk that get the same path cost.</summary>
    public sealed class ChunkPatch
    {
        public TileCell chunkOffset;
        public int weightIdx;

        /// <summary>Bit mask of rows for each column.</summary>
        public uint[] locationBits = new uint[PathingChunk.CHUNK_SIZE];

        public void ForEachLocation(Action<TileCell> action)
        {
            for (var x = 0; x < locationBits.Length; x++)
            {
                for (var left = locationBits[x]; left != 0; left &= left - 1)
                    action(new TileCell(x, BitOperations.TrailingZeroCount(left)));
            }
        }
    }
}
