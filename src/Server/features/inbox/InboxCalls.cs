namespace Marrowick.Server;

/// <summary>Calls to read and delete letters.</summary>
internal static class InboxCalls
{
    [Call("game/inbox")]
    public static InboxAnswer Show(Turn turn) => new(LetterAnswer.ReadAll(turn));

    [AddsTo(AnswerPart.Login)]
    public static object DescribeAll(Turn turn) => Show(turn);

    /// <summary>Marks letters as read. Those with an uncollected gift are kept.</summary>
    [Call("game/inbox/update")]
    public static InboxAnswer Update(Turn turn, UpdateRequest request)
    {
        var letters = turn.State<InboxState>().Letters;
        foreach (var letter in letters.Where(letter => request.Read.Contains(letter.Id)))
            letter.IsRead = true;
        letters.RemoveAll(letter => request.Deleted.Contains(letter.Id) && letter.Letter.Items.Length == 0);
        return Show(turn);
    }

    /// <summary>Pays once and removes the letter. Repeated calls return the remaining letters.</summary>
    [Call("game/inbox/collect")]
    public static CollectAnswer Collect(Turn turn, CollectRequest request)
    {
        var letters = turn.State<InboxState>().Letters;
        if (letters.Find(letter => letter.Id == request.Id) is { Letter.Items: { Length: > 0 } gift } opened)
        {
            letters.Remove(opened);
            // As many lanterns as the letter shows, even while a totem doubles them.
            turn.Grant(gift.Select(item => Episodes.WithCurrency(turn, item)));
        }
        return new CollectAnswer(LetterAnswer.ReadAll(turn), turn.Granted);
    }

    internal sealed record UpdateRequest(string[] Read, string[] Deleted);

    internal sealed record CollectRequest(string Id);

    internal sealed record InboxAnswer(LetterAnswer[] Messages);

    internal sealed record CollectAnswer(LetterAnswer[] Messages, ItemQuantity[] Rewards);
}
