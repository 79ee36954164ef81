/*
 * Keeps the saved choice of chest location in step with the location number in
 * VovadazTreasureManager's status. Each VovadazTreasureLocation registers itself here while
 * enabled, and UpdateLocation runs after the initial map load and on each status update. It
 * compares the reported number with the saved one, picks a registered id when needed and saves it.
 * SetAsCurrentClientLocation then has the old and the new location refresh themselves, and they
 * read the saved id back through IsCurrentClientLocation.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Chooses the location of the treasure chest in town. The server only reports a new chest; the location is chosen here
/// and saved on the device.
/// </summary>
public sealed class MapVovadazTreasureManager : MapSceneSingleton<MapVovadazTreasureManager>
{
    /// <summary>Locations by unique id.</summary>
    private readonly Dictionary<string, VovadazTreasureLocation> m_Locations = [];

    public MapVovadazTreasureManager()
    {
        if (MapStreamingManager.InstanceExists)
            MapStreamingManager.Instance!.AddInitialLoadCompleteCallback(UpdateLocation);
        VovadazTreasureManager.Instance.OnDigStatusUpdated += UpdateLocation;
    }

    private static LocalSaveManager Saves => LocalSaveManager.Instance;

    public void UpdateLocation()
    {
        // Until the initial load is complete, locations may still be missing from the dictionary,
        // and a valid saved id would look lost and be replaced.
        if (InstanceOrNull != this || !MapStreamingManager.InstanceExists || MapStreamingManager.Instance!.IsInitialLoad)
            return;
        var (current, chosen) =
            (VovadazTreasureManager.Instance.GetMapLocation(), Saves.GetMapVovadazTreasureClientId());
        var isNew = current != Saves.GetMapVovadazTreasureServerId();
        // The saved location may no longer exist.
        if (!isNew && (current < 0 || m_Locations.ContainsKey(chosen)))
            return;
        // If the saved number is 3 and the status says 4, another location is drawn and 4 is
        // saved. If both are 3 but the saved id is not registered, only the location is drawn
        // again. A change to −1 clears the id.
        var next = current < 0 ? "" : PickRandomClientId(Saves.GetMapVovadazTreasureClientIdNonNull());
        if (isNew)
            Saves.SetMapVovadazTreasureServerId(current);
        SetAsCurrentClientLocation(next);
    }

    public void RegisterLocation(VovadazTreasureLocation location)
    {
        if (!m_Locations.TryAdd(location.uniqueId, location))
            DebugUtils.LogError(
                $"VovadazTreasureManager already contains a location with that unique id: {location.uniqueId}");
    }

    public void UnregisterLocation(VovadazTreasureLocation location)
    {
        // A location whose id was already taken was never added, so it must not remove the one
        // that holds the id.
        if (m_Locations.GetValueOrDefault(location.uniqueId) == location)
            m_Locations.Remove(location.uniqueId);
    }

    public bool IsCurrentClientLocation(string clientId) => Saves.GetMapVovadazTreasureClientId() == clientId;

    /// <param name="clientId">Empty for none.</param>
    public void SetAsCurrentClientLocation(string clientId)
    {
        var previous = Saves.GetMapVovadazTreasureClientId();
        // Saved before the refresh, because UpdateVisibility asks for the saved id.
        Saves.SetMapVovadazTreasureClientId(clientId);
        foreach (var id in (ReadOnlySpan<string>)[previous, clientId])
        {
            if (m_Locations.TryGetValue(id, out var location))
                location.UpdateVisibility();
        }
    }

    /// <summary>Returns a random location other than the old one, if possible.</summary>
    public string PickRandomClientId(string oldClientId)
    {
        string[] others = [.. m_Locations.Keys.Where(id => id != oldClientId)];
        return others.Length == 0 ? oldClientId : others[Runtime.Random.Range(0, others.Length)];
    }

    public VovadazTreasureLocation? GetCurrentChestLocation() =>
        m_Locations.GetValueOrDefault(Saves.GetMapVovadazTreasureClientId());

    public override void Destroy()
    {
        if (VovadazTreasureManager.InstanceOrNull is { } treasure)
            treasure.OnDigStatusUpdated -= UpdateLocation;
        base.Destroy();
    }
}
