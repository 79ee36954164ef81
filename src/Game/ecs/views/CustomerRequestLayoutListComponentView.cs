/*
 * Resolves the authored layout objects to entity ids before the component is added to the entity.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CustomerRequestLayoutListComponentView : AComponentView<CustomerRequestLayoutListComponent>
{
    [Authored] internal SceneObject?[] m_Layouts = [];

    protected override void Complete() => m_Component.layoutIds = GameEntityLink.GetEntityIds(m_Layouts);
}
