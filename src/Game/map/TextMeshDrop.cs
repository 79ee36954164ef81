using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animates the letters of a text. For now they are in their places at once.</summary>
[Unbuilt("town")]
public sealed class TextMeshDrop : Component
{
    private Action? m_Callback;

    public void Init(string text, string dropSfx, string dropCompleteSfx, Action? callback)
    {
        m_Callback = callback;
        var label = SceneObject.FindBelow<Label>(withInactive: true);
        if (label != null)
            label.Text = text;
    }

    public void Play()
    {
        var callback = m_Callback;
        m_Callback = null;
        InvokeUtils.ProtectedInvoke(callback);
    }
}
