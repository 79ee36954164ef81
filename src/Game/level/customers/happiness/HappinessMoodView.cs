using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Sets a meter's face and colour according to its level.</summary>
public sealed class HappinessMoodView : Component
{
    private const float PopSeconds = 0.22f;

    private static readonly ShaderValue s_TintColour = "_TintColor";
    private static readonly ShaderValue s_TintAmount = "_TintAmount";

    /// <summary>From best to worst.</summary>
    [Authored] internal Mood[] m_Moods = [];

    /// <summary>Takes the tint of the filling, whose own colour shows the mood.</summary>
    [Authored] internal SpriteRenderer m_Glow = null!;

    [Authored] internal SpriteRenderer m_Fill = null!;
    [Authored] internal SpriteRenderer m_Face = null!;

    /// <summary>Scales up when the party has sat down.</summary>
    [Authored] internal Transform m_Body = null!;

    private Mood? m_Shown;

    /// <summary>Set while the party eats, sleeps or amuses itself: the meter does not sink then.</summary>
    private bool m_IsAway;

    private Tween? m_Leaving;

    private GameEntity? Party => GameEntityLink.GetLinkedEntity(SceneObject) is { } meter
        ? EntityHappinessUtils.GetOwner(meter, Contexts.sharedInstance.game)
        : null;

    /// <summary>
    /// Whether the party has what it wished for. Who is about to sleep, or to take things from the dispensers, wants
    /// nothing of Nell.
    /// </summary>
    private bool IsPartyContent =>
        Party is { } party
        && (CustomerUtils.IsInProcessingState(party)
            || CustomerUtils.HasCustomerState(party, CustomerState.ThinkingAboutRequest)
                && (ThoughtSign.IsTired(party) || ThoughtSign.WillHelpItself(party)));

    /// <summary>Whether somebody is still leaping or hopping to the table, and would pass behind the meter.</summary>
    private bool IsPartyOnItsWay =>
        Party is { } party
        && Array.Exists(
            CustomerFigureMotion.FindAt(CustomerStationUtils.GetStation(party, Contexts.sharedInstance.game)),
            static figure => !figure.HasArrived);

    protected override void Disabled()
    {
        m_Leaving?.Kill();
        (m_Shown, m_IsAway) = (null, false);
    }

    protected override void LateFrame()
    {
        if (!m_Fill.IsEnabled)
            return;
        if (m_Shown is null && IsPartyOnItsWay)
        {
            HideAtOnce();
            return;
        }
        if (m_IsAway != IsPartyContent)
            ComeOrGo();
        var filling = m_Fill.OwnMaterial;
        m_Glow.Colour = filling.GetColour(s_TintColour) with { A = filling.GetNumber(s_TintAmount) };
        var mood = MoodAt(filling.GetNumber(EntityHappinessUtils.kFillProperty));
        if (mood == m_Shown)
            return;
        if (m_Shown is null && m_IsAway)
            HideAtOnce();
        else if (m_Shown is null)
            Pop(m_Body, from: 0);
        else
            Pop(m_Face.Transform, from: 1.4f);
        (m_Shown, m_Face.Sprite, m_Fill.Colour) = (mood, mood.m_Face, mood.m_Colour);
    }

    private void ComeOrGo()
    {
        // Long enough to see what the meal has added.
        const float stay = 0.8f;
        m_IsAway = !m_IsAway;
        m_Leaving?.Kill();
        if (m_IsAway)
            m_Leaving = m_Body.TweenScale(0, PopSeconds).WithDelay(stay);
        else
            Pop(m_Body, from: 0);
    }

    private void HideAtOnce()
    {
        m_Leaving?.Kill();
        m_Body.LocalScale = new Vector3(0, 0, 1);
    }

    private static void Pop(Transform part, float from)
    {
        part.LocalScale = new Vector3(from, from, 1);
        part.TweenScale(1, PopSeconds).WithEase(Ease.OutBack);
    }

    private Mood MoodAt(float fill)
    {
        foreach (var mood in m_Moods)
        {
            if (fill > mood.m_Above)
                return mood;
        }
        return m_Moods[^1];
    }

    public sealed class Mood
    {
        /// <summary>Lower bound, as a share of the full meter.</summary>
        [Authored] internal float m_Above;

        [Authored] internal Sprite? m_Face;
        [Authored] internal Colour m_Colour;
    }
}
