using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <remarks>Positions of chests on the beach. Saves refer to their names, so never rename them.</remarks>
internal sealed partial class Town
{
    private void AddTreasure()
    {
        foreach (var (name, x, y) in new[]
        {
            ("cVovadazTutorialLocation", 1330, 1427), ("huts", 1080, 1436), ("south_west", 196, 1372),
        })
            Spot("Treasure", Root, x, y).AddComponent<VovadazTreasureLocation>().uniqueId = name;
        AddStores(Spot("Stores", Root, 1724, 1340));
    }

    /// <summary>The digger's supplies, visible once quick play is unlocked.</summary>
    private void AddStores(SceneObject place)
    {
        var art = m_Build.Art("town/south");
        var crate = Show(place, art, "biscuit-crate").SceneObject;
        crate.Transform.LocalScale = new Vector3(0.62f, 0.62f, 1);
        Outline(crate, art.SpriteOf("biscuit-crate"));
        LetGive(crate, PokeSound);
        crate.AddComponent<TapReactionTreasure>();
        crate.IsActive = false;
        place.AddComponent<OnInfiniteQuickPlayActivator>().m_ObjectsToActivate = [crate];
    }
}
