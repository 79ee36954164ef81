namespace Marrowick.Server;

[Saved("addressBook")]
internal sealed class AddressBookState
{
    /// <summary>Whose confirmed address it is, in small letters.</summary>
    public Dictionary<string, string> Owners { get; set; } = [];
}
