namespace Marrowick.Game;

/// <summary>Content of the single slot for inviting friends.</summary>
public sealed class InviteFriendsEventSlotContent : IProgressModalSlotContent
{
    public int SortGroupKey =>
        TutorialState.GetStateVariableValue<bool>(TutorialState.SetInviteFriendSlotToPrioritySlotGroup) ? 0 : 2;

    public int SortKey => -1;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is InviteFriendsEventSlotContent;
}
