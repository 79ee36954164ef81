using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Activates the objects of the selected venue in a scene shared by several venues.</summary>
public sealed class VenueActivator : Component
{
    [Authored] internal List<ObjectActivation> m_ObjectActivations = [];

    protected override void Started()
    {
        var venueId = LevelSelectionController.Instance.GetSelectedVenueId();
        foreach (var activation in m_ObjectActivations)
            GameObjectUtils.LazySetActive(activation.m_GameObject, activation.m_VenueId == venueId);
    }

    public sealed class ObjectActivation
    {
        public SceneObject? m_GameObject;
        public int m_VenueId;
    }
}
