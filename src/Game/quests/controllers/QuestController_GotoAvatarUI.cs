namespace Marrowick.Game;

/// <summary>Controller for quests about clothes and collections.</summary>
public sealed class QuestController_GotoAvatarUI : AQuestController_Go
{
    protected override void Go(Quest quest) =>
        DeepLinkHelper.NavigateToAvatarUI(avatarItemCategory: AvatarItem.CategoryType.Torso);
}
