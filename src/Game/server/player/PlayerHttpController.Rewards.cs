namespace Marrowick.Game;

public sealed partial class PlayerHttpController
{
    /// <summary>No code is worth anything yet.</summary>
    /// <returns>Whether the server is asked.</returns>
    [Unbuilt("accounts")]
    public bool CollectRedeemCodeRewardRequest(string redeemCode, CollectRedeemCodeRewardDelegate? onComplete)
    {
        InvokeUtils.ProtectedInvoke(() => onComplete?.Invoke(false, "", null));
        return false;
    }
}
