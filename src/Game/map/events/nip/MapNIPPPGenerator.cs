/*
 * Lets the player start a generator for a price, shows how many points it holds and collects them
 * with a tap. Enabled looks up the map group and item by name; ownership and the generator's state
 * are then read from MapManager through them. OnMapTap chooses between collecting, telling the
 * time left and offering a start, and the two server calls end in OnAnswered, which redraws. Frame
 * keeps the display up to date while the generator runs, and Refresh does the drawing.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Produces event points for a limited time after the player has paid to start it. A tap collects them.
/// </summary>
public sealed class MapNIPPPGenerator : MapTap
{
    /// <summary>
    /// Least time between two redraws while the generator is running.
    /// </summary>
    private const long cAutoRefreshRateMS = 500;
    private const float PunchTime = 0.3f;

    [Authored] internal GroupSelector groupSelector = null!;

    /// <summary>Object named after the design that produces the points.</summary>
    [Authored] internal SceneObject stateObj = null!;

    [Authored] internal int eventId;

    /// <summary>Shown before and after the player has started the generator.</summary>
    [Authored] internal SceneObject stateInactive, stateActive;

    /// <summary>Markers shown when the generator is full or partly full, and the text "max".</summary>
    [Authored] internal SceneObject dooberFullPP;
    [Authored] internal SceneObject? dooberPartialPP;
    [Authored] internal SceneObject amountMaxText;

    [Authored] internal WorldLabel amountText, timeText;
    [Authored] internal SceneObject timeIcon;

    /// <summary>
    /// Found by Enabled, null if the names match nothing. m_MapItem comes out of this group, so if
    /// it is set, the group is set too.
    /// </summary>
    private MapItemGroup? m_MapGroup;
    private MapItem? m_MapItem;
    /// <summary>
    /// True from the start of a server call until OnAnswered. Meanwhile taps are refused, so that
    /// nothing is paid for or collected twice, and Refresh leaves the display alone.
    /// </summary>
    private bool m_ServerCallActive;
    /// <summary>
    /// Ownership as of the last Refresh, negated. Frame uses it to notice that the player has just
    /// acquired the item.
    /// </summary>
    private bool m_IsUnowned;
    private long m_LastAutoRefreshTimeMS;

    public override MapInputFilterContext InputFilterContext =>
        MapInputFilterContext.Default | MapInputFilterContext.LTEvent;

    public override MapInputFilterType InputFilterType => MapInputFilterType.BonusDoobers;

    private static ServerTimeController Time => ServerTimeController.Instance;

    /// <summary>
    /// Requires that both group and item were found; callers check this first, as for State.
    /// </summary>
    private bool IsOwned => MapManager.IsGroupStateOwned(m_MapGroup!.id, m_MapItem!.id);

    private NIPMapPPGeneratorState? State => MapManager.GetNIPMapPPGeneratorState(m_MapGroup!.id, m_MapItem!.id);

    public override bool OnMapTap(Event tapEvent, Vector2 hitPt)
    {
        // Unhandled if a call is under way, the item has no generator settings or the player
        // doesn't own it. After this line the tap counts as handled, even if none of the cases
        // below applies.
        if (tapEvent != Event.Tap || m_ServerCallActive || m_MapItem?.nipPPGeneratorConfig is not { } config || !IsOwned)
            return false;
        var state = State;
        // Brings the predicted balance up to date first, since CanCollect would otherwise judge by
        // an older one.
        state?.UpdatePredictedBalance(config);
        // Collecting comes first, so points can be taken while the generator is still running.
        // Only with nothing to collect does the player learn the time left, and a new start is
        // offered only while the event is active.
        if (state?.CanCollect() == true)
            Collect();
        else if (state is not null && state.WasGeneratorStarted() && !state.HasGeneratorEnded())
            TellTimeLeft(state);
        else if (LTEventUtils.IsEventActive(config.nipEventId))
            OfferActivation(config);
        return true;
    }

    /// <summary>
    /// Starts the generator without asking again or checking ownership. OfferActivation calls it
    /// once the player has agreed.
    /// </summary>
    public void OnConfirmButtonPressed()
    {
        m_ServerCallActive = true;
        MapManager.Instance.ActivateNIPMapPPGenerator(m_MapGroup!.id, m_MapItem!.id, OnAnswered);
    }

    protected override void Enabled()
    {
        m_MapGroup = MapManager.GetMapItemGroupFromName(groupSelector.GroupName);
        // The design object's name must equal the item's name exactly. Without a match, Frame and
        // Refresh do nothing and taps are refused.
        m_MapItem = m_MapGroup?.mapItems.Values.FirstOrDefault(item => item.name == stateObj.Name);
        var input = MapSceneManager.Instance.mapInput;
        // The camera limits decide whether the full markers may be shown, so a change of limits
        // calls for a redraw.
        if (input != null)
            input.OnPanZoomLimitsChange += OnLimitsChanged;
        Refresh();
    }

    protected override void Disabled()
    {
        var input = MapSceneManager.InstanceOrNull?.mapInput;
        if (input != null)
            input.OnPanZoomLimitsChange -= OnLimitsChanged;
    }

    protected override void Frame()
    {
        if (m_MapGroup is null || m_MapItem is null)
            return;
        var now = Time.GetServerTimeMS();
        var isRunning = State is { } state && state.WasGeneratorStarted() && !state.HasGeneratorEnded();
        // A new purchase redraws at once, a running generator at most every 500 ms: after a redraw
        // at 10,000, the next comes when the time exceeds 10,500. An idle generator is not redrawn
        // from here.
        if (m_IsUnowned && IsOwned || isRunning && m_LastAutoRefreshTimeMS + cAutoRefreshRateMS < now)
        {
            // Set even if Refresh returns early because of a server call; OnAnswered redraws after
            // the call.
            m_LastAutoRefreshTimeMS = now;
            Refresh();
        }
    }

    private void OnLimitsChanged(MapPanZoomLimits limits) => Refresh();

    private void OnAnswered(bool succeeded)
    {
        // Cleared whether or not the call succeeded, so the player can try again, and before
        // Refresh, which would otherwise return at once.
        m_ServerCallActive = false;
        // The answer may arrive after the object has been destroyed.
        if (Live.Exists(this))
            Refresh();
    }

    private void Collect()
    {
        MapTapUtils.Punch(dooberFullPP, PunchTime);
        MapTapUtils.Punch(dooberPartialPP, PunchTime);
        m_ServerCallActive = true;
        MapManager.Instance.CollectNIPMapPPGeneratorPoints(m_MapGroup!.id, m_MapItem!.id, OnAnswered);
    }

    private static void TellTimeLeft(NIPMapPPGeneratorState state)
    {
        var strings = StringManager.Instance;
        GenericMessageQueue.DisplayGenericMessagePopup(
            strings.GetString("MapGenerator:Active:Title"),
            strings.GetString(
                "MapGenerator:Active:Message",
                [TimeFormatUtils.TextFormatTimeToTwoUnits(state.GetActiveSecondsRemaining())]));
    }

    private void OfferActivation(NIPMapPPGeneratorConfig config)
    {
        var icon = IconUtils.GetIconIdForCurrencyWithId(config.ltEvent?.currencyId ?? 0);
        // The popup shows production per minute, the most points it can hold, the duration and the
        // cost. The duration is converted to seconds for the formatter, for example 30 minutes to
        // 1800.
        SceneUtils.DisplayGenericConfirmationPopup(
            StringManager.Instance.GetString("MapGenerator:Offer:Title"),
            StringManager.Instance.GetString(
                "MapGenerator:Offer:Message",
                [
                    StringUtils.FormatNumbers($"{config.regenerationPerMinute} {IconUtils.FormatInlineIconTag(icon)}"),
                    StringUtils.FormatNumbers($"{config.regenerationCap} {IconUtils.FormatInlineIconTag(icon)}"),
                    TimeFormatUtils.TextFormatTimeToTwoUnits(config.activationDurationInMinutes * 60),
                ]),
            StringManager.Instance.GetString(
                "MapGenerator:Offer:Yes",
                [IconUtils.FormatItemQuantitiesWithInlineIconTag(config.activationCost, " ").Trim()]),
            StringManager.Instance.GetString("MapGenerator:Offer:No"),
            isConfirmed =>
            {
                // The player may answer after the town, and this object with it, has been
                // unloaded.
                if (isConfirmed && Live.Exists(this))
                    OnConfirmButtonPressed();
            });
    }

    private void Refresh()
    {
        if (m_MapGroup is null || m_MapItem is null || m_ServerCallActive)
            return;
        // Logged instead of thrown, so a wrongly configured item leaves its objects as they were.
        if (m_MapItem.nipPPGeneratorConfig is not { } config)
        {
            DebugUtils.LogError(
                $"MapNIPPPGenerator [{m_MapGroup.name}/{m_MapItem.name}] is not setup as a generating item in the "
                + "server event template.");
            return;
        }
        var state = State;
        state?.UpdatePredictedBalance(config);
        // Must be updated on each redraw, or Frame would go on seeing a new purchase and redraw
        // every frame.
        m_IsUnowned = !IsOwned;
        // Without a state the balance is 0 and the generator counts as not running.
        var (balance, isRunning) = (state?.GetBalance() ?? 0, state?.HasGeneratorEnded() == false);
        var input = MapSceneManager.Instance.mapInput;
        // The markers need an owned generator at its cap that lies within the current camera
        // limits, so none appear for generators outside the area the player can move in.
        var isFull = !m_IsUnowned && state?.IsBalanceAtCap(config) == true
            && input != null && input.CurrentPanZoomLimits.Allows(this);
        GameObjectUtils.LazySetActive(stateActive, isRunning);
        GameObjectUtils.LazySetActive(stateInactive, !isRunning);
        foreach (var sign in new[] { dooberFullPP, amountMaxText, dooberPartialPP })
            GameObjectUtils.LazySetActive(sign, isFull);
        amountText.Text = balance < 1 ? "" : StringUtils.FormatNumber(balance);
        ShowTimeLeft();
    }

    /// <summary>Shows the remaining time of the event.</summary>
    private void ShowTimeLeft()
    {
        var now = Time.GetServerDateTime();
        // Uses the event set on this component and not the generator's own duration. Rounding up
        // keeps the text until the very end: 0.2 seconds left give 1, and only without an active
        // instance does 0 hide the icon and empty the text.
        var seconds = LTEventUtils.GetActiveEventInstance(eventId, now) is { } running
            ? (int)Math.Ceiling((running.endDate - now).TotalSeconds)
            : 0;
        GameObjectUtils.LazySetActive(timeIcon, seconds > 0);
        timeText.Text = seconds < 1 ? "" : TimeFormatUtils.TextFormatTimeToTwoUnits(seconds);
    }
}
