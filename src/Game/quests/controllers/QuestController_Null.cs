namespace Marrowick.Game;

/// <summary>Controller for quest types that this version does not support.</summary>
public sealed class QuestController_Null : AQuestController_Go
{
    public override bool HasDeepLink(Quest quest) => false;

    public override string GetDeepLinkText(Quest quest) => DoDeepLinkTextManualOverrides(quest, "");

    protected override void Go(Quest quest) { }
}
