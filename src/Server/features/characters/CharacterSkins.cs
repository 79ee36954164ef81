namespace Marrowick.Server;

/// <summary>What characters can wear.</summary>
internal static class CharacterSkins
{
    private const string Type = "characterSkin";

    /// <summary>What the player gets for a skin that he has already.</summary>
    private const int GemsInstead = 3;

    /// <summary>Only what the player has.</summary>
    [Call("game/character/skin")]
    public static Characters.ChangeAnswer Wear(Turn turn, WearRequest request)
    {
        var row = turn.Rules.Get<CharacterTable>().Find(request.CharacterId);
        if (!FindOwned(turn, row).Contains(request.SkinId))
            throw new RefusedException($"character {row.Id} does not have the skin {request.SkinId}");
        turn.State<CharacterState>().Open(row.Id).WornSkin = request.SkinId;
        return new Characters.ChangeAnswer(Characters.Introduce(turn, row), [], []);
    }

    /// <summary>Their ids.</summary>
    public static int[] FindOwned(Turn turn, CharacterTable.Row row) =>
    [
        row.DefaultSkin.Id, .. Characters.RecordOf(turn, row.Id).Skins, .. ChefSkins.FindOwned(turn, row.Id),
    ];

    /// <summary>Better clothes of his own he puts on at once.</summary>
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

    /// <summary>For somebody whom the player knows, once.</summary>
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
