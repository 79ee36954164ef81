/*
 * Builds the paving and the dance floor, two places whose looks are patterns in one shared tile
 * grid. AddTiles has to run first, because AddTiledPlace hangs the places below m_Tiles. Each
 * place gets a mask and a default look that clears its cells, then one look per pattern through
 * LayTiles. Flatten follows the looks, as it reaches only the renderers that exist by then.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;
using static Marrowick.Game.GroupTransition;

namespace Marrowick.Content;

/// <remarks>
/// Places whose looks are laid in tiles. All share one grid, and masks limit where their tiles are visible.
/// </remarks>
internal sealed partial class Town
{
    /// <summary>Horizontal pixel position of a corner of the grid.</summary>
    private const int GridStart = 13;

    /// <summary>
    /// Size of a cell in pixels. With GridStart it puts the middle of both places on a corner
    /// between cells: 540 - 13 is 17 * 31, and 660 is 44 * 15.
    /// </summary>
    private static readonly Vector2 s_Tile = new(31, 15);

    private SceneObject m_Tiles = null!;

    private void AddTiles()
    {
        m_Tiles = AddGrid("Tiles", order: 2);
        m_Tiles.GetComponent<TileMap>()!.Masking = Masking.Inside;
        // Grid on which the tiles of a new look fly in.
        AddGrid("__animmap", order: 3);
    }

    private SceneObject AddGrid(string name, int order)
    {
        var grid = Spot(name, Root, GridStart, 0);
        var map = grid.AddComponent<TileMap>();
        map.CellSize = s_Tile / Artwork.PixelsPerUnit;
        (map.SortingLayer, map.SortingOrder) = (s_Flat, order);
        return grid;
    }

    private void AddPaving(Artwork art)
    {
        var place = AddTiledPlace("paving", art, new(540, 660), "paving-mask", (10, 8));
        foreach (var look in new[] { "cobble", "chequer", "shell" })
        {
            var state = AddLook(place, look, art, $"paving-{look}-rim");
            LayTiles(state, new(540, 660), (10, 8), art, $"paving-{look}-tile-1", $"paving-{look}-tile-2");
        }
        Flatten(place);
        AddMarker(place, -92, -4);
    }

    private void AddDanceFloor(Artwork art)
    {
        var place = AddTiledPlace("dance_floor", art, new(695, 1365), "dance-floor-mask", (8, 6));
        foreach (var look in new[] { "sunset", "lagoon" })
        {
            var state = AddLook(place, look, art, "dance-floor-board");
            // Four drawings make diagonal stripes: the bottom row runs 1, 2, 3, 4, 1 and so on,
            // and the row above it starts with 2.
            var tiles = Enumerable.Range(1, 4).Select(number => $"dance-floor-{look}-tile-{number}");
            LayTiles(state, new(695, 1365), (8, 6), art, [.. tiles]);
            // Flatten raises this to 4, which is above both grids with their orders 2 and 3.
            Show(state, art, "dance-floor-speakers").SortingOrder = 3;
            AddDrums(state);
        }
        Flatten(place);
        AddMarker(place, 0, -30);
    }

    /// <param name="mask">Drawing of the area in which its tiles are visible.</param>
    /// <param name="size">Size in tiles.</param>
    private GroupSelector AddTiledPlace(string name, Artwork art, Site site, string mask, (int X, int Y) size)
    {
        // The mask hangs below the root and not below the place, so it does not depend on which
        // look is shown.
        Spot(mask, Root, site.X, site.Y).AddComponent<SpriteMask>().Sprite = art.SpriteOf(mask);
        // The parent grid already starts at GridStart, so that offset is taken off again.
        var place = MakePlace(name, m_Tiles, site with { X = site.X - GridStart });
        place.transitionSpeed = TransitionSpeed.Full;
        var drawing = $"{name.Replace('_', '-')}-default";
        Outline(place.SceneObject, art.SpriteOf(drawing));
        LayTiles(AddLook(place, MapItem.DefaultName, art, drawing), site, size, art, "");
        return place;
    }

    /// <param name="drawings">Drawings that repeat along each row and column. An empty name clears the cells.</param>
    private void LayTiles(SceneObject state, Site middle, (int X, int Y) size, Artwork art, params string[] drawings)
    {
        var left = (int)MathF.Round((middle.X - GridStart) / s_Tile.X) - size.X / 2;
        // Rows count upwards while pixels count down, hence the minus: 660 becomes row -44, and
        // with 8 rows the lowest is -48.
        var bottom = (int)MathF.Round(-middle.Y / s_Tile.Y) - size.Y / 2;
        // Cells with the same sum of column and row, counted from the corner, share a drawing. Two
        // drawings give a chequerboard; a single one gets all cells. There must be at least one,
        // or the remainder divides by zero.
        var cells = new TileBox(new TileCell(left, bottom), new TileCell(size.X, size.Y, 1)).Cells
            .ToLookup(cell => (cell.X - left + cell.Y - bottom) % drawings.Length);
        state.AddComponent<TileGroup>().tileData =
        [
            .. drawings.Index().Select(drawing => new TileGroup.TileAndBounds
            {
                tile = drawing.Item == "" ? null : FindTile(art, drawing.Item),
                locations = [.. cells[drawing.Index]],
            }),
        ];
    }

    private TileAsset FindTile(Artwork art, string drawing) =>
        m_Bundle.Add(drawing, new TileAsset { Sprite = art.SpriteOf(drawing), LocksColour = false });

    /// <summary>
    /// Adding 1 to each order keeps the parts of a look in sequence. Call it once per place, since
    /// a second call would raise them again.
    /// </summary>
    private static void Flatten(GroupSelector place)
    {
        foreach (var shown in place.SceneObject.FindAllBelow<SpriteRenderer>(withInactive: true))
            (shown.SortingLayer, shown.SortingOrder) = (s_Flat, shown.SortingOrder + 1);
    }
}
