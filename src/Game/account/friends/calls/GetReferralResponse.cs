/*
 * Reads the player's progress as an inviter from the optional data object, after the base class
 * has parsed its own part of the answer.
 */
namespace Marrowick.Game;

public sealed class GetReferralResponse : BaseSuccessResponse
{
    /// <summary>Null while the player cannot invite anybody.</summary>
    public CurrentReferralState? ReferralState { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        ReferralState = parser.GetOptParsedObject("data", CurrentReferralState.Parse, null);
    }
}
