/*
 * Waits m_WaitTime once after the start, then goes through the entries in array order, optionally
 * giving each object a new parent before it overwrites its local transform.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Changes the parent of objects some time after the start.</summary>
public sealed class DeparentAndReposition : Component
{
    [Authored] internal GameObjectToReparent[] m_ObjectsToReparent = [];

    /// <summary>Seconds of game time.</summary>
    [Authored] internal float m_WaitTime = 1;

    protected override void Started() => StartRoutine(MoveLater());

    private IEnumerator<Wait> MoveLater()
    {
        yield return Wait.Seconds(m_WaitTime);
        foreach (var move in m_ObjectsToReparent)
            Move(move);
    }

    private void Move(GameObjectToReparent move)
    {
        var target = move.m_GameObject;
        if (target == null && move.m_UseOwnGameObjectIfGameObjectNull)
            target = SceneObject;
        if (target == null)
            return;
        // The parent must change first, because the local values below are relative to it. They
        // are applied even without reparenting, so each entry needs a complete position, rotation
        // and scale.
        if (move.m_Reparent)
            target.SetParent(move.m_NewParent == null ? null : move.m_NewParent.SceneObject);
        target.Transform.LocalPosition = move.m_NewPosition;
        target.Transform.LocalAngles = move.m_NewRotation;
        target.Transform.LocalScale = move.m_NewScale;
    }
}
