/*
 * Keeps the cook clothes a player owns and decides which others can be shown or sold. Ownership is
 * a list of table row ids in ChefSkinState: Add extends it, IsOffered excludes what is in it, and
 * FindOwned turns it into skin ids for CharacterSkins, dropping ids that the table no longer has.
 * Show lists owned clothes too, because it checks only the opening level.
 */
using System.Text.Json;

namespace Marrowick.Server;

/// <summary>Clothes that make the cook of a venue faster.</summary>
internal static class ChefSkins
{
    private const string Type = "superHelperChefSkin";

    /// <summary>Clothes that are visible to the player.</summary>
    [Call("game/venue/superhelperchef/data")]
    public static SkinsAnswer Show(Turn turn) => new(
    [
        .. turn.Rules.Get<ChefSkinTable>().ChefSkins.Where(skin => IsOpen(turn, skin)).Select(skin => new SkinAnswer(
            skin.Id, skin.Id, skin.SkinId, skin.IncreaseInSpeed, skin.VenueId, skin.Assets,
            Describe(turn, skin))),
    ]);

    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn) =>
        new { SuperHelperChefSkins = turn.State<ChefSkinState>().Owned };

    [Grants(Type)]
    public static IEnumerable<ItemQuantity>? Add(Turn turn, ItemQuantity skin)
    {
        // Holds row ids, not skin ids, so RefId has to be the Id of a ChefSkinTable row.
        var owned = turn.State<ChefSkinState>().Owned;
        // A repeated grant changes nothing and, unlike in CharacterSkins, brings no pearls
        // instead.
        if (!owned.Contains(skin.RefId))
            owned.Add(skin.RefId);
        return null;
    }

    [Offers(Type)]
    public static bool IsOffered(Turn turn, ItemQuantity skin) =>
        turn.Rules.Get<ChefSkinTable>().Find(skin.RefId) is { } row && IsOpen(turn, row)
        && !turn.State<ChefSkinState>().Owned.Contains(skin.RefId);

    /// <summary>Offer in the window of the venue's store, or null.</summary>
    public static PackageAnswer? FindOffer(Turn turn, int venueId) => turn.Rules.Get<ChefSkinTable>().ChefSkins
        .Where(skin => skin.VenueId == venueId && IsOffered(turn, new ItemQuantity(Type, skin.Id, 1)))
        .Select(skin => Describe(turn, skin))
        .FirstOrDefault();

    /// <summary>Ids of skins besides the standard one.</summary>
    public static IEnumerable<int> FindOwned(Turn turn, int characterId) => turn.State<ChefSkinState>().Owned
        .Select(turn.Rules.Get<ChefSkinTable>().Find)
        .Where(skin => skin?.CharacterId == characterId)
        .Select(skin => skin!.SkinId);

    /// <summary>
    /// Show and IsOffered share this condition; Add does not check it, so a grant works before the
    /// level is passed.
    /// </summary>
    private static bool IsOpen(Turn turn, ChefSkinTable.Row skin) => turn.State<LevelState>().IsPassed(skin.Opening);

    /// <summary>
    /// Needs a PackageTable entry for the row's PackageId, as the lookup result is not checked for
    /// null.
    /// </summary>
    private static PackageAnswer Describe(Turn turn, ChefSkinTable.Row skin) =>
        Packages.Describe(turn, turn.Rules.Get<PackageTable>().Find(skin.PackageId)!);

    internal sealed record SkinsAnswer(SkinAnswer[] SuperHelperChefSkins);

    internal sealed record SkinAnswer(
        int Id,
        int SuperChefSkinId,
        int SkinId,
        int IncreaseInSpeed,
        int VenueId,
        JsonElement[] Assets,
        PackageAnswer StorePackage);
}
