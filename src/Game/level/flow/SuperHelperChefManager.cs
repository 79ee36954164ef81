namespace Marrowick.Game;

/// <summary>Knows the skins that make a venue's helper work faster.</summary>
[Unbuilt("venues")]
public sealed class SuperHelperChefManager : ASingleton<SuperHelperChefManager>
{
    /// <summary>Those that have a button of their own in town.</summary>
    public IReadOnlyList<StorePackage> StorePackagesForHud => [];

    /// <summary>The server has sent no such skins yet.</summary>
    public SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) => null;

    /// <summary>Another player may log in.</summary>
    public void Reset() { }
}
