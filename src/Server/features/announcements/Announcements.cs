using System.Text.Json;
using System.Text.Json.Serialization;

namespace Marrowick.Server;

/// <summary>Announces events that run or begin within a day.</summary>
internal static class Announcements
{
    [Call("game/announcements")]
    public static Answer Show(Turn turn, Request request) => new(
    [
        .. from card in turn.Rules.Get<AnnouncementTable>().Announcements
           where card.Server.Location == request.Location && Inventory.HasUnlocked(turn, card.Server.Unlock)
           let run = Calendar.FindRun(card.Server.Run, turn.Now) ?? Calendar.NextRun(card.Server.Run, turn.Now)
           where run.Start <= turn.Now + Calendar.MillisecondsPerDay
           let last = card.Server.Until is { } until ? Calendar.RunAround(until, run.Start) : run
           select new Card(run.Id, run.Start, last.End) { Looks = Describe(card, hasBegun: run.Start <= turn.Now) },
    ]);

    /// <summary>The link is empty, which hides the card's button, until there is something to go to.</summary>
    private static Dictionary<string, JsonElement> Describe(AnnouncementTable.Card card, bool hasBegun)
    {
        var looks = new Dictionary<string, JsonElement>(card.Looks!);
        if (!hasBegun)
            looks["deepLink"] = JsonSerializer.SerializeToElement("");
        return looks;
    }

    internal sealed record Request(string Location);

    internal sealed record Answer([property: JsonPropertyName("announcements")] Card[] Cards);

    /// <param name="StartDate">Unix milliseconds, like the end.</param>
    internal sealed record Card(int Id, long StartDate, long EndDate)
    {
        [JsonExtensionData]
        public IDictionary<string, JsonElement>? Looks { get; init; }
    }
}
