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
    [Authored] internal ColourMark m_Mark = null!;
    [Authored] internal Vector3 m_MarkShift, m_RingShift;

    /// <summary>Smaller rings for red, blue and green, and the plain one.</summary>
    [Authored] internal Sprite[] m_Rings = [];
    [Authored] internal Sprite? m_PlainRing;

    protected override void Started()
    {
        if (SceneObject.Parent == null || !m_Places.Contains(SceneObject.Parent.Name))
            return;
        m_SpareChair.IsActive = false;
        foreach (var (picture, smaller) in m_Pictures.Zip(m_Smaller))
            picture.Sprite = smaller;
        m_Mark.Transform.LocalPosition += m_MarkShift;
        m_Mark.m_Ring!.Transform.LocalPosition += m_RingShift;
        (m_Mark.m_Rings, m_Mark.m_PlainRing) = (m_Rings, m_PlainRing);
    }
}
