using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sample character, loaded from its own bundle.</summary>
public sealed class GalleryFigure : Component
{
    [Authored] internal SkeletonGraphic m_Graphic;
    [Authored] internal string m_Bundle = "";
    [Authored] internal string m_Skeleton = "";

    /// <summary>The first is the main animation; the others are layered over it.</summary>
    [Authored] internal string[] m_Movements = [];

    /// <summary>Animations that can be selected.</summary>
    [Authored] internal string[] m_Repertoire = [];

    /// <summary>Shows the name of the animation.</summary>
    [Authored] internal Label? m_Name;

    /// <summary>Emitted with each animation.</summary>
    [Authored] internal ParticleEmitter? m_Coins;

    public void ShowNext()
    {
        if (m_Coins != null)
            m_Coins.Restart();
        if (m_Graphic.State is not { } state || state.GetCurrent(0) is not { } current)
            return;
        var next = m_Repertoire[(Array.IndexOf(m_Repertoire, current.Animation.Name) + 1) % m_Repertoire.Length];
        state.SetAnimation(0, next, loop: true);
        if (m_Name != null)
            m_Name.Text = next;
    }

    protected override void Created()
    {
        var bundle = Runtime.Bundles.Find(m_Bundle);
        if (bundle is null)
            return;
        m_Graphic.Data = bundle.Load<SkeletonData>(m_Skeleton);
        m_Graphic.Initialise(overwrite: true);
        for (var i = 0; i < m_Movements.Length; i++)
            m_Graphic.State?.SetAnimation(i, m_Movements[i], loop: true);
    }
}
