namespace Marrowick.Content;

/// <summary>Icon of the program on the desktop.</summary>
internal static class ProgramIcon
{
    private const string Name = "program-icon";

    /// <summary>Also saves it in the format of Windows, beside the given file.</summary>
    public static void Save(ProjectFiles files, DrawingCache cache, string file)
    {
        var drawings = new DrawingSet(new DrawingDocuments(files).Shared, []).Drawings;
        cache.GetPictures([drawings.Single(drawing => drawing.Name == Name)])[0].Picture.SavePng(file);
        File.WriteAllBytes(Path.ChangeExtension(file, ".ico"), WrapForWindows(File.ReadAllBytes(file)));
    }

    /// <summary>An ICO file can contain a PNG file of 256 × 256 pixels, which it calls 0 × 0.</summary>
    private static byte[] WrapForWindows(byte[] png)
    {
        const short icon = 1, count = 1, planes = 1, bitsPerPixel = 32;
        const int headerLength = 22;
        using var content = new MemoryStream();
        using var writer = new BinaryWriter(content);
        writer.Write((short)0);
        writer.Write(icon);
        writer.Write(count);
        writer.Write(0);
        writer.Write(planes);
        writer.Write(bitsPerPixel);
        writer.Write(png.Length);
        writer.Write(headerLength);
        writer.Write(png);
        return content.ToArray();
    }
}
