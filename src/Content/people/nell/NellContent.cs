using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Heroine of the game.</summary>
internal sealed class NellContent() : PersonContent(new BodyLook("nell", Skin.Light)
{
    Brows = "#A8431F", Eyes = "#3C8748", HasLashes = true, HasFreckles = true,
})
{
    public const string Bundle = "bundle_avatar_first";

    /// <summary>Template of her figure in town, in the player's clothes.</summary>
    public const string InTown = "avatar_in_town";

    public const string Idle = "Idle1";

    /// <summary>Large figure with the animations of the closet.</summary>
    public SkeletonData InCloset { get; private set; } = null!;

    /// <summary>Large figure with a stick, who looks at the paper fish on her other side.</summary>
    public SkeletonData AtPinata { get; private set; } = null!;

    /// <summary>Figure for the first screens. It is available before any bundle is loaded.</summary>
    public SkeletonData Greeting { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(Bundle), build.Art(Name));
        build.AssetSets.Add(AssetSets.Shift, Bundle);
        build.BuiltIn.Add("avatar_first_atlas", art.Atlas);
        Greeting = build.BuiltIn.Add(
            "avatar_greeting_skeleton",
            new Figure(Look, art)
                .Learn(NellMovements.Greeting, NellMovements.Serving, NellMovements.TurningSign, NellMovements.Showing)
                .Finish());
        Skeleton = AddSkeleton(bundle, "avatar", new Figure(Look, art)
            .Learn([.. NellMovements.All, .. NellMovements.OnStage, .. TalkMovements.All, .. TownMovements.All])
            .LearnToSteer("Push", 58).LearnToSteer("Pull", -48));
        AddTemplate(bundle, "avatar", Skeleton);
        Outfits.AddTo(bundle, Skeleton);
        var dressed = SceneObject.Draft(InTown);
        dressed.AddComponent<SkeletonAnimation>().Data = Skeleton;
        Dress(dressed);
        bundle.Add(InTown, dressed);
        AddSpeaker(build);
    }

    /// <summary>Makes this figure wear the clothes that the player has chosen.</summary>
    public static void Dress(SceneObject figure)
    {
        figure.AddComponent<AvatarEquipsComponent>();
        figure.AddComponent<AvatarInGameEquipper>();
    }

    /// <summary>Adds her figure for conversations.</summary>
    private void AddSpeaker(ContentBuild build)
    {
        var path = ConversationLoader.kPlayerAvatarPrefab;
        var (bundle, name) = (build.Bundle(path.bundle!), path.name!);
        var large = AddSkeleton(bundle, name, new Figure(Look, build.Art(CloseUps)).Learn(TalkMovements.All));
        Outfits.AddCloseUps(large, build.Art($"closet/{CloseUp.Folder}"));
        AddTemplate(bundle, name, large);
        InCloset = AddInCloset("avatar_closet", new Figure(Look, build.Art(CloseUps)).Learn(NellMovements.InCloset));
        AtPinata = AddInCloset(
            "avatar_pinata", new Figure(Look, build.Art(CloseUps), isMirrored: true).Learn(NellMovements.AtPinata));

        SkeletonData AddInCloset(string name, Figure figure)
        {
            var dressed = build.Bundle("bundle_avatar_closet").Add($"{name}_skeleton", figure.Finish());
            Outfits.AddCloseUps(dressed, build.Art($"closet/{CloseUp.Folder}"));
            return dressed;
        }
    }
}
