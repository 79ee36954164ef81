namespace Marrowick.Game;

/// <summary>Content of the single slot for inviting friends.</summary>
public sealed class InviteFriendsEventSlotContent : IProgressModalSlotContent
{
    /// <summary>Without a gift to collect, it follows the events that can be played.</summary>
    public int SortGroupKey =>
        TutorialState.GetStateVariableValue<bool>(TutorialState.SetInviteFriendSlotToPrioritySlotGroup) ? 0
        : InviteFriendsEventSlot.CountRewards() > 0 ? 2
        : 5;

    public int SortKey => -1;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is InviteFriendsEventSlotContent;
}
