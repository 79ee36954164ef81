using System.Xml.Linq;
using Marrowick.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Marrowick.Content;

/// <summary>
/// Cache of drawn pictures and packed atlases, so that only changed drawings are drawn and packed again.
/// </summary>
internal sealed class DrawingCache(string folder)
{
    /// <summary>Identifies the drawing code: checkouts with other code share the folder.</summary>
    private static readonly string s_Tools =
        $"{ReadSource("Painter.cs")} {typeof(SKSvg).Assembly.GetName().Version} {typeof(SKCanvas).Assembly.GetName().Version}";

    private static readonly string s_Packer =
        string.Concat(new[] { "AtlasSheet.cs", "SheetPacker.cs", "TextureForm.cs" }.Select(ReadSource));

    private readonly BuildCache m_Pictures = new(folder);
    private readonly BuildCache m_Sheets = new(Path.Combine(folder, "sheets"));

    /// <summary>Number of pictures that had to be drawn.</summary>
    public int DrawnCount => m_Pictures.MadeCount;

    /// <summary>Returns the pictures in the order of the drawings.</summary>
    public DrawnPicture[] GetPictures(IReadOnlyList<Drawing> drawings) =>
        [.. ParallelWork.Run(drawings, GetPicture)];

    /// <summary>Returns the atlas with all drawings, in their order.</summary>
    public AtlasSheet GetSheet(IReadOnlyList<Drawing> drawings) => m_Sheets.Get(
        drawings[0].Name, s_Tools + s_Packer + string.Concat(drawings.Select(FactsOf)),
        () => AtlasSheet.Pack(GetPictures(drawings)), static (sheet, stream) => sheet.Write(stream), AtlasSheet.Read);

    /// <summary>Deletes files that no build has used for long.</summary>
    public void Tidy()
    {
        m_Pictures.Tidy();
        m_Sheets.Tidy();
        Log.Info($"{m_Sheets.UsedCount} atlases, {m_Sheets.MadeCount} of them packed anew, with {DrawnCount} new drawings");
    }

    private static string ReadSource(string file)
    {
        using var source = new StreamReader(typeof(DrawingCache).Assembly.GetManifestResourceStream(file)!);
        return source.ReadToEnd();
    }

    /// <summary>Everything that the picture depends on; part of the cache key.</summary>
    private static string FactsOf(Drawing drawing) =>
        $"{drawing.Density} {drawing.Area} {drawing.Document.ToString(SaveOptions.DisableFormatting)}";

    private DrawnPicture GetPicture(Drawing drawing) => m_Pictures.Get(
        drawing.Name, $"{s_Tools} {FactsOf(drawing)}", () => Painter.Draw(drawing), static (picture, stream) => picture.Write(stream),
        DrawnPicture.Read);
}
