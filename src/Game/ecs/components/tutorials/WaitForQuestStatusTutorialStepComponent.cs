/*
 * Carries a quest id and state beside the inherited step data.
 */
namespace Marrowick.Game;

public sealed class WaitForQuestStatusTutorialStepComponent : TutorialStepComponent
{
    public int questId;
    public QuestState questState;
}
