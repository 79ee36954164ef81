using OggVorbisEncoder;

namespace Marrowick.Engine.Tests;

/// <summary>Creates small sound files for tests.</summary>
internal static class VorbisFile
{
    /// <summary>Number of samples that the encoder drops.</summary>
    private const int Swallowed = 1024;

    /// <param name="channels">Samples of each channel.</param>
    public static byte[] Make(params float[][] channels)
    {
        var info = VorbisInfo.InitVariableBitRate(channels.Length, Mixer.SampleRate, 0.8f);
        var pages = new OggStream(1);
        pages.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        pages.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        pages.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        using var file = new MemoryStream();
        Write(pages, file, isWhole: true);

        var encoder = ProcessingState.Create(info);
        float[][] padded = [.. channels.Select(row => (float[])[.. new float[Swallowed], .. row])];
        encoder.WriteData(padded, padded[0].Length);
        encoder.WriteEndOfStream();
        while (encoder.PacketOut(out var packet))
        {
            pages.PacketIn(packet);
            Write(pages, file, isWhole: false);
        }
        Write(pages, file, isWhole: true);
        return file.ToArray();
    }

    private static void Write(OggStream pages, MemoryStream file, bool isWhole)
    {
        while (pages.PageOut(out var page, isWhole))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
