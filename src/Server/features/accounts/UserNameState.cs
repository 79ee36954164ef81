namespace Marrowick.Server;

[Saved("userNames")]
internal sealed class UserNameState
{
    /// <summary>Names by player id. Contains only players who have chosen one.</summary>
    public Dictionary<string, string> Names { get; set; } = [];
}
