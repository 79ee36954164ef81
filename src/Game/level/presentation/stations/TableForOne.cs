using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a smaller table with a single chair at certain places, since all tables share one template.</summary>
public sealed class TableForOne : Component
{
    [Authored] internal string[] m_Places = [];
    [Authored] internal SceneObject m_SpareChair = null!;
    [Authored] internal SpriteRenderer[] m_Pictures = [];

    /// <summary>Smaller sprites for <see cref="m_Pictures"/>, in the same order.</summary>
    [Authored] internal Sprite[] m_Smaller = [];

    /// <summary>Mark on the tablecloth, which is moved towards the remaining chair.</summary>
    [Authored] internal Transform m_Mark = null!;
    [Authored] internal Vector3 m_MarkShift;

    /// <summary>Ring around the table and its chairs, which becomes smaller.</summary>
    [Authored] internal Transform m_Ring = null!;
    [Authored] internal Vector3 m_RingShift, m_RingScale;

    protected override void Started()
    {
        if (SceneObject.Parent == null || !m_Places.Contains(SceneObject.Parent.Name))
            return;
        m_SpareChair.IsActive = false;
        foreach (var (picture, smaller) in m_Pictures.Zip(m_Smaller))
            picture.Sprite = smaller;
        m_Mark.LocalPosition += m_MarkShift;
        m_Ring.LocalPosition += m_RingShift;
        m_Ring.LocalScale = m_RingScale;
    }
}
