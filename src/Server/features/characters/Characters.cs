namespace Marrowick.Server;

/// <summary>How well the player knows the guests.</summary>
internal static class Characters
{
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) =>
        new { Characters = turn.Rules.Get<CharacterTable>().Characters.Select(Introduce) };

    private static object Introduce(CharacterTable.Row guest) => new
    {
        guest.Id,
        Level = 1,
        Hearts = 0,
        CurrentSkinId = guest.DefaultSkin.Id,
        OwnedSkinOverrideId = 0,
        OwnedSkins = new[] { guest.DefaultSkin.Id },
        IsLocked = false,
    };
}
