/*
 * Reads the optional inviteeData object, after the base class has parsed its own part of the same
 * answer.
 */
namespace Marrowick.Game;

public sealed class GetInviteeResponse : BaseSuccessResponse
{
    /// <summary>Null when the player was not invited.</summary>
    public InviteeData? InviteeData { get; private set; }

    public override void ParseResponse(DictParser parser)
    {
        base.ParseResponse(parser);
        InviteeData = parser.GetOptParsedObject("inviteeData", Game.InviteeData.Parse, null);
    }
}
