using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the letters of a text drop into their places.</summary>
public sealed class TextDropController : ASingleton<TextDropController>
{
    private TextMeshDrop? m_TextDrop;

    /// <param name="textObj">Holds the text, itself or below.</param>
    /// <param name="callback">All letters have landed. Called at once when there is no text.</param>
    public void Play(
        SceneObject textObj, string text, string textDropSfx, string textDropCompleteSfx, Action? callback)
    {
        m_TextDrop = textObj.FindBelow<TextMeshDrop>(withInactive: true);
        if (m_TextDrop == null)
        {
            InvokeUtils.ProtectedInvoke(callback);
            return;
        }
        m_TextDrop.Init(text, textDropSfx, textDropCompleteSfx, callback);
        m_TextDrop.Play();
    }
}
