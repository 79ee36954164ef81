using System.Numerics;
using Marrowick.Engine;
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
        AddStores(Spot("Stores", Root, 1640, 1344));
    }

    /// <summary>What the digger lives on comes with quick play.</summary>
    private void AddStores(SceneObject place)
    {
        var crate = Show(place, m_Build.Art("town/south"), "biscuit-crate").SceneObject;
        crate.Transform.LocalScale = new Vector3(0.62f, 0.62f, 1);
        crate.IsActive = false;
        place.AddComponent<OnInfiniteQuickPlayActivator>().m_ObjectsToActivate = [crate];
    }
}
