using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Somebody who comes to eat. His folder also has his row in the table of guests, and his texts.</summary>
/// <param name="id">As in the configuration.</param>
/// <param name="colouring">How he looks when another guest of his kind is there already.</param>
internal abstract class GuestContent(
    int id, BodyLook look, Colouring colouring, GuestVoice voice = GuestVoice.Middle) : PersonContent(look)
{
    public int Id => id;

    /// <summary>The configuration names it, and the templates in it.</summary>
    public string Bundle => $"bundle_{Name}";

    /// <summary>As he is seen from close by. The one that a shift shows has "_small" behind its name.</summary>
    public string Template => $"character_{id}_default";

    /// <summary>His figure in other colours, for those in town who only look like him.</summary>
    public string SecondTemplate => $"character_{id}_map_second";

    /// <summary>What only he does.</summary>
    protected virtual IEnumerable<Movement> OwnMovements => [];

    public override IEnumerable<Drawing> Draw(DrawingSource source)
    {
        var parts = base.Draw(source).ToArray();
        return [.. parts, .. colouring.Repaint(parts)];
    }

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(Bundle), build.Art(Name));
        build.AssetSets.Add(AssetSets.Guests, Bundle);
        Movement[] movements = [.. GuestMovements.All, .. OwnMovements];
        Skeleton = AddSkeleton(
            bundle, Template,
            new Figure(Look, art).Learn([.. movements, .. TalkMovements.All, .. TownMovements.All]));
        colouring.AddTo(Skeleton, art);
        var large = AddSkeleton(
            bundle, $"{Template}_large",
            new Figure(Look, build.Art(CloseUps)).Learn([.. movements, .. TalkMovements.For(Look)]));

        var onCanvas = SceneObject.Draft($"{Template}_UI", null, new CanvasTransform());
        onCanvas.AddComponent<SkeletonGraphic>().Data = Skeleton;
        bundle.Add(onCanvas.Name, onCanvas);
        AddMember(bundle, build.Art("venue"), Template, large);
        AddMember(bundle, build.Art("venue"), $"{Template}_small", Skeleton);
        AddTemplate(bundle, $"character_{id}_map", Skeleton);
        AddTemplate(bundle, SecondTemplate, Skeleton, Colouring.Name);
    }

    /// <summary>A member of a party. He is sorted by where he belongs, also while he leaps there.</summary>
    private void AddMember(BundleDraft bundle, Artwork inGame, string name, SkeletonData skeleton)
    {
        var guest = SceneObject.Draft(name);
        VenueBuilder.AddMark(inGame, guest, "mark-ring", default, isForWaiting: true);
        var body = SceneObject.Draft("Body", guest);
        var shown = SceneObject.Draft("Figure", body).AddComponent<SkeletonAnimation>();
        shown.Data = skeleton;
        shown.SceneObject.AddComponent<CustomerColouring>().m_Figure = shown;
        guest.AddComponent<SkeletonComponentView>().m_Component.animation = shown;
        AddVoice(guest);
        var motion = guest.AddComponent<CustomerFigureMotion>();
        (motion.m_Body, motion.m_Figure) = (body.Transform, shown);
        motion.m_Sorting = guest.AddComponent<SortingGroup>();
        bundle.Add(guest.Name, guest);
    }

    private void AddVoice(SceneObject guest)
    {
        var lines = guest.AddComponent<CharacterAudioComponentView>().m_Component;
        lines.customerRequestAudio = PathOf("asks");
        lines.customerEatAudio = PathOf("eats");
        lines.customerAngryAudio = PathOf("angry");
        lines.customerHappyAudio = PathOf("happy");
        lines.customerVeryHappyAudio = PathOf("very_happy");

        string PathOf(string line) => $"event:/sfx/customers/{line}/{voice.ToString().ToLowerInvariant()}";
    }
}
