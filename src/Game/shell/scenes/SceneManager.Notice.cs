using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>
/// What appears by itself takes no input at first, because that was meant for what the player saw before: a window that
/// opens, and what lies behind one that closes.
/// </remarks>
public sealed partial class SceneManager
{
    /// <summary>Seconds after a tap during which a new window counts as its result.</summary>
    private const double LongestAnswer = 1;

    /// <summary>The same while the server is asked about it or the window loads.</summary>
    private const double LongestRequest = 10;

    /// <summary>
    /// Seconds after a tap during which a window that closes counts as closed by it, even if a reward flies off first.
    /// </summary>
    private const double LongestFarewell = 2;

    /// <summary>Seconds that players need to notice a window they have not requested.</summary>
    private const double TimeToNotice = 0.7;

    /// <summary>The same during a shift, when they click fast and without a pause. Includes the window's animation.</summary>
    private const double TimeToNoticeInShift = 1.2;

    /// <summary>Seconds after which a window takes input, however fast the player clicks.</summary>
    private const double LongestTimeToNotice = 1.5;

    private double m_LastRequest = double.NegativeInfinity;
    private double m_NoticeEnd = double.NegativeInfinity;
    private double m_LatestNoticeEnd = double.NegativeInfinity;

    /// <summary>Until then, a new window counts as the result of the last tap.</summary>
    private double m_AnswerEnd = double.NegativeInfinity;

    private Scene? m_UnrequestedScene;

    /// <summary>Whether the player has clicked without a pause since before that scene opened.</summary>
    private bool m_IsBusy;

    /// <summary>Whether a window has opened since the last request.</summary>
    private bool m_IsRequestMet;

    /// <summary>True while the top scene ignores input because it has just opened by itself.</summary>
    public bool IsTopSceneUnnoticed => IsUnnoticed(GetTopLoadedScene());

    /// <summary>
    /// True from the end of a tap until its window opens, while the window loads or the server is asked about it.
    /// </summary>
    private bool IsAnswerAwaited =>
        !m_IsRequestMet && !GameplayInProgress && Runtime.Clock.RealTime - m_LastRequest <= LongestAnswer
        && (m_SceneLoadingOp?.isPushModalOp ?? IsTapAtEnd || HttpUtils.AreRequestsActiveOrPending());

    /// <summary>The town reacts to a tap in the frame after its end.</summary>
    private static bool IsTapAtEnd => Runtime.Input.Touches is [{ Phase: TouchPhase.Ended }];

    private bool IsUnnoticed(Scene? scene) =>
        scene is not null && scene == m_UnrequestedScene && Runtime.Clock.RealTime < m_NoticeEnd;

    /// <summary>
    /// Whether a click on the scene that takes no input yet can have been meant for it. Not during a shift, or before the
    /// player can have seen the scene.
    /// </summary>
    internal bool KeepsClicks(Scene? scene) =>
        !GameplayInProgress && !StoryInProgress && scene == GetTopLoadedScene()
        && scene?.Name != ScenePaths.kRewardsModal.name
        && (scene != m_UnrequestedScene || Runtime.Clock.RealTime > m_NoticeEnd - TimeToNotice / 2);

    /// <summary>
    /// Lets the top scene ignore input at first, although a tap preceded it: that was for the screen before, not for this.
    /// </summary>
    public void IgnoreEarlierTaps() => IgnoreInput(GetTopLoadedScene(), TimeToNoticeInShift);

    /// <summary>
    /// The same after a game in which players click without a pause: the top scene ignores input until they stop for a moment,
    /// however long that takes.
    /// </summary>
    public void IgnoreInputUntilPause()
    {
        IgnoreEarlierTaps();
        m_IsBusy = true;
    }

    /// <summary>
    /// Call when a part of the top scene closes by itself, because the player may just be about to close it.
    /// </summary>
    public void GuardUncovered() => IgnoreInput(GetTopLoadedScene(), TimeToNotice);

    /// <summary>
    /// Lets the top scene take input at once. Call after closing a window that took no taps for a while, so that none can still
    /// be meant for it.
    /// </summary>
    public void ExpectTaps() => m_UnrequestedScene = null;

    /// <summary>Lets the next window count as the result of the last tap, although the way there leads through another scene.</summary>
    public void ExpectRequested() => m_AnswerEnd = Runtime.Clock.RealTime + LongestRequest;

    /// <summary>
    /// Call for a click that follows another one at the same place. If the top scene has ignored it, the time to notice that
    /// scene begins anew.
    /// </summary>
    internal void FollowFastClick()
    {
        if (IsTopSceneUnnoticed)
            m_NoticeEnd = Math.Max(m_NoticeEnd, Math.Min(Runtime.Clock.RealTime + TimeToNotice, m_LatestNoticeEnd));
    }

    private void IgnoreInput(Scene? scene, double seconds)
    {
        var now = Runtime.Clock.RealTime;
        (m_UnrequestedScene, m_NoticeEnd, m_LatestNoticeEnd) = (scene, now + seconds, now + LongestTimeToNotice);
        m_IsBusy = false;
    }

    /// <summary>During a shift only buttons open windows. Taps on tables and stations do not count.</summary>
    private void FollowRequests()
    {
        var isRequest = Runtime.Input.WentDown(Key.Escape);
        foreach (var touch in Runtime.Input.Touches)
            isRequest |= !touch.IsFromWheel && (!GameplayInProgress || Runtime.Pointers.IsOverCanvas(touch.Finger));
        var now = Runtime.Clock.RealTime;
        m_IsBusy &= now - m_LastRequest < TimeToNotice;
        if (isRequest && m_IsBusy)
            m_NoticeEnd = Math.Max(m_NoticeEnd, now + TimeToNotice);
        if (isRequest)
            (m_LastRequest, m_IsRequestMet) = (now, false);
        else if (m_SceneLoadingOp is { isPushModalOp: false })
            m_IsRequestMet = true;
        if (isRequest || !m_IsRequestMet && now <= m_AnswerEnd && now - m_LastRequest <= LongestRequest
            && (m_SceneLoadingOp?.isPushModalOp == true || HttpUtils.AreRequestsActiveOrPending()))
            m_AnswerEnd = now + LongestAnswer;
    }

    /// <summary>
    /// Called when the scene comes into view because the window over it has closed. If that has closed by itself, the player
    /// may still click on its buttons.
    /// </summary>
    private void GuardUncovered(Scene scene)
    {
        if (!GameplayInProgress && !StoryInProgress && Runtime.Clock.RealTime - m_LastRequest > LongestFarewell)
            IgnoreInput(scene, TimeToNotice);
    }

    private void GiveTimeToNotice(Scene scene)
    {
        // What is new is introduced before the shift, and talks belong to a scene of the story, when there is nothing else to
        // tap. Their animation is time enough.
        if (Runtime.Clock.RealTime > m_AnswerEnd
            && scene.Name != ScenePaths.kNewItemModal.name && scene.Name != ScenePaths.kConversationModal.name)
            IgnoreInput(scene, GameplayInProgress ? TimeToNoticeInShift : TimeToNotice);
        (m_IsRequestMet, m_AnswerEnd) = (true, m_LastRequest + LongestAnswer);
    }
}
