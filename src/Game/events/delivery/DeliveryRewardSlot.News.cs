namespace Marrowick.Game;

public sealed partial class DeliveryRewardSlot
{
    public static event Action OnOpened
    {
        add => News.Opened += value;
        remove => News.Opened -= value;
    }

    public static event Action OnClosed
    {
        add => News.Closed += value;
        remove => News.Closed -= value;
    }

    /// <summary>Raised when an entry of the summary has loaded its picture.</summary>
    public static event Action OnReadyForSummaryState
    {
        add => News.ReadyForSummary += value;
        remove => News.ReadyForSummary -= value;
    }

    public static event Action OnShownForSummaryState
    {
        add => News.ShownForSummary += value;
        remove => News.ShownForSummary -= value;
    }

    public static event Action<DeliveryRewardSlot> OnTapped
    {
        add => News.Tapped += value;
        remove => News.Tapped -= value;
    }

    private static Listeners News => GameState.Of<Listeners>();

    private sealed class Listeners
    {
        public Action? Opened, Closed, ReadyForSummary, ShownForSummary;
        public Action<DeliveryRewardSlot>? Tapped;
    }
}
