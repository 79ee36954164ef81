namespace Marrowick.Game;

/// <summary>Content of the single slot for inviting friends.</summary>
public sealed class InviteFriendsEventSlotContent : IProgressModalSlotContent
{
    /// <summary>Usually behind the running events, which the player looks for in this list.</summary>
    public int SortGroupKey =>
        TutorialState.GetStateVariableValue<bool>(TutorialState.SetInviteFriendSlotToPrioritySlotGroup) ? 0 : 5;

    public int SortKey => -1;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is InviteFriendsEventSlotContent;
}
