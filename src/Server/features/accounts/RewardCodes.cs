/*
 * Redeems a typed code against the codes in the rules. The account remembers redeemed codes, while
 * unknown ones count towards the player's limit in WrongCodes.
 */
namespace Marrowick.Server;

/// <summary>Codes for rewards. Each player can redeem a code once.</summary>
internal static class RewardCodes
{
    [Call("game/store/rewardcode/redeem")]
    public static CodeAnswer Redeem(Turn turn, CodeRequest request)
    {
        WrongCodes.Check(turn, CodeKind.Reward, turn.PlayerId);
        var word = request.Code.Trim();
        var code = Array.Find(
            turn.Rules.Get<AccountTable>().RewardCodes,
            code => code.Code.Equals(word, StringComparison.OrdinalIgnoreCase));
        if (code is null)
        {
            // Must come before the exception: it saves the failed try even though the call is
            // refused.
            WrongCodes.Add(turn, CodeKind.Reward, turn.PlayerId);
            throw new RefusedException("RedeemError:Unknown");
        }
        var redeemed = turn.State<AccountState>().RedeemedCodes;
        // Compares the table's spelling, not the typed one, so "abc" and "ABC" count as one code.
        if (redeemed.Contains(code.Code))
            throw new RefusedException("RedeemError:Used");
        redeemed.Add(code.Code);
        turn.Grant(new ItemQuantity(Rewards.Type, code.RewardId, 1));
        return new CodeAnswer(Rewards.Describe(turn, code.RewardId)!, turn.Granted);
    }

    internal sealed record CodeRequest(string Code);

    internal sealed record CodeAnswer(RewardAnswer RewardForClient, ItemQuantity[] Rewards);
}
