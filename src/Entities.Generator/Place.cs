using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Marrowick.Entities.Generator;

/// <summary>A source location that does not keep the syntax tree in memory.</summary>
internal sealed record Place(string Path, TextSpan Span, LinePositionSpan Lines)
{
    public static Place Of(Location location) =>
        new(location.SourceTree?.FilePath ?? "", location.SourceSpan, location.GetLineSpan().Span);

    public Location ToLocation() => Location.Create(Path, Span, Lines);
}
