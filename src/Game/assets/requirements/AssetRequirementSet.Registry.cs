using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Registry of all sets by name.</summary>
public partial class AssetRequirementSet
{
    private static Registry Known => GameState.Of<Registry>();

    /// <summary>Replaces a set with the same name.</summary>
    public static void SetInstance(AssetRequirementSet? nextInstance)
    {
        if (nextInstance != null && nextInstance.Name.Length > 0)
            Known.Instances[nextInstance.Name] = nextInstance;
        else
            DebugUtils.LogError(
                $"AssetRequirementSet.SetInstance: Set is null or has empty name. nextInstance={nextInstance}");
    }

    public static void SetInstances(IEnumerable<AssetRequirementSet> requirementSets)
    {
        foreach (var set in requirementSets)
            SetInstance(set);
    }

    /// <summary>Does nothing when another set with this name is registered.</summary>
    public static void RemoveInstance(AssetRequirementSet previousInstance)
    {
        if (ReferenceEquals(Known.Instances.GetValueOrDefault(previousInstance.Name), previousInstance))
            Known.Instances.Remove(previousInstance.Name);
    }

    /// <summary>Finds scheduled and built-in sets, too.</summary>
    public static AssetRequirementSet? GetInstance(string name)
    {
        if (Known.Instances.TryGetValue(name, out var known))
            return known;
        var found = FindInstance(name);
        if (found == null)
            found = Runtime.Bundles.BuiltIn.Load<AssetRequirementSet>(name);
        if (found != null)
            SetInstance(found);
        return found;
    }

    /// <summary>Searches the sets scheduled in the loaded scenes, and their descendants.</summary>
    public static AssetRequirementSet? FindInstance(string name) => Runtime.Scenes.FindAll<BundleScheduler>()
        .SelectMany(static scheduler => scheduler.ScheduledSets)
        .Select(root => FindInstanceInTree(root, name))
        .FirstOrDefault(Live.Exists);

    public static AssetRequirementSet? FindInstanceInTree(AssetRequirementSet root, string name) =>
        BuildTree(root).Find(set => set.Name == name);

    /// <summary>Returns the set and its descendants, depth first and without duplicates.</summary>
    public static List<AssetRequirementSet> BuildTree(AssetRequirementSet root)
    {
        var visitedNodes = new List<AssetRequirementSet>();
        Visit(root);
        return visitedNodes;

        // Sets may contain circular references.
        void Visit(AssetRequirementSet? set)
        {
            if (set == null || visitedNodes.Contains(set))
                return;
            visitedNodes.Add(set);
            foreach (var child in set.ChildRequirements.ToArray())
                Visit(child);
        }
    }

    public void ResetState()
    {
        SetInstance(this);
        UpdateLoadedBundlesInTree();
    }

    private sealed class Registry
    {
        public readonly Dictionary<string, AssetRequirementSet> Instances = [];
    }
}
