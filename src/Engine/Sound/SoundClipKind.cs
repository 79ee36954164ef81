/*
 * Stores a clip as four integers followed by its sound file. Decoding reads just the integers,
 * which suffice to build the clip, and creating then names that same object.
 */
namespace Marrowick.Engine;

/// <summary>Stores the properties needed before playback, then the original file, which is read to play it.</summary>
internal sealed class SoundClipKind() : AssetKind("sound", ".sound", typeof(SoundClip))
{
    /// <summary>
    /// Cannot be mistaken for a position, since a clip rejects a start below 0 and a loop start
    /// before its start.
    /// </summary>
    private const int NoLoop = -1;

    public override bool IsCompressed => true;

    /// <summary>
    /// 16 bytes, which must match the integers that are written first and read back in the same
    /// order.
    /// </summary>
    public override int HeadLength => 4 * sizeof(int);

    public override byte[] Write(EngineObject asset, DocumentWriter writer)
    {
        var clip = (SoundClip)asset;
        using var stream = new MemoryStream();
        var file = new BinaryWriter(stream);
        file.Write(clip.Channels);
        file.Write(clip.Start);
        file.Write(clip.End);
        file.Write(clip.LoopStart ?? NoLoop);
        file.Write(clip.File.Read());
        return stream.ToArray();
    }

    public override object Decode(byte[] content, string place)
    {
        var file = new BinaryReader(new MemoryStream(content));
        var (channels, start, end, loopStart) =
            (file.ReadInt32(), file.ReadInt32(), file.ReadInt32(), file.ReadInt32());
        // The constructor checks the range, so a stored end that is not after the start throws
        // here.
        return new SoundClip(new StoredBytes(), channels, start, end, loopStart == NoLoop ? null : loopStart);
    }

    public override StoredBytes BytesOf(EngineObject asset) => ((SoundClip)asset).File;

    public override EngineObject Create(string name, object decoded, DocumentReader reader)
    {
        var clip = (SoundClip)decoded;
        clip.Name = name;
        return clip;
    }
}
