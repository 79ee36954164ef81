namespace Marrowick.Game;

/// <summary>What the player gets because a friend has invited him. Nobody can be invited yet.</summary>
[Unbuilt("accounts")]
public sealed class InviteeManager : ASingleton<InviteeManager>
{
    /// <summary>Empty without an invitation.</summary>
    public string InviterName => "";

    /// <summary>The picture beside his name, 0 for none.</summary>
    public int InviterMementoId => 0;

    /// <param name="mementoId">The picture of the friend, 0 for none.</param>
    public void SetReferralCodeReceived(string referralCode, string inviterName, int mementoId) { }
}
