using Marrowick.Engine;

namespace Marrowick.Game;

public static class VenueUtils
{
    /// <summary>Activates the objects of one venue and deactivates those of the others.</summary>
    public static void ShowVenueSpecificObjects(VenueSpecificObject[] objects, int venueId)
    {
        foreach (var entry in objects)
            GameObjectUtils.LazySetActive(entry.m_GameObject, entry.m_VenueId == venueId);
    }

    public sealed class VenueSpecificObject
    {
        public int m_VenueId;
        public SceneObject? m_GameObject;
    }
}
