/*
 * Gives the renderer on the same object a random entry of colors on enabling, at the start and,
 * through DelayedCallbackExecutor, after the map node has loaded data.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets a random colour each time the object is enabled.</summary>
public sealed class SetRandomMaterialInstanceColor : Component
{
    [Authored] internal Colour[] colors = [];

    private MapStreamingNode? m_Node;

    public void SetRandomInstanceColor()
    {
        // The delayed call can arrive after this component was destroyed, hence the check of this.
        // An empty list leaves the colour unchanged.
        var renderer = this == null || colors.Length == 0 ? null : GetComponent<Renderer>();
        if (renderer != null)
            renderer.SetColour(colors[Runtime.Random.Range(0, colors.Length)]);
    }

    protected override void Enabled() => SetRandomInstanceColor();

    protected override void Started()
    {
        SetRandomInstanceColor();
        m_Node = GetComponent<MapStreamingNode>();
        if (m_Node != null)
            m_Node.OnDataLoaded += OnDataLoaded;
    }

    protected override void Destroyed()
    {
        if (m_Node != null)
            m_Node.OnDataLoaded -= OnDataLoaded;
    }

    private void OnDataLoaded(MapStreamingNode node) => DelayedCallbackExecutor.Instance.Add(SetRandomInstanceColor);
}
