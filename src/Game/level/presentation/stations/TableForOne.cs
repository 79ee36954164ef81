using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>All tables are of one template; on some places it has only one chair, and is smaller.</summary>
public sealed class TableForOne : Component
{
    [Authored] internal string[] m_Places = [];
    [Authored] internal SceneObject m_SpareChair = null!;
    [Authored] internal SpriteRenderer[] m_Pictures = [];

    /// <summary>In the same order.</summary>
    [Authored] internal Sprite[] m_Smaller = [];

    /// <summary>Lies on the cloth, which is closer to the chair that is left.</summary>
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
