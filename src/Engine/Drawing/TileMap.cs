using System.Numerics;
using System.Runtime.InteropServices;

namespace Marrowick.Engine;

/// <summary>
/// A grid of rectangular cells with a tile in each. Cell (0, 0) begins at the origin of its object. Lower rows are
/// drawn over higher ones.
/// </summary>
public sealed class TileMap : Renderer
{
    [Authored] private Vector2 m_CellSize = Vector2.One;
    [Authored] private Vector2 m_CellGap;
    [Authored] private List<PlacedTile> m_Tiles = [];

    /// <summary>Multiplied with all tiles.</summary>
    public Colour Colour = Colour.White;

    private readonly Shape m_Shape = new();
    private readonly List<PlacedTile> m_Sorted = [];
    private Dictionary<TileCell, int>? m_Places;
    private bool m_IsShaped;

    public Vector2 CellSize
    {
        get => m_CellSize;
        set => (m_CellSize, m_IsShaped) = (value, false);
    }

    /// <summary>Distance between cells.</summary>
    public Vector2 CellGap
    {
        get => m_CellGap;
        set => (m_CellGap, m_IsShaped) = (value, false);
    }

    /// <summary>Cells that contain tiles; the end is exclusive. Both are (0, 0, 0) on an empty map.</summary>
    public (TileCell From, TileCell To) CellBounds
    {
        get
        {
            if (m_Tiles.Count == 0)
                return default;
            var (from, to) = (m_Tiles[0].Cell, m_Tiles[0].Cell);
            foreach (ref readonly var tile in CollectionsMarshal.AsSpan(m_Tiles))
            {
                var cell = tile.Cell;
                from = new TileCell(Math.Min(from.X, cell.X), Math.Min(from.Y, cell.Y), Math.Min(from.Z, cell.Z));
                to = new TileCell(Math.Max(to.X, cell.X), Math.Max(to.Y, cell.Y), Math.Max(to.Z, cell.Z));
            }
            return (from, new TileCell(to.X + 1, to.Y + 1, to.Z + 1));
        }
    }

    public override Box Bounds
    {
        get
        {
            FillShape();
            return m_Shape.BoundsFor(Transform);
        }
    }

    private Vector2 Pitch => m_CellSize + m_CellGap;

    private Dictionary<TileCell, int> Places
    {
        get
        {
            if (m_Places is not null)
                return m_Places;
            m_Places = new Dictionary<TileCell, int>(m_Tiles.Count);
            for (var i = 0; i < m_Tiles.Count; i++)
                m_Places[m_Tiles[i].Cell] = i;
            return m_Places;
        }
    }

    public TileAsset? GetTile(TileCell cell) => Find(cell)?.Tile;

    /// <summary>Sets a tile with its default colour.</summary>
    /// <param name="tile">Null clears the cell.</param>
    public void SetTile(TileCell cell, TileAsset? tile)
    {
        m_IsShaped = false;
        if (tile == null)
        {
            Clear(cell);
            return;
        }
        var placed = new PlacedTile { Cell = cell, Tile = tile, Colour = tile.Colour, IsLocked = tile.LocksColour };
        if (Places.TryAdd(cell, m_Tiles.Count))
            m_Tiles.Add(placed);
        else
            m_Tiles[Places[cell]] = placed;
    }

    /// <summary>Returns white for an empty cell.</summary>
    public Colour GetColour(TileCell cell) => Find(cell)?.Colour ?? Colour.White;

    /// <summary>Does nothing for an empty cell or one with a locked colour.</summary>
    public void SetColour(TileCell cell, Colour colour)
    {
        if (Find(cell) is { IsLocked: false } tile)
            Replace(tile with { Colour = colour });
    }

    public void LockColour(TileCell cell, bool isLocked)
    {
        if (Find(cell) is { } tile)
            Replace(tile with { IsLocked = isLocked });
    }

    public Matrix3x2 GetMatrix(TileCell cell) => Find(cell)?.Place ?? Matrix3x2.Identity;

    /// <summary>Transforms a tile about the centre of its cell.</summary>
    public void SetMatrix(TileCell cell, Matrix3x2 matrix)
    {
        if (Find(cell) is { } tile)
            Replace(tile with { Place = matrix });
    }

    /// <summary>Rebuilds the shape, after sprites of tiles were changed.</summary>
    public void RefreshAll() => m_IsShaped = false;

    /// <summary>Returns the cell at a point of the world. Gaps belong to the cell before them.</summary>
    public TileCell WorldToCell(Vector3 point)
    {
        var place = LocalToCell(Transform.FromWorld(point));
        return new TileCell((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y), (int)MathF.Round(place.Z));
    }

    /// <summary>Returns the lower left corner of a cell, in world space.</summary>
    public Vector3 CellToWorld(TileCell cell) =>
        Transform.ToWorld(CellToLocal(new Vector3(cell.X, cell.Y, cell.Z)));

    /// <summary>Converts a point in the object's space to fractional cell coordinates.</summary>
    public Vector3 LocalToCell(Vector3 point) => new(point.X / Pitch.X, point.Y / Pitch.Y, point.Z);

    /// <summary>Converts fractional cell coordinates to a point in the object's space.</summary>
    public Vector3 CellToLocal(Vector3 cell) => new(cell.X * Pitch.X, cell.Y * Pitch.Y, cell.Z);

    internal override void Fill(VertexBatch batch)
    {
        FillShape();
        batch.Add(m_Shape, Transform.LocalToWorld, Colour);
    }

    private void Clear(TileCell cell)
    {
        if (!Places.Remove(cell, out var place))
            return;
        m_Tiles[place] = m_Tiles[^1];
        m_Tiles.RemoveAt(m_Tiles.Count - 1);
        if (place < m_Tiles.Count)
            Places[m_Tiles[place].Cell] = place;
    }

    private PlacedTile? Find(TileCell cell) => Places.TryGetValue(cell, out var place) ? m_Tiles[place] : null;

    private void Replace(PlacedTile tile) => (m_Tiles[Places[tile.Cell]], m_IsShaped) = (tile, false);

    private void FillShape()
    {
        if (m_IsShaped)
            return;
        m_IsShaped = true;
        m_Sorted.Clear();
        m_Sorted.AddRange(m_Tiles);
        m_Sorted.Sort(static (a, b) =>
            (b.Cell.Z, b.Cell.Y, a.Cell.X).CompareTo((a.Cell.Z, a.Cell.Y, b.Cell.X)));
        m_Shape.Clear();
        foreach (ref readonly var tile in CollectionsMarshal.AsSpan(m_Sorted))
        {
            if (tile.Tile == null || tile.Tile.Sprite == null)
                continue;
            m_Shape.Use(Material, tile.Tile.Sprite.Texture);
            var middle = new Vector2(tile.Cell.X, tile.Cell.Y) * Pitch + m_CellSize / 2;
            var place = (tile.Place ?? Matrix3x2.Identity) * Matrix3x2.CreateTranslation(middle);
            m_Shape.AddSprite(tile.Tile.Sprite, place, tile.Colour);
        }
    }
}
