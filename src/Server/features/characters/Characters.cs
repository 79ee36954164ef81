namespace Marrowick.Server;

/// <summary>How well the player knows the guests.</summary>
internal static class Characters
{
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) => new
    {
        Characters = Introduce(turn, turn.Rules.Get<CharacterTable>().Characters.Select(guest => guest.Id)),
    };

    /// <summary>The ids of those who have come to a level that the player has tried.</summary>
    public static int[] FindMet(Turn turn)
    {
        var levels = turn.Rules.Get<LevelTable>();
        var guests = turn.Rules.Get<PartyTable>().Characters;
        return
        [
            .. turn.State<LevelState>().Progress
                .Where(level => level.Attempts > 0 && levels.FindLevel(level.Level) is not null)
                .SelectMany(level => guests.Where(guest =>
                    levels.FindChapter(level.Level)!.IsVisitedBy(guest)
                    && levels.FindLevel(level.Level)!.Deck.Parties.Any(card => card.Contains(guest.CardOf.Letter))))
                .Select(guest => guest.Id)
                .Distinct(),
        ];
    }

    /// <summary>As the game knows them.</summary>
    public static object[] Introduce(Turn turn, IEnumerable<int> guests)
    {
        var met = FindMet(turn);
        var rows = turn.Rules.Get<CharacterTable>().Characters;
        return [.. rows.IntersectBy(guests, row => row.Id).Select(row => Introduce(turn, row, !met.Contains(row.Id)))];
    }

    private static object Introduce(Turn turn, CharacterTable.Row guest, bool isLocked) => new
    {
        guest.Id,
        Level = 1,
        Hearts = 0,
        CurrentSkinId = turn.State<ChefSkinState>().Worn.GetValueOrDefault(guest.Id, guest.DefaultSkin.Id),
        OwnedSkinOverrideId = 0,
        OwnedSkins = ChefSkins.FindOwned(turn, guest.Id).Prepend(guest.DefaultSkin.Id),
        IsLocked = isLocked,
    };
}
