/*
 * Stores the entity id of another scene object, linking an entity to it if needed.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class LocationEntityComponentView : AComponentView<LocationEntityComponent>
{
    [Authored] internal SceneObject m_LocationGameObject;

    protected override void Complete() =>
        m_Component.locationEntityId = GameEntityLink.LinkEntity(m_LocationGameObject).id.value;
}
