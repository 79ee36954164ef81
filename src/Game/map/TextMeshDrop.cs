/*
 * Animates a Label or WorldLabel by giving its letters a vertical offset and stretch computed from
 * elapsed time. Init or Started lifts the letters through Setup, and Play, called directly, by
 * autoPlay or by a change of nextState, sets the duration and IsBusy. From then on Frame advances
 * the clock and repositions the letters until the time is up, then runs the callback once and
 * plays the flourish.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Drops the letters of a text into place one after the other.</summary>
public sealed class TextMeshDrop : Component
{
    private const float Stretched = 1.5f;
    private const float Squashed = 0.8f;

    /// <summary>World units.</summary>
    [Authored] internal float DropHeight = 1;

    /// <summary>Fall time of one letter, in seconds like all times here.</summary>
    [Authored] internal float DropTime = 1;

    /// <summary>Delay between two letters.</summary>
    [Authored] internal float TimeDiff = 0.1f;

    [Authored] internal bool autoPlay;
    [Authored] internal bool playFlourishSfx = true;

    /// <summary>Duration of a letter's squash, and of its recovery.</summary>
    [Authored] internal float scaleTime = 0.1f;

    [Authored] internal string textDropSfx = "event:/sfx/general_ui/tap_generic_transition";
    [Authored] internal string textDropCompleteSfx = "event:/sfx/store/reward_reveal_flourish_epic";

    /// <summary>Changing it lifts or drops the letters.</summary>
    public TextMeshDropState nextState;

    /// <summary>
    /// Indices of letters whose landing was heard. The squash spans several frames, and Add returns
    /// true only on the first, so the sound isn't repeated.
    /// </summary>
    private readonly HashSet<int> m_Landed = [];
    private TextMeshDropState m_PreviousState = TextMeshDropState.Up;
    private bool m_NextStateWasSet;
    private float m_TotalTime;
    private float m_TimeElapse;
    private Action? m_Callback;

    public enum TextMeshDropState
    {
        Undefined,
        Up,
        Down,
    }

    public bool IsBusy { get; private set; }

    private TextBlock? Text
    {
        get
        {
            // Without either component this is null and CharacterCount is 0, so the loops never
            // reach MoveLetter, which relies on a text.
            var (label, sign) = (GetComponent<Label>(), GetComponent<WorldLabel>());
            return label != null ? label.Block : sign != null ? sign.Block : null;
        }
    }

    /// <summary>Drop height in the units of the text.</summary>
    private float Lift => DropHeight * (GetComponent<Label>() == null ? 1 : Canvas.UnitsPerWorldUnit);

    private int CharacterCount => Text?.LetterCount ?? 0;

    public static void PlaySound(string eventName)
    {
        if (eventName.Length > 0)
            AudioManager.Instance.PlaySound(eventName);
    }

    /// <param name="dropSfx">Empty for the default sound, like the next parameter.</param>
    /// <param name="callback">Called when all letters have landed.</param>
    public void Init(string text, string dropSfx, string dropCompleteSfx, Action? callback)
    {
        if (Text is { } block)
            block.Text = text;
        if (dropSfx.Length > 0)
            textDropSfx = dropSfx;
        if (dropCompleteSfx.Length > 0)
            textDropCompleteSfx = dropCompleteSfx;
        m_Callback = callback;
        SetupAndTryAutoDrop();
    }

    public void Play()
    {
        // Five letters with the default times give 0.5 + 1 + 0.2 = 1.7 s. The last one starts at
        // 0.4, lands at 1.4 and has recovered by 1.6, so it is at rest before the end.
        m_TotalTime = TimeDiff * CharacterCount + DropTime + 2 * scaleTime;
        IsBusy = true;
    }

    public void SetupAndTryAutoDrop()
    {
        Setup();
        m_PreviousState = autoPlay ? TextMeshDropState.Down : TextMeshDropState.Up;
        if (autoPlay)
            Play();
    }

    protected override void Started()
    {
        if (!IsBusy)
            SetupAndTryAutoDrop();
    }

    protected override void Frame()
    {
        ServeNextState();
        if (!IsBusy)
            return;
        m_TimeElapse += Runtime.Clock.FrameTime;
        MoveLetters();
        if (m_TimeElapse <= m_TotalTime)
            return;
        IsBusy = false;
        // Cleared before the call, so that a callback which calls Init again keeps the new
        // callback it passes.
        var callback = m_Callback;
        m_Callback = null;
        InvokeUtils.ProtectedInvoke(callback);
        if (playFlourishSfx)
            PlaySound(textDropCompleteSfx);
    }

    /// <summary>Lifts the letters.</summary>
    private void Setup()
    {
        for (var i = 0; i < CharacterCount; i++)
            MoveLetter(i, Lift, 1);
    }

    private void MoveLetters()
    {
        for (var i = 0; i < CharacterCount; i++)
        {
            var start = TimeDiff * i;
            // With the default times, letter 3 starts at 0.3 s, so at 0.8 s it has fallen 0.5 of
            // the way. The clamp holds waiting letters at full lift and landed ones at zero.
            var fallen = Math.Clamp((m_TimeElapse - start) / DropTime, 0, 1);
            MoveLetter(i, Lift * (1 - fallen), HeightOf(i, m_TimeElapse - start - DropTime));
        }
    }

    /// <param name="sinceLanding">Seconds; negative before landing.</param>
    private float HeightOf(int letter, float sinceLanding)
    {
        if (sinceLanding < 0)
            return Stretched;
        // With a scaleTime of 0.1, the height goes from 1.5 to 0.8 in the first 0.1 s after
        // landing, is back at 0.9 after 0.15 s, and stays 1 from 0.2 s on.
        if (sinceLanding >= scaleTime)
            return float.Lerp(Squashed, 1, Math.Clamp(sinceLanding / scaleTime - 1, 0, 1));
        if (m_Landed.Add(letter))
            PlaySound(textDropSfx);
        return float.Lerp(Stretched, Squashed, sinceLanding / scaleTime);
    }

    private void MoveLetter(int index, float lift, float height)
    {
        var letter = Text!.LetterAt(index);
        if (!letter.IsVisible)
            return;
        var foot = new Vector2(letter.Box.X + letter.Box.Width / 2, letter.Box.Y);
        // Scales around the bottom centre first and moves afterwards, so the stretch doesn't alter
        // the lift.
        Text.MoveLetter(
            index, Matrix3x2.CreateScale(1, height, foot) * Matrix3x2.CreateTranslation(0, lift));
    }

    private void ServeNextState()
    {
        if (nextState == TextMeshDropState.Undefined || nextState == m_PreviousState)
            return;
        // The first Down needs none of this, as Setup has already lifted the letters. Otherwise
        // the object itself moves and the letters start from the opposite offset: with a lift of
        // 1, Up moves the object up by 1 and makes the lift -1, so the letters appear where they
        // were and rise to offset 0. The next Down moves the object by -1 and restores the lift to
        // 1.
        if (nextState == TextMeshDropState.Up || m_NextStateWasSet)
        {
            Transform.LocalPosition += new Vector3(0, Lift, 0);
            m_TimeElapse = 0;
            DropHeight = -DropHeight;
            Setup();
        }
        m_PreviousState = nextState;
        m_NextStateWasSet = true;
        Play();
    }
}
