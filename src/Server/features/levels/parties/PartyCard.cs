namespace Marrowick.Server;

/// <summary>A card that parties are drawn from.</summary>
/// <param name="Letters">One for each guest.</param>
/// <param name="Orders">How many meals, one after the other.</param>
/// <param name="HasActivity">Between them the party wants to do something.</param>
/// <param name="DrainsDispensers">It wants all that is there.</param>
internal sealed record PartyCard(string Letters, int Orders, bool HasActivity, bool DrainsDispensers)
{
    /// <param name="text">"GP2+": guests G and P, two meals and an activity. "K!" wants everything.</param>
    public static PartyCard Parse(string text)
    {
        var letters = string.Concat(text.TakeWhile(char.IsLetter));
        var orders = text.FirstOrDefault(char.IsDigit, '1') - '0';
        return new PartyCard(letters, orders, text.Contains('+'), text.Contains('!'));
    }
}
