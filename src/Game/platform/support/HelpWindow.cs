namespace Marrowick.Game;

/// <summary>Window with frequently asked questions.</summary>
public sealed class HelpWindow : PlainWindow
{
    /// <param name="page">Name of the page with the answer.</param>
    public void OnQuestionPressed(string page)
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneUtils.DisplayPage(page);
    }
}
