using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets the object at which a station's loot is placed.</summary>
public sealed class LootSpawnComponentView : AComponentView<LootSpawnComponent>
{
    [Authored] internal bool m_IsReplaceLocation = true;
    [Authored] internal SceneObject m_Location;

    public SceneObject Location => m_Location;

    protected override void Complete()
    {
        if (m_IsReplaceLocation)
            m_Component.locationId = GameEntityLink.LinkEntity(m_Location).id.value;
    }
}
