using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>What a feature can make its atlas of.</summary>
/// <param name="name">That of the atlas.</param>
/// <param name="find">Gives a drawing of another feature, by both names.</param>
internal sealed class DrawingSource(DrawingDocuments documents, string name, Func<string, string, Drawing> find)
{
    /// <summary>The drawings in its folder.</summary>
    /// <param name="more">SVG documents that belong to them, such as those that code writes.</param>
    public IEnumerable<Drawing> Read(params IEnumerable<XElement> more) =>
        new DrawingSet(documents.Read(name).Concat(more), documents.Shared).Drawings;

    /// <summary>Those of an atlas beside its own: "things" for the folder "drawings/things".</summary>
    public IEnumerable<Drawing> ReadPart(string part) =>
        new DrawingSet(documents.Read($"{name}/{part}"), documents.Shared).Drawings;

    public Drawing Find(string feature, string drawing) => find(feature, drawing);
}
