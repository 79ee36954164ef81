/*
 * Show builds a queue of totems, pushes the modal's scene and hands the queue to the component
 * found there. The OK button moves on to the next totem; when the queue is empty, or on the close
 * button, the panel shrinks and FinishClosing pops the scene. The callback is stored in
 * m_OnModalDone and cleared before it is invoked, so a populated window reports once: true from
 * FinishClosing, or false from Destroyed if the window goes away before that. Meanwhile Frame
 * keeps the remaining time current.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Announces started and expired totems one after the other.</summary>
public sealed class TotemModal : Component
{
    public static readonly Colour TimesUpColor = Colour.Parse("#FF081C");
    public static readonly Colour TimeNormalColor = Colour.Parse("#FEF69F");

    [Authored] internal Image m_Banner;
    [Authored] internal Button m_CloseButton;
    [Authored] internal Button m_OKButton;
    [Authored] internal Label m_TitleLabel;
    [Authored] internal Label m_DescLabel;
    [Authored] internal Label m_TimeLabel;
    [Authored] internal Label m_TimesUpLabel;

    /// <summary>Object that scales in and out.</summary>
    [Authored] internal Transform m_Panel;

    private Queue<TotemModalState> m_TotemDisplayQueue = [];
    /// <summary>
    /// Starts as Unknown so that the first real totem counts as a change of type and its banner is
    /// loaded.
    /// </summary>
    private TotemModalState m_CurrentTotem = new(TotemBoostType.Unknown, isExpired: true);
    private Action<bool>? m_OnModalDone;
    private bool m_IsClosing;

    private static TotemBoostManager Totems => TotemBoostManager.Instance;

    private static StringManager Strings => StringManager.Instance;

    /// <param name="onModalDone">Receives whether the player has seen and closed the window.</param>
    public static void Show(
        List<TotemModalState> startedTotems, List<TotemModalState> endedTotems, Action<bool>? onModalDone)
    {
        // If Frenzy has started while Frenzy and EpisodeCurrency have ended, Frenzy drops out of
        // both halves and only the end of EpisodeCurrency is queued.
        var queue = BuildTotemDisplayQueue(startedTotems, endedTotems);
        // With nothing to announce, no scene is pushed. Populate depends on this check, as it
        // dequeues without testing and would throw on an empty queue.
        if (queue.Count == 0)
        {
            InvokeUtils.ProtectedInvoke(onModalDone, false);
            return;
        }
        SceneManager.Instance.PushScene(
            ScenePaths.kTotemModal,
            scene =>
            {
                var modal = SceneUtils.GetComponentInScene<TotemModal>(scene);
                if (modal == null)
                    InvokeUtils.ProtectedInvoke(onModalDone, false);
                else
                    modal.Populate(queue, onModalDone);
            },
            _ => InvokeUtils.ProtectedInvoke(onModalDone, false));
    }

    /// <summary>Builds the queue, started totems first. Types that have both started and ended are left out.</summary>
    public static Queue<TotemModalState> BuildTotemDisplayQueue(
        IReadOnlyCollection<TotemModalState> started, IReadOnlyCollection<TotemModalState> ended) => new(
        [
            .. started.Where(totem => !TotemModalState.ListHasTotemType(ended, totem.totemType)),
            .. ended.Where(totem => !TotemModalState.ListHasTotemType(started, totem.totemType)),
        ]);

    public void Populate(Queue<TotemModalState> totemDisplayQueue, Action<bool>? onModalDone)
    {
        (m_TotemDisplayQueue, m_OnModalDone) = (totemDisplayQueue, onModalDone);
        // The banner stays hidden until OnBannerIconLoaded delivers a sprite.
        m_Banner.IsEnabled = false;
        PopulateWithTotem(totemDisplayQueue.Dequeue());
        m_Panel.TweenScale(1.1f, 0.25f).WithEase(Ease.OutQuadratic)
            .OnEnd(() => m_Panel.TweenScale(1, 0.15f).WithEase(Ease.InQuadratic));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
    }

    public void PopulateWithTotem(TotemModalState totem)
    {
        if (this == null)
            return;
        // Must be read before m_CurrentTotem is replaced. The comparison below then skips loading
        // the banner again when the same totem merely turns from active to expired.
        var previous = m_CurrentTotem.totemType;
        m_CurrentTotem = totem;
        var title = Totems.GetTotemName(totem.totemType);
        m_TitleLabel.Text = title;
        m_DescLabel.Text = totem.isExpired
            ? Strings.GetString("Totems:Modal:TimesUpDesc", [title])
            : Strings.GetString("Totems:Modal:ActivatedDesc", [title, Totems.GetTotemDesc(totem.totemType)]);
        (m_TimesUpLabel.IsEnabled, m_TimesUpLabel.Text) =
            (totem.isExpired, Strings.GetString("Totems:Modal:TimesUp"));
        m_TimeLabel.Colour = totem.isExpired ? TimesUpColor : TimeNormalColor;
        m_TimeLabel.Text = totem.isExpired
            ? Strings.GetString("Totems:Modal:NoTime")
            : TimeFormatUtils.TextFormatTimeToTwoUnits((int)Totems.GetTotemBoostTotalTimeLeft(totem.totemType));
        if (totem.totemType != previous && Totems.GetTotemBoostBannerAssetInfo(totem.totemType) is { } banner)
            DLCController.Instance.AssetLoader.LoadAsync<Sprite>(banner.Path, OnBannerIconLoaded);
    }

    public void OnBannerIconLoaded(AssetPath path, Sprite? sprite)
    {
        // Loading is asynchronous, so the window may be gone by the time the sprite arrives.
        if (this == null || sprite == null)
            return;
        (m_Banner.IsEnabled, m_Banner.Sprite) = (true, sprite);
    }

    /// <summary>Updates the time, which may run out while the window is open.</summary>
    public void UpdateRemainingTotemTime()
    {
        if (m_CurrentTotem.isExpired)
            return;
        var left = Totems.GetTotemBoostTotalTimeLeft(m_CurrentTotem.totemType);
        // The manager returns whole seconds, or −1 once the type has been removed, so a single
        // totem with 999 ms left already counts as 0 and expired. The copy keeps its type and sets
        // isExpired, which makes the check above end the countdown from the next frame on.
        if (left < 1)
            PopulateWithTotem(m_CurrentTotem with { isExpired = true });
        else
            m_TimeLabel.Text = TimeFormatUtils.TextFormatTimeToTwoUnits((int)left);
    }

    public void OnCloseButtonClicked()
    {
        BeginClosing();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
    }

    public void OnOKButtonClicked()
    {
        NextTotemNotification();
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_1");
    }

    public void NextTotemNotification()
    {
        if (m_TotemDisplayQueue.TryDequeue(out var next))
            PopulateWithTotem(next);
        else
            BeginClosing();
    }

    public void BeginClosing()
    {
        // Taps and the back button are cut off before the animation starts. m_IsClosing
        // additionally stops a second call from starting another animation, which would run
        // FinishClosing twice.
        RemoveEventListeners();
        if (m_IsClosing)
            return;
        m_IsClosing = true;
        // Grows for 0.25 seconds and shrinks for 0.15, so the scene is popped after about 0.4
        // seconds.
        m_Panel.TweenScale(1.1f, 0.25f).WithEase(Ease.InQuadratic)
            .OnEnd(() => m_Panel.TweenScale(0.0001f, 0.15f).WithEase(Ease.OutQuadratic).OnEnd(FinishClosing));
    }

    public void FinishClosing()
    {
        // Taken out of the field before the scene is popped, because destroying the window runs
        // Destroyed, which would otherwise report false for a window the player has closed.
        var onModalDone = m_OnModalDone;
        m_OnModalDone = null;
        try
        {
            // The listener is already removed, so the scene must close even during another transition.
            SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
        }
        finally
        {
            // Runs even if PopScene throws, so the caller is not left waiting.
            InvokeUtils.ProtectedInvoke(onModalDone, true);
        }
    }

    protected override void Enabled()
    {
        m_CloseButton.Clicked.Add(OnCloseButtonClicked);
        m_OKButton.Clicked.Add(OnOKButtonClicked);
        // The Android back button does the same as the close button, including its sound.
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnCloseButtonClicked, true);
    }

    protected override void Frame() => UpdateRemainingTotemTime();

    protected override void Disabled() => RemoveEventListeners();

    protected override void Destroyed()
    {
        RemoveEventListeners();
        // Still set only if FinishClosing has not run, for example when the scene is unloaded from
        // elsewhere.
        var onModalDone = m_OnModalDone;
        m_OnModalDone = null;
        InvokeUtils.ProtectedInvoke(onModalDone, false);
    }

    /// <summary>
    /// Closing, disabling and destroying all call this, so it also runs when the handlers are
    /// already gone.
    /// </summary>
    private void RemoveEventListeners()
    {
        m_CloseButton.Clicked.Remove(OnCloseButtonClicked);
        m_OKButton.Clicked.Remove(OnOKButtonClicked);
        AndroidBackButtonManager.UnregisterBackButtonAction(OnCloseButtonClicked);
    }
}
