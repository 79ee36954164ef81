/*
 * Publishes a second version of the cook in other clothes, for the town, conversations and
 * screens. Add makes the skeleton first, because the templates, AddInBothSizes and later Dress all
 * use it. For screens it adds a figure of this cook and one of the ordinary cook, whose skeleton
 * comes from CookContent and is null until that content has been added.
 */
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Cook in his gala clothes, with both of his figures for screens.</summary>
internal sealed class GalaCookContent() : PersonContent(new BodyLook("cook-gala", Skin.Dark)
{
    Brows = "#3B2430", BrowWidth = 7, Lips = "#F0A58F",
    Arm = new Limb(70, 11, "#FFFFFF", "#FFD65C"), Leg = new Limb(62, 12, "#F4F5FB", "#4A2540"),
})
{
    public const string Bundle = "bundle_superhelperchef";

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(Bundle), build.Art(Name));
        // The bundle belongs to two sets, so that it is available with either of them.
        build.AssetSets.Add(AssetRequirementNames.kSuperHelperChefDLC, Bundle);
        build.AssetSets.Add(AssetSets.Shift, Bundle);
        Skeleton = AddSkeleton(
            bundle, Name,
            new Figure(Look, art).Learn([.. CookMovements.All, .. TalkMovements.All, .. TownMovements.All]));
        AddTemplate(bundle, Name, Skeleton);
        AddInBothSizes(build, bundle, "character_10_gala");
        AddGraphic(bundle, Name, Skeleton);
        AddGraphic(bundle, "cook", build.Get<CookContent>().Skeleton);
    }

    /// <summary>Lets the cook wear these clothes on a screen if the player has chosen them.</summary>
    public void Dress(SceneObject cook) => cook.AddComponent<GalaOutfit>().m_Gala = Skeleton;

    // The figure starts with "Idle" in a loop, so its skeleton must have learned that animation;
    // both cooks get it from CookMovements. It takes no rays and thus leaves input to what lies
    // behind it.
    private static void AddGraphic(BundleDraft bundle, string name, SkeletonData skeleton)
    {
        var shown = SceneObject.Draft($"{name}_UI", null, new CanvasTransform());
        var graphic = shown.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.StartingAnimation, graphic.StartingLoop, graphic.TakesRays) =
            (skeleton, "Idle", true, false);
        bundle.Add(shown.Name, shown);
    }
}
