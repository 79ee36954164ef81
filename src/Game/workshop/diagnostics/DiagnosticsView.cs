using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Controls the <see cref="DiagnosticsServer"/>. The program applies the settings.</summary>
public sealed class DiagnosticsView : Component
{
    [Authored] internal Toggle m_ListenToggle = null!;
    [Authored] internal Toggle m_RecordToggle = null!;

    /// <summary>Requested settings, which persist while the view is closed.</summary>
    public static Orders Wanted => GameState.Of<Orders>();

    protected override void Created()
    {
        m_ListenToggle.Changed.Add(static isOn => Wanted.Listens = isOn);
        m_RecordToggle.Changed.Add(static isOn => Wanted.RecordsTaps = isOn);
    }

    /// <summary>Shows the actual state, because the program may have refused a setting.</summary>
    protected override void Frame() =>
        (m_ListenToggle.IsChecked, m_RecordToggle.IsChecked) = (Wanted.Listens, Wanted.RecordsTaps);

    public sealed class Orders
    {
        /// <summary>Whether it accepts requests from this machine.</summary>
        public bool Listens;

        public bool RecordsTaps;
    }
}
