/*
 * Immutable description of one outfit, parsed from server data: its ids, venue, speed bonus and
 * store package. The character skin and character are not stored but looked up in the static
 * configuration on each read.
 */
namespace Marrowick.Game;

/// <summary>Character outfit that makes a venue's helper work faster.</summary>
public sealed class SuperHelperChefSkin : ObjectWithIntIdAssets
{
    public static readonly Func<DictParser, SuperHelperChefSkin> Parse = parser => new SuperHelperChefSkin(parser);

    public readonly int superChefSkinId;
    public readonly int characterSkinId;

    /// <summary>Percentage.</summary>
    public readonly float increaseInSpeed;
    public readonly int venue;

    /// <summary>Package that contains the outfit.</summary>
    public readonly StorePackage? StorePackage;

    /// <summary>
    /// The base id and superChefSkinId come from separate keys. A missing number becomes 0, which
    /// IsDefined then rejects for the two skin ids.
    /// </summary>
    private SuperHelperChefSkin(DictParser parser)
        : base(parser.GetOptInt("id", 0), parser.GetParsedObjects("assets", AssetInfo.Parse))
    {
        superChefSkinId = parser.GetOptInt("superChefSkinId", 0);
        characterSkinId = parser.GetOptInt("skinId", 0);
        increaseInSpeed = parser.GetOptFloat("increaseInSpeed", 0);
        venue = parser.GetOptInt("venueId", 0);
        StorePackage = parser.GetParsedObject("storePackage", Marrowick.Game.StorePackage.Parse);
        // Marks the package itself, so that code holding just the package can tell that it carries
        // an outfit.
        if (StorePackage is not null)
            StorePackage.isSuperChefSkinPackage = true;
    }

    /// <summary>
    /// Null also when the configuration has no such skin, so callers must allow for it even if
    /// IsDefined is true.
    /// </summary>
    public Character.Skin? Skin =>
        characterSkinId > 0 ? StaticConfigController.Instance.GetCharacterSkinById(characterSkinId) : null;

    public int CharacterId => Skin?.characterId ?? 0;

    public bool IsDefined => superChefSkinId >= 1 && characterSkinId > 0;

    public string CharacterLocIdName =>
        Skin is { } skin ? StaticConfigController.Instance.GetCharacterById(skin.characterId)?.locIdName ?? "" : "";

    /// <summary>
    /// Without a skin the result is the bare prefix.
    /// </summary>
    public string SuperChefSkinLocIdName => Character.Skin.kSkinNameStringIdPrefix + Skin?.name;

    public override string ToString() =>
        $"SuperChefSkinId - {superChefSkinId} SkinId - {characterSkinId} Venue - {venue}  Speed - {increaseInSpeed} "
        + $"StorePackage - {StorePackage}";
}
