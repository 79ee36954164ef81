using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>A guest wears the next skin after that of the last of his kind who is still there.</summary>
public sealed class CustomerColouring : Component
{
    [Authored] internal SkeletonAnimation m_Figure = null!;

    private int m_Skin;

    protected override void Enabled()
    {
        var (present, skins) = (GameState.Of<Shared>().Present, m_Figure.Data!.Skins);
        var last = present.FindLast(other => other.m_Figure.Data == m_Figure.Data);
        m_Skin = last == null ? 0 : (last.m_Skin + 1) % skins.Count;
        SkeletonUtils.SetSkin(m_Figure, skins[m_Skin].Name);
        present.Add(this);
    }

    protected override void Disabled() => GameState.Of<Shared>().Present.Remove(this);

    private sealed class Shared
    {
        public List<CustomerColouring> Present { get; } = [];
    }
}
