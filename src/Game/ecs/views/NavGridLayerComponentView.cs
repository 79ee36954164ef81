/*
 * Falls back to a grid found in the scenes when none is authored.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class NavGridLayerComponentView : AComponentView<NavGridLayerComponent>
{
    protected override void Complete()
    {
        if (m_Component.navGrid == null)
            m_Component.navGrid = Runtime.Scenes.Find<NavGrid>();
    }
}
