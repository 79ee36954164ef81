namespace Marrowick.Game;

public static partial class SuperHelperChefUtil
{
    /// <summary>The server has sent no such skins yet.</summary>
    [Unbuilt("venues")]
    public static SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) => null;
}
