namespace Marrowick.Game;

/// <summary>Answers to what players ask most.</summary>
public sealed class HelpWindow : PlainWindow
{
    /// <param name="page">One of the game's own, with the answer.</param>
    public void OnQuestionPressed(string page)
    {
        AudioManager.Instance.PlaySound(TapSound);
        SceneUtils.DisplayPage(page);
    }

    public void OnConversationPressed()
    {
        AudioManager.Instance.PlaySound(TapSound);
        HelpshiftManager.Instance.ShowConversation();
    }
}
