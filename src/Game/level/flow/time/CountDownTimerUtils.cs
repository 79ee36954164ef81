using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Creates, updates and removes the views of countdowns. Entities without such a view are ignored.</summary>
public static class CountDownTimerUtils
{
    /// <summary>Share of the time until a dish burns in which it only looks done.</summary>
    private const float ShareDone = 0.4f;

    private const string StationTimerSuffix = "_station_timer";

    public static string? GetStationTimerName(GameEntity station) =>
        GameEntityLink.GetLinkedGameObject(station) is var shown && shown != null
            ? shown.Name + StationTimerSuffix
            : null;

    /// <summary>Creates a view that follows the station's countdown and returns to its pool at the end.</summary>
    public static GameEntity? CreateStationTimer(
        GameEntity station, GameContext context, string? bundleName, string assetName)
    {
        var ownParent = FindTagged(station, context, GameEntityTag.CustomStationTimerParent);
        var parent = ownParent
            ?? context.GetGroup(GameMatcher.GameEntityTags).GetEntities()
                .FirstOrDefault(static node => GameEntityTagUtils.HasTag(node, GameEntityTag.StationTimersLocation));
        if (parent is null)
        {
            DebugUtils.LogError("Failed to get station timer parent!");
            return null;
        }
        if (GetStationTimerName(station) is not { } name)
            return null;

        var view = context.CreateEntity();
        var shown = EntityAssetPoolerUtils.View(view, new AssetPath(bundleName, assetName));
        EntityGameObjectUtils.AddChild(parent, view, context);
        view.AddLocationEntity(station.id.value);
        var anchor = FindTagged(station, context, GameEntityTag.StationTimerWorldLocation);
        var place = GameEntityLink.GetLinkedTransform(anchor ?? station);
        if (shown != null && place != null)
        {
            shown.Name = name;
            shown.Transform.Position = ownParent is null ? place.Position with { Z = -1 } : place.Position;
        }
        var fadesIn = GameEntityTagUtils.HasTag(parent, GameEntityTag.NeedTransitionInFx)
            || GameEntityTagUtils.HasTag(anchor, GameEntityTag.NeedTransitionInFx);
        if (fadesIn && TimerOf(view) is var timer && timer != null)
            timer.StartFadingIn();
        view.ReplaceGameEntityTags([GameEntityTag.StationTimerViewEntity]);
        return view;
    }

    /// <summary>Updates the view. The text changes only once per second.</summary>
    public static void UpdateTimeCountDownView(GameEntity countdown, GameEntity view, float remaining, float previous)
    {
        var timer = TimerOf(view);
        if (timer == null)
            return;
        if (timer.remainingText != null)
        {
            timer.remainingText.IsEnabled = true;
            if (MathF.Floor(remaining) != MathF.Floor(previous))
            {
                timer.remainingText.Text =
                    TimeFormatUtils.GetFormattedTime(Math.Max(remaining - timer.SecondsOnTheWay, 0));
                // Added or delayed time changes the text, but no second has passed.
                if (remaining < previous)
                    timer.Tick(remaining);
            }
        }
        timer.UpdatePausedByBoost(countdown.hasRuinTimer && countdown.ruinTimer.pausedByBoost);
        if (countdown.hasCountdown && timer.SecondsOnTheWay <= 0)
            ShowFill(timer, countdown.countdown.totalTime, remaining);
    }

    /// <summary>Changes how many of the countdown's seconds the view leaves out, because they are still flying there.</summary>
    public static void DeferTime(GameEntity view, float seconds)
    {
        var timer = TimerOf(view);
        if (timer == null)
            return;
        // Nothing flies to a hidden clock, and what was on its way never arrives.
        timer.SecondsOnTheWay = timer.IsOn ? Math.Max(timer.SecondsOnTheWay + seconds, 0) : 0;
        if (view.hasCountdown)
            UpdateTimeCountDownView(view, view, CountdownSystem.GetTimeRemaining(view), float.MinValue);
    }

    /// <summary>Shows the initial value of a countdown that has not started.</summary>
    public static void ShowFullTime(GameEntity? view, float seconds) =>
        Show(view, TimeFormatUtils.GetFormattedTime(seconds), seconds, seconds);

    /// <summary>Shows an amount instead of seconds.</summary>
    public static void UpdateAmountCountDownView(GameEntity? view, int total, int remaining) =>
        Show(view, remaining.ToString(), total, remaining);

    public static void UpdateCountDownMode(GameEntity? view, CountDownUIMode mode)
    {
        if (TimerOf(view) is var timer && timer != null)
            timer.UpdateCountDownMode(mode);
    }

