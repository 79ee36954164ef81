namespace Marrowick.Server;

/// <summary>The player's letters.</summary>
internal static class Inbox
{
    public static void Send(Turn turn, Letter letter) =>
        turn.State<InboxState>().Letters.Add(new InboxState.Entry(turn.NewId(), turn.Now, letter));

    /// <summary>
    /// Sends earned items that were not collected in time. They are added to an earlier letter about the same thing.
    /// </summary>
    /// <param name="title">Id of the text that names what they were earned in.</param>
    public static void SendLeftBehind(Turn turn, string title, IEnumerable<ItemQuantity> items)
    {
        const string body = "letter:leftbehind:body";
        var gift = ItemQuantity.Join(items);
        if (gift.Length == 0)
            return;
        var letters = turn.State<InboxState>().Letters;
        if (letters.Find(entry => (entry.Letter.Subject, entry.Letter.Body) == (title, body)) is { } earlier)
        {
            letters.Remove(earlier);
            gift = ItemQuantity.Join([.. earlier.Letter.Items, .. gift]);
        }
        Send(turn, new Letter(title, body, gift));
    }
}
