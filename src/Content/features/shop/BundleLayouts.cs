/*
 * Lays out reward tiles in one or two centred rows within a given area. AddTo prepares a node for
 * each count from one to nine, all in the same place and inactive, and stores them in the offer,
 * so that showing a count only means activating its node. AddTiles does the arithmetic for one
 * count.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Tiles for the contents of packages: few large ones, or many small ones.</summary>
internal sealed class BundleLayouts(Artwork kit)
{
    /// <summary>Readable also in the shop, which is scaled down.</summary>
    private const int TextSize = 20;

    private const float Gap = 16;

    public void AddTo(Pane card, BundleOffer offer, Rect place)
    {
        offer.m_1Count_ItemNode = Add(1);
        offer.m_2Count_ItemNode = Add(2);
        offer.m_3Count_ItemNode = Add(3);
        offer.m_4Count_ItemNode = Add(4);
        offer.m_5Count_ItemNode = Add(5);
        offer.m_6Count_ItemNode = Add(6);
        offer.m_7Count_ItemNode = Add(7);
        offer.m_8Count_ItemNode = Add(8);
        offer.m_9Count_ItemNode = Add(9);

        SceneObject Add(int count)
        {
            var node = card.Part($"{count} items", place);
            AddTiles(node, count, 84);
            node.Object.IsActive = false;
            return node.Object;
        }
    }

    /// <param name="largest">Maximum size of a tile.</param>
    public SceneObject[] AddTiles(Pane place, int count, float largest)
    {
        var inFirst = count > 4 ? (count + 1) / 2 : count;
        var rows = count > 4 ? 2 : 1;
        // The smallest of three limits wins. For five tiles in an area of 400 x 200, the width
        // allows 110.7 and the height 88, so a largest of 84 decides.
        var size = Math.Min(largest, Math.Min(
            (place.Size.X - 20) / inFirst - Gap, (place.Size.Y - 8) / rows - (rows - 1) * Gap / 2));
        var tiles = new SceneObject[count];
        for (var i = 0; i < count; i++)
        {
            var (row, column) = (i / inFirst, i % inFirst);
            var inRow = row == 0 ? inFirst : count - inFirst;
            // Half a gap is added because the last tile has none after it. In the same example the
            // first row starts at 58 and ends at 342, leaving 58 on both sides.
            var x = place.Size.X / 2 + (column - inRow / 2f) * (size + Gap) + Gap / 2;
            var y = (place.Size.Y - rows * size - (rows - 1) * Gap) / 2 + row * (size + Gap);
            tiles[i] = place.With(kit).RewardTile(new Rect(x, y, size, size), TextSize).Object;
        }
        return tiles;
    }
}
