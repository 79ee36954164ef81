/*
 * Started lays out the boxes in a grid, and RunInitialAnimation begins a round: BeginTurn gathers
 * the boxes, spreads them again and picks a random one for the gift. StartShuffling then permutes
 * the places and finally lifts the touch blocker, so that TappedObject can pass one guess to
 * CheckCorrectBox, which reports a point or a lost life. A box's ID is its index in m_Boxes and
 * stays the same; shuffling reorders only m_Positions, which holds the place for each index.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Shell game: one box shows its contents, all are shuffled, and the player has to find it again. Rounds repeat until
/// the play ends.
/// </summary>
public sealed class MG8BoxController : Component, ITapObjectListener, IMGScoreUpdateTrigger, IMGLifeUpdateTrigger,
    IMiniGameParamsReceiver, IMiniGameplayEventsReceiver
{
    internal const string Sounds = "event:/sfx/Minigames/";

    [Authored] internal SceneObject m_BoxPrefab = null!;
    [Authored] internal SceneObject BoxParent = null!;

    /// <summary>Shown after a right guess.</summary>
    [Authored] internal SceneObject CelebrateAnimation = null!;

    /// <summary>Blocks clicks on the boxes while active.</summary>
    [Authored] internal SceneObject TouchBlocker = null!;
    [Authored] internal CharacterWalkInSpeechBubble_V8 BubbleScript = null!;

    /// <summary>Number of boxes along the x axis.</summary>
    [Authored] internal int m_Rows = 3;

    /// <summary>Number of boxes along the y axis.</summary>
    [Authored] internal int m_Columns = 3;

    /// <summary>World units, like the next three.</summary>
    [Authored] internal float m_XSpacing = 5;
    [Authored] internal float m_YSpacing = 4;
    [Authored] internal float m_StartPosX = -3;
    [Authored] internal float m_StartPosY = -6;

    /// <summary>Seconds without a click until Nell reminds the player.</summary>
    [Authored] internal float m_IdleThreshold = 11;

    private readonly List<MG8Box> m_Boxes = [];

    /// <summary>Current or target positions of the boxes.</summary>
    private readonly List<Vector3> m_Positions = [];

    /// <summary>Seconds in which a box moves to another place.</summary>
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
        // The speed is in moves per second, so 2 gives 0.5 s for a move. Zero or less keeps the
        // former duration, which also avoids dividing by zero.
        if (paramsHelper.GetFloatParameter(ParameterName.ShuffleSpeed) is > 0 and var speed)
            m_AnimationDuration = 1 / speed;
        // Serves as a loop limit in Shuffle: 2.5 gives three passes, 0 none.
        m_ShuffleTimes = paramsHelper.GetFloatParameter(ParameterName.ShuffleTime);
    }

    /// <summary>Starts a new round, at the beginning and when a lost play continues.</summary>
    public void GameStartEvent()
    {
        // A routine left running would go on moving boxes after they are put in place. Stopping it
        // also skips the end of Shuffle, so the sound is stopped separately.
        StopRoutines();
        m_ShufflingSound?.DoStop();
        for (var i = 0; i < m_Boxes.Count; i++)
        {
            m_Boxes[i].Reset();
            // ShuffleBoxes writes the targets to m_Positions before anything moves, so a box
            // caught halfway jumps to its goal.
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
        // Even a click that is ignored below postpones the reminder.
        m_IdleTime = 0;
        var box = tapped.GetComponent<MG8Box>();
        if (box == null || TouchBlocker.IsActive || !MiniGameplayManager.IsPlaying)
            return;
        // Set before the check, so that each shuffle allows one guess; Shuffle lifts it again at
        // its end.
        TouchBlocker.IsActive = true;
        CheckCorrectBox(box.GetID());
    }

    /// <summary>
    /// The id must be a valid index into m_Boxes. The touch blocker is not checked here but in
    /// TappedObject, so a direct call counts at any time.
    /// </summary>
    public bool CheckCorrectBox(int id)
    {
        if (id != m_GiftBoxId)
        {
            m_Boxes[id].WrongBoxChoosen();
            m_Boxes[m_GiftBoxId].ShowRightBox();
            InvokeUtils.ProtectedInvoke(UpdateLife, 1);
            MiniGameplayManager.ShowLostLife(m_Boxes[id].Transform.Position);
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
                // With the default values, row 2 and column 1 give x = -3 + 5 * 2 = 7 and y = -6 +
                // 4 * 1 = -2.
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
        // The boxes have stopped, possibly for good.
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

    /// <summary>Gathers the boxes in the middle, and opens one.</summary>
    private IEnumerator<Wait> BeginTurn()
    {
        const float before = 0.1f, way = 0.3f, meeting = 0.1f;
        yield return Wait.Seconds(before);
        yield return Wait.For(MoveAll(_ => Vector3.Zero, way));
        yield return Wait.Seconds(meeting);
        yield return Wait.For(MoveAll(i => m_Positions[i], way));
        // The upper bound is exclusive, so each box can be drawn. Clicks stay blocked, as the
        // shuffling is still to come.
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
        // From now on clicks count.
        m_IdleTime = 0;
        BubbleScript.UpdateTextAfterRemainingIdle();
    }

    /// <summary>Moves each box to another place, with slightly staggered starts.</summary>
    private IEnumerator<Wait> ShuffleBoxes()
    {
        // Fisher-Yates shuffle: swaps the last open place with a random one up to and including
        // itself, so a box can also keep its place.
        for (var n = m_Positions.Count; n > 1; n--)
        {
            var k = Runtime.Random.Range(0, n);
            (m_Positions[n - 1], m_Positions[k]) = (m_Positions[k], m_Positions[n - 1]);
        }
        for (var i = 0; i < m_Boxes.Count; i++)
        {
            MoveBoxToPosition(i, m_Positions[i], m_AnimationDuration);
            // Spreads the starts over one duration: 1.5 s and nine boxes give a start about every
            // 0.17 s. Box 0 has thus arrived when the next pass moves it, while later boxes are
            // still under way. Only time in play counts, as in SmoothMove.
            for (var elapsed = 0f; elapsed < m_AnimationDuration / m_Boxes.Count;)
            {
                yield return Wait.NextFrame;
                if (!IsStopped())
                    elapsed += Runtime.Clock.FrameTime;
            }
        }
    }

    /// <summary>
    /// All moves start together and last equally long, so waiting for the last one covers them all.
    /// Needs at least one box, as it otherwise returns null.
    /// </summary>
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
        // Works on a copy, so that the authored object remains for the next right guess.
        var effect = CelebrateAnimation.Copy();
        effect.Transform.Position = new Vector3(2.5f, 4, 0);
        foreach (var particles in effect.FindAllBelow<ParticleEmitter>())
            (particles.SortingLayer, particles.SortingOrder) = (SortingLayer.Named("Foreground"), 5);
        effect.DestroyAfter(seconds);
    }
}
