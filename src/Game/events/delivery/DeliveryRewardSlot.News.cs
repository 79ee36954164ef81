namespace Marrowick.Game;

public sealed partial class DeliveryRewardSlot
{
    [PerGame]
    public static partial event Action OnOpened;

    [PerGame]
    public static partial event Action OnClosed;

    /// <summary>Raised when an entry of the summary has loaded its picture.</summary>
    [PerGame]
    public static partial event Action OnReadyForSummaryState;

    [PerGame]
    public static partial event Action OnShownForSummaryState;

    [PerGame]
    public static partial event Action<DeliveryRewardSlot> OnTapped;
}
