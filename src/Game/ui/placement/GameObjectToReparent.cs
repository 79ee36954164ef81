using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>New parent and position of an object. The position is relative to the new parent.</summary>
public sealed class GameObjectToReparent
{
    public SceneObject? m_GameObject;

    /// <summary>Moves the component's own object when none is assigned.</summary>
    public bool m_UseOwnGameObjectIfGameObjectNull;

    public bool m_Reparent;

    /// <summary>Null to make it a root.</summary>
    public Transform? m_NewParent;

    public Vector3 m_NewPosition;
    public Vector3 m_NewRotation;
    public Vector3 m_NewScale;
}
