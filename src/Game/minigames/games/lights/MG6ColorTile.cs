using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class MG6ColorTile : Component
{
    private const float ReminderStep = 0.125f;
    private const float TurnSeconds = 0.3f;

    private static readonly string[] s_Reminder =
        ["Common_Idle", "Common_Tap", "Common_Idle", "Common_Tap", "Common_Idle"];

    [Authored] internal TileSkeletonObject[] m_SkeletonObjects = [];

    /// <summary>Visible until the tile is clicked.</summary>
    [Authored] internal SpriteRenderer[] m_IdleStateObjects = [];
    [Authored] internal TilePart[] m_TileParts = [];

    /// <summary>Holds all that is visible of a tile that changes its colour.</summary>
    [Authored] internal Transform? m_Look;

    /// <summary>Marks for right and wrong clicks.</summary>
    [Authored] internal SpriteRenderer? m_CorrectClickSprite;
    [Authored] internal SpriteRenderer? m_WrongClickSprite;

    /// <summary>Colour for which the tile keeps its original look.</summary>
    [Authored] internal Colour m_DefaultColor;

    private ColorTileState m_State;

    public Colour Color { get; private set; }

    public bool CanClick => m_State == ColorTileState.Idle;

    /// <summary>Whether a click on it counts.</summary>
    internal bool IsSought => CanClick && MG6Colors.AreSame(Color, MG6Colors.Shared.CurrentColor);

    public bool IsSelected => m_State == ColorTileState.Selected;

    private IEnumerable<TileSkeletonObject> Moving =>
        m_SkeletonObjects.Where(static part => part.skeletonAnimation.SceneObject.IsActiveInTree);

    public void SetColor(Colour color)
    {
        Color = color;
        // They were for the colour before.
        SceneNodeView.SetActive(m_CorrectClickSprite, false);
        SceneNodeView.SetActive(m_WrongClickSprite, false);
        if (!SetBackToIdle())
            PlayAnimation();
        // Turns its new side to the front.
        if (m_Look != null)
            m_Look.TweenScale(Vector3.One, TurnSeconds).From(new Vector3(0.3f, 1, 1));
    }

    /// <returns>Whether the state has changed. Only an idle tile can be selected.</returns>
    public bool SetState(ColorTileState state)
    {
        if (state == m_State || state == ColorTileState.Selected && !CanClick)
            return false;
        m_State = state;
        PlayAnimation();
        return true;
    }

    public bool SetBackToIdle() => SetState(ColorTileState.Idle);

    public void ShowCorrectClick(bool correct) => SetClickState(correct ? m_CorrectClickSprite : m_WrongClickSprite);

    /// <summary>Announces the next change.</summary>
    public void PlayAnimationSequence(bool loopLast) => StartRoutine(PlayAnimationsInSequence(loopLast));

    protected override void Started()
    {
        foreach (var part in m_TileParts)
            part.partObject.IsActive = part.enable;
        SceneNodeView.SetActive(m_CorrectClickSprite, false);
        SceneNodeView.SetActive(m_WrongClickSprite, false);
    }

    /// <summary>Restarts a mark that is still visible.</summary>
    private static void SetClickState(SpriteRenderer? mark)
    {
        SceneNodeView.SetActive(mark, false);
        SceneNodeView.SetActive(mark, true);
    }

    private IEnumerator<Wait> PlayAnimationsInSequence(bool loopLast)
    {
        for (var i = 0; i < s_Reminder.Length; i++)
        {
            foreach (var part in Moving)
                SkeletonUtils.Play(part.skeletonAnimation, s_Reminder[i], loopLast && i == s_Reminder.Length - 1, null);
            yield return Wait.Seconds(ReminderStep);
        }
    }

    private void PlayAnimation()
    {
        if (!MG6Colors.AreSame(Color, m_DefaultColor))
        {
            foreach (var part in Moving)
            {
                SkeletonUtils.Play(
                    part.skeletonAnimation, IsSelected ? $"{part.tapAnimPrefix}_Tap" : "None", animationLoop: true, null);
                foreach (var slot in part.slotsToApplyColor)
                    part.skeletonAnimation.Skeleton?.SetColour(slot, Color);
            }
            foreach (var sprite in m_IdleStateObjects)
                sprite.Colour = Color;
        }
        foreach (var sprite in m_IdleStateObjects)
            sprite.SceneObject.IsActive = CanClick;
    }
}
