using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Ordered set of bundle file names.</summary>
public sealed class BundleFileSet
{
    public const string kManifestFileName = BundleManifest.BundleName;

    private readonly List<string> m_FileNames = [];

    public bool ContainsAny => m_FileNames.Count > 0;

    public bool ContainsManifest => m_FileNames.Contains(kManifestFileName);

    /// <summary>Returns false for a duplicate.</summary>
    public bool Add(string fileName)
    {
        if (m_FileNames.Contains(fileName))
            return false;
        m_FileNames.Add(fileName);
        return true;
    }

    /// <summary>Returns false when it was not in the set.</summary>
    public bool Remove(string fileName) => m_FileNames.Remove(fileName);

    /// <returns>Number of removed names.</returns>
    public int RemoveAll(Predicate<string> match) => m_FileNames.RemoveAll(match);
}
