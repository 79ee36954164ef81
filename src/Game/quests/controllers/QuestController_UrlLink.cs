namespace Marrowick.Game;

/// <summary>Controller for quests that are completed by following a link.</summary>
public sealed class QuestController_UrlLink : AQuestController_Go
{
    public override string GetDeepLinkText(Quest quest) => GetLabel(
        quest,
        quest.type == QuestType.ContentTeaseWithUrlA
            ? "QuestModal:Slot:ActionButton:TeaserPreview"
            : "QuestModal:Slot:ActionButton:GenericUrlLink");

    protected override void Go(Quest quest)
    {
        if (quest is not { IsValid: true, config.vars.a: { Length: > 0 } address })
            return;
        // Other addresses are only opened if they are web pages.
        DeepLinkManager.HandleUrl(address, ignoreRestrictions: true, requireLogin: true, allowOpenUrlFallback: true);
    }
}
