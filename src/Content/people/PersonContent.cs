using System.Xml.Linq;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>
/// Person of the game. The folder has a subclass, and drawings of torso and hair; heads, faces, hands and limbs are
/// generated from the look.
/// </summary>
internal abstract class PersonContent(BodyLook look) : FeatureContent(look.Name)
{
    /// <summary>Figure of the person; null until the person has been added.</summary>
    public SkeletonData Skeleton { get; protected set; } = null!;

    public override bool HasCloseUps => true;

    protected BodyLook Look => look;

    /// <summary>Name of the close-up drawings.</summary>
    protected string CloseUps => $"{Name}/{CloseUp.Folder}";

    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(BodyDrawings.Write(look)));

    /// <summary>Adds the figure without an object, with the animations shared by everybody.</summary>
    protected static SkeletonData AddSkeleton(BundleDraft bundle, string name, Figure figure) => bundle.Add(
        $"{name}_skeleton",
        figure.LearnToHold("HandHold1", "far").LearnToHold("HandHold2", "near").LearnAnger("blendAngry").Finish());

    /// <summary>Adds the figure for conversations, and the one for the town with the suffix "_map".</summary>
    protected void AddInBothSizes(ContentBuild build, BundleDraft bundle, string name)
    {
        var large = AddSkeleton(bundle, name, new Figure(Look, build.Art(CloseUps)).Learn(TalkMovements.All));
        AddTemplate(bundle, name, large);
        AddTemplate(bundle, $"{name}_map", Skeleton);
    }

    /// <summary>Adds an object that shows the figure.</summary>
    protected static void AddTemplate(BundleDraft bundle, string name, SkeletonData skeleton, string skin = "")
    {
        var shown = SceneObject.Draft(name);
        var figure = shown.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.InitialSkin) = (skeleton, skin);
        bundle.Add(name, shown);
    }
}
