using System.Xml.Linq;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Somebody who can be seen in the game. The folder has a class of this kind, and torso and hair as drawings; heads,
/// faces, hands and limbs follow from the look.
/// </summary>
internal abstract class PersonContent(BodyLook look) : FeatureContent(look.Name)
{
    /// <summary>His figure, for all who show him. It is there once he has been added.</summary>
    public SkeletonData Skeleton { get; protected set; } = null!;

    public override bool HasCloseUps => true;

    protected BodyLook Look => look;

    /// <summary>The name of his drawings for who is seen from close by.</summary>
    protected string CloseUps => $"{Name}/{CloseUp.Folder}";

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(BodyDrawings.Write(look)));

    /// <summary>The figure by itself, with what everybody can do.</summary>
    protected static SkeletonData AddSkeleton(BundleDraft bundle, string name, Figure figure) => bundle.Add(
        $"{name}_skeleton",
        figure.LearnToHold("HandHold1", "far").LearnToHold("HandHold2", "near").LearnAnger("blendAngry").Finish());

    /// <summary>His figure for conversations, and with "_map" behind the name the one for the town.</summary>
    protected void AddInBothSizes(ContentBuild build, BundleDraft bundle, string name)
    {
        var large = AddSkeleton(bundle, name, new Figure(Look, build.Art(CloseUps)).Learn(TalkMovements.All));
        AddTemplate(bundle, name, large);
        AddTemplate(bundle, $"{name}_map", Skeleton);
    }

    /// <summary>An object that shows the figure.</summary>
    protected static void AddTemplate(BundleDraft bundle, string name, SkeletonData skeleton, string skin = "")
    {
        var shown = SceneObject.Draft(name);
        var figure = shown.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.InitialSkin) = (skeleton, skin);
        bundle.Add(name, shown);
    }
}
