/*
 * Tracks the points that a started town design has accumulated, working them out from elapsed time
 * instead of a running timer. UpdatePredictedBalance must be called first to bring the balance up
 * to date. CanCollect, GetBalance, IsBalanceAtCap and HasGeneratorEnded then read only stored
 * fields, not the clock. Assign overwrites the whole state with that of another object.
 */
namespace Marrowick.Game;

/// <summary>State of a design that produces points. Unset times are <see cref="DateTime.MinValue"/>.</summary>
public sealed class NIPMapPPGeneratorState(DictParser parser)
{
    public static readonly Func<DictParser, NIPMapPPGeneratorState> Parse = parser => new(parser);

    public DateTime activeStartTime = ReadTime(parser, "activeStart");
    public DateTime activeEndTime = ReadTime(parser, "activeEnd");

    /// <summary>Time of the last update of <see cref="balance"/>.</summary>
    public DateTime lastBalanceUpdateTime = ReadTime(parser, "lastUpdate");

    /// <summary>Points to collect, with a fraction for the next one.</summary>
    public float balance = parser.GetFloat("balance");

    /// <summary>
    /// A missing or zero value must stay DateTime.MinValue, because WasGeneratorStarted tests for
    /// it; converted as a timestamp, 0 would be a date in 1970 and count as started.
    /// </summary>
    private static DateTime ReadTime(DictParser parser, string key) =>
        parser.GetOptLong(key, 0) == 0 ? default : parser.GetDateTimeFromUnixTimeMs(key);

    public void Assign(NIPMapPPGeneratorState? other)
    {
        if (other is null)
            return;
        activeStartTime = other.activeStartTime;
        activeEndTime = other.activeEndTime;
        lastBalanceUpdateTime = other.lastBalanceUpdateTime;
        balance = other.balance;
    }

    public bool WasGeneratorStarted() => activeStartTime != default;

    /// <summary>
    /// Compares with the last update, not the clock, so it turns true only once an update has
    /// credited the points up to the end. A generator that was never started also counts as ended.
    /// </summary>
    public bool HasGeneratorEnded() => !WasGeneratorStarted() || lastBalanceUpdateTime >= activeEndTime;

    public bool CanCollect() => balance >= 1;

    public int GetBalance() => (int)balance;

    public bool IsBalanceAtCap(NIPMapPPGeneratorConfig config) => balance >= config.regenerationCap;

    public void UpdatePredictedBalance(NIPMapPPGeneratorConfig? config) =>
        UpdatePredictedBalance(config, ServerTimeController.Instance.GetServerDateTime());

    /// <summary>Adds the points produced since the last update.</summary>
    public void UpdatePredictedBalance(NIPMapPPGeneratorConfig? config, DateTime now)
    {
        if (config is null || now <= lastBalanceUpdateTime)
            return;
        if (WasGeneratorStarted())
        {
            // Time after the end earns nothing, and Max stops a last update beyond the end from
            // subtracting points. With rate 2, cap 50, balance 3.5, last update 10:00, end 10:10
            // and now 10:30, 10 minutes count and the balance becomes 23.5.
            var end = now < activeEndTime ? now : activeEndTime;
            var minutes = Math.Max((end - lastBalanceUpdateTime).TotalMinutes, 0);
            balance = (float)Math.Clamp(balance + minutes * config.regenerationPerMinute, 0, config.regenerationCap);
        }
        // Moves on even when the generator is not started or is at its cap, so that this time is
        // not credited later.
        lastBalanceUpdateTime = now;
    }

    /// <summary>Negative after the end.</summary>
    public int GetActiveSecondsRemaining() =>
        (int)(activeEndTime - ServerTimeController.Instance.GetServerDateTime()).TotalSeconds;
}
