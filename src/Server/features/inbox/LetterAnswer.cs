namespace Marrowick.Server;

/// <summary>Letter as sent to the game. Times are Unix milliseconds.</summary>
/// <param name="IsLocalized">False if subject, body and button are ids of texts.</param>
internal sealed record LetterAnswer(
    string Id,
    long Sent,
    long Expires,
    string SenderId,
    string Subject,
    string Body,
    string DeepLinkAction,
    string DeepLink,
    ItemQuantity[] Items,
    bool IsRead,
    bool IsLocalized = false)
{
    /// <summary>Days until a gift expires, always counted from the current time: gifts never really expire.</summary>
    public const int DaysOfGift = 30;

    private const int DaysOfPlainLetter = 14;

    /// <summary>All current letters. Those without a gift expire.</summary>
    public static LetterAnswer[] ReadAll(Turn turn)
    {
        var letters = turn.State<InboxState>().Letters;
        letters.RemoveAll(letter => FindEnd(turn, letter) <= turn.Now);
        return [.. letters.Select(letter => Read(turn, letter)), .. MailboxClip.Write(turn)];
    }

    public static long AfterDays(long moment, int days) => moment + days * Calendar.MillisecondsPerDay;

    private static LetterAnswer Read(Turn turn, InboxState.Entry entry)
    {
        var letter = entry.Letter;
        return new LetterAnswer(
            entry.Id, entry.SentAt, FindEnd(turn, entry), letter.Sender, letter.Subject, letter.Body,
            letter.DeepLinkAction, letter.DeepLink, letter.Items, entry.IsRead);
    }

    private static long FindEnd(Turn turn, InboxState.Entry entry) => entry.Letter.Items.Length > 0
        ? AfterDays(turn.Now, DaysOfGift)
        : entry.Letter.EventEnd is > 0 and var end ? end : AfterDays(entry.SentAt, DaysOfPlainLetter);
}
