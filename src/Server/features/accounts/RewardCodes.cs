namespace Marrowick.Server;

internal static class RewardCodes
{
    /// <summary>No code is worth anything yet.</summary>
    [Unbuilt("accounts")]
    [Call("game/store/rewardcode/redeem")]
    public static void Redeem(Turn turn) =>
        throw new RefusedException("there is no such code", StatusCodes.Status404NotFound);
}
