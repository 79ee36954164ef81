using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Makes the guests of one type in a shift different people. They take turns, and the person after whom the type is
/// named is never there twice, but comes as early as possible, since the result shows that person. Other couples have
/// the same index, so that they are of the same age.
/// </summary>
public sealed class CustomerColouring : Component
{
    /// <summary>Seconds for which players remember somebody who has left.</summary>
    private const double MemorySeconds = 20;

    [Authored] internal SkeletonAnimation m_Figure = null!;

    /// <summary>Skins of these people, first the one who is named, in the outfit that the player has chosen.</summary>
    [Authored] internal string[] m_Skins = [];

    private int m_Skin;
    private bool m_HasArrived;

    protected override void Enabled()
    {
        var shared = GameState.Of<Shared>();
        shared.Begin(LevelConfigController.Instance.CurrentStartResponse);
        var here = shared.Present.FindAll(other => other.m_Figure.Data == m_Figure.Data)
            .ConvertAll(static other => other.m_Skin);
        var previous = here.Count > 0 ? here[^1] : shared.Previous.GetValueOrDefault(m_Figure.Data!, -1);
        var companion = shared.Present.FindLast(
            other => !other.m_HasArrived && other.m_Figure.Data != m_Figure.Data);
        // Those who are named are no couple.
        var isNamedDue = !shared.Named.Contains(m_Figure.Data!) && (companion == null || companion.m_Skin != 0);
        var fitting = isNamedDue ? 0 : companion == null ? -1 : Math.Max(companion.m_Skin, 1);
        m_Skin = Enumerable.Range(previous + 1, m_Skins.Length)
            .Select(turn => turn % m_Skins.Length)
            .MinBy(skin => (
                skin == 0 && here.Contains(0), here.Count(other => other == skin),
                shared.HasJustLeft((m_Figure.Data!, skin)),
                skin != fitting,
                shared.Present.Count(other => other.m_Skin == skin)));
        SkeletonUtils.SetSkin(m_Figure, m_Skins[m_Skin]);
        shared.Present.Add(this);
        m_HasArrived = false;
    }

    protected override void LateFrame()
    {
        // Copies that are made for a pool leave before this.
        if (!m_HasArrived)
        {
            var shared = GameState.Of<Shared>();
            shared.Previous[m_Figure.Data!] = m_Skin;
            if (m_Skin == 0)
                shared.Named.Add(m_Figure.Data!);
        }
        m_HasArrived = true;
    }

    protected override void Disabled()
    {
        var shared = GameState.Of<Shared>();
        shared.Present.Remove(this);
        if (m_HasArrived)
            shared.Left[(m_Figure.Data!, m_Skin)] = Runtime.Clock.GameTime;
    }

    private sealed class Shared
    {
        private LevelStartResponse? m_Shift;

        /// <summary>Guests in the order of their arrival.</summary>
        public List<CustomerColouring> Present { get; } = [];

        /// <summary>Index of the skin that the last guest of each type wore.</summary>
        public Dictionary<SkeletonData, int> Previous { get; } = [];

        /// <summary>When somebody with this index last left.</summary>
        public Dictionary<(SkeletonData Type, int Skin), double> Left { get; } = [];

        /// <summary>Types whose named person has come in this shift.</summary>
        public HashSet<SkeletonData> Named { get; } = [];

        public void Begin(LevelStartResponse? shift)
        {
            if (m_Shift != shift)
            {
                Previous.Clear();
                Left.Clear();
                Named.Clear();
            }
            m_Shift = shift;
        }

        public bool HasJustLeft((SkeletonData, int) guest) =>
            Left.TryGetValue(guest, out var time) && Runtime.Clock.GameTime - time < MemorySeconds;
    }
}
