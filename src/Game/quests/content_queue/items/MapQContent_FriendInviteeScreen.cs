namespace Marrowick.Game;

/// <summary>What the invitation of a friend brings.</summary>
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
