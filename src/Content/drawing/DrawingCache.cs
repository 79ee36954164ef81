using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using System.Xml.Linq;
using Marrowick.Engine;
using SkiaSharp;
using Svg.Skia;

namespace Marrowick.Content;

/// <summary>A folder of pictures that were drawn before, so that only changed drawings are drawn again.</summary>
internal sealed class DrawingCache(string folder)
{
    private static readonly string s_Tools =
        $"{Painter.Version} {typeof(SKSvg).Assembly.GetName().Version} {typeof(SKCanvas).Assembly.GetName().Version}";

    private readonly HashSet<string> m_Used = [];
    private int m_DrawnCount;

    /// <summary>How many were not there yet.</summary>
    public int DrawnCount => m_DrawnCount;

    /// <summary>In the order of the drawings.</summary>
    public DrawnPicture[] GetPictures(IReadOnlyList<Drawing> drawings)
    {
        Directory.CreateDirectory(folder);
        return [.. drawings.AsParallel().AsOrdered().Select(GetPicture)];
    }

    /// <summary>Ends pictures of drawings that are no longer there.</summary>
    public void Tidy()
    {
        foreach (var file in Directory.EnumerateFiles(folder).Where(file => !m_Used.Contains(file)))
            File.Delete(file);
        Log.Info($"{m_Used.Count} drawings, {m_DrawnCount} of them drawn anew");
    }

    private DrawnPicture GetPicture(Drawing drawing)
    {
        var file = Path.Combine(folder, $"{drawing.Name}-{HashOf(drawing)}");
        lock (m_Used)
            m_Used.Add(file);
        if (File.Exists(file) && Read(file) is { } known)
            return known;

        var picture = Painter.Draw(drawing);
        Interlocked.Increment(ref m_DrawnCount);
        // Whoever is stopped while writing leaves no half picture behind.
        var draft = file + ".draft";
        using (var stream = new ZLibStream(File.Create(draft), CompressionLevel.Fastest))
            picture.Write(stream);
        File.Move(draft, file, overwrite: true);
        return picture;
    }

    /// <summary>Null for a damaged file.</summary>
    private static DrawnPicture? Read(string file)
    {
        try
        {
            // Read to its end, for there stands the check sum.
            var whole = new MemoryStream();
            using (var stream = new ZLibStream(File.OpenRead(file), CompressionMode.Decompress))
                stream.CopyTo(whole);
            whole.Position = 0;
            return DrawnPicture.Read(whole);
        }
        catch (Exception fault) when (fault is InvalidDataException or EndOfStreamException)
        {
            Log.Info($"{file} is damaged: {fault.Message}");
            return null;
        }
    }

    private static string HashOf(Drawing drawing)
    {
        var document = drawing.Document.ToString(SaveOptions.DisableFormatting);
        var text = $"{s_Tools} {drawing.Density} {drawing.Area} {document}";
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text)).AsSpan(0, 12));
    }
}
