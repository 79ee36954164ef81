using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets a developer switch the <see cref="DiagnosticsServer"/>. The program carries it out.</summary>
public sealed class DiagnosticsView : Component
{
    [Authored] internal Toggle m_ListenToggle = null!;
    [Authored] internal Toggle m_RecordToggle = null!;

    /// <summary>What is to be done, also while no view is open.</summary>
    public static Orders Wanted => GameState.Of<Orders>();

    protected override void Created()
    {
        m_ListenToggle.Changed.Add(static isOn => Wanted.Listens = isOn);
        m_RecordToggle.Changed.Add(static isOn => Wanted.RecordsTaps = isOn);
    }

    /// <summary>The program may have refused.</summary>
    protected override void Frame() =>
        (m_ListenToggle.IsChecked, m_RecordToggle.IsChecked) = (Wanted.Listens, Wanted.RecordsTaps);

    public sealed class Orders
    {
        /// <summary>To requests from this machine.</summary>
        public bool Listens;

        public bool RecordsTaps;
    }
}
