using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Brings up what splashes onto the picture, and takes it away.</summary>
public sealed class SplatScreenManager : SingletonBehaviour<SplatScreenManager>
{
    /// <summary>A template with a <see cref="SplatScreenController"/>.</summary>
    [Authored] internal SceneObject? splatScreenNodePrefab;

    private SceneObject? splatScreenNode;
    private SplatScreenController? splatScreenController;

    /// <summary>Makes it when there is none.</summary>
    public SplatScreenController? GetSplatScreenController()
    {
        if (splatScreenController == null)
            SetupSplatScreen();
        return splatScreenController;
    }

    public void SetupSplatScreen()
    {
        TryDisableSplatScreen();
        if (splatScreenNodePrefab != null)
            splatScreenNode = splatScreenNodePrefab.Copy();
        splatScreenController =
            splatScreenNode == null ? null : splatScreenNode.FindBelow<SplatScreenController>(withInactive: true);
        if (splatScreenController == null)
            DebugUtils.LogError(
                "SplatScreenManager:SetupScreenController -- SplatScreenController not found", context: this);
        else
            splatScreenController.Init();
    }

    public void TryDisableSplatScreen()
    {
        GameObjectUtils.SafeDestroy(splatScreenNode);
        (splatScreenNode, splatScreenController) = (null, null);
    }
}
