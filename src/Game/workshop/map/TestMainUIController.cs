using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a conversation from the list of test scenes, then returns to the list.</summary>
public sealed class TestMainUIController : Component
{
    private const int FirstConversation = 1;

    public void OnTestConversationsButtonClicked() =>
        SceneManager.Instance.ChangeScene(ScenePaths.kConversationModal, static _ =>
        {
            var modal = ConversationModal.CurrentInstance;
            if (modal == null)
                return;
            modal.LoadConversationWithId(FirstConversation);
            modal.OnConversationEnded = static () => SceneManager.Instance.ChangeScene(ScenePaths.kTestMain);
        });
}
