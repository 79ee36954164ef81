namespace Marrowick.Game;

/// <summary>For quests of which this version of the game knows nothing.</summary>
public sealed class QuestController_Null : AQuestController_Go
{
    public override bool HasDeepLink(Quest quest) => false;

    public override string GetDeepLinkText(Quest quest) => DoDeepLinkTextManualOverrides(quest, "");

    protected override void Go(Quest quest) { }
}
