using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Shakes a value of a transform, and restores it at the end.</summary>
internal sealed class Shake : Tween
{
    private readonly Transform m_Target;
    private readonly Func<Transform, Vector3> m_Read;
    private readonly Action<Transform, Vector3> m_Write;
    private readonly ShakeForm m_Form;
    private readonly Vector3[] m_Offsets;
    private Vector3 m_Rest;
    private Vector3 m_Shown;

    public Shake(
        Transform target, Func<Transform, Vector3> read, Action<Transform, Vector3> write, float seconds,
        ShakeForm form)
    {
        (m_Target, m_Read, m_Write, m_Form) = (target, read, write, form);
        Length = Math.Max(0, seconds);
        m_Offsets = new Vector3[Math.Max(2, (int)(form.Swings * seconds)) + 1];
        WithEase(Ease.Linear);
    }

    private protected override bool HasLostTarget => m_Target.IsGone || base.HasLostTarget;

    private protected override float Length { get; }

    private protected override void Begin()
    {
        m_Rest = m_Read(m_Target);
        var shakes = Runtime.Tweens.Shakes;
        // Uses the rest value of another shake that is still running, or was stopped on the way without the value being
        // reset.
        if (shakes.Find(shake => IsLike(shake) && shake.m_Shown == m_Rest) is { } before)
            m_Rest = before.m_Rest;
        shakes.RemoveAll(shake => shake == this || shake.HasLostTarget || IsLike(shake) && !shake.IsAlive);
        shakes.Add(this);
        ChooseWay(Runtime.Tweens.Random);
    }

    private protected override void Show(float share)
    {
        var place = share * (m_Offsets.Length - 1);
        var step = Math.Clamp((int)place, 0, m_Offsets.Length - 2);
        var value = m_Rest + Vector3.Lerp(m_Offsets[step], m_Offsets[step + 1], place - step);
        if (m_Form.IsWhole)
            value = Vector3.Round(value);
        m_Write(m_Target, share < 1 ? value : m_Rest);
        m_Shown = m_Read(m_Target);
    }

    private bool IsLike(Shake other) => other.m_Target == m_Target && other.m_Read == m_Read;

    /// <summary>Chooses random offsets that alternate between opposite sides.</summary>
    private void ChooseWay(RandomSource random)
    {
        // With only one axis, a random angle could leave hardly any movement.
        var isFlat = m_Form.Strength.X != 0 && m_Form.Strength.Y != 0;
        var turn = random.Range(0, MathF.Tau);
        for (var i = 1; i < m_Offsets.Length - 1; i++)
        {
            var strength = m_Form.Fades ? 1 - (float)i / (m_Offsets.Length - 1) : 1;
            var (sine, cosine) = MathF.SinCos(turn);
            var side = (i % 2 * 2 - 1) * random.Range(0.5f, 1f);
            m_Offsets[i] = m_Form.Strength * strength * (isFlat ? new Vector3(cosine, sine, side) : new Vector3(side));
            turn += MathF.PI + random.Range(-1f, 1f) * m_Form.Randomness * MathF.PI / 180;
        }
    }
}
