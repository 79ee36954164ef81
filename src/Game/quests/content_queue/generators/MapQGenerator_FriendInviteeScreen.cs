namespace Marrowick.Game;

public sealed class MapQGenerator_FriendInviteeScreen(SoloContentQueue contentQueue)
    : AMapQGenerator(contentQueue, ContentType.FriendInviteeScreen)
{
    private protected override bool IsDue(DateTime now) => InviteeManager.Instance.ShouldAutoShowInviteeScreenForRewardClaim();

    private protected override IContent Make() => new MapQContent_FriendInviteeScreen();
}
