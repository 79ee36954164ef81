/*
 * Raises a dish, station or loyalty card by one level, or sets a loyalty card to a given level.
 * Increment passes the next loyalty level to SetLoyalty, so both calls share its range check,
 * while the other kinds go through Upgrades. The checks come before the write, so a call refused
 * by them changes nothing.
 */
namespace Marrowick.Server;

/// <summary>Upgrades single dishes, stations or loyalty cards, regardless of price and requirements.</summary>
internal static class UpgradeCheats
{
    private const int FirstLevel = 1;

    [Call("cheats/venue/upgrade/increment")]
    public static IncrementAnswer Increment(Turn turn, IncrementRequest request)
    {
        var (venueId, id) = (request.VenueId, request.RefId);
        if (request.UpgradeType == "CharacterLoyaltyLevel")
        {
            var stamp = Loyalty.LevelOf(turn, venueId, id) + 1;
            // A card at its highest level is refused in here, since the table has no row for the
            // next one.
            SetLoyalty(turn, new LoyaltyRequest(venueId, id, stamp));
            return new IncrementAnswer(stamp);
        }
        // The names are matched with exact case, and anything else is refused before an upgrade is
        // looked up.
        var kind = request.UpgradeType switch
        {
            "SupplyLevel" => UpgradeKind.Supply,
            "StationLevel" => UpgradeKind.Station,
            _ => throw new RefusedException($"nothing has a {request.UpgradeType}"),
        };
        // Refuses both an id that the venue lacks in this kind and a thing without a next upgrade,
        // so Raise is not reached beyond the last level.
        if (Upgrades.ThingsOf(turn, venueId, kind).FirstOrDefault(thing => thing.Id == id) is not { } thing
            || Upgrades.FindNext(turn, kind, thing) is null)
            throw new RefusedException($"venue {venueId} has no {kind} {id} that can be improved");
        var level = Upgrades.LevelOf(turn, kind, id) + 1;
        Upgrades.Raise(turn, kind, id, level);
        return new IncrementAnswer(level);
    }

    [Call("cheats/character/loyalty/set")]
    public static Characters.ChangeAnswer SetLoyalty(Turn turn, LoyaltyRequest request)
    {
        // Level 1 looks up the row of level 2, and level 5 its own. Level 0 also finds row 2, so
        // only the separate comparison with FirstLevel refuses it.
        var (venueId, guest, level) = request;
        // The table begins with level 2, which exists only if the guest has a card in this venue.
        if (turn.Rules.Get<LoyaltyTable>().Find(guest, venueId, Math.Max(level, FirstLevel + 1)) is null || level < FirstLevel)
            throw new RefusedException($"guest {guest} has no level {level} in venue {venueId}");
        // The level may be lower than the current one, so this can also take loyalty away.
        Loyalty.Set(turn, venueId, guest, level);
        return new Characters.ChangeAnswer(
            Characters.Introduce(turn, turn.Rules.Get<CharacterTable>().Find(guest)), [], []);
    }

    /// <param name="UpgradeType">"SupplyLevel", "StationLevel" or "CharacterLoyaltyLevel".</param>
    internal sealed record IncrementRequest(int VenueId, int RefId, string UpgradeType);

    internal sealed record IncrementAnswer(int NewLevel);

    internal sealed record LoyaltyRequest(int VenueId, int CharacterId, int Level);
}
