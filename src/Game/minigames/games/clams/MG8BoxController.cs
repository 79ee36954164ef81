using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// A shell game. One of the boxes shows what is in it, then all change places, and the player has to find it again. He
/// gets one turn after the other until the play is over.
/// </summary>
public sealed class MG8BoxController : Component, ITapObjectListener, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger,
    IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    internal const string Sounds = "event:/sfx/Minigames/";

    [Authored] internal SceneObject m_BoxPrefab = null!;
    [Authored] internal SceneObject BoxParent = null!;

    /// <summary>For a right guess.</summary>
    [Authored] internal SceneObject CelebrateAnimation = null!;

    /// <summary>Keeps clicks from the boxes as long as it is there.</summary>
    [Authored] internal SceneObject TouchBlocker = null!;
    [Authored] internal CharacterWalkInSpeechBubble_V8 BubbleScript = null!;

    /// <summary>Along x.</summary>
    [Authored] internal int m_Rows = 3;

    /// <summary>Along y.</summary>
    [Authored] internal int m_Columns = 3;

    /// <summary>Units of the world, as the next three.</summary>
    [Authored] internal float m_XSpacing = 5;
    [Authored] internal float m_YSpacing = 4;
    [Authored] internal float m_StartPosX = -3;
    [Authored] internal float m_StartPosY = -6;

    /// <summary>Seconds without a click until somebody says something.</summary>
    [Authored] internal float m_IdleThreshold = 11;

    private readonly List<MG8Box> m_Boxes = [];

    /// <summary>Where each of them stands, or is on its way to.</summary>
    private readonly List<Vector3> m_Positions = [];

    /// <summary>Seconds in which a box goes to another place.</summary>
    private float m_AnimationDuration = 1.5f;
    private float m_ShuffleTimes = 2;
    private float m_IdleTime;
    private int m_GiftBoxId;
    private AudioEventInstance? m_ShufflingSound;

    public Action<ScoreUpdate>? UpdateScore { get; set; }

    public Action<int>? UpdateLife { get; set; }

    public void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper)
    {
        if (paramsHelper is null)
            return;
        if (paramsHelper.GetFloatParameter(ParameterName.ShuffleSpeed) is > 0 and var speed)
            m_AnimationDuration = 1 / speed;
        m_ShuffleTimes = paramsHelper.GetFloatParameter(ParameterName.ShuffleTime);
    }

    /// <summary>A play that goes on begins with a new turn too.</summary>
    public void GameStartEvent()
    {
        StopRoutines();
        m_ShufflingSound?.DoStop();
        for (var i = 0; i < m_Boxes.Count; i++)
        {
            m_Boxes[i].Reset();
            m_Boxes[i].Transform.Position = m_Positions[i];
        }
        RunInitialAnimation();
    }

    public void RunInitialAnimation()
    {
        TouchBlocker.IsActive = true;
        StartRoutine(BeginTurn());
    }

    public void StartShuffling()
    {
        TouchBlocker.IsActive = true;
        StartRoutine(Shuffle());
    }

    public void TappedObject(SceneObject tapped)
    {
        m_IdleTime = 0;
        var box = tapped.GetComponent<MG8Box>();
        if (box == null || TouchBlocker.IsActive || !MiniGameplayManager.IsPlaying)
            return;
        TouchBlocker.IsActive = true;
        CheckCorrectBox(box.GetID());
    }

    public bool CheckCorrectBox(int id)
    {
        if (id != m_GiftBoxId)
        {
            m_Boxes[id].WrongBoxChoosen();
            m_Boxes[m_GiftBoxId].ShowRightBox();
            InvokeUtils.ProtectedInvoke(UpdateLife, 1);
            return false;
        }
        m_Boxes[id].RightBoxChoose();
        InvokeUtils.ProtectedInvoke(UpdateScore, ScoreUpdate.OfPlayer(1));
        Celebrate();
        return true;
    }

    protected override void Started()
    {
        if (!MiniGamesUtil.IsAudioLoaded())
            MiniGamesUtil.LoadAudioBank();
        for (var row = 0; row < m_Rows; row++)
        {
            for (var column = 0; column < m_Columns; column++)
            {
                var place = new Vector3(m_StartPosX + m_XSpacing * row, m_StartPosY + m_YSpacing * column, 0);
                var box = m_BoxPrefab.CopyUnder(BoxParent).GetComponent<MG8Box>()!;
                box.Transform.Position = place;
                box.SetID(m_Boxes.Count);
                box.SetBoxController(this);
                m_Boxes.Add(box);
                m_Positions.Add(place);
            }
        }
    }

    protected override void Frame()
    {
        // The boxes rest, perhaps for good.
        if (m_ShufflingSound is not null)
            m_ShufflingSound.Paused = IsStopped();
        m_IdleTime += Runtime.Clock.FrameTime;
        if (m_IdleTime <= m_IdleThreshold)
            return;
        m_IdleTime = 0;
        BubbleScript.UpdateTextAfterRemainingIdle();
    }

    protected override void Destroyed() => m_ShufflingSound?.DoStop();

    private static bool IsStopped() => !MiniGameplayManager.IsPlaying;

    /// <summary>All meet in the middle, and one shows what it has.</summary>
    private IEnumerator<Wait> BeginTurn()
    {
        const float before = 0.1f, way = 0.3f, meeting = 0.1f;
        yield return Wait.Seconds(before);
        yield return Wait.For(MoveAll(_ => Vector3.Zero, way));
        yield return Wait.Seconds(meeting);
        yield return Wait.For(MoveAll(i => m_Positions[i], way));
        m_GiftBoxId = Runtime.Random.Range(0, m_Boxes.Count);
        m_Boxes[m_GiftBoxId].BoxChoosen();
    }

    private IEnumerator<Wait> Shuffle()
    {
        const float before = 0.1f, after = 0.3f;
        yield return Wait.Seconds(before);
        m_ShufflingSound = AudioManager.Instance.PlaySound(Sounds + "Box_shuffling");
        for (var i = 0; i < m_ShuffleTimes; i++)
            yield return Wait.For(StartRoutine(ShuffleBoxes()));
        yield return Wait.Seconds(after);
        m_ShufflingSound?.DoStop();
        TouchBlocker.IsActive = false;
    }

    /// <summary>Each goes to another place, one a little after the other.</summary>
    private IEnumerator<Wait> ShuffleBoxes()
    {
        for (var n = m_Positions.Count; n > 1; n--)
        {
            var k = Runtime.Random.Range(0, n);
            (m_Positions[n - 1], m_Positions[k]) = (m_Positions[k], m_Positions[n - 1]);
        }
        for (var i = 0; i < m_Boxes.Count; i++)
        {
            MoveBoxToPosition(i, m_Positions[i], m_AnimationDuration);
            for (var elapsed = 0f; elapsed < m_AnimationDuration / m_Boxes.Count;)
            {
                yield return Wait.NextFrame;
                if (!IsStopped())
                    elapsed += Runtime.Clock.FrameTime;
            }
        }
    }

    private Routine MoveAll(Func<int, Vector3> getPlace, float seconds)
    {
        Routine last = null!;
        for (var i = 0; i < m_Boxes.Count; i++)
            last = MoveBoxToPosition(i, getPlace(i), seconds);
        return last;
    }

    private Routine MoveBoxToPosition(int box, Vector3 place, float seconds) =>
        StartRoutine(SmoothMove.Steps(m_Boxes[box].Transform, place, seconds, IsStopped));

    private void Celebrate()
    {
        const float seconds = 2;
        var effect = CelebrateAnimation.Copy();
        effect.Transform.Position = new Vector3(2.5f, 4, 0);
        foreach (var particles in effect.FindAllBelow<ParticleEmitter>())
            (particles.SortingLayer, particles.SortingOrder) = (SortingLayer.Named("Foreground"), 5);
        effect.DestroyAfter(seconds);
    }
}
