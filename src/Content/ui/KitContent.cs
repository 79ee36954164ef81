using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>What all windows are made of, and what texts are written with.</summary>
internal sealed class KitContent() : FeatureContent("ui")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(KitDrawings.Write()));

    public override void Add(ContentBuild build)
    {
        build.BuiltIn.Add("ui", build.Kit.Atlas);
        build.BuiltIn.Add("TextSprites", TextIcons.Make(build.Kit));
        build.BuiltIn.Add("ScreenTransitions", ScreenTransitions.Data);
        Fonts.AddTo(build.BuiltIn);
    }
}
