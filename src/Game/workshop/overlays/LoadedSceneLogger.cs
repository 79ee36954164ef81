using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Tells on a label which scenes are loaded.</summary>
public sealed class LoadedSceneLogger : Component
{
    [Authored] internal Label m_Text = null!;

    protected override void Frame()
    {
        var scenes = Runtime.Scenes.All.Where(static scene => scene.IsLoaded).Select(static scene => scene.Name).ToList();
        m_Text.Text = $"Loaded Scenes: {scenes.Count}: {string.Join(", ", scenes)}";
    }
}
