/*
 * Reads whether the server accepted the invitation, and the invitee data if there is any. The two
 * are read independently, so callers should check both the flag and the data.
 */
namespace Marrowick.Game;

public sealed class LinkReferralResponse : BaseSuccessResponse
{
    public bool IsReferralAccepted { get; private set; }

    /// <summary>Null when the invitation is not valid.</summary>
    public InviteeData? InviteeData { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        IsReferralAccepted = parser.GetBool("isReferralAccepted");
        InviteeData = parser.GetOptParsedObject("inviteeData", Game.InviteeData.Parse, null);
    }
}
