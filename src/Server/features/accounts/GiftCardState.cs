/*
 * Remembers per player whether the listed gift card shows its code.
 */
namespace Marrowick.Server;

[Saved("giftCards")]
internal sealed class GiftCardState
{
    public bool IsIssued { get; set; }
}
