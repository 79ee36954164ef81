namespace Marrowick.Server;

/// <summary>Recurring letter that offers a clip for a small reward.</summary>
internal static class MailboxClip
{
    public const string Placement = "mailbox_Ad";

    private const long MillisecondsPerHour = 60 * 60 * 1000;

    /// <summary>Id in the table of feature unlocks, and of the letter in the game.</summary>
    private const int Feature = 36;

    [Listener]
    public static void Note(Turn turn, ClipWatched clip)
    {
        if (clip.CountedAs == Placement)
            turn.State<InboxState>().ClipWatchedAt = turn.Now;
    }

    public static bool IsDue(Turn turn)
    {
        var pause = turn.Rules.Get<InboxTable>().Constants.MailboxRVPlacementCooldownInHours * MillisecondsPerHour;
        return Inventory.HasUnlocked(turn, Feature) && turn.Now >= turn.State<InboxState>().ClipWatchedAt + pause;
    }

    public static LetterAnswer[] Write(Turn turn) => IsDue(turn)
        ?
        [
            new LetterAnswer(
                "clip", turn.Now, LetterAnswer.AfterDays(turn.Now, LetterAnswer.DaysOfGift), "finn", "letter:clip:subject",
                "letter:clip:body", "", "", [new ItemQuantity("featureUnlock", Feature, 1)], IsRead: false),
        ]
        : [];
}
