namespace Marrowick.Server;

/// <summary>Replacement of a supply or station in a chapter.</summary>
/// <param name="Tags">Tags of the times at which it applies: see <see cref="DatedTags"/>.</param>
internal sealed record IdSwap(int Id, int SwapId, string[] Tags)
{
    public static IdSwap[] FindActive(IdSwap[]? swaps, long now) =>
        [.. (swaps ?? []).Where(swap => DatedTags.AreOn(now, swap.Tags))];

    /// <summary>Returns the id unchanged if no replacement is active.</summary>
    public static int Replace(int id, IdSwap[]? swaps, long now) =>
        FindActive(swaps, now).FirstOrDefault(swap => swap.Id == id)?.SwapId ?? id;
}
