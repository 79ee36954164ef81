using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mat under a couple in line, which shows that both want one table. It comes and goes with their signs.</summary>
public sealed class CoupleMat : Component
{
    [Authored] internal SpriteRenderer m_Picture = null!;

    private readonly List<ColourMark> m_Marks = [];

    protected override void Enabled() => m_Picture.IsEnabled = false;

    protected override void LateFrame()
    {
        m_Marks.Clear();
        SceneObject.Parent!.FindAllBelow(m_Marks);
        var numShown = 0;
        foreach (var mark in m_Marks)
            numShown += mark.IsShown ? 1 : 0;
        m_Picture.IsEnabled = numShown > 1;
    }
}
