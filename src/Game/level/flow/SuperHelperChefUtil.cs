using Marrowick.Engine;

namespace Marrowick.Game;

public static partial class SuperHelperChefUtil
{
    public static SuperHelperChefSkin? GetSuperHelperChefSkin(int superChefSkinId) =>
        SuperHelperChefManager.Instance.GetSuperHelperChefSkin(superChefSkinId);

    /// <summary>Draws the helper in these clothes below an object.</summary>
    [Unbuilt("venues")]
    public static void CreateSuperChefHelperGraphic(int superChefSkinId, SceneObject parent) { }
}
