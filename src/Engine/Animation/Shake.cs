using System.Numerics;

namespace Marrowick.Engine;

/// <summary>Throws a value of a placement about and brings it back to where it was.</summary>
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

    internal override bool HasLostTarget => m_Target.IsGone || base.HasLostTarget;

    private protected override float Length { get; }

    private protected override void Begin()
    {
        m_Rest = m_Read(m_Target);
        var shakes = Runtime.Tweens.Shakes;
        shakes.RemoveAll(static shake => shake.HasLostTarget);
        if (shakes.Find(shake => shake.m_Target == m_Target && shake.m_Read == m_Read) is { } before)
        {
            // It may have been stopped half way; nobody has put the object right since.
            if (before.m_Shown == m_Rest)
                m_Rest = before.m_Rest;
            before.Kill();
            shakes.Remove(before);
        }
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

    /// <summary>From side to side, each time turned a little by chance.</summary>
    private void ChooseWay(RandomSource random)
    {
        var turn = random.Range(0, MathF.Tau);
        for (var i = 1; i < m_Offsets.Length - 1; i++)
        {
            var strength = m_Form.Fades ? 1 - (float)i / (m_Offsets.Length - 1) : 1;
            var (sine, cosine) = MathF.SinCos(turn);
            var depth = (i % 2 * 2 - 1) * random.Range(0.5f, 1f);
            m_Offsets[i] = m_Form.Strength * new Vector3(cosine, sine, depth) * strength;
            turn += MathF.PI + random.Range(-1f, 1f) * m_Form.Randomness * MathF.PI / 180;
        }
    }
}
