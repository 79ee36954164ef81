/*
 * Polls the quest state each frame and shows the object only while QuestManager finds the quest
 * and the design screen was opened for it. Once the quest is completed, it destroys the object and
 * then itself, which ends the polling.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Object shown only while the player is choosing a design for a quest.</summary>
public sealed class QuestPreview : Component
{
    [Authored] internal int questId;
    [Authored] internal SceneObject ObjEnabledByQuest;

    protected override void Frame()
    {
        var screen = MapGroupSelectUI.Instance;
        var isShown = false;
        // A negative id or an absent screen skips the quest checks and leaves the object hidden.
        if (questId >= 0 && screen != null)
        {
            if (QuestManager.Instance.IsQuestWithIdCompleted(questId))
            {
                SceneNodeView.SetActive(ObjEnabledByQuest, false);
                ObjEnabledByQuest.Destroy();
                Destroy();
                return;
            }
            isShown = QuestManager.Instance.GetQuestById(questId, out _) && screen.GetTriggerQuestId() == questId;
        }
        SceneNodeView.SetActive(ObjEnabledByQuest, isShown);
    }
}
