/*
 * Copies the authored partial order flag and the entity of the linked service point into the
 * station's component when setup completes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class OrderCollectorStationComponentView : AComponentView<OrderCollectorStationComponent>
{
    [Authored] internal CustomerServicePointComponentView m_ServicePoint;
    [Authored] internal bool m_CanServePartialOrders;

    protected override void Complete()
    {
        m_Component.servicePoint = m_ServicePoint.Entity;
        m_Component.canServePartialOrders = m_CanServePartialOrders;
    }
}
