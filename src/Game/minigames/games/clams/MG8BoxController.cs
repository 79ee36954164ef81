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

    private readonly List<MG8Box> boxes = [];

    /// <summary>Where each of them stands, or is on its way to.</summary>
    private readonly List<Vector3> positions = [];

    /// <summary>Seconds in which a box goes to another place.</summary>
    private float m_AnimationDuration = 1.5f;
    private float m_ShuffleTimes = 2;
    private float m_IdleTime;
    private int m_GiftBoxId;
    private AudioEventInstance? shuffling_sound;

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
        shuffling_sound?.DoStop();
        for (var i = 0; i < boxes.Count; i++)
        {
            boxes[i].Reset();
            boxes[i].Transform.Position = positions[i];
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
            boxes[id].WrongBoxChoosen();
            boxes[m_GiftBoxId].ShowRightBox();
            InvokeUtils.ProtectedInvoke(UpdateLife, 1);
            return false;
        }
        boxes[id].RightBoxChoose();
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
                box.SetID(boxes.Count);
                box.SetBoxController(this);
                boxes.Add(box);
                positions.Add(place);
            }
        }
    }

    protected override void Frame()
    {
        m_IdleTime += Runtime.Clock.FrameTime;
        if (m_IdleTime <= m_IdleThreshold)
            return;
        m_IdleTime = 0;
        BubbleScript.UpdateTextAfterRemainingIdle();
    }

    protected override void Destroyed() => shuffling_sound?.DoStop();

    private static bool IsStopped() => !MiniGameplayManager.IsPlaying;

    /// <summary>All meet in the middle, and one shows what it has.</summary>
    private IEnumerator<Wait> BeginTurn()
    {
        const float before = 0.1f, way = 0.3f, meeting = 0.1f;
        yield return Wait.Seconds(before);
        yield return Wait.For(MoveAll(_ => Vector3.Zero, way));
        yield return Wait.Seconds(meeting);
        yield return Wait.For(MoveAll(i => positions[i], way));
        m_GiftBoxId = Runtime.Random.Range(0, boxes.Count);
        boxes[m_GiftBoxId].BoxChoosen();
    }

    private IEnumerator<Wait> Shuffle()
    {
        const float before = 0.1f, after = 0.3f;
        yield return Wait.Seconds(before);
        shuffling_sound = AudioManager.Instance.PlaySound(Sounds + "Box_shuffling");
        for (var i = 0; i < m_ShuffleTimes; i++)
            yield return Wait.For(StartRoutine(ShuffleBoxes()));
        yield return Wait.Seconds(after);
        shuffling_sound?.DoStop();
        TouchBlocker.IsActive = false;
    }

    /// <summary>Each goes to another place, one a little after the other.</summary>
    private IEnumerator<Wait> ShuffleBoxes()
    {
        for (var n = positions.Count; n > 1; n--)
        {
            var k = Runtime.Random.Range(0, n);
            (positions[n - 1], positions[k]) = (positions[k], positions[n - 1]);
        }
        for (var i = 0; i < boxes.Count; i++)
        {
            MoveBoxToPosition(i, positions[i], m_AnimationDuration);
            for (var elapsed = 0f; elapsed < m_AnimationDuration / boxes.Count;)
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
        for (var i = 0; i < boxes.Count; i++)
            last = MoveBoxToPosition(i, getPlace(i), seconds);
        return last;
    }

    private Routine MoveBoxToPosition(int box, Vector3 place, float seconds) =>
        StartRoutine(SmoothMove.Steps(boxes[box].Transform, place, seconds, IsStopped));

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
