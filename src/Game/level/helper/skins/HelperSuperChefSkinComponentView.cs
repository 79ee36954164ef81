/*
 * Swaps the helper's skeleton for that of an outfit's asset. On start the component registers as a
 * listener on its linked entity; HelperSuperChefSkinEventSystem then calls it with an outfit id,
 * and the loaded asset is applied in Wear.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Dresses the helper's figure in the special outfit.</summary>
public sealed class HelperSuperChefSkinComponentView : Component, IHelperSuperChefSkinListener
{
    private const string m_SkinPrefix = "superchef";

    [Authored] internal SpineDispatcher m_SpineDispatcher;
    [Authored] internal SkeletonAnimation m_SkeletonAnimation;

    private bool m_ChangedSkin;

    public void OnHelperSuperChefSkin(GameEntity entity, int superHelperChefSkinId)
    {
        // The change happens once per component. A call that fails one of the other checks leaves
        // the flag unset, so a later call can still succeed.
        if (m_ChangedSkin || !SuperHelperChefUtil.IsSuperHelperChefSkinOwned(superHelperChefSkinId)
            || !SuperHelperChefUtil.AreAssetsLoaded()
            || SuperHelperChefUtil.GetSuperHelperChefSkin(superHelperChefSkinId) is not { } skin)
            return;
        // Set before loading starts, so a second call during an asynchronous load does not start
        // another.
        m_ChangedSkin = true;
        if (skin.GetAsset("helper_superhelperchefskin") is { } asset)
            DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(asset.Path, (_, loaded) => Wear(loaded));
    }

    protected override void Started() =>
        GameEntityLink.LinkEntity(SceneObject)?.AddHelperSuperChefSkinListener(this);

    private void Wear(SceneObject? loaded)
    {
        // The load can finish after this component is gone, hence the test of this.
        if (loaded == null || this == null)
            return;
        var source = loaded.FindBelow<SkeletonAnimation>(withInactive: true);
        if (source == null)
        {
            DebugUtils.LogError($"{loaded.Name} has no skeleton, so the character will not display.");
            return;
        }
        (m_SkeletonAnimation.Data, m_SkeletonAnimation.InitialSkin) = (source.Data, source.InitialSkin);
        // The skeleton must be rebuilt after its data changes, and overwrite forces that although
        // one already exists.
        m_SkeletonAnimation.Initialise(overwrite: true);
        // Each name gains the prefix, so "a" becomes "superchefa". A second pass would prefix it
        // twice, which m_ChangedSkin prevents.
        foreach (var entry in m_SpineDispatcher.Skins)
            entry.skinName = m_SkinPrefix + entry.skinName;
    }
}
