/*
 * Leads the player to the level named in the quest's variables, or to another one while that is
 * locked. FindLevel makes the choice for both the button text and the navigation, so the two refer
 * to the same level.
 */
namespace Marrowick.Game;

/// <summary>
/// Controller for quests that require stars of a certain level. Opens the next unlocked level while that one is locked.
/// </summary>
public sealed class QuestController_PlaySpecificLevel : AQuestController_Go
{
    /// <summary>Names the level if another one comes first.</summary>
    public override string GetDeepLinkText(Quest quest) =>
        quest is { IsValid: true, type: QuestType.EarnNStarsInVenueXChapterYLevelZ } && FindLevel(quest) is var level
            && level != GoalOf(quest)
            ? DoDeepLinkTextManualOverrides(
                quest, StringManager.Instance.GetString("QuestModal:Slot:FirstLevel", level.levelId))
            : GetLabel(quest, "QuestModal:Slot:PlayActionButton");

    /// <summary>Names the level.</summary>
    public override string GetQuestDynamicStr1(Quest quest) =>
        quest is { IsValid: true, type: QuestType.EarnNStarsInVenueXChapterYLevelZ }
            ? LevelNames.GetNameInSentence(GoalOf(quest))
            : "";

    /// <summary>
    /// Reads venue, chapter and level from x, y and z. The config must not be null, so the callers
    /// here check IsValid first.
    /// </summary>
    internal static LevelPath GoalOf(Quest quest)
    {
        var goal = quest.config!.vars;
        return new LevelPath(goal.x, goal.y, goal.z);
    }

    protected override void Go(Quest quest)
    {
        if (quest.IsValid)
            QuestControllerUtils.GotoSuggestedLevelForQuest(quest, FindLevel(quest));
    }

    /// <summary>
    /// An unsupported type gives LevelPath.Undefined, which Go passes on as it is.
    /// </summary>
    private static LevelPath FindLevel(Quest quest)
    {
        if (quest.type != QuestType.EarnNStarsInVenueXChapterYLevelZ)
        {
            DebugUtils.LogError(
                $"QuestController_PlaySpecificLevel: unhandled quest type '{quest.type}' for quest with it "
                + $"'{quest.id}'! Unable to determine what level to go to! You probably need to add logic for this new "
                + "quest type.",
                maxRepetitions: 1);
            return LevelPath.Undefined;
        }
        var level = GoalOf(quest);
        if (LevelSelectionController.IsFiniteLevelUnlocked(level))
            return level;
        // A level where stars can still be earned comes first; if there is none, the highest
        // unlocked story level is used instead.
        return (VenueProgressUtils.FindLevelToEarnStars() ?? VenueProgressUtils.GetHighestStoryLevelUnlocked(1, 1, 1)).Path;
    }
}
