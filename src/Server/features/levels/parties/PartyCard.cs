namespace Marrowick.Server;

/// <summary>Template of a party.</summary>
/// <param name="Letters">One letter for each guest.</param>
/// <param name="Orders">Number of consecutive meals.</param>
/// <param name="HasActivity">Whether there is an activity between meals.</param>
/// <param name="DrainsDispensers">Whether the party empties all dispensers.</param>
internal sealed record PartyCard(string Letters, int Orders, bool HasActivity, bool DrainsDispensers)
{
    /// <param name="text">
    /// Such as "GP2+": guests G and P, two meals and an activity; or "K!", where K empties all dispensers.
    /// </param>
    public static PartyCard Parse(string text)
    {
        var letters = string.Concat(text.TakeWhile(char.IsLetter));
        var orders = text.FirstOrDefault(char.IsDigit, '1') - '0';
        return new PartyCard(letters, orders, text.Contains('+'), text.Contains('!'));
    }
}
