namespace Marrowick.Server;

[Saved("userNames")]
internal sealed class UserNameState
{
    /// <summary>By the ids of players. Nobody is in it before he has chosen one.</summary>
    public Dictionary<string, string> Names { get; set; } = [];
}
