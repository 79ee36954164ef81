using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A few words above somebody in town.</summary>
public sealed class MapSpeechBubble : Component
{
    [Authored] internal WorldLabel text = null!;

    /// <param name="locId">What is no id is shown as it is.</param>
    /// <param name="lifetime">Seconds.</param>
    public void Init(string locId, float lifetime)
    {
        text.Text = StringManager.Instance.HasString(locId) ? StringManager.Instance.GetString(locId) : locId;
        SceneObject.DestroyAfter(lifetime);
    }
}
