using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives each guest the colours that follow those of the last present guest of the same type.</summary>
public sealed class CustomerColouring : Component
{
    [Authored] internal SkeletonAnimation m_Figure = null!;

    /// <summary>Skins that are used in rotation.</summary>
    [Authored] internal string[] m_Skins = [];

    private int m_Skin;

    protected override void Enabled()
    {
        var present = GameState.Of<Shared>().Present;
        var last = present.FindLast(other => other.m_Figure.Data == m_Figure.Data);
        m_Skin = last == null ? 0 : (last.m_Skin + 1) % m_Skins.Length;
        SkeletonUtils.SetSkin(m_Figure, m_Skins[m_Skin]);
        present.Add(this);
    }

    protected override void Disabled() => GameState.Of<Shared>().Present.Remove(this);

    private sealed class Shared
    {
        public List<CustomerColouring> Present { get; } = [];
    }
}
