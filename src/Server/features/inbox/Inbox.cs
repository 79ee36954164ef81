namespace Marrowick.Server;

/// <summary>The player's letters.</summary>
internal static class Inbox
{
    public static void Send(Turn turn, Letter letter) =>
        turn.State<InboxState>().Letters.Add(new InboxState.Entry(turn.NewId(), turn.Now, letter));

    /// <summary>Sends earned items that were not collected in time.</summary>
    public static void SendLeftBehind(Turn turn, params IEnumerable<ItemQuantity> items)
    {
        var gift = ItemQuantity.Join(items);
        if (gift.Length > 0)
            Send(turn, new Letter("letter:leftbehind:subject", "letter:leftbehind:body", gift));
    }
}
