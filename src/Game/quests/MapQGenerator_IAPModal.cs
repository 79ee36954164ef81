namespace Marrowick.Game;

/// <summary>Packages that open by themselves in town. None does yet.</summary>
[Unbuilt("quests")]
public static class MapQGenerator_IAPModal
{
    public static void RemoveStorePackage(int id) { }
}
