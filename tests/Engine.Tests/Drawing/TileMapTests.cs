/*
 * Checks a tile map through rendered pictures, through its conversions between points and cells,
 * and through copies. The picture test changes one map step by step, so each AssertPicture depends
 * on the tiles, colours and locks set before it. The other tests compare values directly and draw
 * nothing.
 */
using System.Numerics;

namespace Marrowick.Engine.Tests;

public class TileMapTests : PictureTest
{
    private readonly TileAsset m_Red = Tile("#FF0000");
    private readonly TileAsset m_Blue = Tile("#0000FF");

    [OffscreenFact]
    public void Cells_show_their_tiles_colours_and_ways()
    {
        var map = SceneObject.Create("Map").AddComponent<TileMap>();
        map.CellGap = new Vector2(0.5f, 0);
        map.SetTile(new TileCell(0, 0), m_Red);
        map.SetTile(new TileCell(-1, -1), m_Blue);
        // The black points lie in the gap right of the blue cell and in the empty cell above it,
        // so a map that ignored CellGap would show blue at 160,60.
        AssertPicture("#FF0000 at 210,160; #0000FF at 60,60; #000000 at 160,60; #000000 at 60,160");

        map.SetTile(new TileCell(0, 0), m_Blue);
        // The cell's colour is still locked here, so black has no effect and the tile stays blue
        // until LockColour releases it.
        map.SetColour(new TileCell(0, 0), Colour.Black);
        AssertPicture("#0000FF at 210,160");
        map.LockColour(new TileCell(0, 0), false);
        map.SetColour(new TileCell(0, 0), Colour.Parse("#FFFFFF80"));
        // The tile shrinks about its middle: the point near its corner turns black while the one
        // nearer the middle stays blue.
        map.SetMatrix(new TileCell(-1, -1), Matrix3x2.CreateScale(0.5f));
        AssertPicture("#000080 at 210,160; #000000 at 60,60; #0000FF at 100,100");

        // The map's colour multiplies the cell's: alpha 80 times 80 (hex) gives about 40.
        map.Colour = Colour.Parse("#FFFFFF80");
        map.SetTile(new TileCell(-1, -1), null);
        AssertPicture("#000040 at 210,160; #000000 at 100,100");
    }

    [Fact]
    public void Cells_and_points_lead_to_each_other()
    {
        var map = SceneObject.Create("Map", SceneObject.Create("Town")).AddComponent<TileMap>();
        (map.CellSize, map.CellGap) = (new Vector2(2, 1), new Vector2(0, 0.5f));
        map.SceneObject.Parent!.Transform.Position = new Vector3(10, 0, 3);
        map.Transform.LocalScale = new Vector3(2, 2, 1);

        // Taking off the parent's position and the scale of 2 gives (-0.5, 3.25). Cells repeat
        // every 2 by 1.5 units, gap included, which gives (-0.25, 2.17). Rounding goes down, not
        // towards zero, hence cell (-1, 2).
        Assert.Equal(new TileCell(-1, 2), map.WorldToCell(new Vector3(9, 6.5f, 3)));
        Assert.Equal(new Vector3(6, 6, 3), map.CellToWorld(new TileCell(-1, 2)));
        Assert.Equal(new Vector3(0.5f, -0.5f, 0), map.LocalToCell(new Vector3(1, -0.75f, 0)));
        Assert.Equal(new Vector3(1, -0.75f, 0), map.CellToLocal(new Vector3(0.5f, -0.5f, 0)));

        Assert.Equal(default, map.CellBounds);
        map.SetTile(new TileCell(3, -2), m_Red);
        map.SetTile(new TileCell(-1, 4), m_Blue);
        // The upper bound is exclusive, one past the highest cell on each axis. It shrinks again
        // below when the outermost tile is taken away.
        Assert.Equal((new TileCell(-1, -2), new TileCell(4, 5, 1)), map.CellBounds);
        map.SetTile(new TileCell(3, -2), null);
        Assert.Null(map.GetTile(new TileCell(3, -2)));
        Assert.Same(m_Blue, map.GetTile(new TileCell(-1, 4)));
        Assert.Equal((new TileCell(-1, 4), new TileCell(0, 5, 1)), map.CellBounds);
    }

    [Fact]
    public void A_map_keeps_its_tiles_in_a_bundle_and_in_copies()
    {
        var draft = SceneObject.Draft("Map").AddComponent<TileMap>();
        draft.SetTile(new TileCell(1, 2), m_Red);
        draft.LockColour(new TileCell(1, 2), false);
        draft.SetColour(new TileCell(1, 2), Colour.Black);
        var copy = draft.SceneObject.Copy().GetComponent<TileMap>()!;
        copy.SetTile(new TileCell(5, 5), m_Blue);

        Assert.Equal((m_Red, Colour.Black), (copy.GetTile(new TileCell(1, 2)), copy.GetColour(new TileCell(1, 2))));
        Assert.Null(draft.GetTile(new TileCell(5, 5)));
    }

    private static TileAsset Tile(string colour) => new()
    {
        Sprite = new Sprite(Texture(1, 1, Colour.Parse(colour)), new Rect(0, 0, 1, 1), new Vector2(0.5f), 1),
    };
}
