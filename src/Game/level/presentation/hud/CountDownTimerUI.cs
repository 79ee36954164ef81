using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Display of a countdown on the HUD or above a station. Any of its parts may be missing.</summary>
public sealed class CountDownTimerUI : Component
{
    private const float LastSeconds = 10;

    private static readonly ShaderValue s_HorizontalFillPercentName = "_HorizontalFillPercent";
    private static readonly ShaderValue s_VerticalFillPercentName = "_VerticalFillPercent";

    [Authored] internal CanvasGroup? m_CanvasGroup;
    public Image? countDownBackgroundImage;
    public Image? typeImage;
    public Image? countDownFillPercentageImage;

    /// <summary>Clock hand. Its sprite points to the upper right.</summary>
    public Image? countDownRotateTickImage;

    /// <summary>Plays the label of the current mode, as a frame animation or with an animator.</summary>
    public SceneObject? animationObject;

    public Label? remainingText;
    [Authored] internal SceneObject? m_InactiveWhilePausedByBoost;
    [Authored] internal SceneObject? m_ActiveWhilePausedByBoost;
    public Sprite? countDownBackgroundImageSpriteDefault;
    public Sprite? typeIconSpriteDefault;
    public string animLabelDefault = "";
    public Sprite? countDownBackgroundImageSpriteUrgent;
    public Sprite? typeIconSpriteUrgent;
    public string animLabelUrgent = "";
    public string defaultRemainingText = "";

    /// <summary>Sprite whose material clips it to the fill amount.</summary>
    public SpriteRenderer? fillPercentageSpriteRenderer;

    public bool fillSpriteHorizontally;
    public bool fillSpriteVerically;

    /// <summary>Starts full and empties.</summary>
    public bool fillsInReverse;

    public CountDownUIMode countDownMode;
    [Authored] internal float m_FadeInTime;

    /// <summary>Sign for a dish that is done. It comes before the clock that warns of the burning.</summary>
    [Authored] internal SceneObject? m_Done;

    [Authored] internal SceneObject? m_AfterDone;

    /// <summary>
    /// Played each second in urgent mode, on the next beat of the music. The last seconds use the next sound.
    /// </summary>
    [Authored] internal string m_TickSound = "";

    [Authored] internal string m_LastTicksSound = "";

    /// <summary>
    /// Own copy of the authored material, since timers with the same template have different fill amounts.
    /// </summary>
    private Material? m_FillMaterial;

    /// <summary>Sound that waits for the beat; empty for none.</summary>
    private string m_NextTick = "";

    /// <summary>Seconds that count already, but are still on their way to the clock, which does not show them yet.</summary>
    internal float SecondsOnTheWay { get; set; }

    public void StartFadingIn()
    {
        if (m_CanvasGroup == null)
            return;
        m_CanvasGroup.Alpha = m_FadeInTime > 0 ? 0 : 1;
        if (m_FadeInTime > 0)
            m_CanvasGroup.TweenAlpha(1, m_FadeInTime).WithEase(Ease.Linear);
    }

    public void SetSpriteFillPercentage(float fillPercentage)
    {
        var renderer = fillPercentageSpriteRenderer;
        if (renderer == null || renderer.Material == null)
            return;
        renderer.IsEnabled = true;
        if (m_FillMaterial == null)
            renderer.Material = m_FillMaterial = renderer.Material.Copy();
        if (fillSpriteHorizontally)
            m_FillMaterial.Set(s_HorizontalFillPercentName, fillPercentage);
        if (fillSpriteVerically)
            m_FillMaterial.Set(s_VerticalFillPercentName, fillPercentage);
    }

    public void UpdateCountDownMode(CountDownUIMode mode)
    {
        if (mode == countDownMode)
            return;
        countDownMode = mode;
        var (background, icon, label) = mode == CountDownUIMode.URGENT
            ? (countDownBackgroundImageSpriteUrgent, typeIconSpriteUrgent, animLabelUrgent)
            : (countDownBackgroundImageSpriteDefault, typeIconSpriteDefault, animLabelDefault);
        if (typeImage != null)
            typeImage.Sprite = icon;
        if (countDownBackgroundImage != null)
        {
            countDownBackgroundImage.Sprite = background;
            countDownBackgroundImage.TakeNativeSize();
        }
        Play(label);
        if (mode == CountDownUIMode.URGENT)
            m_NextTick = m_TickSound;
    }

    /// <summary>Called at the start of each second.</summary>
    public void Tick(float remaining)
    {
        if (countDownMode != CountDownUIMode.URGENT)
            return;
        // Without music no beat has played the last one.
        PlayTick();
        m_NextTick = remaining < LastSeconds ? m_LastTicksSound : m_TickSound;
    }

    public void ShowDone(bool isDone)
    {
        SceneNodeView.SetActive(m_Done, isDone);
        SceneNodeView.SetActive(m_AfterDone, !isDone);
    }

    public void UpdatePausedByBoost(bool pausedByBoost)
    {
        SceneNodeView.SetActive(m_InactiveWhilePausedByBoost, !pausedByBoost);
        SceneNodeView.SetActive(m_ActiveWhilePausedByBoost, pausedByBoost);
    }

    protected override void Enabled()
    {
        if (remainingText != null)
            remainingText.Text = defaultRemainingText;
        if (m_TickSound.Length > 0)
            GameEventManager.AddObserver<MusicTimelineBeatEvent>(OnBeat);
    }

    protected override void Disabled()
    {
        SecondsOnTheWay = 0;
        GameEventManager.RemoveObserver<MusicTimelineBeatEvent>(OnBeat);
    }

    private void OnBeat(GameEvent e) => PlayTick();

    private void PlayTick()
    {
        if (m_NextTick.Length > 0)
            AudioUtils.Play(m_NextTick);
        m_NextTick = "";
    }

    private void Play(string label)
    {
        if (animationObject == null)
            return;
        animationObject.IsActive = label.Length > 0;
        if (label.Length == 0)
            return;
        foreach (var frames in animationObject.GetComponents<FlashAnimController>())
            frames.Play(label);
        foreach (var animator in animationObject.GetComponents<Animator>())
            animator.Play(label);
    }
}
