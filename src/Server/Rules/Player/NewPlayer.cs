/*
 * Builds the record of a first-time player from the configured gifts, the first venue and the
 * guests that visit its first chapter. The levels are left to Doors.Open, so one rule decides what
 * is open.
 */
using System.Globalization;

namespace Marrowick.Server;

/// <summary>With what everybody begins: the first chapter of the first restaurant.</summary>
internal static class NewPlayer
{
    public static PlayerRecord Make(RuleBook rules, string id, long now)
    {
        var given = rules.Server.NewPlayer;
        var venue = rules.Venues[0];
        // The same id gives the same name: "A" (65) gives 7 * 31 + 65 = 282, so newPlayer-0282.
        // The remainder at each step keeps long ids from overflowing.
        var digits = id.Aggregate(7, (sum, letter) => (sum * 31 + letter) % 10_000);
        var player = new PlayerRecord(
            id,
            string.Create(CultureInfo.InvariantCulture, $"newPlayer-{digits:D4}"),
            DateTexts.Write(now),
            new Outfit(1, given.Outfit),
            new Outfit(1, given.Outfit),
            given.Inventory,
            new EnergyBalance(given.Energy, now, given.EnergyCap),
            [
                new VenueProgress(
                    venue.Id,
                    venue.NeighborhoodId,
                    venue.InitialQueueSize,
                    [new ChapterProgress(venue.Chapters[0].Id, Levels: [])],
                    Supplies: []),
            ],
            [.. rules.Characters.Where(venue.Chapters[0].IsVisitedBy).Select(Introduce)]);
        // The chapter was made without levels; this opens its first one.
        return Doors.Open(rules, player);
    }

    private static CharacterData Introduce(GuestRules guest) =>
        new(guest.Id, Level: 1, Hearts: 0, guest.DefaultSkin.Id, 0, [guest.DefaultSkin.Id], IsLocked: false);
}
