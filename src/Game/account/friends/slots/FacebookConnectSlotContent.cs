namespace Marrowick.Game;

/// <summary>Signing in, of which there is one slot.</summary>
public sealed class FacebookConnectSlotContent : IProgressModalSlotContent
{
    public int SortGroupKey => 5;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is FacebookConnectSlotContent;
}
