namespace Marrowick.Game;

public static partial class SuperHelperChefUtil
{
    public static SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) =>
        SuperHelperChefManager.Instance.GetSuperHelperChefSkin(superChefSkinId);
}
