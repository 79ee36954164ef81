namespace Marrowick.Server;

/// <summary>Clothes of characters.</summary>
internal static class CharacterSkins
{
    private const string Type = "characterSkin";

    /// <summary>Pearls that the player gets for a skin that they already own.</summary>
    private const int GemsInstead = 3;

    /// <summary>Puts on a skin that the player owns.</summary>
    [Call("game/character/skin")]
    public static Characters.ChangeAnswer Wear(Turn turn, WearRequest request)
    {
        var row = turn.Rules.Get<CharacterTable>().Find(request.CharacterId);
        if (!FindOwned(turn, row).Contains(request.SkinId))
            throw new RefusedException($"character {row.Id} does not have the skin {request.SkinId}");
        turn.State<CharacterState>().Open(row.Id).WornSkin = request.SkinId;
        return new Characters.ChangeAnswer(Characters.Introduce(turn, row), [], []);
    }

    /// <summary>Ids of the character's skins that the player owns.</summary>
    public static int[] FindOwned(Turn turn, CharacterTable.Row row) =>
    [
        row.DefaultSkin.Id, .. Characters.RecordOf(turn, row.Id).Skins, .. ChefSkins.FindOwned(turn, row.Id),
    ];

    /// <summary>Adds the skin. Better versions of a character's own clothes are put on immediately.</summary>
    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity item)
    {
        var (row, skin) = Find(turn, item.RefId);
        if (FindOwned(turn, row).Contains(skin.Id))
            return [ItemQuantity.Gems(GemsInstead)];
        var record = turn.State<CharacterState>().Open(row.Id);
        record.Skins.Add(skin.Id);
        if (skin.BaseSkinLevel > 0)
            record.WornSkin = skin.Id;
        return null;
    }

    /// <summary>Only for characters that the player has met, and once.</summary>
    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity item)
    {
        var (row, skin) = Find(turn, item.RefId);
        return Characters.RecordOf(turn, row.Id).IsMet && !FindOwned(turn, row).Contains(skin.Id);
    }

    public static bool Owns(Turn turn, int skinId) => FindOwned(turn, Find(turn, skinId).Row).Contains(skinId);

    private static (CharacterTable.Row Row, CharacterTable.Skin Skin) Find(Turn turn, int id) =>
        turn.Rules.Get<CharacterTable>().Characters
            .SelectMany(row => row.Skins, static (row, skin) => (row, skin))
            .First(found => found.skin.Id == id);

    internal sealed record WearRequest(int CharacterId, int SkinId);
}
