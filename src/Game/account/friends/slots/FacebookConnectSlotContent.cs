namespace Marrowick.Game;

/// <summary>Content of the single sign-in slot.</summary>
public sealed class FacebookConnectSlotContent : IProgressModalSlotContent
{
    public int SortGroupKey => 5;

    public int SortKey => 0;

    public bool IsSameItemAs(IProgressModalSlotContent? other) => other is FacebookConnectSlotContent;
}
