using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Colour and size of a level's button, which show the player's progress.</summary>
public sealed class LevelNodeLook : Component
{
    /// <summary>Seconds between the appearance of one button and the next.</summary>
    private const float Stagger = 0.035f;

    /// <summary>Parent of all parts, centred on the button.</summary>
    [Authored] internal CanvasTransform m_Body;

    [Authored] internal SceneObject m_Unlocked;
    [Authored] internal SceneObject m_Locked;

    /// <summary>Shown around the next level to play.</summary>
    [Authored] internal SceneObject m_Ring;

    [Authored] internal Image m_Face;
    [Authored] internal Image m_Lip;
    [Authored] internal Label m_Number;
    [Authored] internal Paint m_Open;
    [Authored] internal Paint m_Starred;
    [Authored] internal Paint m_Next;

    private bool m_HasSprungUp;
    private Tween? m_Refusal;

    public void Show(int levelId, bool isUnlocked, bool hasStars, bool isNext)
    {
        SceneNodeView.SetActive(m_Unlocked, isUnlocked);
        SceneNodeView.SetActive(m_Locked, !isUnlocked);
        SceneNodeView.SetActive(m_Ring, isNext);
        var paint = isNext ? m_Next : hasStars ? m_Starred : m_Open;
        (m_Face.Sprite, m_Lip.Sprite, m_Number.Block.Trim) = (paint.Face, paint.Lip, paint.Trim);
        if (!m_HasSprungUp)
            m_Body.LocalScale = new Vector3(0, 0, 1);
        m_Body.TweenScale(paint.Scale, 0.26f).WithEase(Ease.OutBack).WithDelay(m_HasSprungUp ? 0 : levelId * Stagger);
        m_HasSprungUp = true;
    }

    /// <summary>Shakes the button after a tap on a locked level.</summary>
    public void Refuse()
    {
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_1");
        m_Refusal?.Kill();
        var shake = new Sequence();
        foreach (var angle in (ReadOnlySpan<float>)[12, -10, 6, 0])
            shake.Append(m_Locked.Transform.TweenAngles(new Vector3(0, 0, angle), 0.08f).WithEase(Ease.InOutSine));
        m_Refusal = shake.BoundTo(this);
    }

    public struct Paint
    {
        public Sprite? Face;
        public Sprite? Lip;

        /// <summary>Outline of the number.</summary>
        public TextTrim Trim;

        public float Scale;
    }
}
