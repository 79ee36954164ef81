using System.IO.Compression;
using System.IO.Hashing;
using System.Security.Cryptography;
using System.Text;

namespace Marrowick.Engine;

/// <summary>
/// The file of a bundle: a zip archive whose comment is the bundle's name. It may come from an untrusted source, so
/// everything is checked. Entries can be read from any thread.
/// </summary>
internal sealed class BundleArchive : IDisposable
{
    public const int LargestEntry = 256 << 20;

    /// <summary>Greatest compression ratio that deflate can reach. More is an attempt to fill the memory.</summary>
    private const int StrongestPacking = 1100;

    /// <summary>
    /// In bytes. Smaller files are read completely into memory, which makes loading hundreds of small shapes three
    /// times faster.
    /// </summary>
    private const int LargestHeld = 1 << 19;

    /// <summary>
    /// Separates the checksum at the start of an entry's comment from the names. Not allowed in names.
    /// </summary>
    private const char SealEnd = '\t';

    // Fixed date, so that equal content gives equal files and only real changes count as changes.
    private static readonly DateTimeOffset s_Date = new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly ZipArchive m_Zip;
    private readonly Lock m_Lock = new();
    private bool m_IsClosed;
    private volatile bool m_IsDamaged;

    private BundleArchive(ZipArchive zip, string fileName)
    {
        m_Zip = zip;
        Entries = zip.Entries;
        if (Entries.Any(IsMisnamed))
            throw new InvalidDataException("Its list of names is damaged.");
        Name = AssetName.IsSound(zip.Comment) ? zip.Comment : fileName;
    }

    public string Name { get; }

    public IReadOnlyList<ZipArchiveEntry> Entries { get; }

    /// <summary>True when an entry could not be read.</summary>
    public bool IsDamaged => m_IsDamaged;

    /// <summary>Throws when the file is no archive or has damaged names.</summary>
    public static BundleArchive Open(string file)
    {
        Stream stream = new FileInfo(file).Length <= LargestHeld
            ? new MemoryStream(File.ReadAllBytes(file))
            : new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        try
        {
            return new BundleArchive(new ZipArchive(stream), Path.GetFileName(file));
        }
        catch
        {
            stream.Dispose();
            throw;
        }
    }

    /// <summary>Returns the part names that <see cref="Put"/> has written, without reading the content.</summary>
    public static IEnumerable<string> PartsIn(ZipArchiveEntry entry) =>
        entry.Comment[(entry.Comment.IndexOf(SealEnd) + 1)..].Split('\n', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Returns 128 bits of a hash of the content, as in the manifest.</summary>
    public static string HashOf(ReadOnlySpan<byte> file) =>
        Convert.ToHexStringLower(SHA256.HashData(file).AsSpan(0, 16));

    /// <param name="isCompressed">Whether compressing the content again would only cost time.</param>
    public static void Put(ZipArchive zip, string name, byte[] content, string[] parts, bool isCompressed)
    {
        var entry = zip.CreateEntry(name, isCompressed ? CompressionLevel.NoCompression : CompressionLevel.Optimal);
        entry.LastWriteTime = s_Date;
        entry.Comment = Seal(name, string.Join('\n', parts));
        if (!PartsIn(entry).SequenceEqual(parts))
            throw new InvalidOperationException($"{name} has more parts than its entry can name.");
        using var stream = entry.Open();
        stream.Write(content);
    }

    /// <param name="most">Reads only so many bytes from the start. These are not checked for damage.</param>
    public byte[] Read(ZipArchiveEntry entry, int most = int.MaxValue) => Read(() =>
    {
        var content = new byte[Math.Min(LengthOf(entry), most)];
        Unpack(entry, content);
        return content;
    });

    /// <summary>Reads an entry that is only needed for a moment.</summary>
    public Stream Open(ZipArchiveEntry entry) =>
        Read(() => new NativeStream(LengthOf(entry), content => Unpack(entry, content)));

    public void Dispose()
    {
        lock (m_Lock)
        {
            m_IsClosed = true;
            m_Zip.Dispose();
        }
    }

    private T Read<T>(Func<T> read)
    {
        lock (m_Lock)
        {
            if (m_IsClosed)
                throw new InvalidDataException($"The bundle {Name} was closed meanwhile.");
            try
            {
                return read();
            }
            catch
            {
                m_IsDamaged = true;
                throw;
            }
        }
    }

    /// <summary>
    /// Adds a checksum, since zip archives have one for the content of an entry but not for its name.
    /// </summary>
    private static string Seal(string name, string parts) =>
        $"{Crc32.HashToUInt32(Encoding.UTF8.GetBytes(name + parts)):x8}{SealEnd}{parts}";

    private static bool IsMisnamed(ZipArchiveEntry entry) =>
        entry.Comment.Split(SealEnd, 2) is [_, var parts] && entry.Comment != Seal(entry.FullName, parts);

    private static int LengthOf(ZipArchiveEntry entry)
    {
        if (entry.Length > LargestEntry || entry.Length > entry.CompressedLength * StrongestPacking)
            throw new InvalidDataException($"It claims to hold {entry.Length} bytes.");
        return (int)entry.Length;
    }

    private static void Unpack(ZipArchiveEntry entry, Span<byte> content)
    {
        using var stream = entry.Open();
        stream.ReadExactly(content);
        if (content.Length == entry.Length && Crc32.HashToUInt32(content) != entry.Crc32)
            throw new InvalidDataException("Its bytes are damaged.");
    }
}
