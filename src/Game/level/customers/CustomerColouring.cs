using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Gives each guest of a shift the colours that follow those of the previous guest of the same type.</summary>
public sealed class CustomerColouring : Component
{
    [Authored] internal SkeletonAnimation m_Figure = null!;

    /// <summary>Skins that are used in rotation.</summary>
    [Authored] internal string[] m_Skins = [];

    private int m_Skin;

    protected override void Enabled()
    {
        var shared = GameState.Of<Shared>();
        shared.Begin(LevelConfigController.Instance.CurrentStartResponse);
        var companion = shared.Arriving.FindLast(other => other.m_Figure.Data == m_Figure.Data);
        var previous = companion != null ? companion.m_Skin : shared.Previous.GetValueOrDefault(m_Figure.Data!, -1);
        m_Skin = (previous + 1) % m_Skins.Length;
        SkeletonUtils.SetSkin(m_Figure, m_Skins[m_Skin]);
        shared.Arriving.Add(this);
    }

    protected override void LateFrame()
    {
        var shared = GameState.Of<Shared>();
        if (shared.Arriving.Remove(this))
            shared.Previous[m_Figure.Data!] = m_Skin;
    }

    protected override void Disabled() => GameState.Of<Shared>().Arriving.Remove(this);

    private sealed class Shared
    {
        private LevelStartResponse? m_Shift;

        /// <summary>Guests of this frame. Copies that are made for a pool leave again at once.</summary>
        public List<CustomerColouring> Arriving { get; } = [];

        /// <summary>Index of the skin that the last guest of each type wore.</summary>
        public Dictionary<SkeletonData, int> Previous { get; } = [];

        public void Begin(LevelStartResponse? shift)
        {
            if (m_Shift != shift)
                Previous.Clear();
            m_Shift = shift;
        }
    }
}
