using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Where an object is to go. The new place is told within its parent.</summary>
public sealed class GameObjectToReparent
{
    public SceneObject? m_GameObject;

    /// <summary>Without an object, that of the component moves.</summary>
    public bool m_UseOwnGameObjectIfGameObjectNull;

    public bool m_Reparent;

    /// <summary>None: it becomes a root.</summary>
    public Transform? m_NewParent;

    public Vector3 m_NewPosition;
    public Vector3 m_NewRotation;
    public Vector3 m_NewScale;
}
