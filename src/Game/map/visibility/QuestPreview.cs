using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Something that is only there while the player chooses a look for a quest.</summary>
public sealed class QuestPreview : Component
{
    [Authored] internal int questId;
    [Authored] internal SceneObject? ObjEnabledByQuest;

    protected override void Frame()
    {
        var screen = MapGroupSelectUI.Instance;
        var isShown = false;
        if (questId >= 0 && screen != null)
        {
            if (QuestManager.Instance.IsQuestWithIdCompleted(questId))
            {
                SceneNodeView.SetActive(ObjEnabledByQuest, false);
                if (ObjEnabledByQuest != null)
                    ObjEnabledByQuest.Destroy();
                Destroy();
                return;
            }
            isShown = QuestManager.Instance.GetQuestById(questId, out _) && screen.GetTriggerQuestId() == questId;
        }
        SceneNodeView.SetActive(ObjEnabledByQuest, isShown);
    }
}
