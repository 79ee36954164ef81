using System.Xml.Linq;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>UI kit with the parts of all windows, and the text styles.</summary>
internal sealed class KitContent() : FeatureContent("ui")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(KitDrawings.Write()));

    /// <summary>Template for a <see cref="MessageBubblePool"/>, or for a bubble of a single screen.</summary>
    public SceneObject Bubble { get; private set; } = null!;

    /// <summary>Template for <see cref="Tooltip.Create"/>.</summary>
    public SceneObject Tooltip { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var templates = new BubbleTemplates(build.BuiltIn, build.Kit);
        (Bubble, Tooltip) = (templates.AddBubble(), templates.AddTooltip());
        templates.AddHoverHint();
        build.BuiltIn.Add("ui", build.Kit.Atlas);
        build.BuiltIn.Add("TextSprites", TextIcons.Make(build.Kit));
        build.BuiltIn.Add("ScreenTransitions", ScreenTransitions.Data);
        build.BuiltIn.Add("ModalMotions", ModalMotions.Data);
        Fonts.AddTo(build.BuiltIn);
    }

    /// <summary>Every currency needs an icon, because texts may contain any amount.</summary>
    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        // A build that only checks the tables has no drawings.
        foreach (var icons in check.Content.FindAll<TextSprites>())
        {
            foreach (var currency in check.RowsOf("currencies"))
            {
                if (!Array.Exists(icons.All, icon => icon.Name == currency!["name"]!.ToString()))
                    check.Report(currency!, $"no drawing says data-text=\"{currency!["name"]}\"");
            }
        }
    });
}
