using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>When a picture goes, the <see cref="Afterimages"/> show it as it was last seen.</summary>
[FrameOrder(2)]
public sealed class LeavesAfterimage : Component
{
    [Authored] internal Renderer m_Picture = null!;

    /// <summary>What it shrinks towards, if not its own origin.</summary>
    [Authored] internal Transform? m_Centre;

    /// <summary>By the heroine, to the place that she visits.</summary>
    [Authored] internal bool m_IsTossed;

    private Glimpse? m_Seen;
    private Vector3 m_End;

    /// <summary>Also for a picture that stays, but as something else or elsewhere.</summary>
    internal void Leave()
    {
        var receiver = m_IsTossed ? LastVisit.Place : null;
        if (m_Seen is { } seen)
            Afterimages.Show(seen, receiver ?? m_End, isTossed: receiver is not null);
        m_Seen = null;
    }

    protected override void LateFrame()
    {
        if (Glimpse.Of(m_Picture) is { } seen)
            (m_Seen, m_End) = (seen, m_Centre == null ? seen.Position : m_Centre.Position);
        else
            Leave();
    }

    protected override void Disabled() => Leave();
}
