namespace Marrowick.Server;

[Saved("addressBook")]
internal sealed class AddressBookState
{
    /// <summary>Player ids by confirmed address in lower case.</summary>
    public Dictionary<string, string> Owners { get; set; } = [];
}
