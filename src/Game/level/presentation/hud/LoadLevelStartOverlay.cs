using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class LoadLevelStartOverlay : Component
{
    public static readonly AssetPath kDefaultOverlayPath = new("bundle_in_game_ui_fue", "LevelStartOverlay");

    protected override void Created() =>
        DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<SceneObject>(kDefaultOverlayPath, Show);

    private void Show(AssetPath path, SceneObject? template)
    {
        if (template != null && Live.Exists(this))
            template.CopyAsDraft().Enter(SceneObject);
    }
}
