namespace Marrowick.Game;

/// <summary>Shows the rewards for having been invited by a friend.</summary>
public sealed class MapQContent_FriendInviteeScreen()
    : AMapQContentScreen(ContentType.FriendInviteeScreen, ScenePaths.kFriendInviteeScreen)
{
    private protected override IReadOnlyList<string> RequiredBundles => InviteeManager.RequiredBundles;

    public override bool Consume()
    {
        SceneManager.Instance.PushScene(ScenePaths.kFriendInviteeScreen);
        return true;
    }
}
