/*
 * Runs chains of shake tweens on the rotation, position and scale of the assigned transforms.
 * DoShake, which Created calls if m_ShakeOnAwake is set, hands each Shake to Begin, which connects
 * the matching event, resets the Shake and plays its first tween. From then on a Shake drives
 * itself: the callback at the end of each sequence starts the next one until the count is reached.
 * StopShake, which also runs on destruction, kills the running sequences.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shakes up to three objects, each in its own way, for a number of times or until stopped.</summary>
public sealed class ShakeGameObject : Component
{
    [Authored] internal bool m_ShakeOnAwake = true;
    [Authored] internal Shake m_RotationShake;
    [Authored] internal Shake? m_PositionShake;
    [Authored] internal Shake? m_ScaleShake;

    /// <summary>Raised at the start of each shake.</summary>
    public event Action? OnRotationShake;

    public event Action? OnPositionShake;

    public event Action? OnScaleShake;

    public enum ShakeType
    {
        Rotation = 0,
        Scale = 1,
        Position = 2,
    }

    /// <summary>Restarts a running shake.</summary>
    public void DoShake()
    {
        Begin(m_RotationShake, ShakeType.Rotation, OnRotationShake);
        Begin(m_PositionShake, ShakeType.Position, OnPositionShake);
        Begin(m_ScaleShake, ShakeType.Scale, OnScaleShake);
    }

    public void StopShake()
    {
        m_RotationShake.Destroy();
        m_PositionShake?.Destroy();
        m_ScaleShake?.Destroy();
    }

    protected override void Created()
    {
        if (m_ShakeOnAwake)
            DoShake();
    }

    protected override void Destroyed() => StopShake();

    private static void Begin(Shake? shake, ShakeType type, Action? onShake)
    {
        // A kind of shake without settings or without a transform is left out, so one to three can
        // be used.
        if (shake is null || shake.DisplayObject == null)
            return;
        if (onShake is not null)
            shake.OnShake += onShake;
        // Must come before PlayShakeTween, which ignores the call while a sequence is running.
        shake.Initialize();
        shake.PlayShakeTween(type);
    }

    public sealed class Shake
    {
        [Authored] internal Transform? m_DisplayObject;

        /// <summary>0 for no limit.</summary>
        [Authored] internal int m_ShakeCount;

        /// <summary>Seconds.</summary>
        [Authored] internal float m_Duration = 1;

        /// <summary>
        /// Applied to all three axes, in the unit of what is shaken: 90 suits angles but is a lot
        /// for a scale.
        /// </summary>
        [Authored] internal float m_Strength = 90;

        /// <summary>Oscillations per second.</summary>
        [Authored] internal int m_Vibrato = 10;

        /// <summary>Degrees.</summary>
        [Authored] internal float m_Randomness = 90;

        /// <summary>Rounds positions to integers. Does not affect rotation and scale.</summary>
        [Authored] internal bool m_Snapping;

        [Authored] internal bool m_FadeOut = true;

        /// <summary>
        /// Not null exactly while a shake is running or waiting for its callback.
        /// </summary>
        private Sequence? m_ShakeSequence;
        /// <summary>
        /// Completed shakes since Initialize; it only advances if there is a limit.
        /// </summary>
        private int m_ShakeCounter;

        public event Action? OnShake;

        public Transform? DisplayObject => m_DisplayObject;

        public void Initialize()
        {
            m_ShakeCounter = 0;
            Destroy();
        }

        public void PlayShakeTween(ShakeType type)
        {
            if (m_ShakeSequence is not null || m_DisplayObject == null)
                return;
            InvokeUtils.ProtectedInvoke(OnShake);
            m_ShakeSequence = new Sequence().Append(MakeTween(m_DisplayObject, type)).AppendCall(() =>
            {
                // Cleared before the next call, which would otherwise return at its first check.
                m_ShakeSequence = null;
                // With a count of 3, the counter reaches 1 and 2, which each start another shake,
                // then 3, which ends the chain after three shakes.
                if (m_ShakeCount <= 0 || ++m_ShakeCounter < m_ShakeCount)
                    PlayShakeTween(type);
            });
        }

        public void Destroy()
        {
            m_ShakeSequence?.Kill();
            m_ShakeSequence = null;
        }

        private Tween MakeTween(Transform target, ShakeType type)
        {
            var form = new ShakeForm(new Vector3(m_Strength), m_Vibrato, m_Randomness, m_FadeOut);
            return type switch
            {
                ShakeType.Rotation => target.ShakeAngles(m_Duration, form),
                ShakeType.Scale => target.ShakeScale(m_Duration, form),
                _ => target.ShakePosition(m_Duration, form with { IsWhole = m_Snapping }),
            };
        }
    }
}
