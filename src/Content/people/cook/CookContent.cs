/*
 * Builds the cook's figure and adds it to the assets of a shift, with further templates for
 * conversations and the town. The skeleton must be set before AddInBothSizes, which uses it for
 * the "_map" template, and GalaCookContent reads it for a screen.
 */
namespace Marrowick.Content;

/// <summary>Cook behind his hatch.</summary>
internal sealed class CookContent() : PersonContent(new BodyLook("cook", Skin.Dark)
{
    Brows = "#3B2430", BrowWidth = 7, Lips = "#F0A58F",
    Arm = new Limb(70, 11, "#FFFFFF", "#22A79F"), Leg = new Limb(62, 12, "#8291A8", "#4A2540"),
})
{
    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle("bundle_characters"), build.Art(Name));
        build.AssetSets.Add(AssetSets.Shift, bundle.Name);
        bundle.Add("cook_atlas", art.Atlas);
        Skeleton = AddSkeleton(
            bundle, Name,
            new Figure(Look, art).Learn([.. CookMovements.All, .. TalkMovements.All, .. TownMovements.All]));
        AddTemplate(bundle, Name, Skeleton);
        AddInBothSizes(build, bundle, "character_10");
    }
}
