/*
 * Keeps the path costs of 32 by 32 cells for three layers, packed into one byte per cell. Reads
 * and writes find the byte with IndexOf and the layer's bits with BitsOf, so the layers share one
 * array without disturbing each other. A stored index becomes a cost through a table of powers,
 * while a layer with all its bits set is blocked. A second array of the same layout holds the
 * search nodes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Square block of cells with their path costs.</summary>
public sealed class PathingChunk
{
    public const int CHUNK_SHIFT = 5;
    public const int CHUNK_SIZE = 1 << CHUNK_SHIFT;

    /// <summary>
    /// Walk takes bits 0 to 2, fly 3 and 4, swim 5 and 6. Each mask must match its bit count and
    /// shift, as in 3 &lt;&lt; 3 = 24, and must not overlap another.
    /// </summary>
    public const int WALK_BITS = 3;
    public const int WALK_SHIFT = 0;
    public const int WALK_MASK = 7;
    public const float WALK_BASE = 1.6f;

    public const int FLY_BITS = 2;
    public const int FLY_SHIFT = 3;
    public const int FLY_MASK = 24;
    public const float FLY_BASE = 10;

    public const int SWIM_BITS = 2;
    public const int SWIM_SHIFT = 5;
    public const int SWIM_MASK = 96;
    public const float SWIM_BASE = 10;

    /// <summary>
    /// Indexed by layer, then by weight index, so the enum values must run from 0 without gaps.
    /// Walk index 2 costs 1.6 * 1.6 = 2.56; index 0 costs 1 in each layer.
    /// </summary>
    private static readonly float[][] s_Weights =
    [
        .. Enum.GetValues<LayerType>().Select(static layer =>
            Enumerable.Range(0, WALK_MASK + 1).Select(i => MathF.Pow(WeightBase(layer), i)).ToArray()),
    ];

    /// <summary>Position in chunks.</summary>
    public TileCell offset;

    /// <summary>
    /// Cells row by row. Each byte contains a weight index per layer; a layer's highest index blocks the cell.
    /// </summary>
    [Authored] internal byte[] nodes = new byte[CHUNK_SIZE * CHUNK_SIZE];

    internal PathingChunk? neighborChunkPlusX;
    internal PathingChunk? neighborChunkMinusX;
    internal PathingChunk? neighborChunkPlusY;
    internal PathingChunk? neighborChunkMinusY;

    /// <summary>State of the current search for each cell.</summary>
    private readonly SearchNode?[] m_SearchNodes = new SearchNode?[CHUNK_SIZE * CHUNK_SIZE];

    public enum LayerType
    {
        Walk,
        Fly,
        Swim,
    }

    public static float CalcLayerWeight(LayerType layerType, int weightIdx) =>
        (uint)layerType < (uint)s_Weights.Length ? s_Weights[(int)layerType][weightIdx] : 1;

    public static float WeightBase(LayerType layerType) => layerType switch
    {
        LayerType.Walk => WALK_BASE,
        LayerType.Fly => FLY_BASE,
        LayerType.Swim => SWIM_BASE,
        _ => 1,
    };

    public int GetLayerWeightIdx(LayerType layerType, int x, int y)
    {
        var (shift, mask) = BitsOf(layerType);
        return (nodes[IndexOf(x, y)] & mask) >> shift;
    }

    public void SetLayerWeightIdx(LayerType layerType, int weightIdx, int x, int y)
    {
        var (shift, mask) = BitsOf(layerType);
        ref var node = ref nodes[IndexOf(x, y)];
        // Clears this layer's bits before setting them. Fly index 2 is stored as 2 << 3 = 16, and
        // bits that don't fit the layer are cut off. An unknown layer has mask 0, which leaves the
        // byte unchanged.
        node = (byte)((node & ~mask) | ((weightIdx << shift) & mask));
    }

    /// <summary>Returns whether the cell is blocked.</summary>
    public bool IsMaxLayerWeight(LayerType layerType, int x, int y)
    {
        var (_, mask) = BitsOf(layerType);
        // Without the test for 0, an unknown layer would count as blocked, because 0 equals its
        // mask.
        return mask != 0 && (nodes[IndexOf(x, y)] & mask) == mask;
    }

    /// <summary>Returns null for a blocked cell.</summary>
    internal float? WeightAt(LayerType layerType, TileCell cell)
    {
        var (shift, mask) = BitsOf(layerType);
        var index = nodes[IndexOf(cell.X, cell.Y)] & mask;
        return index == mask && mask != 0 ? null : CalcLayerWeight(layerType, index >> shift);
    }

    /// <summary>
    /// Returns the slot by reference, so that the caller can also fill or clear it.
    /// </summary>
    internal ref SearchNode? SearchNodeAt(TileCell cell) => ref m_SearchNodes[IndexOf(cell.X, cell.Y)];

    private static int IndexOf(int x, int y) => x + CHUNK_SIZE * y;

    private static (int Shift, int Mask) BitsOf(LayerType layerType)
    {
        switch (layerType)
        {
            case LayerType.Walk:
                return (WALK_SHIFT, WALK_MASK);
            case LayerType.Fly:
                return (FLY_SHIFT, FLY_MASK);
            case LayerType.Swim:
                return (SWIM_SHIFT, SWIM_MASK);
            default:
                DebugUtils.LogError("unknown layer!", maxRepetitions: 1);
                return default;
        }
    }
}
