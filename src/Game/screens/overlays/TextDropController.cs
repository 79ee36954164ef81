using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Drops the letters of a text into place.</summary>
public sealed class TextDropController : ASingleton<TextDropController>
{
    private TextMeshDrop? m_TextDrop;

    /// <param name="textObj">Object that has the text on itself or on a child.</param>
    /// <param name="callback">Called when all letters have landed, or at once when there is no text.</param>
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
