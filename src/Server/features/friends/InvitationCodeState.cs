namespace Marrowick.Server;

[Saved("invitationCodes")]
internal sealed class InvitationCodeState
{
    /// <summary>The players who invite with them.</summary>
    public Dictionary<string, string> Owners { get; set; } = [];
}
