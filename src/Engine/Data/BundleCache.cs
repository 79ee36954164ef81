/*
 * Downloads bundles and keeps them on disk, so that a later request for the same content needs no
 * transfer. Open first checks on a worker whether the file is there and intact; if so, it goes
 * straight to the bundle list. Otherwise Fetch downloads it, Keep compares and writes it, and only
 * then is it opened. The expected hash is the end of the file name, so no separate index is
 * needed.
 */
namespace Marrowick.Engine;

/// <summary>
/// A cache of bundles from web servers. Each is a file named NAME-HASH. The caller provides the expected hash; content
/// with another one is neither kept nor opened.
/// </summary>
public sealed class BundleCache
{
    /// <summary>
    /// Two digits for each of the 16 bytes that BundleArchive.HashOf returns. Keep relies on it to
    /// cut the hash off a path.
    /// </summary>
    private const int HashLength = 32;

    /// <summary>In seconds.</summary>
    private const double TimeOut = 300;

    /// <summary>Number of attempts when a transfer is interrupted or has the wrong content.</summary>
    private const int MostTransfers = 2;

    private readonly string m_Folder;
    private readonly BundleList m_Bundles;
    private readonly Workers m_Workers;
    private readonly Web m_Web;

    internal BundleCache(string folder, BundleList bundles, Workers workers, Web web)
    {
        (m_Folder, m_Bundles, m_Workers, m_Web) = (folder, bundles, workers, web);
        WholeFile.RemoveUnfinished(folder);
    }

    /// <summary>Returns true when the file exists. Its content is checked when it is opened.</summary>
    public bool Holds(string name, string hash) => File.Exists(PathOf(name, hash));

    /// <summary>Opens a bundle, and downloads it first if necessary.</summary>
    /// <param name="hash">See <see cref="BundleManifest.HashOf"/>.</param>
    public LoadOperation<Bundle> Open(Uri address, string name, string hash)
    {
        var file = PathOf(name, hash);
        var operation = new LoadOperation<Bundle>();
        var call = new WebCall(address) { TimeOut = TimeOut, Progress = ShowProgress };
        // A check that throws, for instance because the file cannot be read, counts as a missing
        // file and leads to a download.
        m_Workers.Run(() => IsWhole(file, hash), Begin, _ => Begin(isWhole: false));
        return operation;

        void Begin(bool isWhole)
        {
            if (isWhole)
                OpenFile(file, operation);
            else
                Fetch(call, file, operation, MostTransfers);
        }

        void ShowProgress(long received, long length)
        {
            operation.BytesReceived = received;
            // Stays 0 while the length is unknown. For example, 512 of 2048 bytes give 0.25; more
            // bytes than announced still give 1.
            operation.Progress = length > 0 ? Math.Min(1, (float)received / length) : 0;
        }
    }

    /// <summary>Deletes all files. Open bundles stay open.</summary>
    public void Clear()
    {
        try
        {
            if (Directory.Exists(m_Folder))
                Array.ForEach(Directory.GetFiles(m_Folder), File.Delete);
        }
        catch (Exception fault) when (WholeFile.IsDiskFault(fault))
        {
            Log.Warning($"{m_Folder} cannot be cleared: {fault.Message}");
        }
    }

    private static bool IsWhole(string file, string hash)
    {
        if (!File.Exists(file))
            return false;
        if (BundleArchive.HashOf(File.ReadAllBytes(file)) == hash)
            return true;
        Log.Warning($"{file} is damaged and will be fetched again.");
        // Without this, Holds would go on returning true for the damaged file.
        File.Delete(file);
        return false;
    }

    private void Fetch(WebCall call, string file, LoadOperation<Bundle> operation, int transfersLeft)
    {
        // Only a missing answer or wrong content is worth another transfer. An unsuccessful status
        // or an exception from Keep ends the operation at once with null.
        m_Web.Send(call, answer =>
        {
            if (answer is null)
                FetchAgain();
            else if (!answer.IsSuccess)
                GiveUp($"the answer is {answer.Status}");
            else
                m_Workers.Run(() => Keep(file, answer.Body), Go, fault => GiveUp(fault.Message));
        });

        void Go(bool isKept)
        {
            if (isKept)
                OpenFile(file, operation);
            else
                FetchAgain();
        }

        void FetchAgain()
        {
            // Starting with 2, the first failure fetches again with 1 left, and the second gives
            // up.
            if (transfersLeft > 1)
                Fetch(call, file, operation, transfersLeft - 1);
            else
                GiveUp("it did not come as a whole");
        }

        void GiveUp(string reason)
        {
            Log.Warning($"{call.Address} cannot be fetched: {reason}");
            operation.End(null);
        }
    }

    /// <summary>Returns false when the hash is wrong.</summary>
    private static bool Keep(string file, byte[] content)
    {
        if (BundleArchive.HashOf(content) != file[^HashLength..])
            return false;
        WholeFile.Write(file, content);
        // Older versions go only after the new one is written, so a failed write leaves them in
        // place.
        foreach (var older in Directory.GetFiles(Path.GetDirectoryName(file)!, Path.GetFileName(file)[..^HashLength] + "*"))
        {
            // The pattern for "map" also matches "map-night-HASH", which is another bundle. Equal
            // length means that only the hash differs.
            if (older != file && older.Length == file.Length)
                File.Delete(older);
        }
        return true;
    }

    /// <summary>
    /// The result is null when the list refuses the bundle, such as when one of that name is open
    /// already.
    /// </summary>
    private void OpenFile(string file, LoadOperation<Bundle> operation) =>
        m_Bundles.Open(file).Ended += opening => operation.End(opening.Result);

    private string PathOf(string name, string hash)
    {
        // A slash would put the file in a subfolder, where Clear and Keep do not look for it.
        if (!AssetName.IsSound(name) || name.Contains('/'))
            throw new ArgumentException($"\"{name}\" cannot name a bundle.", nameof(name));
        if (hash.Length != HashLength || !hash.All(char.IsAsciiHexDigit))
            throw new ArgumentException($"\"{hash}\" is no hash.", nameof(hash));
        return Path.Combine(m_Folder, $"{name}-{hash}");
    }
}
