using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class SuperHelperChefUtil
{
    public static SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) =>
        SuperHelperChefManager.Instance.GetSuperHelperChefSkin(superChefSkinId);

    /// <param name="onComplete">Whether the player has bought it.</param>
    [Unbuilt("venues")]
    public static void OpenIAPModalForStorePackage(StorePackage package, Action<bool>? onComplete) =>
        InvokeUtils.ProtectedInvoke(onComplete, false);

    /// <summary>Draws the helper in these clothes below an object.</summary>
    [Unbuilt("venues")]
    public static void CreateSuperChefHelperGraphic(int superChefSkinId, SceneObject parent) { }
}
