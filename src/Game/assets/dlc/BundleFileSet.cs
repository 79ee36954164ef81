using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Names of bundle files, each once.</summary>
public sealed class BundleFileSet
{
    public const string kManifestFileName = BundleManifest.BundleName;

    private readonly List<string> m_FileNames = [];

    public bool ContainsAny => m_FileNames.Count > 0;

    public bool ContainsManifest => m_FileNames.Contains(kManifestFileName);

    /// <summary>False for one that is there already.</summary>
    public bool Add(string fileName)
    {
        if (m_FileNames.Contains(fileName))
            return false;
        m_FileNames.Add(fileName);
        return true;
    }

    /// <summary>False for one that was not there.</summary>
    public bool Remove(string fileName) => m_FileNames.Remove(fileName);

    /// <returns>How many have gone.</returns>
    public int RemoveAll(Predicate<string> match) => m_FileNames.RemoveAll(match);
}
