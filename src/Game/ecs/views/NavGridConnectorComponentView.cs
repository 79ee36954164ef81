using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Finds its two grids by name, so that it can be part of a template.</summary>
public sealed class NavGridConnectorComponentView : AComponentView<NavGridConnectorComponent>
{
    public string originNavGridName = "";
    public string destinationNavGridName = "";

    protected override void Complete()
    {
        m_Component.origin = Find(originNavGridName, m_Component.origin);
        m_Component.destination = Find(destinationNavGridName, m_Component.destination);
    }

    private static NavGrid? Find(string name, NavGrid? authored)
    {
        var owner = Runtime.Scenes.FindObject(name);
        var grid = owner == null ? null : owner.GetComponent<NavGrid>();
        return grid == null ? authored : grid;
    }
}
