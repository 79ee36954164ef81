using System.Xml.Linq;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Content;

/// <summary>What all windows are made of, and what texts are written with.</summary>
internal sealed class KitContent() : FeatureContent("ui")
{
    public override IEnumerable<Drawing> Draw(DrawingSource source) =>
        source.Read(XElement.Parse(KitDrawings.Write()));

    /// <summary>For a <see cref="MessageBubblePool"/>, or one that belongs to its screen.</summary>
    public SceneObject Bubble { get; private set; } = null!;

    /// <summary>For <see cref="Tooltip.Create"/>.</summary>
    public SceneObject Tooltip { get; private set; } = null!;

    public override void Add(ContentBuild build)
    {
        var templates = new BubbleTemplates(build.BuiltIn, build.Kit);
        (Bubble, Tooltip) = (templates.AddBubble(), templates.AddTooltip());
        build.BuiltIn.Add("ui", build.Kit.Atlas);
        build.BuiltIn.Add("TextSprites", TextIcons.Make(build.Kit));
        build.BuiltIn.Add("ScreenTransitions", ScreenTransitions.Data);
        build.BuiltIn.Add("ModalMotions", ModalMotions.Data);
        Fonts.AddTo(build.BuiltIn);
    }

    /// <summary>Any amount may stand in a text, with the icon of its currency.</summary>
    public override void Check(ConfigurationCheck check) => check.AtEnd(() =>
    {
        // Whoever only checks the tables has no drawings.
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
