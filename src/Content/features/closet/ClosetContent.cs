/*
 * Registers the closet: its bundles and asset set, its music, the clothes and the scene that shows
 * them. It also checks the tables of items and outfits and reads them as the server does.
 */
using Marrowick.Game;

namespace Marrowick.Content;

internal sealed class ClosetContent() : FeatureContent("closet")
{
    /// <summary>Clothes for Nell's figure.</summary>
    private const string Bundle = "bundle_avatar_clothes";

    public override bool HasCloseUps => true;

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(Bundle), build.Art(Name));
        build.AssetSets.Add(AssetSets.Shift, Bundle);
        build.AssetSets.AddPlace(ScenePaths.kAvatarUIModal.name!);
        bundle.Add("closet_atlas", art.Atlas);
        build.Bundle("bundle_avatar_icons").Add("closet_icons_atlas", build.Art("closet/icons").Atlas);
        build.Sounds.Play(MusicManager.MusicState.MapAvatarStore, TownContent.Music, ("Tune", 0));
        // Names must be unique, since ToDictionary throws on a second equal key. The gallery gets
        // the bundled clothes by these names.
        var clothes = Clothes.All.ToDictionary(
            item => item.Name, item => bundle.Add($"wear_{item.Name}", Clothes.Make(item, art)));
        new ClothesGallery(build, clothes).Add();
        new ClosetScene(build, build.Art("closet/room")).Add();
    }

    public override void Check(ConfigurationCheck check)
    {
        check.Items("avatarItem", "avatarItems");
        check.Items("avatarOutfit", "avatarItemSets");
        check.References("avatarItemSets", "setId");
        check.EachValue("wornAs", place =>
        {
            // A new place for wearing things must be added here too, or each item that uses it is
            // reported.
            if ((string?)place is not ("outfit" or "hat" or "mask" or "back" or "earrings"))
                check.Report(place, $"nothing is worn as {place}");
        });
    }

    /// <summary>
    /// Goes through every piece of the table and reads its "wornAs" from the "server" part.
    /// </summary>
    public override void ReadAsServer(DictParser tables) => tables.GetParsedObjects(
        "avatarItems", piece => piece.GetChildDictParser("server", typeof(Configuration)).GetString("wornAs"));
}
