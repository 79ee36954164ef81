namespace Marrowick.Game;

/// <summary>For quests to serve one of several dishes, which the server names.</summary>
public sealed class QuestController_ServeSupplyInEventFromList : QuestController_PlayHintedLevel
{
    public override string GetQuestDynamicStr1(Quest quest) =>
        quest.IsValid
        && StaticConfigController.Instance.GetSupplyById(quest.status!.deepLinkHint.suggestedRefId) is
            { locIdName: { Length: > 0 } name }
            ? StringManager.Instance.GetString(name)
            : "";
}
