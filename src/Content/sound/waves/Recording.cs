using Marrowick.Engine;

namespace Marrowick.Content;

/// <summary>Rendered sound as a file.</summary>
/// <param name="Length">Samples of one pass, without the margins.</param>
internal sealed record Recording(byte[] File, int Length, bool Loops)
{
    /// <summary>
    /// Samples of a loop that the file repeats at both ends, so that compression leaves no audible seam.
    /// </summary>
    private const int Margin = 4096;

    public static Recording Make(float[][] sides, bool loops, float quality)
    {
        var heard = loops
            ? Array.ConvertAll(sides, side => (float[])[.. side[^Margin..], .. side, .. side[..Margin]])
            : sides;
        return new Recording(VorbisFile.Write(heard, quality), sides[0].Length, loops);
    }

    public static Recording[] ReadAll(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        var all = new Recording[reader.ReadInt32()];
        for (var i = 0; i < all.Length; i++)
        {
            var (length, loops) = (reader.ReadInt32(), reader.ReadBoolean());
            all[i] = new Recording(new byte[reader.ReadInt32()], length, loops);
            stream.ReadExactly(all[i].File);
        }
        return all;
    }

    public static void WriteAll(Recording[] all, Stream stream)
    {
        using var writer = new BinaryWriter(stream);
        writer.Write(all.Length);
        foreach (var recording in all)
        {
            writer.Write(recording.Length);
            writer.Write(recording.Loops);
            writer.Write(recording.File.Length);
            writer.Write(recording.File);
        }
    }

    public SoundClip ToClip() =>
        Loops ? new SoundClip(File, Margin, Margin + Length, Margin) : new SoundClip(File, 0, Length);
}
