/*
 * Rewrites the label every frame with the number and names of the scenes that have finished
 * loading, such as "Loaded Scenes: 2: A, B".
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lists the loaded scenes on a label.</summary>
public sealed class LoadedSceneLogger : Component
{
    [Authored] internal Label m_Text = null!;

    protected override void Frame()
    {
        var scenes = Runtime.Scenes.All.Where(static scene => scene.IsLoaded).Select(static scene => scene.Name).ToList();
        m_Text.Text = $"Loaded Scenes: {scenes.Count}: {string.Join(", ", scenes)}";
    }
}
