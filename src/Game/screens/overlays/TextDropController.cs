using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the letters of a text drop into their places.</summary>
public sealed class TextDropController : ASingleton<TextDropController>
{
    private TextMeshDrop? textDrop;

    /// <param name="textObj">Holds the text, itself or below.</param>
    /// <param name="callback">All letters have landed. Called at once when there is no text.</param>
    public void Play(
        SceneObject textObj, string text, string textDropSfx, string textDropCompleteSfx, Action? callback)
    {
        textDrop = textObj.FindBelow<TextMeshDrop>(withInactive: true);
        if (textDrop == null)
        {
            InvokeUtils.ProtectedInvoke(callback);
            return;
        }
        textDrop.Init(text, textDropSfx, textDropCompleteSfx, callback);
        textDrop.Play();
    }
}
