namespace Marrowick.Game;

/// <summary>What the player can earn by inviting friends. Nobody can be invited yet.</summary>
[Unbuilt("accounts")]
public sealed class InviterManager : ASingleton<InviterManager>
{
    public bool GetIsAmazonRewardsAvailable() =>
        StaticConfigController.Instance.Config?.constants is { inviteAFriendAmazonRewardsEnabled: true };
}
