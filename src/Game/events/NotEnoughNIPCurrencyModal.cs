namespace Marrowick.Game;

/// <summary>Tells the player that he needs more of what an event gives.</summary>
[Unbuilt("events")]
public static class NotEnoughNIPCurrencyModal
{
    public static void PushModal(int quantityNeeded, int eventId) { }
}
