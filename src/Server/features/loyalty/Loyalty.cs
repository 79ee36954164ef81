/*
 * Keeps a stamp level for each venue and guest in LoyaltyState, describes the cards in answers and
 * sells the next stamp. Raise checks feature, level and conditions, then pays, stores the level
 * and tells the listeners. A guest without a saved entry is at level 1, which LoyaltyTable does
 * not list, so Apply leaves that guest unchanged and FindNext looks for level 2. Advise and Raise
 * both use CanRaise, which leaves out the price.
 */
namespace Marrowick.Server;

/// <summary>
/// Loyalty cards of guests, one for each venue. Every stamp makes the guest happier there and raises the hearts they
/// leave.
/// </summary>
internal static class Loyalty
{
    /// <summary>Id in the table of feature unlocks.</summary>
    private const int Cards = 19;

    private const int FirstLevel = 1;

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new
    {
        Venues = VenueProgress.Read(turn).Select(venue => new
        {
            venue.Id, CharacterLoyalty = Owned(turn, venue.Id),
        }),
    };

    /// <summary>All cards and stamps, with the guests of each chapter.</summary>
    [Call("game/character")]
    public static CardsAnswer Show(Turn turn)
    {
        var venues = turn.Rules.Get<LevelTable>().Venues;
        return new CardsAnswer(
            [.. venues.SelectMany(venue => DescribeCards(turn, venue.Id))],
            venues
                .SelectMany(venue => venue.Chapters, static (venue, chapter) => (Key: $"{venue.Id},{chapter.Id}", chapter))
                .ToDictionary(entry => entry.Key, entry => entry.chapter.CharacterIds));
    }

    /// <summary>
    /// Lists the rows of the rules whatever the player has reached; the player's own levels come
    /// from Owned.
    /// </summary>
    public static CardLevel[] DescribeCards(Turn turn, int venueId) =>
    [
        .. from row in turn.Rules.Get<LoyaltyTable>().Characters
        from level in row.VenueLevels
        where level.VenueId == venueId
        select new CardLevel(
            row.Id, level.VenueId, level.Number, level.CharacterLevelRequired, level.HeartsDropped,
            level.InitialHappiness, level.HeartsToUnlock, level.Cost, level.Opening),
    ];

    [Call("game/venue/upgrade/character/loyalty")]
    public static UpgradeAnswer Raise(Turn turn, UpgradeCalls.UpgradeRequest request)
    {
        if (!Inventory.HasUnlocked(turn, Cards))
            throw new RefusedException("there are no loyalty cards yet");
        // Accepts only the level directly above the current one: at level 2, a request for 3
        // passes and one for 2 or 4 is refused. Repeating a successful request is therefore
        // refused before it pays again. After the last level FindNext returns null, which is
        // refused too.
        if (FindNext(turn, request.VenueId, request.RefId) is not { } next || next.Number != request.Level)
            throw new RefusedException($"level {request.Level} is not the next one");
        if (!CanRaise(turn, request.RefId, next, UpgradeCalls.IsAllOpen(turn, request.IsInfinite)))
            throw new RefusedException($"level {request.Level} is locked");

        // Payment comes before the level is stored, so an exception from Pay leaves the level as
        // it was.
        turn.Pay(next.Cost);
        Set(turn, request.VenueId, request.RefId, next.Number);
        turn.Tell(new LoyaltyRaised(request.RefId, next.Number));
        // The new level is already stored here, so DescribeNext looks one above it and gives null
        // after the last level.
        return new UpgradeAnswer(next.Cost, DescribeNext(turn, request.VenueId, request.RefId));
    }

    /// <summary>
    /// A missing venue, a missing guest and a saved level of 0 or less all give level 1.
    /// </summary>
    public static int LevelOf(Turn turn, int venueId, int characterId) =>
        turn.State<LoyaltyState>().Venues.GetValueOrDefault(venueId)?.GetValueOrDefault(characterId) is > 0 and var level
            ? level : FirstLevel;

    /// <summary>
    /// Stores the level as given, replacing an earlier one; Raise has checked it before.
    /// </summary>
    public static void Set(Turn turn, int venueId, int characterId, int level)
    {
        var venues = turn.State<LoyaltyState>().Venues;
        // The new dictionary goes into the saved state as well as into the local variable, so the
        // assignment below reaches the state.
        if (!venues.TryGetValue(venueId, out var levels))
            venues[venueId] = levels = [];
        levels[characterId] = level;
    }

