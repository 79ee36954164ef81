namespace Marrowick.Game;

/// <summary>Shared parts of sending and receiving invitations.</summary>
public abstract class InviteAFriendManager<T> : AService<T>, IInitialize where T : InviteAFriendManager<T>, new()
{
    private static Constants? Constants =>
        StaticConfigController.Instance is { IsConfigLoaded: true } config ? config.GetConstants() : null;

    public virtual void Initialize() => ServicesManager.Instance.StartService(this);

    public override void ServiceUpdate() { }

    public bool GetIsEnabled() => Constants is { inviteAFriendEnabled: true };

    public bool GetIsInvitingUnlocked() =>
        GetIsEnabled() && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.FriendReferrals);

    /// <summary>Returns true while a partner gives gift cards for invitations.</summary>
    public bool GetIsAmazonRewardsAvailable() => Constants is { inviteAFriendAmazonRewardsEnabled: true };
}
