using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Flying character in town with a frame animation, including take-off and landing.</summary>
public sealed class FlyingMapCharacter : MapCharacter
{
    [Authored] internal FlashAnimController flashAnimController;

    [Authored] internal string idleAnim = "idle";
    [Authored] internal string takeoffAnim = "takeoff";
    [Authored] internal string flyAnim = "fly";
    [Authored] internal string landingAnim = "land";

    private bool m_WasMoving;

    public override void Init(SpawnRule? spawnRule)
    {
        flashAnimController.Play(idleAnim, playLooped: false);
        flashAnimController.AdvanceNumFrames(Runtime.Random.Range(
            0, Math.Max(1, flashAnimController.LabelEndFrame - flashAnimController.LabelStartFrame)));
        flashAnimController.TimeScale = Runtime.Random.Range(0.8f, 1.2f);
        base.Init(spawnRule);
    }

    /// <summary>Mirrors only the body, so that speech bubbles stay readable.</summary>
    public override void SetFlipX(bool flipX) => SetFlipX(flashAnimController.SceneObject, flipX);

    public override void DoUpdate(float dt)
    {
        // Whoever was startled away from a perch flies on to another, instead of standing in the air.
        if (!isQuestCutsceneControlled && !IsPathing && Hardpoint is var perch && perch != null
            && !IsNear(perch.Transform.Position.AsVector2()))
            Reset();
        var before = Transform.Position;
        base.DoUpdate(dt);
        var way = Transform.Position.X - before.X;
        if (IsPathing && way != 0)
            SetFlipX(way < 0);
        // Interrupt the idle animation when the character starts to move.
        if (!m_WasMoving && IsPathing)
            flashAnimController.Stop();
        if (flashAnimController.IsPlaying)
            return;
        var isMoving = Transform.Position.AsVector2() != before.AsVector2() || IsRisingOrSinking;
        var label = (isMoving, m_WasMoving) switch
        {
            (true, true) => flyAnim,
            (false, false) => idleAnim,
            (true, false) => takeoffAnim,
            (false, true) => landingAnim,
        };
        flashAnimController.Play(label, playLooped: false);
        m_WasMoving = isMoving;
    }
}
