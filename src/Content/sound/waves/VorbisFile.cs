/*
 * Encodes channels of equal length into one Ogg stream in memory. Write sends the three Vorbis
 * headers first, then silence, then the sound in portions; packets go from the encoder to the Ogg
 * stream, and WritePages moves finished pages to the file.
 */
using Marrowick.Engine;
using OggVorbisEncoder;

namespace Marrowick.Content;

/// <summary>Encodes sound as Ogg Vorbis.</summary>
internal static class VorbisFile
{
    /// <summary>Samples that the encoder drops at the start.</summary>
    private const int Swallowed = 1024;

    private const int Portion = 4096;

    /// <param name="quality">From 0 to 1.</param>
    public static byte[] Write(float[][] sides, float quality)
    {
        using var file = new MemoryStream();
        var info = VorbisInfo.InitVariableBitRate(sides.Length, Mixer.SampleRate, quality);
        var pages = new OggStream(1);
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        // Flushes the headers, because Vorbis audio must begin on a new page.
        WritePages(pages, file, isLast: true);

        var encoder = ProcessingState.Create(info);
        // The encoder drops this silence instead of the first samples of the sound.
        encoder.WriteData([.. sides.Select(_ => new float[Swallowed])], Swallowed);
        for (var start = 0; start < sides[0].Length; start += Portion)
        {
            // 10,000 samples go in as 4096, 4096 and 1808.
            var count = Math.Min(Portion, sides[0].Length - start);
            encoder.WriteData([.. sides.Select(side => side.AsSpan(start, count).ToArray())], count);
            WritePackets(encoder, pages, file);
        }
        encoder.WriteEndOfStream();
        WritePackets(encoder, pages, file);
        WritePages(pages, file, isLast: true);
        return file.ToArray();
    }

    private static void WritePackets(ProcessingState encoder, OggStream pages, Stream file)
    {
        while (encoder.PacketOut(out var packet))
        {
            pages.PacketIn(packet);
            WritePages(pages, file, isLast: false);
        }
    }

    private static void WritePages(OggStream pages, Stream file, bool isLast)
    {
        // With isLast, pages come out even if they are not full; otherwise the rest waits for more
        // packets.
        while (pages.PageOut(out var page, isLast))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
