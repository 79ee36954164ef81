namespace Marrowick.Game;

/// <summary>Controller for quests to serve one of several dishes, listed by the server.</summary>
public sealed class QuestController_ServeSupplyInEventFromList : QuestController_PlayHintedLevel
{
    public override string GetQuestDynamicStr1(Quest quest) =>
        quest.IsValid
        && StaticConfigController.Instance.GetSupplyById(quest.status!.deepLinkHint.suggestedRefId) is
            { locIdName: { Length: > 0 } name }
            ? StringManager.Instance.GetString(name)
            : "";
}
