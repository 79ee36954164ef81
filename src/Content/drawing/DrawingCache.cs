using System.Xml.Linq;
using Marrowick.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Marrowick.Content;

/// <summary>A folder of pictures that were drawn before, so that only changed drawings are drawn again.</summary>
internal sealed class DrawingCache(string folder)
{
    /// <summary>Other checkouts may have another painter, and share the folder.</summary>
    private static readonly string s_Tools =
        $"{ReadPainter()} {typeof(SKSvg).Assembly.GetName().Version} {typeof(SKCanvas).Assembly.GetName().Version}";

    private readonly BuildCache m_Pictures = new(folder);

    /// <summary>How many were not there yet.</summary>
    public int DrawnCount => m_Pictures.MadeCount;

    /// <summary>In the order of the drawings.</summary>
    public DrawnPicture[] GetPictures(IReadOnlyList<Drawing> drawings) =>
        [.. drawings.AsParallel().AsOrdered().Select(GetPicture)];

    /// <summary>Deletes pictures that no build has used for long.</summary>
    public void Tidy()
    {
        m_Pictures.Tidy();
        Log.Info($"{m_Pictures.UsedCount} drawings, {DrawnCount} of them drawn anew");
    }

    private static string ReadPainter()
    {
        using var source = new StreamReader(typeof(Painter).Assembly.GetManifestResourceStream("Painter.cs")!);
        return source.ReadToEnd();
    }

    private DrawnPicture GetPicture(Drawing drawing)
    {
        var document = drawing.Document.ToString(SaveOptions.DisableFormatting);
        return m_Pictures.Get(drawing.Name, $"{s_Tools} {drawing.Density} {drawing.Area} {document}",
            () => Painter.Draw(drawing), (picture, stream) => picture.Write(stream), DrawnPicture.Read);
    }
}