    /// <summary>Returns the guest with the effects of the stamps in this venue.</summary>
    public static GuestRules Apply(Turn turn, int venueId, GuestRules guest) =>
        turn.Rules.Get<LoyaltyTable>().Find(guest.Id, venueId, LevelOf(turn, venueId, guest.Id)) is { } level
            ? guest with { InitialMood = level.InitialHappiness, MaxHeartsDropped = level.HeartsDropped }
            : guest;

    /// <summary>Guests who have a card in the venue. Empty while the feature is locked.</summary>
    public static PlayerUpgrade[] FindGuests(Turn turn, int venueId) => Inventory.HasUnlocked(turn, Cards)
        ?
        [
            .. turn.Rules.Get<LoyaltyTable>().Characters
                .Where(row => row.VenueLevels.Any(level => level.VenueId == venueId))
                .Select(row => new PlayerUpgrade(row.Id, Characters.RecordOf(turn, row.Id).Level)),
        ]
        : [];

    /// <summary>
    /// Returns the saved entries, so a guest without a bought stamp is usually absent. The number
    /// is the stamp level, whereas FindGuests puts the guest's own level into the same record type.
    /// </summary>
    public static PlayerUpgrade[] Owned(Turn turn, int venueId) =>
    [
        .. (turn.State<LoyaltyState>().Venues.GetValueOrDefault(venueId) ?? [])
            .Select(entry => new PlayerUpgrade(entry.Key, entry.Value)),
    ];

    /// <summary>Stamps that the player can buy there, the cheapest first.</summary>
    public static (int CharacterId, int Level, int Hearts)[] Advise(Turn turn, int venueId, bool isAllOpen) =>
    [
        .. from guest in FindGuests(turn, venueId)
        let next = FindNext(turn, venueId, guest.Id)
        where next is not null && CanRaise(turn, guest.Id, next, isAllOpen)
        orderby next.Cost.Sum(cost => cost.Quantity)
        select (guest.Id, next.Number, next.HeartsDropped - HeartsOf(turn, venueId, guest.Id)),
    ];

    /// <summary>Maximum number of hearts that the guest leaves there now.</summary>
    private static int HeartsOf(Turn turn, int venueId, int characterId) =>
        Apply(turn, venueId, turn.Rules.Get<PartyTable>().Characters.First(guest => guest.Id == characterId))
            .MaxHeartsDropped;

    /// <summary>
    /// Returns null when the current level is the last one or the guest has no card in this venue.
    /// </summary>
    private static LoyaltyTable.Level? FindNext(Turn turn, int venueId, int characterId) =>
        turn.Rules.Get<LoyaltyTable>().Find(characterId, venueId, LevelOf(turn, venueId, characterId) + 1);

    /// <summary>Checks all conditions except the price.</summary>
    private static bool CanRaise(Turn turn, int characterId, LoyaltyTable.Level next, bool isAllOpen)
    {
        var guest = Characters.RecordOf(turn, characterId);
        // The hearts left in the venue matter only for the first stamp. If HeartsToUnlock is 50, a
        // guest at level 1 needs 50 hearts there, while one at level 2 skips that test. The
        // guest's own level is checked for every stamp, and the opening too unless isAllOpen
        // waives it.
        return (LevelOf(turn, next.VenueId, characterId) > FirstLevel
                || guest.HeartsByVenue.GetValueOrDefault(next.VenueId) >= next.HeartsToUnlock)
            && guest.Level >= next.CharacterLevelRequired
            && (isAllOpen || Upgrades.IsOpen(turn, next.Opening));
    }

    private static NextLevel? DescribeNext(Turn turn, int venueId, int characterId) =>
        FindNext(turn, venueId, characterId) is { } next
            ? new NextLevel(characterId, next.Number, venueId, next.Opening)
            : null;

    internal sealed record CardsAnswer(
        CardLevel[] CharacterVenueUpgrades, Dictionary<string, int[]> ChapterCharacterIds);

    /// <param name="Id">Id of the guest.</param>
    internal sealed record CardLevel(
        int Id,
        int VenueId,
        int Level,
        int CharacterLevelRequired,
        int HeartsDropped,
        int InitialHappiness,
        int HeartsToUnlock,
        ItemQuantity[] Cost,
        LevelPath Unlock);

    internal sealed record NextLevel(int Id, int Level, int VenueId, LevelPath Unlock);

    internal sealed record UpgradeAnswer(ItemQuantity[] Costs, NextLevel? NextLevel)
    {
        /// <summary>Always false: stamps do not count for the venue's rewards.</summary>
        public bool MilestoneProgress => false;
    }
}
