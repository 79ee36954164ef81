using System.Xml.Linq;

namespace Marrowick.Content;

/// <summary>What a feature can make its atlas of.</summary>
/// <param name="name">That of the atlas.</param>
/// <param name="drawingsOf">Gives those of another feature, by its name.</param>
internal sealed class DrawingSource(DrawingDocuments documents, string name, Func<string, Drawing[]> drawingsOf)
{
    /// <summary>The drawings in its folder.</summary>
    /// <param name="more">SVG documents that belong to them, such as those that code writes.</param>
    public IEnumerable<Drawing> Read(params IEnumerable<XElement> more) =>
        new DrawingSet(documents.Read(name).Concat(more), documents.Shared).Drawings;

    /// <summary>Those of an atlas beside its own: "things" for the folder "drawings/things".</summary>
    public IEnumerable<Drawing> ReadPart(string part) =>
        new DrawingSet(documents.Read($"{name}/{part}"), documents.Shared).Drawings;

    /// <summary>Also those that the code of that feature draws.</summary>
    public Drawing[] DrawingsOf(string feature) => drawingsOf(feature);

    public Drawing Find(string feature, string drawing) =>
        Array.Find(drawingsOf(feature), one => one.Name == drawing)
        ?? throw new InvalidDataException($"{feature} has no drawing named {drawing}.");
}
