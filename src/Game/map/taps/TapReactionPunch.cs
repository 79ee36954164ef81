/*
 * Adds a PunchScale with its default time and strength to the target and plays the sound, if there
 * is one.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays a punch animation.</summary>
public sealed class TapReactionPunch : TapReaction
{
    /// <summary>Null for the component's own object.</summary>
    [Authored] internal SceneObject? punchTarget;

    /// <summary>Empty for none.</summary>
    [Authored] internal string soundId = "";

    private SceneObject Target => punchTarget == null ? SceneObject : punchTarget;

    /// <summary>
    /// PunchScale removes itself when done, so finding one means it is still running. A second
    /// would store the squashed scale as its initial one.
    /// </summary>
    public override bool CouldStartReaction() => Target.GetComponent<PunchScale>() == null;

    public override void StartReaction(Vector2 hitPt)
    {
        Target.AddComponent<PunchScale>();
        if (soundId.Length > 0)
            AudioManager.Instance.PlaySound(soundId, obj: SceneObject);
    }
}
