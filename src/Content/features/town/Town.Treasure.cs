using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Where chests can lie on the beach. Saves know these places by their names.</remarks>
internal sealed partial class Town
{
    private void AddTreasure()
    {
        foreach (var (name, x, y) in new[]
        {
            ("cVovadazTutorialLocation", 1330, 1398), ("huts", 1010, 1436), ("south_west", 196, 1372),
        })
            Spot("Treasure", Root, x, y).AddComponent<VovadazTreasureLocation>().uniqueId = name;
    }
}
