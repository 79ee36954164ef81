/*
 * Queues step files by path, opens their bundle and reads them one at a time. Update starts the
 * work; after that, each finished load starts the next until the queue is empty and
 * OnConfigAssetsLoaded is raised. Tutorials that name the same file share one read and one array
 * of steps. A file that fails is logged and skipped, so the pass still ends.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reads the tutorials' step files one after the other once their bundle is open.</summary>
public sealed class TutorialConfigLoader
{
    public const string BundleName = "bundle_tutorials";

    /// <summary>
    /// Rows whose id begins with this text are left out.
    /// </summary>
    private const string SkippedStep = "#!$";

    private readonly TutorialConfigComboStepGenerator m_ConfigComboStepGenerator = new();

    /// <summary>Ids of tutorials whose steps are not read yet, by file.</summary>
    private readonly OrderedDictionary<AssetPath, List<int>> m_TutorialAssetPathToIdLookUp = [];

    private bool m_RequestedBundleOpen;
    /// <summary>
    /// True from the request for a file until its callback, so that Update does not start a second
    /// read.
    /// </summary>
    private bool m_IsReading;
    private bool m_IsPassComplete = true;

    /// <summary>Raised when all files have been processed, including invalid ones.</summary>
    public event Action? OnConfigAssetsLoaded;

    public event Action<int, TutorialStepConfig[]>? OnSingleTutorialStepsLoaded;

    /// <summary>Queues the tutorials' step files. Files already in the queue are still read.</summary>
    public void OnTutorialConfigsLoaded(IReadOnlyDictionary<int, TutorialData> tutorialConfigs)
    {
        foreach (var (id, data) in tutorialConfigs)
        {
            if (data.tutorialConfig.GetAsset("steps") is not { } asset)
            {
                DebugUtils.LogError($"Tutorial {data.tutorialConfig} has no steps.");
                continue;
            }
            // One entry per path: if tutorials 3 and 8 use the same file, it is loaded once with
            // the ids 3 and 8.
            if (!m_TutorialAssetPathToIdLookUp.TryGetValue(asset.Path, out var ids))
                m_TutorialAssetPathToIdLookUp[asset.Path] = ids = [];
            if (!ids.Contains(id))
                ids.Add(id);
        }
        // Allows the bundle to be requested again and starts a new pass. m_IsReading stays as it
        // is, since a load may still be under way.
        m_RequestedBundleOpen = false;
        m_IsPassComplete = false;
    }

    public void Update()
    {
        if (m_IsPassComplete || m_IsReading)
            return;
        var bundles = DLCController.Instance.BundleQueue;
        // The empty queue counts as ready, so a pass with no files, or one cleared after a failed
        // open, still completes without the bundle.
        if (m_TutorialAssetPathToIdLookUp.Count == 0 || bundles.IsOpened(BundleName))
        {
            LoadNextTutorialConfigAsset();
        }
        else if (!m_RequestedBundleOpen)
        {
            m_RequestedBundleOpen = true;
            bundles.QueueForOpen(BundleName, priority: 0, OnBundleOpened);
        }
    }

    /// <summary>Returns the steps in file order.</summary>
    internal TutorialStepConfig[] ReadSteps(string text)
    {
        var steps = new List<TutorialStepConfig>();
        // Expects an object "TutorialSteps" with step ids as keys. Without it the result is an
        // empty array, which is still reported for each tutorial.
        if (Json.ParseObject(text)?.GetValueOrDefault("TutorialSteps") is not Dictionary<string, object?> rows)
            return [];
        foreach (var (stepId, row) in rows)
        {
            if (stepId.StartsWith(SkippedStep, StringComparison.Ordinal) || row is not Dictionary<string, object?> members)
                continue;
            var parser = new DictParser(members, typeof(TutorialStepConfig));
            if (m_ConfigComboStepGenerator.GetIsStepAComboStep(parser))
                m_ConfigComboStepGenerator.ExtrapolateConfigStepsFromComboStepConfig(parser, stepId, steps);
            else
                steps.Add(TutorialStepConfig.Parse(parser, stepId));
        }
        return [.. steps];
    }

    /// <summary>Starts reading. If the bundle is missing, the game runs without tutorials.</summary>
    private void OnBundleOpened(string bundleName, OpenResult result, OpenBundleBreadcrumb breadcrumb)
    {
        if (result != OpenResult.Succeeded)
            m_TutorialAssetPathToIdLookUp.Clear();
    }

    private void LoadNextTutorialConfigAsset()
    {
        if (m_TutorialAssetPathToIdLookUp.Count == 0)
        {
            m_IsPassComplete = true;
            InvokeUtils.ProtectedInvoke(OnConfigAssetsLoaded);
            return;
        }
        // Set before the request: if the callback ran within the call, setting it afterwards would
        // leave it true and block Update.
        m_IsReading = true;
        DLCController.Instance.AssetLoader.LoadAsync<TextAsset>(
            m_TutorialAssetPathToIdLookUp.GetAt(0).Key, OnASingleTutorialConfigLoaded, instantiateIfPrefab: true);
    }

    private void OnASingleTutorialConfigLoaded(AssetPath path, TextAsset? tutorialConfigFileText)
    {
        m_IsReading = false;
        // A path no longer in the queue ends the chain here, and the next Update resumes it
        // because m_IsReading is already false.
        if (!m_TutorialAssetPathToIdLookUp.Remove(path, out var ids))
            return;
        if (tutorialConfigFileText == null)
        {
            DebugUtils.LogError(
                "TutorialConfigLoader::OnASingleTutorialConfigLoaded() - Failed to load tutorial config: " + path.name);
        }
        else
        {
            // An exception while parsing comes before the loop, so none of the file's tutorials
            // are reported, but the next file is still read.
            try
            {
                var steps = ReadSteps(tutorialConfigFileText.Text);
                foreach (var id in ids)
                    InvokeUtils.ProtectedInvoke(OnSingleTutorialStepsLoaded, id, steps);
            }
            catch (Exception exception)
            {
                DebugUtils.LogError($"The steps in {path} cannot be read.", forwardedException: exception);
            }
        }
        LoadNextTutorialConfigAsset();
    }
}
