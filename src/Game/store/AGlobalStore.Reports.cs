/*
 * Gathers what the row displays and sends it with events about the store. The layout calls
 * CountForMetrics for each chosen entry and ReportOpening once the row is complete, so the content
 * is known by then. Where IsICStore holds, opening reports a shortfall instead of a visit, and
 * closing only resets the variables that describe it.
 */
namespace Marrowick.Game;

/// <summary>Sends analytics about packages seen and tapped.</summary>
public abstract partial class AGlobalStore
{
    /// <summary>Displayed packages with their prices, by template.</summary>
    private readonly Dictionary<string, List<string>> m_StoreContentForMetrics = [];

    private static VeskaAnalyticsManager Analytics => VeskaAnalyticsManager.Instance;

    public string GetStoreContentsForMetrics() => Json.Write(m_StoreContentForMetrics);

    /// <param name="eventName">"STORE_VIEW" or "STORE_PURCHASE_CLICKED".</param>
    public void LogGlobalStoreItemEvent(string eventName, StorePackage package, string tileName)
    {
        var data = DescribeVisit();
        data["click_loc"] = tileName;
        // Other tiles are categorized by the type of the first item in the reward, or get no
        // category if it is empty.
        if (tileName is "gacha" or "hero" or GlobalStoreManager.DailyDeals)
            data["item_category"] = tileName;
        else if (package.reward is { contents: [var first, ..] })
            data["item_category"] = first.type.ToString();
        var kind = tileName == GlobalStoreManager.DailyDeals ? "daily_deal" : "store_package";
        // Package 12 is sent as "daily_deal12" or "store_package12", depending on its tile.
        Analytics.LogPassthroughEvent("ECO", eventName, n: kind + package.id, data: data);
        // Remembered for ReportShortfall, which names this id as the sink. Views do not change it.
        if (eventName.EndsWith("_PURCHASE_CLICKED", StringComparison.Ordinal))
            Analytics.SetPassthroughVar("item_being_purchased", package.id.ToString());
    }

    private void CountForMetrics(Entry entry)
    {
        // Entries without a package or a price are left out, and only the first price is recorded.
        if (entry.Package is not { cost: [var price, ..] } package)
            return;
        if (!m_StoreContentForMetrics.TryGetValue(entry.Template.name!, out var contents))
            m_StoreContentForMetrics[entry.Template.name!] = contents = [];
        contents.Add($"package{package.id}:{price.GetName(displayQuantity: false)}:{price.quantity}");
    }

    private void ReportOpening()
    {
        if (!IsICStore())
            ReportVisit("STORE_OPEN", "Open");
        else if (m_ShowHidden)
            ReportShortfall("INSUFFICIENT_CURRENCY_MORE", "Currency.Insufficient.More");
        else
            ReportShortfall("INSUFFICIENT_CURRENCY_OPEN", "Currency.Insufficient");
    }

    private void ReportClosing()
    {
        if (!IsICStore())
        {
            ReportVisit("STORE_CLOSE", "Close");
            return;
        }
        Analytics.SetPassthroughVar("item_being_purchased", "");
        Analytics.SetPassthroughVar("required_currencies", "");
    }

    private void ReportVisit(string eventName, string marketingName)
    {
        Analytics.LogPassthroughEvent("ECO", eventName, data: DescribeVisit());
        SwrveManager.Instance.LogEvent("Store." + marketingName);
        SwrveManager.Instance.LogInAppPlacementEvent("GlobalStore." + marketingName);
    }

    private void ReportShortfall(string eventName, string marketingName)
    {
        // Without an item being purchased there is nothing to relate the shortfall to, so neither
        // service gets an event.
        if (Analytics.GetPassthroughVar("item_being_purchased") is not string { Length: > 0 } sink)
            return;
        Analytics.LogPassthroughEvent("ECO", eventName, data: new Dictionary<string, object?>
        {
            ["sink"] = sink,
            ["insufficient_cur"] = Analytics.GetPassthroughVar("required_currencies"),
            ["insufficient_cur_content"] = GetStoreContentsForMetrics(),
        });
        SwrveManager.Instance.LogEvent(marketingName);
    }

    private Dictionary<string, object?> DescribeVisit() => new()
    {
        ["store_content"] = GetStoreContentsForMetrics(),
        ["last_action"] = Analytics.GetPassthroughVar("global_store_last_action"),
        ["came_from"] = Analytics.GetPassthroughVar("global_store_came_from"),
    };
}
