namespace Marrowick.Server;

[Saved("invitationCodes")]
internal sealed class InvitationCodeState
{
    /// <summary>Player ids by code.</summary>
    public Dictionary<string, string> Owners { get; set; } = [];
}
