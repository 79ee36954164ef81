using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>Guest of the restaurants. The folder also contains the guest's table row and texts.</summary>
/// <param name="id">Id of the guest in the configuration.</param>
/// <param name="others">Other people of the same kind.</param>
internal abstract class GuestContent(
    int id, BodyLook look, Colouring others, GuestVoice voice = GuestVoice.Middle) : PersonContent(look)
{
    public int Id => id;

    /// <summary>Named in the configuration, like the templates in it.</summary>
    public string Bundle => $"bundle_{Name}";

    /// <summary>Template for close-ups. The template for shifts has the suffix "_small".</summary>
    public string Template => TemplateOf("default");

    /// <summary>Recoloured figure, for townspeople who resemble the guest.</summary>
    public string SecondTemplate => $"character_{id}_map_second";

    /// <summary>Whether others of the same kind come to the restaurants too, and not only live in town.</summary>
    public virtual bool IsOneOfMany => false;

    /// <summary>Alternative outfits of the guest.</summary>
    protected virtual GuestClothes[] Clothes => [];

    /// <summary>Scale at which head and shoulders fit into a frame.</summary>
    protected virtual float PortraitScale => 0.64f;

    /// <summary>Width of the hair behind the head in portraits. Below 1, wide hair fits into the frame.</summary>
    protected virtual float PortraitHairWidth => 1;

    /// <summary>Movements that only this guest has, or that replace the usual ones.</summary>
    protected virtual IEnumerable<Movement> OwnMovements => [];

    public override IEnumerable<Drawing> Draw(DrawingSource source)
    {
        var parts = base.Draw(source).ToArray();
        return [.. parts, .. others.Repaint(parts), .. Clothes.SelectMany(clothes => clothes.Sew(Look, parts))];
    }

    /// <summary>Draws a portrait for each outfit.</summary>
    /// <param name="own">All drawings of this guest.</param>
    public IEnumerable<Drawing> PaintPortraits(Drawing[] own)
    {
        yield return Paint("default", part => Find($"{Name}-{part}"));
        foreach (var clothes in Clothes)
        {
            yield return Paint(clothes.Name, part =>
                Find(clothes.NameOf($"{Name}-{part}")) ?? Find($"{Name}-{part}"));
        }

        Drawing Paint(string look, Func<string, Drawing?> find) =>
            Portrait.Paint($"{Name}-{look}", PortraitScale, find, PortraitHairWidth);

        Drawing? Find(string name) => Array.Find(own, drawing => drawing.Name == name);
    }

    public override void Add(ContentBuild build)
    {
        var (bundle, art) = (build.Bundle(Bundle), build.Art(Name));
        build.AssetSets.Add(AssetSets.Guests, Bundle);
        Movement[] movements = [.. OwnMovements.UnionBy(GuestMovements.All, static movement => movement.Name)];
        Skeleton = AddSkeleton(
            bundle, Template,
            new Figure(Look, art).Learn([.. movements, .. TalkMovements.All, .. TownMovements.All]));
        others.AddTo(Skeleton, art);
        var large = AddSkeleton(
            bundle, $"{Template}_large",
            new Figure(Look, build.Art(CloseUps))
                .Learn([.. movements, .. TalkMovements.For(Look), .. LibraryMovements.All]));
        AddTemplate(bundle, SecondTemplate, Skeleton, Colouring.Second);
        AddLook(build, bundle, "default", large);
        foreach (var clothes in Clothes)
        {
            clothes.AddTo(Skeleton, art);
            clothes.AddTo(large, build.Art(CloseUps));
            AddLook(build, bundle, clothes.Name, large);
        }
    }

    /// <summary>Makes this figure of the guest wear the outfit that the player has chosen.</summary>
    public void Dress(SceneObject figure) => figure.AddComponent<GuestOutfit>().m_CharacterId = Id;

    private string TemplateOf(string look) => $"character_{id}_{look}";

    /// <summary>Adds all templates that the game may request for an outfit.</summary>
    /// <param name="look">Name of the outfit, which is also that of the skin.</param>
    /// <param name="large">Figure for close-ups.</param>
    private void AddLook(ContentBuild build, BundleDraft bundle, string look, SkeletonData large)
    {
        var name = TemplateOf(look);
        var onCanvas = SceneObject.Draft($"{name}_UI", null, new CanvasTransform());
        var graphic = onCanvas.AddComponent<SkeletonGraphic>();
        (graphic.Data, graphic.InitialSkin) = (large, look);
        bundle.Add(onCanvas.Name, onCanvas);
        AddMember(bundle, build.Art("venuekit"), name, look);
        AddMember(bundle, build.Art("venuekit"), $"{name}_small", look);
        AddTemplate(bundle, $"{name}_map", Skeleton, look);
    }

    /// <summary>
    /// Adds a member of a party. It is sorted by its seat, or by its own position while that is farther away.
    /// </summary>
    private void AddMember(BundleDraft bundle, Artwork inGame, string name, string skin)
    {
        var guest = SceneObject.Draft(name);
        var mark = VenueBuilder.AddMark(inGame, guest, "mark-ring", default, isForWaiting: true);
        mark.m_TwoChairs = inGame.SpriteOf("mark-two-chairs");
        var body = SceneObject.Draft("Body", guest);
        var shown = SceneObject.Draft("Figure", body).AddComponent<SkeletonAnimation>();
        (shown.Data, shown.InitialSkin) = (Skeleton, skin);
        var colours = shown.SceneObject.AddComponent<CustomerColouring>();
        (colours.m_Figure, colours.m_Skins) = (shown, IsOneOfMany ? [skin, .. others.Names] : [skin]);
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
