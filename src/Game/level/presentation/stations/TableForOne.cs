using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a smaller table with a single chair at certain places, since all tables share one template.</summary>
public sealed class TableForOne : Component
{
    [Authored] internal string[] m_Places = [];
    [Authored] internal SceneObject m_SpareChair = null!;
    [Authored] internal SpriteRenderer[] m_Pictures = [];

    /// <summary>In the same order as the sprites they replace.</summary>
    [Authored] internal Sprite[] m_Smaller = [];

    /// <summary>Mark on the tablecloth, which is moved towards the remaining chair.</summary>
    [Authored] internal Transform m_Mark = null!;
    [Authored] internal Vector3 m_MarkShift;

    protected override void Started()
    {
        if (SceneObject.Parent == null || !m_Places.Contains(SceneObject.Parent.Name))
            return;
        m_SpareChair.IsActive = false;
        foreach (var (picture, smaller) in m_Pictures.Zip(m_Smaller))
            picture.Sprite = smaller;
        m_Mark.LocalPosition += m_MarkShift;
    }
}