    public static void ShowPaused(GameEntity? view, bool isPaused)
    {
        if (TimerOf(view) is var timer && timer != null)
            timer.UpdatePausedByBoost(isPaused);
    }

    public static void DismissCountDownView(GameEntity view)
    {
        var timer = TimerOf(view);
        if (timer == null)
            return;
        SetEnabled(timer.remainingText, false);
        SetImagesEnabled(timer, false);
        GameObjectUtils.LazySetActive(timer.animationObject, false);
        timer.SetSpriteFillPercentage(0);
        if (GameEntityTagUtils.HasTag(view, GameEntityTag.StationTimerViewEntity))
            EntityAssetPoolerUtils.Remove(view);
    }

    /// <summary>Returns whether the dish at a station is done, and not yet about to burn.</summary>
    public static bool IsFreshlyDone(GameEntity station) => station is { hasRuinTimer: true, hasCountdown: true }
        && CountdownSystem.GetTimeRemaining(station) > (1 - ShareDone) * station.countdown.totalTime;

    /// <summary>Returns the remaining time if the countdown's total time were multiplied by the factor.</summary>
    /// <param name="negate">True to revert the multiplication.</param>
    public static float MultiplyTimeRemaining(GameEntity countdown, float multiplier, bool negate) =>
        CountdownSystem.GetTimeRemaining(countdown)
        + (negate ? -1 : 1) * (multiplier - 1) * countdown.countdown.totalTime;

    public static bool IsBurnSafeBoostActive() =>
        PlayerDataController.Instance.BoostConsumer.ActiveItems is { } boosts
        && boosts.Any(static boost => boost.effects.Any(static effect => effect.type == BoostEffect.Type.NoRuinTimers));

    public static AssetPath GetStationRuinTimerAsset(GameEntity? station)
    {
        if (IsBurnSafeBoostActive())
            return AssetInBundle.kStationBurnTimerInfinite;
        var usual = AssetInBundle.kStationBurnTimer;
        if (station is not { hasRuinStation: true })
            return usual;
        var own = station.ruinStation;
        return new AssetPath(
            string.IsNullOrEmpty(own.timerBundleName) ? usual.bundle : own.timerBundleName,
            string.IsNullOrEmpty(own.timerAssetName) ? usual.name : own.timerAssetName);
    }

    private static void Show(GameEntity? view, string text, float total, float remaining)
    {
        var timer = TimerOf(view);
        if (timer == null)
            return;
        if (timer.remainingText != null)
            (timer.remainingText.IsEnabled, timer.remainingText.Text) = (true, text);
        ShowFill(timer, total, remaining);
    }

    private static void ShowFill(CountDownTimerUI timer, float total, float remaining)
    {
        const float angleOfDrawnHand = 45;
        var gone = total > 0 ? (total - remaining) / total : 1;
        if (timer.m_Done != null)
        {
            timer.ShowDone(gone < ShareDone);
            // The clock runs out a moment before the dish burns, so that a click on what still looks good saves it.
            var done = total * ShareDone;
            gone = Math.Clamp((total - remaining - done) / Math.Max(total - done - EarlyTapUtils.Reaction, 0.1f), 0, 1);
        }
        var fill = timer.fillsInReverse ? 1 - gone : gone;
        SetImagesEnabled(timer, true);
        if (timer.countDownFillPercentageImage != null)
            timer.countDownFillPercentageImage.FillAmount = fill;
        if (timer.countDownRotateTickImage != null)
            timer.countDownRotateTickImage.Transform.LocalAngles = new Vector3(0, 0, angleOfDrawnHand - fill * 360);
        timer.SetSpriteFillPercentage(fill);
    }

    private static void SetImagesEnabled(CountDownTimerUI timer, bool isEnabled)
    {
        SetEnabled(timer.countDownBackgroundImage, isEnabled);
        SetEnabled(timer.typeImage, isEnabled);
        SetEnabled(timer.countDownFillPercentageImage, isEnabled);
        SetEnabled(timer.countDownRotateTickImage, isEnabled);
    }

    private static void SetEnabled(Component? part, bool isEnabled)
    {
        if (part != null)
            part.IsEnabled = isEnabled;
    }

    private static CountDownTimerUI? TimerOf(GameEntity? view) =>
        view is null ? null : GameEntityLink.GetLinkedMonoBehaviour<CountDownTimerUI>(view);

    private static GameEntity? FindTagged(GameEntity root, GameContext context, GameEntityTag tag) =>
        GameNodeUtils.FindFirst(root, context, entity => GameEntityTagUtils.HasTag(entity, tag));
}
