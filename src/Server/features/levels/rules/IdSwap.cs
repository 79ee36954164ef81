namespace Marrowick.Server;

/// <summary>One supply or station of a chapter takes the place of another.</summary>
/// <param name="Tags">The times at which it does: see <see cref="DatedTags"/>.</param>
internal sealed record IdSwap(int Id, int SwapId, string[] Tags)
{
    public static IdSwap[] FindActive(IdSwap[]? swaps, long now) =>
        [.. (swaps ?? []).Where(swap => DatedTags.AreOn(now, swap.Tags))];

    /// <summary>The id itself when nothing takes its place now.</summary>
    public static int Replace(int id, IdSwap[]? swaps, long now) =>
        FindActive(swaps, now).FirstOrDefault(swap => swap.Id == id)?.SwapId ?? id;
}
