namespace Marrowick.Server;

/// <summary>Friendship with the guests.</summary>
internal static class Characters
{
    /// <summary>Id of the feature after which guests leave hearts in every level.</summary>
    private const int HeartsForGuests = 2;

    /// <summary>Default number of hearts a guest leaves in a shift.</summary>
    private const int UsualHearts = 20;

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new
    {
        Characters = turn.Rules.Get<CharacterTable>().Characters.Select(row => Introduce(turn, row)),
    };

    /// <summary>Data for the game about all characters that the player has met.</summary>
    public static object[] DescribeMet(Turn turn) =>
    [
        .. turn.Rules.Get<CharacterTable>().Characters
            .Where(row => RecordOf(turn, row.Id).IsMet)
            .Select(row => Introduce(turn, row)),
    ];

    public static object Introduce(Turn turn, CharacterTable.Row row)
    {
        var record = RecordOf(turn, row.Id);
        return new
        {
            row.Id,
            record.Level,
            record.Hearts,
            CurrentSkinId = record.WornSkin > 0 ? record.WornSkin : row.DefaultSkin.Id,
            OwnedSkinOverrideId = 0,
            OwnedSkins = CharacterSkins.FindOwned(turn, row),
            LocIdJournal = record.IsMet
                ? row.Book.Journal.Where(entry => entry.From <= record.Level).Select(entry => entry.LocIdText)
                : [],
            IsLocked = !record.IsMet,
            HeartsEarnedInVenue = record.HeartsByVenue.Select(hearts => new { Id = hearts.Key, Quantity = hearts.Value }),
        };
    }

    /// <summary>Read-only: missing records are not stored.</summary>
    public static CharacterState.Record RecordOf(Turn turn, int id) =>
        turn.State<CharacterState>().Records.GetValueOrDefault(id) ?? new();

    /// <summary>Records the guests of a shift and their hearts.</summary>
    public static void Serve(Turn turn, int venueId, ShiftDeeds deeds)
    {
        var state = turn.State<CharacterState>();
        foreach (var id in deeds.GuestsServed.Keys)
            state.Open(id).IsMet = true;
        // Hearts of the first levels count too, although the guest book opens later.
        foreach (var (id, hearts) in deeds.HeartsOfGuests)
            Add(state.Open(id), venueId, hearts);
    }

    /// <summary>Adds guests of earlier shifts, which older saves did not record.</summary>
    [Listener]
    public static void Remember(Turn turn, PlayerLoggedIn login)
    {
        var state = turn.State<CharacterState>();
        if (state.HasMeetings)
            return;
        state.HasMeetings = true;
        foreach (var level in turn.State<LevelState>().Progress.Where(level => level.Attempts > 0))
        {
            foreach (var id in FindVisitors(turn, level.Level))
                state.Open(id).IsMet = true;
        }
    }

    /// <summary>Gives prepared players the hearts of the levels they have passed.</summary>
    [Listener]
    public static void Prepare(Turn turn, PlayerPrepared player)
    {
        var opening = turn.Rules.Get<LadderTable>().FindOpening(HeartsForGuests);
        foreach (var level in player.Passed)
        {
            if (opening is null || level.CompareTo(opening) <= 0)
                continue;
            foreach (var id in FindVisitors(turn, level))
                Add(turn.State<CharacterState>().Open(id), level.VenueId, UsualHearts);
        }
    }

    [Grants("characterHearts")]
    public static IEnumerable<ItemQuantity>? AddHearts(Turn turn, ItemQuantity hearts)
    {
        turn.State<CharacterState>().Open(hearts.RefId).Hearts += hearts.Quantity;
        return null;
    }

    /// <summary>Returns whether the player has met the character, and it can still reach another level.</summary>
    [Offers("characterHearts")]
    public static bool CanUseHearts(Turn turn, ItemQuantity hearts) =>
        Inventory.HasUnlocked(turn, HeartsForGuests)
        && RecordOf(turn, hearts.RefId) is { IsMet: true } record
        && turn.Rules.Get<CharacterTable>().Find(hearts.RefId).FindLevel(record.Level + 1) is not null;

    /// <summary>Next levels of all characters that have enough hearts.</summary>
    public static IEnumerable<CharacterTable.Level> FindLevelsInReach(Turn turn) =>
        from row in turn.Rules.Get<CharacterTable>().Characters
        let record = RecordOf(turn, row.Id)
        let next = row.FindLevel(record.Level + 1)
        where record.IsMet && next is not null && record.Hearts >= next.HeartCost
        select next;

    [Call("game/character/upgrade")]
    public static ChangeAnswer Raise(Turn turn, UpgradeRequest request)
    {
        var row = turn.Rules.Get<CharacterTable>().Find(request.CharacterId);
        var record = turn.State<CharacterState>().Open(row.Id);
        if (!record.IsMet)
            throw new RefusedException($"nobody has met character {row.Id}");
        if (request.Level != record.Level + 1 || row.FindLevel(request.Level) is not { } next)
            throw new RefusedException($"level {request.Level} is not the next one");
        // The game looks for this word in the refusal.
        if (record.Hearts < next.HeartCost)
            throw new RefusedException($"{next.HeartCost - record.Hearts} hearts are missing");

        var costs = next.Cost ?? [];
        turn.Pay(costs);
        record.Hearts -= next.HeartCost;
        record.Level = next.Number;
        turn.Grant(Rewards.ById(next.RewardId));
        turn.Tell(new CharacterLevelled(row.Id, next.Number));
        return new ChangeAnswer(Introduce(turn, row), costs, turn.Granted);
    }

    /// <summary>Ids of characters that may visit the level.</summary>
    public static int[] FindVisitors(Turn turn, LevelPath path)
    {
        var levels = turn.Rules.Get<LevelTable>();
        if (levels.FindLevel(path) is not { } level)
            return [];
        return
        [
            .. turn.Rules.Get<PartyTable>().Characters
                .Where(guest => levels.FindChapter(path)!.IsVisitedBy(guest)
                    && level.Deck.Parties.Any(card => card.Contains(guest.CardOf.Letter)))
                .Select(guest => guest.Id),
        ];
    }

    private static void Add(CharacterState.Record record, int venueId, int hearts)
    {
        record.Hearts += hearts;
        record.HeartsByVenue[venueId] = record.HeartsByVenue.GetValueOrDefault(venueId) + hearts;
    }

    /// <param name="Level">Level to reach.</param>
    internal sealed record UpgradeRequest(int CharacterId, int Level);

    /// <param name="Character">Updated record of the character.</param>
    internal sealed record ChangeAnswer(object Character, ItemQuantity[] Costs, ItemQuantity[] Rewards);
}
